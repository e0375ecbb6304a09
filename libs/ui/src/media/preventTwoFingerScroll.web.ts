import type { View } from 'react-native';

const preventMultiTouchScroll = (event: TouchEvent) => {
  if (event.touches.length > 1 && event.cancelable) event.preventDefault();
};

/** Without this, browsers scroll the page during a pinch. Scrolling with one finger still works. */
export function preventTwoFingerScroll(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.addEventListener('touchstart', preventMultiTouchScroll, { passive: false });
  element?.addEventListener('touchmove', preventMultiTouchScroll, { passive: false });
}
