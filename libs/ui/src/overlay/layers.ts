import {
  type BackTarget,
  subscribeToScreenChanges,
  updateBackTargets,
  useIsScreenFocused,
} from '@mirvela/navigation';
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
import {
  addLayer,
  getLayersOverFocusedScreen,
  getVisibleLayersAbove,
  isBarVisible,
  type StackedBar,
  type StackedLayer,
} from './layerStack';

export type OpenLayer = StackedLayer & BackTarget & { view: RefObject<View | null> };

export type LayerProps = {
  view: RefObject<View | null>;
  belongsToScreen: boolean;
  /** False on its way out. */
  isVisible: boolean;
  /** The back button and the Escape key, while no other layer lies above. */
  onBack: () => void;
};

/** The layer that a component is in, if any. */
export const LayerContext = createContext<OpenLayer | undefined>(undefined);

/** All that are open, from the lowest to the topmost. */
let layers: OpenLayer[] = [];
const bars = new Set<StackedBar & { height: number }>();

const listeners = new Set<() => void>();
function notify() {
  for (const changed of listeners) changed();
}

function subscribe(changed: () => void) {
  listeners.add(changed);
  const stop = subscribeToScreenChanges(changed);
  return () => {
    listeners.delete(changed);
    stop();
  };
}

function change(next = layers) {
  layers = next;
  notify();
  updateBackTargets({ layers: () => getVisibleLayersAbove(layers) });
}

export const getLayers = () => layers;
/** What has focus and keys. */
export const getTopLayer = () => getLayersOverFocusedScreen(layers).at(-1);

/** Keeps a layer in the list while it is there, and answers what its content gets as context. */
export function useRegisterLayer({ view, belongsToScreen, isVisible, onBack }: LayerProps) {
  const isScreenFocused = useIsScreenFocused();
  const parent = useContext(LayerContext);
  const latest = useRef({ shown: isVisible, onBack });
  // What opens from a layer of the app lies above that.
  const isLow = belongsToScreen && parent?.belongsToScreen !== false;
  const [layer] = useState<OpenLayer>(() => ({
    view,
    belongsToScreen: isLow,
    // Its screen stays the same.
    isScreenFocused,
    isVisible: () => latest.current.shown,
    onBack: () => latest.current.onBack(),
    staysOpenBelowNextScreen: () => isLow && latest.current.shown && !isScreenFocused(),
  }));
  useLayoutEffect(() => {
    latest.current = { shown: isVisible, onBack };
  });
  useLayoutEffect(() => {
    change(addLayer(layers, layer));
    return () => {
      latest.current.shown = false;
      change(layers.filter((other) => other !== layer));
    };
  }, [layer]);
  useLayoutEffect(() => change(), [isVisible]);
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
export const useIsCovered = (layer?: OpenLayer) =>
  useLayers((all) => getVisibleLayersAbove(all, layer).length > 0);

/** Whether a layer of its own lies over the screen in front. What floats over all screens makes way for it. */
export const useIsScreenLayerOpen = () =>
  useLayers((all) => getLayersOverFocusedScreen(all).some(({ belongsToScreen }) => belongsToScreen));

/**
 * Calls back once, as soon as no other screen, sheet or modal lies over the screen around a component. `isWaiting` may end
 * with the very press that closes the last of them.
 */
export function useWhenScreenUncovered(isWaiting: boolean, onUncovered: () => void) {
  const isScreenFocused = useIsScreenFocused();
  const look = useEffectEvent(() => {
    const isUncovered = isScreenFocused() && !getVisibleLayersAbove(layers).length;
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
export function useRegisterBottomBar(height: number, isTabBar = false) {
  const layer = useContext(LayerContext);
  const inFront = useIsScreenFocused();
  const [isScreenFocused] = useState(() => inFront);
  useLayoutEffect(() => {
    const bar = { height, isTabBar, layer, isScreenFocused };
    bars.add(bar);
    notify();
    return () => {
      bars.delete(bar);
      notify();
    };
  }, [height, isTabBar, layer, isScreenFocused]);
}

/** How high the visible bars are together, without the room that they leave for keyboard or system bar. */
export const useVisibleBarsHeight = () =>
  useLayers((all) =>
    [...bars].filter((bar) => isBarVisible(all, bar)).reduce((sum, { height }) => sum + height, 0),
  );
