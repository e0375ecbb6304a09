import type { View } from 'react-native';

const preventScroll = (event: TouchEvent) => {
  if (event.touches.length > 1 && event.cancelable) event.preventDefault();
};

/** Without this, browsers scroll the page during a pinch. Scrolling with one finger still works. */
export function preventTwoFingerScroll(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.addEventListener('touchstart', preventScroll, { passive: false });
  element?.addEventListener('touchmove', preventScroll, { passive: false });
}
