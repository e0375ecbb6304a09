// Stands in for what UNUSED names in plugins.mjs.
const Nothing = () => null;

export default undefined;
export const ReanimatedFlatList = undefined;
export class FlatList {}

// No view says how it comes, moves or goes.
const no = () => undefined;

export {
  no as addHTMLMutationObserver,
  no as configureWebLayoutAnimations,
  no as getReducedMotionFromConfig,
  no as saveSnapshot,
  no as startWebLayoutAnimation,
  no as tryActivateLayoutTransition,
};
export class SharedTransition {}

// The app draws its own headers and its own tabs.
export { Nothing as BottomTabBar, Nothing as Header, Nothing as HeaderBackButton };
export const getTabBarHeight = () => 0;

// Requests go the browser's old way, which tells of an upload's progress.
export const getFetch = () => false;
export const isFetchAdapter = () => false;
