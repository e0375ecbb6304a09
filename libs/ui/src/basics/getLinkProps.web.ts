import { hasLinkUrls } from '@mirvela/core';
import type { MouseEvent } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { addGlobalCss } from '../theme/addGlobalCss';
import { opensNewTab } from './opensNewTab';
import type { PressHandler } from './pressHandler';

// Links get the same focus ring as all other elements. Browsers would draw it further away, and Chromium would also
// draw it around the touch area.
addGlobalCss(
  'link',
  ':where(a[role=link]){outline-offset:0}a[data-touch-area]:focus-visible::before{display:none}',
);

// Without "noopener", a new tab could start with a copy of this tab's session storage. "noreferrer" hides the app from
// other sites, as `openUrl` does.
const NEW_TAB_ATTRIBUTES = { rel: 'noopener noreferrer' };

/**
 * Removes the URL of a link while the main mouse button is down. Otherwise browsers would drag the link away, and the
 * user couldn't select its text or drag the row that contains it.
 */
function removeUrlDuringPress(event: MouseEvent<HTMLElement>) {
  const { button, currentTarget: link } = event;
  const href = link.getAttribute('href');
  if (button !== 0 || opensNewTab(event) || !href) return;
  // Without a URL, the link can get the focus only if it has this attribute.
  link.setAttribute('tabindex', String(link.tabIndex));
  link.removeAttribute('href');
  const listeners = new AbortController();
  const restoreUrl = () => {
    listeners.abort();
    // The timeout ends after the `click` event, so that the browser never opens the URL itself.
    setTimeout(() => {
      // React may have set another URL in the meantime.
      if (!link.hasAttribute('href')) link.setAttribute('href', href);
    });
  };
  // If the user drags selected text away, browsers send "dragend" instead of "mouseup".
  for (const eventName of ['mouseup', 'dragend'])
    window.addEventListener(eventName, restoreUrl, { capture: true, signal: listeners.signal });
}

/**
 * Returns props that give a pressable element a URL, so that the user can open it in a new tab. All other presses call
 * `onPress`. On touch devices, the element gets no URL.
 */
export function getLinkProps(href: string | undefined, onPress: PressHandler): object {
  if (!href || !hasLinkUrls()) return { onPress };
  return {
    href,
    hrefAttrs: NEW_TAB_ATTRIBUTES,
    onMouseDown: removeUrlDuringPress,
    onPress(event: GestureResponderEvent & MouseEvent) {
      if (opensNewTab(event)) return;
      event.preventDefault();
      onPress?.(event);
    },
  };
}
