import { followScreens, useInFront } from '@mirvela/navigation';
import { createContext, useContext, useLayoutEffect, useState, useSyncExternalStore } from 'react';

type Layer = { isOfScreen: boolean; isInFront: () => boolean };
type Bar = { height: number; isOfTabs: boolean; layer?: Layer; isInFront: () => boolean };

/** The sheet or modal that holds a bar. */
export const LayerContext = createContext<Layer | undefined>(undefined);

const bars = new Set<Bar>();
/** The layers that are open, the last opened at the end. */
const layers: Layer[] = [];
const followers = new Set<() => void>();
const tell = () => {
  for (const changed of followers) changed();
};

function follow(changed: () => void) {
  followers.add(changed);
  const stop = followScreens(changed);
  return () => {
    followers.delete(changed);
    stop();
  };
}

function isInSight({ layer, isOfTabs, isInFront }: Bar) {
  const place = layer ? layers.indexOf(layer) : -1;
  // The layer is going, or the screen waits beneath another.
  if (layer ? place < 0 : !isInFront()) return false;
  return !layers.some(
    (other, index) => index > place && (other.isOfScreen ? !isOfTabs && other.isInFront() : true),
  );
}

const heightInSight = () => [...bars].filter(isInSight).reduce((total, { height }) => total + height, 0);

/** How high the bars at the lower edge are that she sees now, without the room for keyboard or system bar. */
export const useBarsHeight = () => useSyncExternalStore(follow, heightInSight, () => 0);

/** Keeps messages above a bar. That of the tabs stays in sight beneath the layers of a screen. */
export function useBar(height: number, isOfTabs = false) {
  const layer = useContext(LayerContext);
  const inFront = useInFront();
  // Its screen stays the same.
  const [isInFront] = useState(() => inFront);
  useLayoutEffect(() => {
    const bar = { height, isOfTabs, layer, isInFront };
    bars.add(bar);
    tell();
    return () => {
      bars.delete(bar);
      tell();
    };
  }, [height, isOfTabs, layer, isInFront]);
}

/** For the context around a layer's content. A layer that is going covers nothing any more. */
export function useBarsLayer(isOfScreen: boolean, shown: boolean) {
  const inFront = useInFront();
  const [layer] = useState<Layer>(() => ({ isOfScreen, isInFront: inFront }));
  useLayoutEffect(() => {
    if (!shown) return;
    layers.push(layer);
    tell();
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      tell();
    };
  }, [layer, shown]);
  return layer;
}
