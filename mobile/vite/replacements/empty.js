// Replaces the unused library modules that REPLACEMENTS in plugins.mjs lists. The importing files still need their
// exports by name, otherwise the build fails.
const EmptyComponent = () => null;
const doNothing = () => undefined;

export default undefined;
export const ReanimatedFlatList = undefined;
export class FlatList {}

// Layout animations of Reanimated.
export {
  doNothing as addHTMLMutationObserver,
  doNothing as configureWebLayoutAnimations,
  doNothing as getReducedMotionFromConfig,
  doNothing as saveSnapshot,
  doNothing as startWebLayoutAnimation,
  doNothing as tryActivateLayoutTransition,
};
export class SharedTransition {}

// Headers and tab bar of React Navigation. The app renders its own.
export { EmptyComponent as BottomTabBar, EmptyComponent as Header, EmptyComponent as HeaderBackButton };
export const getTabBarHeight = () => 0;

// The `fetch` adapter of Axios. `false` makes Axios use XMLHttpRequest.
export const getFetch = () => false;
export const isFetchAdapter = () => false;
