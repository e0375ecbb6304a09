import { useLayoutEffect } from 'react';

/** Prevents the page from scrolling while `isLocked`, then restores the body's previous `overflow`. */
export function useBodyScrollLock(isLocked: boolean) {
  useLayoutEffect(() => {
    if (!isLocked) return;
    const { style } = document.body;
    const previousOverflow = style.overflow;
    style.overflow = 'hidden';
    return () => {
      style.overflow = previousOverflow;
    };
  }, [isLocked]);
}
