import { loadWithRetry } from '@mirvela/core';
import type { Config, DOMPurify } from 'dompurify';
import { useEffect, useState } from 'react';
import { FONTS } from '../theme/fonts';

// Texts and pictures may come from a server. What could restyle the app, cover it or ask for input may not.
const RULES: Config = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
  FORBID_ATTR: ['style', 'class', 'id'],
};

const BOLD = `font-family: ${FONTS.PERSIAN.BOLD}`;
/** No text may be wider than its page. */
const WITHIN = 'max-width: 100%; height: auto';
const LOOKS: Record<string, string> = {
  A: 'color: inherit',
  B: `${BOLD}; white-space: pre-wrap`,
  STRONG: BOLD,
  IMG: WITHIN,
  VIDEO: WITHIN,
  PRE: 'white-space: pre-wrap',
  TABLE: 'display: block; max-width: 100%; overflow-x: auto',
};

let purifier: Promise<DOMPurify> | undefined;

async function load() {
  const { default: purify } = await loadWithRetry(() => import('dompurify'));
  purify.addHook('afterSanitizeAttributes', (element) => {
    const look = LOOKS[element.tagName];
    if (look) element.setAttribute('style', look);
    if (element.tagName === 'IMG' && !element.hasAttribute('alt')) element.setAttribute('alt', '');
    if (!element.hasAttribute('href')) return;
    element.setAttribute('target', '_blank');
    element.setAttribute('rel', 'noopener noreferrer');
  });
  return purify;
}

/** The one way from a server's HTML into the page. There is no text until the cleaner has loaded. */
export function useCleanHtml(html: string | undefined): string | undefined {
  const [purify, setPurify] = useState<{ sanitize: DOMPurify['sanitize'] }>();
  const isWanted = html !== undefined;
  useEffect(() => {
    if (!isWanted) return;
    purifier ??= load();
    purifier.then(
      ({ sanitize }) => setPurify({ sanitize }),
      (failure) => {
        purifier = undefined;
        // As any other code that is missing for good: a fresh page may have it.
        setPurify(() => {
          throw failure;
        });
      },
    );
  }, [isWanted]);
  return html && purify?.sanitize(html, RULES);
}
