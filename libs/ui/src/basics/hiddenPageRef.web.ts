import type { View } from 'react-native';

/** The element that had the focus when its page became inert. */
let lastFocusedInHiddenPage: HTMLElement | undefined;

const getAccessibleName = (element: Element) => element.getAttribute('aria-label') ?? element.textContent;

/**
 * Moves the focus from a page that became inert to the page that replaced it: to the button of the same name, such as
 * "next", or to the first button.
 */
function moveFocusTo(page: HTMLElement) {
  const previouslyFocused = lastFocusedInHiddenPage;
  const { activeElement } = document;
  lastFocusedInHiddenPage = undefined;
  if (
    !previouslyFocused?.isConnected ||
    (activeElement !== document.body && !activeElement?.closest('[inert]'))
  )
    return;
  const buttons = [...page.querySelectorAll<HTMLElement>('a, button, [tabindex="0"]')];
  const buttonToFocus = page.contains(previouslyFocused)
    ? previouslyFocused
    : (buttons.find((button) => getAccessibleName(button) === getAccessibleName(previouslyFocused)) ??
      buttons[0]);
  buttonToFocus?.focus({ preventScroll: true });
}

const createPageRef = (isInteractive: boolean) => (view: View | null) => {
  const page = view as unknown as HTMLElement | null;
  if (!page) return;
  const { activeElement } = document;
  if (!isInteractive && page.contains(activeElement)) lastFocusedInHiddenPage = activeElement as HTMLElement;
  page.inert = !isInteractive;
  // React may call this ref before the ref of the page that becomes inert. Wait until both have run.
  if (isInteractive) queueMicrotask(() => moveFocusTo(page));
};

/** Ref callback for the visible page, such as the current slide of a carousel. */
export const visiblePageRef = createPageRef(true);
/** Ref callback for each hidden page. It keeps keyboard users from reaching invisible buttons. */
export const hiddenPageRef = createPageRef(false);
