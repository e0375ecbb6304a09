import { useEffect, useState } from 'react';

/**
 * Returns whether to render an element that closes with an animation: it stays rendered for `delay` milliseconds after
 * `mounted` has become false.
 */
export function useDelayUnmount(mounted: boolean, delay: number): boolean {
  const [isRendered, setIsRendered] = useState(false);
  useEffect(() => {
    if (mounted === isRendered) return;
    const timer = setTimeout(() => setIsRendered(mounted), mounted ? 0 : delay);
    return () => clearTimeout(timer);
  }, [mounted, delay, isRendered]);
  return isRendered;
}
