import {
  type BackHandler,
  subscribeToScreenChanges,
  updateBackHandlers,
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
  type OverlayLayer,
  type RegisteredBottomBar,
} from './layerStack';

export type OpenLayer = OverlayLayer & BackHandler & { viewRef: RefObject<View | null> };

export type LayerProps = {
  viewRef: RefObject<View | null>;
  coversOnlyItsScreen: boolean;
  /** False during the closing animation. */
  isVisible: boolean;
  /** Called for Back and the Escape key while this is the topmost layer. */
  onBack: () => void;
};

/** The sheet or modal around a component, if any. */
export const LayerContext = createContext<OpenLayer | undefined>(undefined);

/** All open sheets and modals, from the lowest to the topmost. */
let layers: OpenLayer[] = [];
const bottomBars = new Set<RegisteredBottomBar & { height: number }>();

const listeners = new Set<() => void>();
function notify() {
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  const unsubscribe = subscribeToScreenChanges(listener);
  return () => {
    listeners.delete(listener);
    unsubscribe();
  };
}

function updateLayers(nextLayers = layers) {
  layers = nextLayers;
  notify();
  updateBackHandlers({ getOverlayHandlers: () => getVisibleLayersAbove(layers) });
}

export const getLayers = () => layers;
/** Returns the layer that has the keyboard focus and handles Back and Escape. */
export const getFocusedLayer = () => getLayersOverFocusedScreen(layers).at(-1);

/** Adds a layer to the list of open layers until it unmounts. Returns the value for its `LayerContext`. */
export function useRegisterLayer({ viewRef, coversOnlyItsScreen, isVisible, onBack }: LayerProps) {
  const isScreenFocused = useIsScreenFocused();
  const parentLayer = useContext(LayerContext);
  const latestProps = useRef({ isVisible, onBack });
  // If the parent layer covers the whole app, this one must do so, too. Otherwise it would open below its parent.
  const isLimitedToScreen = coversOnlyItsScreen && parentLayer?.coversOnlyItsScreen !== false;
  const [layer] = useState<OpenLayer>(() => ({
    viewRef,
    coversOnlyItsScreen: isLimitedToScreen,
    // The function of the first render stays correct, because a layer never moves to another screen.
    isScreenFocused,
    isVisible: () => latestProps.current.isVisible,
    onBack: () => latestProps.current.onBack(),
    staysActiveBelowNextScreen: () =>
      isLimitedToScreen && latestProps.current.isVisible && !isScreenFocused(),
  }));
  useLayoutEffect(() => {
    latestProps.current = { isVisible, onBack };
  });
  useLayoutEffect(() => {
    updateLayers(addLayer(layers, layer));
    return () => {
      latestProps.current.isVisible = false;
      updateLayers(layers.filter((openLayer) => openLayer !== layer));
    };
  }, [layer]);
  useLayoutEffect(() => updateLayers(), [isVisible]);
  return layer;
}

/**
 * Returns what `select` reads from the open layers. Re-renders when a layer or the focused screen changes the result.
 */
export const useLayers = <Selected>(select: (openLayers: OpenLayer[]) => Selected) =>
  useSyncExternalStore(
    subscribe,
    () => select(layers),
    () => select([]),
  );

/**
 * Whether another sheet or modal covers the given layer. If no layer is given, whether one covers the focused screen.
 */
export const useIsCovered = (layer?: OpenLayer) =>
  useLayers((openLayers) => getVisibleLayersAbove(openLayers, layer).length > 0);

/**
 * Whether a modal that belongs to the focused screen is open. Floating buttons must hide then, because they would cover
 * it.
 */
export const useIsScreenModalOpen = () =>
  useLayers((openLayers) =>
    getLayersOverFocusedScreen(openLayers).some(({ coversOnlyItsScreen }) => coversOnlyItsScreen),
  );

/**
 * While `isWaiting` is true, waits until no other screen, sheet or modal covers the component's screen, and then calls
 * `onVisible` once. If one update both closes the last sheet or modal and sets `isWaiting` to false, `onVisible` isn't
 * called.
 */
export function useCallWhenScreenIsVisible(isWaiting: boolean, onVisible: () => void) {
  const isScreenFocused = useIsScreenFocused();
  const callIfVisible = useEffectEvent(() => {
    const isScreenVisible = isScreenFocused() && !getVisibleLayersAbove(layers).length;
    if (isScreenVisible) onVisible();
    return isScreenVisible;
  });
  useLayoutEffect(() => {
    if (!isWaiting) return;
    let isFinished = false;
    // Wait until React has finished the current update, because it may also set `isWaiting` to false.
    const checkAfterUpdate = () =>
      queueMicrotask(() => {
        if (!isFinished) isFinished = callIfVisible();
      });
    const unsubscribe = subscribe(checkAfterUpdate);
    checkAfterUpdate();
    return () => {
      isFinished = true;
      unsubscribe();
    };
  }, [isWaiting]);
}

/** Registers the height of a bar at the bottom of a screen, sheet or modal, so that toasts appear above the bar. */
export function useRegisterBottomBar(height: number, isTabBar = false) {
  const layer = useContext(LayerContext);
  const latestIsScreenFocused = useIsScreenFocused();
  // Keep the first render's function: the effect below would run on every render if it changed.
  const [isScreenFocused] = useState(() => latestIsScreenFocused);
  useLayoutEffect(() => {
    const bar = { height, isTabBar, layer, isScreenFocused };
    bottomBars.add(bar);
    notify();
    return () => {
      bottomBars.delete(bar);
      notify();
    };
  }, [height, isTabBar, layer, isScreenFocused]);
}

/**
 * Returns the total height of the visible bars, without their padding for the keyboard or the system's navigation bar.
 */
export const useVisibleBottomBarsHeight = () =>
  useLayers((openLayers) =>
    [...bottomBars]
      .filter((bar) => isBarVisible(openLayers, bar))
      .reduce((sum, { height }) => sum + height, 0),
  );
