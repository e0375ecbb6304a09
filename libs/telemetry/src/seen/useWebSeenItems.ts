import { useEffect, useRef } from 'react';

type Options = {
  ids: (string | number)[];
  onImpression: (ids: string[]) => void;
  delayMs?: number;
  /** The attribute that carries an element's id. */
  dataIdFieldName?: string;
  intersectionObserverInit?: IntersectionObserverInit;
};

const MOSTLY_VISIBLE: IntersectionObserverInit = { threshold: 0.8 };

/** Tells which elements of a web page have stayed in view, each once. On phones it does nothing. */
export function useWebSeenItems({
  ids,
  onImpression,
  delayMs = 2000,
  dataIdFieldName = 'impression-data-id',
  intersectionObserverInit = MOSTLY_VISIBLE,
}: Options) {
  const reported = useRef(new Set<string>());
  const pending = useRef(new Set<string>());

  useEffect(() => {
    if (typeof IntersectionObserver === 'undefined') return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const report = () => {
      const seen = [...pending.current];
      pending.current.clear();
      for (const id of seen) reported.current.add(id);
      if (seen.length) onImpression(seen);
    };
    const observer = new IntersectionObserver((entries) => {
      for (const { target, isIntersecting } of entries) {
        const id = target.getAttribute(dataIdFieldName);
        if (!id || reported.current.has(id)) continue;
        if (isIntersecting) {
          pending.current.add(id);
          clearTimeout(timer);
          timer = setTimeout(report, delayMs);
        } else pending.current.delete(id);
      }
    }, intersectionObserverInit);
    for (const id of ids) {
      const element = document.querySelector(`[${dataIdFieldName}="${CSS.escape(String(id))}"]`);
      if (element) observer.observe(element);
    }
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [ids, onImpression, delayMs, dataIdFieldName, intersectionObserverInit]);
}
