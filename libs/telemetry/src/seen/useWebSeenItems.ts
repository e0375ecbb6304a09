import { useEffect, useRef } from 'react';

type Options = {
  ids: (string | number)[];
  onImpression: (ids: string[]) => void;
  delayMs?: number;
  /** The HTML attribute that contains an element's id. */
  dataIdFieldName?: string;
  intersectionObserverInit?: IntersectionObserverInit;
};

/** An element counts as visible when 80 percent of it is in the viewport. */
const DEFAULT_OBSERVER_OPTIONS: IntersectionObserverInit = { threshold: 0.8 };

/** Calls `onImpression` once for each HTML element that was visible for `minVisibleMs`. Does nothing in the native apps. */
export function useWebSeenItems({
  ids,
  onImpression,
  delayMs: minVisibleMs = 2000,
  dataIdFieldName: idAttribute = 'impression-data-id',
  intersectionObserverInit = DEFAULT_OBSERVER_OPTIONS,
}: Options) {
  const reportedIds = useRef(new Set<string>());
  const pendingIds = useRef(new Set<string>());

  useEffect(() => {
    if (typeof IntersectionObserver === 'undefined') return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const reportPendingIds = () => {
      const seenIds = [...pendingIds.current];
      pendingIds.current.clear();
      for (const id of seenIds) reportedIds.current.add(id);
      if (seenIds.length) onImpression(seenIds);
    };
    const observer = new IntersectionObserver((entries) => {
      for (const { target, isIntersecting } of entries) {
        const id = target.getAttribute(idAttribute);
        if (!id || reportedIds.current.has(id)) continue;
        if (isIntersecting) {
          pendingIds.current.add(id);
          clearTimeout(timer);
          timer = setTimeout(reportPendingIds, minVisibleMs);
        } else pendingIds.current.delete(id);
      }
    }, intersectionObserverInit);
    for (const id of ids) {
      const element = document.querySelector(`[${idAttribute}="${CSS.escape(String(id))}"]`);
      if (element) observer.observe(element);
    }
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [ids, onImpression, minVisibleMs, idAttribute, intersectionObserverInit]);
}
