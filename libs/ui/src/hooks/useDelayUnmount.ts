import { useEffect, useState } from 'react';

/**
 * Returns whether to render an element that closes with an animation: it stays rendered for `delayMs` milliseconds
 * after `isOpen` has become false.
 */
export function useDelayUnmount(isOpen: boolean, delayMs: number): boolean {
  const [isRendered, setIsRendered] = useState(false);
  useEffect(() => {
    if (isOpen === isRendered) return;
    const timer = setTimeout(() => setIsRendered(isOpen), isOpen ? 0 : delayMs);
    return () => clearTimeout(timer);
  }, [isOpen, delayMs, isRendered]);
  return isRendered;
}
