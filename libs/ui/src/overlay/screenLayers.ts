import { onScreenChange, useInFront } from '@mirvela/navigation';
import { useEffect, useState, useSyncExternalStore } from 'react';

/** The layers that belong to screens, each with whether its screen is in front. */
const layers = new Set<() => boolean>();
const listeners = new Set<() => void>();
const tell = () => {
  for (const changed of listeners) changed();
};

const isCovered = () => [...layers].some((isInFront) => isInFront());

function subscribe(changed: () => void) {
  listeners.add(changed);
  const stop = onScreenChange(changed);
  return () => {
    listeners.delete(changed);
    stop();
  };
}

export function useScreenLayer(isOfScreen: boolean) {
  const inFront = useInFront();
  // Its screen stays the same.
  const [layer] = useState(() => inFront);
  useEffect(() => {
    if (!isOfScreen) return;
    layers.add(layer);
    tell();
    return () => {
      layers.delete(layer);
      tell();
    };
  }, [isOfScreen, layer]);
}

/** Whether a layer of its own lies over the screen in front. What floats over all screens makes way for it. */
export const useIsScreenCovered = () => useSyncExternalStore(subscribe, isCovered, () => false);
