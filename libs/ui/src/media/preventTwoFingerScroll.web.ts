import type { View } from 'react-native';

const hold = (event: TouchEvent) => {
  if (event.touches.length > 1 && event.cancelable) event.preventDefault();
};

/** Keeps the browser from scrolling with two fingers. One may scroll what lies around. */
export function preventTwoFingerScroll(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.addEventListener('touchstart', hold, { passive: false });
  element?.addEventListener('touchmove', hold, { passive: false });
}
