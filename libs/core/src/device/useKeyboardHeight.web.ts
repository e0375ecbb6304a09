import { useSyncExternalStore } from 'react';

function subscribe(onChange: () => void) {
  const viewport = window.visualViewport;
  viewport?.addEventListener('resize', onChange);
  viewport?.addEventListener('scroll', onChange);
  return () => {
    viewport?.removeEventListener('resize', onChange);
    viewport?.removeEventListener('scroll', onChange);
  };
}

function getKeyboardHeight() {
  const viewport = window.visualViewport;
  // Zooming in also makes the visual viewport smaller, so its height says nothing about the keyboard then.
  if (!viewport || viewport.scale > 1.01) return 0;
  const coveredHeight = document.documentElement.clientHeight - viewport.offsetTop - viewport.height;
  return Math.max(0, Math.round(coveredHeight));
}

/** Returns how much of the screen's bottom the on-screen keyboard covers, in pixels. */
export const useKeyboardHeight = () => useSyncExternalStore(subscribe, getKeyboardHeight, () => 0);
