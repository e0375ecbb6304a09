import { useSyncExternalStore } from 'react';

function subscribe(changed: () => void) {
  const viewport = window.visualViewport;
  viewport?.addEventListener('resize', changed);
  viewport?.addEventListener('scroll', changed);
  return () => {
    viewport?.removeEventListener('resize', changed);
    viewport?.removeEventListener('scroll', changed);
  };
}

function height() {
  const viewport = window.visualViewport;
  // Zooming in makes the viewport smaller too, and is no keyboard.
  if (!viewport || viewport.scale > 1.01) return 0;
  const hidden = document.documentElement.clientHeight - viewport.offsetTop - viewport.height;
  return Math.max(0, Math.round(hidden));
}

/** How much of the screen's lower end the on-screen keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(subscribe, height, () => 0);
