/** An open sheet or modal. Lists of layers are sorted from the lowest to the topmost. */
export type OverlayLayer = {
  /**
   * True if the layer covers only its own screen. A screen that is opened later then also covers the layer. Other
   * layers cover the whole app.
   */
  coversOnlyItsScreen: boolean;
  isScreenFocused: () => boolean;
  /** False during the closing animation. */
  isVisible: () => boolean;
};

/** A bar at the bottom of a screen, or at the bottom of `layer`. */
export type RegisteredBottomBar = { layer?: OverlayLayer; isScreenFocused: () => boolean; isTabBar: boolean };

/** Adds a layer on top. Layers that cover the whole app stay above those that belong to a screen. */
export const addLayer = <Layer extends OverlayLayer>(layers: Layer[], layer: Layer) =>
  [...layers, layer].sort((a, b) => Number(b.coversOnlyItsScreen) - Number(a.coversOnlyItsScreen));

/**
 * Returns the layers over the focused screen. The last one has the keyboard focus, also during its closing animation.
 */
export const getLayersOverFocusedScreen = <Layer extends OverlayLayer>(layers: Layer[]) =>
  layers.filter(({ coversOnlyItsScreen, isScreenFocused }) => !coversOnlyItsScreen || isScreenFocused());

/**
 * Returns the layers above `lowerLayer`, or above the focused screen if it is omitted. Layers that are closing don't
 * count. Back closes the last layer of the result.
 */
export const getVisibleLayersAbove = <Layer extends OverlayLayer>(layers: Layer[], lowerLayer?: Layer) =>
  getLayersOverFocusedScreen(lowerLayer ? layers.slice(layers.indexOf(lowerLayer) + 1) : layers).filter(
    ({ isVisible }) => isVisible(),
  );

/**
 * Whether the user can see a bar. Toasts appear above all visible bars. A layer that belongs to a screen doesn't cover
 * the tab bar.
 */
export const isBarVisible = (
  layers: OverlayLayer[],
  { layer, isScreenFocused, isTabBar }: RegisteredBottomBar,
) =>
  (layer ? getVisibleLayersAbove(layers).includes(layer) : isScreenFocused()) &&
  getVisibleLayersAbove(layers, layer).every(({ coversOnlyItsScreen }) => coversOnlyItsScreen && isTabBar);
