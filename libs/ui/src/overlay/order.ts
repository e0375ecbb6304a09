/** A sheet or a dialog that is open. A list of them begins with the lowest. */
export type Lying = {
  /** It lies over its screen alone, and waits there beneath the next one. All others lie over the whole app. */
  isOfScreen: boolean;
  /** Whether its screen is the open one. */
  isInFront: () => boolean;
  /** False on its way out. */
  isShown: () => boolean;
};

/** A bar at the lower edge of a screen, or of a layer. */
export type LyingBar = { layer?: Lying; isInFront: () => boolean; isTabBar: boolean };

/** A new layer comes on top, but no layer of a screen lies above those of the app. */
export const withLayer = <Layer extends Lying>(layers: Layer[], layer: Layer) =>
  [...layers, layer].sort((one, other) => Number(other.isOfScreen) - Number(one.isOfScreen));

/** What lies over the open screen. The last of them has focus and keys until it has gone. */
export const overScreen = <Layer extends Lying>(layers: Layer[]) =>
  layers.filter(({ isOfScreen, isInFront }) => !isOfScreen || isInFront());

/** What stays over the open screen, or over one of its layers. Back closes the last of them. */
export const above = <Layer extends Lying>(layers: Layer[], beneath?: Layer) =>
  overScreen(beneath ? layers.slice(layers.indexOf(beneath) + 1) : layers).filter(({ isShown }) => isShown());

/** Messages stand above the bars that she sees. The layer of a screen leaves the tab bar in sight. */
export const isBarInSight = (layers: Lying[], { layer, isInFront, isTabBar }: LyingBar) =>
  (layer ? above(layers).includes(layer) : isInFront()) &&
  above(layers, layer).every(({ isOfScreen }) => isOfScreen && isTabBar);
