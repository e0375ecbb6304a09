/** A sheet or a dialog that is open. A list of them begins with the lowest. */
export type StackedLayer = {
  /** It lies over its screen alone, and waits there beneath the next one. All others lie over the whole app. */
  belongsToScreen: boolean;
  /** Whether its screen is the open one. */
  isScreenFocused: () => boolean;
  /** False on its way out. */
  isVisible: () => boolean;
};

/** A bar at the lower edge of a screen, or of a layer. */
export type StackedBar = { layer?: StackedLayer; isScreenFocused: () => boolean; isTabBar: boolean };

/** A new layer comes on top, but no layer of a screen lies above those of the app. */
export const addLayer = <Layer extends StackedLayer>(layers: Layer[], layer: Layer) =>
  [...layers, layer].sort((one, other) => Number(other.belongsToScreen) - Number(one.belongsToScreen));

/** What lies over the open screen. The last of them has focus and keys until it has gone. */
export const getLayersOverScreen = <Layer extends StackedLayer>(layers: Layer[]) =>
  layers.filter(({ belongsToScreen, isScreenFocused }) => !belongsToScreen || isScreenFocused());

/** What stays over the open screen, or over one of its layers. Back closes the last of them. */
export const getVisibleLayersAbove = <Layer extends StackedLayer>(layers: Layer[], beneath?: Layer) =>
  getLayersOverScreen(beneath ? layers.slice(layers.indexOf(beneath) + 1) : layers).filter(({ isVisible }) =>
    isVisible(),
  );

/** Messages stand above the bars that she sees. The layer of a screen leaves the tab bar in sight. */
export const isBarVisible = (layers: StackedLayer[], { layer, isScreenFocused, isTabBar }: StackedBar) =>
  (layer ? getVisibleLayersAbove(layers).includes(layer) : isScreenFocused()) &&
  getVisibleLayersAbove(layers, layer).every(({ belongsToScreen }) => belongsToScreen && isTabBar);
