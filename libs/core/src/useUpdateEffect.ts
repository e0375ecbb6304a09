import { type DependencyList, type EffectCallback, useEffect, useRef } from 'react';

/** Like `useEffect`, but doesn't run after the first render, only when a dependency changes. */
export function useUpdateEffect(effect: EffectCallback, dependencies?: DependencyList) {
  const isMounted = useRef(false);
  // In development, React's strict mode mounts components twice. Without this reset, the second mount would count as an
  // update.
  useEffect(
    () => () => {
      isMounted.current = false;
    },
    [],
  );
  useEffect(() => {
    if (isMounted.current) return effect();
    isMounted.current = true;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller passes the dependencies
  }, dependencies);
}
