import type { View } from 'react-native';

/** What had the focus when its page went out of reach. */
let left: HTMLElement | undefined;

const nameOf = (element: Element) => element.getAttribute('aria-label') ?? element.textContent;

/** A page that comes into reach takes the focus of the one that went: its button of the same name, or its first. */
function takeOver(page: HTMLElement) {
  const lost = left;
  const { activeElement } = document;
  left = undefined;
  if (!lost?.isConnected || (activeElement !== document.body && !activeElement?.closest('[inert]'))) return;
  const buttons = [...page.querySelectorAll<HTMLElement>('a, button, [tabindex="0"]')];
  const heir = page.contains(lost)
    ? lost
    : (buttons.find((one) => nameOf(one) === nameOf(lost)) ?? buttons[0]);
  heir?.focus({ preventScroll: true });
}

const reachable = (isReachable: boolean) => (view: View | null) => {
  const page = view as unknown as HTMLElement | null;
  if (!page) return;
  const { activeElement } = document;
  if (!isReachable && page.contains(activeElement)) left = activeElement as HTMLElement;
  page.inert = !isReachable;
  // The page that goes may hear of it later.
  if (isReachable) queueMicrotask(() => takeOver(page));
};

/** Refs of pages beside the one that is in sight: the keyboard passes them by. */
export const interactive = reachable(true);
export const inert = reachable(false);
