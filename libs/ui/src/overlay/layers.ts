import { type CoveringLayer, coverEntries, onScreenChange, useInFront } from '@mirvela/navigation';
import {
  createContext,
  type RefObject,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import type { View } from 'react-native';
import { above, isBarInSight, type Lying, type LyingBar, overScreen, withLayer } from './order';

export type OpenLayer = Lying & CoveringLayer & { view: RefObject<View | null> };

export type LayerProps = {
  view: RefObject<View | null>;
  isOfScreen: boolean;
  /** False on its way out. */
  shown: boolean;
  /** The back button and the Escape key, while no other layer lies above. */
  onBack: () => void;
};

/** The layer that a component is in, if any. */
export const LayerContext = createContext<OpenLayer | undefined>(undefined);

/** All that are open, from the lowest to the topmost. */
let layers: OpenLayer[] = [];
const bars = new Set<LyingBar & { height: number }>();

const listeners = new Set<() => void>();
function notify() {
  for (const changed of listeners) changed();
}

function subscribe(changed: () => void) {
  listeners.add(changed);
  const stop = onScreenChange(changed);
  return () => {
    listeners.delete(changed);
    stop();
  };
}

function change(next = layers) {
  layers = next;
  notify();
  coverEntries({ layers: () => above(layers) });
}

export const openLayers = () => layers;
/** What has focus and keys. */
export const topmost = () => overScreen(layers).at(-1);

/** Keeps a layer in the list while it is there, and answers what its content gets as context. */
export function useLayer({ view, isOfScreen, shown, onBack }: LayerProps) {
  const isInFront = useInFront();
  const parent = useContext(LayerContext);
  const latest = useRef({ shown, onBack });
  // What opens from a layer of the app lies above that.
  const isLow = isOfScreen && parent?.isOfScreen !== false;
  const [layer] = useState<OpenLayer>(() => ({
    view,
    isOfScreen: isLow,
    // Its screen stays the same.
    isInFront,
    isShown: () => latest.current.shown,
    back: () => latest.current.onBack(),
    waits: () => isLow && latest.current.shown && !isInFront(),
  }));
  useLayoutEffect(() => {
    latest.current = { shown, onBack };
  });
  useLayoutEffect(() => {
    change(withLayer(layers, layer));
    return () => {
      latest.current.shown = false;
      change(layers.filter((other) => other !== layer));
    };
  }, [layer]);
  useLayoutEffect(() => change(), [shown]);
  return layer;
}

/** Asks something about the open layers, and again whenever they or the screens have changed. */
export const useLayers = <Answer>(ask: (from: OpenLayer[]) => Answer) =>
  useSyncExternalStore(
    subscribe,
    () => ask(layers),
    () => ask([]),
  );

/** Whether another layer lies above this one, or above the open screen. The ground is dimmed once, by the uppermost. */
export const useIsUnderAnother = (layer?: OpenLayer) => useLayers((all) => above(all, layer).length > 0);

/** Whether a layer of its own lies over the screen in front. What floats over all screens makes way for it. */
export const useIsScreenCovered = () =>
  useLayers((all) => overScreen(all).some(({ isOfScreen }) => isOfScreen));

/**
 * Calls back once, as soon as no other screen, sheet or modal lies over the screen around a component. `isWaiting` may end
 * with the very press that closes the last of them.
 */
export function useWhenUncovered(isWaiting: boolean, onUncovered: () => void) {
  const isInFront = useInFront();
  const look = useEffectEvent(() => {
    const isUncovered = isInFront() && !above(layers).length;
    if (isUncovered) onUncovered();
    return isUncovered;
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

/** How high the visible bars are together, without the room that they leave for keyboard or system bar. */
export const useBarsHeight = () =>
  useLayers((all) =>
    [...bars].filter((bar) => isBarInSight(all, bar)).reduce((sum, { height }) => sum + height, 0),
  );
