import { useEffect, useState } from 'react';

/** Whether to draw what leaves with an animation: it stays for `delay` after `mounted` has ended. */
export function useDelayUnmount(mounted: boolean, delay: number): boolean {
  const [drawn, setDrawn] = useState(false);
  useEffect(() => {
    if (mounted === drawn) return;
    const changing = setTimeout(() => setDrawn(mounted), mounted ? 0 : delay);
    return () => clearTimeout(changing);
  }, [mounted, delay, drawn]);
  return drawn;
}
