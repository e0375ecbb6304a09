import { type DependencyList, type EffectCallback, useEffect, useRef } from 'react';

/** An effect that leaves out the first run. */
export function useUpdateEffect(effect: EffectCallback, dependencies?: DependencyList) {
  const mounted = useRef(false);
  // Development mounts everything twice; the mark must not outlive the first mount.
  useEffect(
    () => () => {
      mounted.current = false;
    },
    [],
  );
  useEffect(() => {
    if (mounted.current) return effect();
    mounted.current = true;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller's own list decides
  }, dependencies);
}
