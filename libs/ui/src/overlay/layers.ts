import { onScreenChange, useInFront } from '@mirvela/navigation';
import {
  createContext,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';

/** A sheet or a modal, over the whole app or over its screen alone. */
type OpenLayer = { isOfScreen: boolean; isInFront: () => boolean };
type Bar = { height: number; isTabBar: boolean; layer?: OpenLayer; isInFront: () => boolean };

/** The layer that a component is in, if any. */
export const LayerContext = createContext<OpenLayer | undefined>(undefined);

/** In the order of their opening. */
const layers: OpenLayer[] = [];
/** Those of them that are on their way out. */
const leaving = new Set<OpenLayer>();
const bars = new Set<Bar>();

const listeners = new Set<() => void>();
const notify = () => {
  for (const changed of listeners) changed();
};

function subscribe(changed: () => void) {
  listeners.add(changed);
  const stop = onScreenChange(changed);
  return () => {
    listeners.delete(changed);
    stop();
  };
}

/** Registers a layer, and answers what its content gets as context. */
export function useLayer(isOfScreen: boolean, shown: boolean) {
  const isInFront = useInFront();
  // Its screen stays the same.
  const [layer] = useState<OpenLayer>(() => ({ isOfScreen, isInFront }));
  useLayoutEffect(() => {
    layers.push(layer);
    notify();
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      notify();
    };
  }, [layer]);
  useLayoutEffect(() => {
    if (shown) return;
    leaving.add(layer);
    notify();
    return () => {
      leaving.delete(layer);
      notify();
    };
  }, [layer, shown]);
  return layer;
}

const isUnderAnother = (layer: OpenLayer) =>
  layers.includes(layer) &&
  layers.slice(layers.indexOf(layer) + 1).some((above) => !above.isOfScreen && !leaving.has(above));

/** Whether another layer over the whole app lies above this one. The ground is dimmed once, by the uppermost. */
export const useIsUnderAnother = (layer: OpenLayer) =>
  useSyncExternalStore(
    subscribe,
    () => isUnderAnother(layer),
    () => false,
  );

const isScreenCovered = () => layers.some(({ isOfScreen, isInFront }) => isOfScreen && isInFront());

/** Whether a layer of its own lies over the screen in front. What floats over all screens makes way for it. */
export const useIsScreenCovered = () => useSyncExternalStore(subscribe, isScreenCovered, () => false);

/**
 * Calls back once, as soon as no other screen, sheet or modal lies over the screen around a component. `isWaiting` may end
 * with the very press that closes the last of them.
 */
export function useWhenUncovered(isWaiting: boolean, onUncovered: () => void) {
  const isInFront = useInFront();
  const look = useEffectEvent(() => {
    const isCovered = !isInFront() || layers.some((layer) => !leaving.has(layer) && layer.isInFront());
    if (!isCovered) onUncovered();
    return !isCovered;
  });
  useLayoutEffect(() => {
    if (!isWaiting) return;
    let isOver = false;
    // What else the press changes is in place by then.
    const lookSoon = () =>
      queueMicrotask(() => {
        if (!isOver) isOver = look();
      });
    const stop = subscribe(lookSoon);
    lookSoon();
    return () => {
      isOver = true;
      stop();
    };
  }, [isWaiting]);
}

/** Registers a bar at the lower edge of a screen, sheet or modal: messages stand above it. */
export function useBar(height: number, isTabBar = false) {
  const layer = useContext(LayerContext);
  const inFront = useInFront();
  const [isInFront] = useState(() => inFront);
  useLayoutEffect(() => {
    const bar = { height, isTabBar, layer, isInFront };
    bars.add(bar);
    notify();
    return () => {
      bars.delete(bar);
      notify();
    };
  }, [height, isTabBar, layer, isInFront]);
}

function isVisible({ layer, isTabBar, isInFront }: Bar) {
  if (layer ? leaving.has(layer) : !isInFront()) return false;
  const above = layers.slice(layer ? layers.indexOf(layer) + 1 : 0).filter((other) => !leaving.has(other));
  // The layer of a screen leaves the tab bar in sight.
  return !above.some((other) => !other.isOfScreen || (other.isInFront() && !isTabBar));
}

const visibleHeight = () => [...bars].filter(isVisible).reduce((sum, { height }) => sum + height, 0);

/** How high the visible bars are together, without the room that they leave for keyboard or system bar. */
export const useBarsHeight = () => useSyncExternalStore(subscribe, visibleHeight, () => 0);
