import { createContext, useContext, useEffect, useEffectEvent } from 'react';

/** Where lists of questions wait for the end of their page, when there are several on it. */
export const PageEndContext = createContext<Set<() => void> | undefined>(undefined);

/** Has more come when the end of the page is near. The list that scrolls calls what this answers. */
export function useLoadMoreAtPageEnd(more: () => void) {
  const waiting = useContext(PageEndContext);
  const ask = useEffectEvent(more);
  useEffect(() => {
    if (!waiting) return;
    const again = () => ask();
    waiting.add(again);
    return () => {
      waiting.delete(again);
    };
  }, [waiting]);
  return () => {
    for (const list of waiting ?? [more]) list();
  };
}
