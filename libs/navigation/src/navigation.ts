import { isWeb } from '@mirvela/core';
import type { ComponentMatch } from '@mirvela/data/src/store/slices';
import {
  CommonActions,
  createNavigationContainerRef,
  getPathFromState,
  type InitialState,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import { getPendingHistoryMove, resetBrowserHistory } from './browserHistory';
import { convertPathToComponent } from './convertPathToComponent';
import { getStacksForOpeningTab } from './getStacksForOpeningTab';
import { BASE_PATH, LINKING } from './linking';
import { ID_PARAMS_OF_UNIQUE_SCREENS, PAGES, type PageName, TAB_NAMES, type TabName } from './pages';
import type { ScreenParamsArgs } from './params';

type Params = Record<string, unknown>;

/** Gives code outside of React components access to React Navigation. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const isTab = (name: string): name is TabName => TAB_NAMES.includes(name as TabName);
const MAIN_TAB = PAGES.MAIN_TAB.COMPONENT;
/** React Navigation opens a tab only through its parent screen, with the tab as a nested `screen` parameter. */
const getNavigateArgs = (name: string, params?: Params): [string, Params | undefined] =>
  isTab(name) ? [MAIN_TAB, { screen: name, params }] : [name, params];

/** Resolves when the current reset of the navigation state is finished. */
let pendingReset: Promise<void> | undefined;

/** Delays a navigation until the current reset and the browser's current history move are finished. */
function runAfterPendingNavigation(navigate: () => void) {
  const pendingNavigation = pendingReset ?? getPendingHistoryMove();
  const retry = () => runAfterPendingNavigation(navigate);
  if (pendingNavigation) pendingNavigation.then(retry, retry);
  else if (navigationRef.isReady()) navigate();
}

/**
 * Applies several stacks one after the other. React Navigation updates the browser history only after it has rendered
 * a stack, so each one needs its own timeout.
 */
async function resetToEachStack(stacks: InitialState[]) {
  for (const stack of stacks) {
    navigationRef.resetRoot(stack as PartialState<NavigationState>);
    await new Promise((resolve) => setTimeout(resolve));
  }
}

/**
 * Opens a screen. If the screen is already in the stack, goes back to it and updates its parameters. To open a second
 * copy instead, use `pushTo`.
 */
export function goTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  navigateTo(name, params);
}

function navigateTo(name: string, params?: Params) {
  const [rootScreen, rootParams] = getNavigateArgs(name, params);
  runAfterPendingNavigation(() => {
    const stacks =
      isWeb && isTab(name) && getStacksForOpeningTab(navigationRef.getRootState(), { screen: name, params });
    if (stacks)
      // Use `finally`, because `resetRoot` can throw an error. `pendingReset` would then block all later navigation.
      pendingReset = resetToEachStack(stacks).finally(() => {
        pendingReset = undefined;
      });
    else navigationRef.dispatch(CommonActions.navigate(rootScreen, rootParams, { pop: true }));
  });
}

/** Closes screens until `name` is on top. If `name` isn't in the stack, replaces only the top screen with it. */
export function popTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  runAfterPendingNavigation(() =>
    navigationRef.dispatch(StackActions.popTo(...getNavigateArgs(name, params))),
  );
}

/** Ignores the call if the same screen is already on top: otherwise a quick double tap would open it twice. */
function pushUnlessOnTop(name: string, params: Params = {}) {
  const topRoute = navigationRef.getCurrentRoute();
  if (topRoute?.name === name && JSON.stringify(topRoute.params ?? {}) === JSON.stringify(params)) return;
  const navigateArgs = getNavigateArgs(name, params);
  // If one of these screens is already open with the same id, `push` would move it to the top. This fails in the native
  // apps, because they can't reorder a stack. So go back to the open screen instead.
  navigationRef.dispatch(
    name in ID_PARAMS_OF_UNIQUE_SCREENS
      ? CommonActions.navigate(...navigateArgs, { pop: true })
      : StackActions.push(...navigateArgs),
  );
}

/** Opens a screen on top of the stack, even if a copy with other parameters is already open. */
export function pushTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  runAfterPendingNavigation(() => pushUnlessOnTop(name, params));
}

/**
 * Creates a navigation state with a single screen. The types are loose because names and parameters from a URL are
 * unchecked. `path` is the URL path that led to the screen.
 */
export function createSingleScreenState(name: string, params: Params = {}, path?: string): InitialState {
  const route = { name, params, path };
  return { routes: [isTab(name) ? { name: MAIN_TAB, state: { routes: [route] } } : route] };
}

/** Creates the navigation state for a URL path, or returns undefined if no screen matches. */
export function createStackFromPath(path: string): InitialState | undefined {
  const match = convertPathToComponent(path);
  return match && createSingleScreenState(match.component, match.params, path);
}

export const findScreenForPath = (path: string) =>
  /^\/?$/.test(path) ? { component: MAIN_TAB, params: {} } : convertPathToComponent(`${BASE_PATH}/${path}`);

/** Like `goTo`, but opens the screen for a path. Does nothing if no screen matches. */
export function goToPath(path: string) {
  const match = findScreenForPath(path);
  if (match) navigateTo(match.component, match.params);
}

/** Opens the screen for the path of a link. Does nothing if no screen matches. */
export function openPath(path: string, replacesTopScreen = false) {
  const match = findScreenForPath(path);
  if (!match) return;
  const { component: screenName, params } = match;
  runAfterPendingNavigation(() => {
    if (replacesTopScreen)
      navigationRef.dispatch(StackActions.replace(...getNavigateArgs(screenName, params)));
    else pushUnlessOnTop(screenName, params);
  });
}

/** Replaces the whole stack. The browser's Back and Forward buttons can't reopen the previous screens either. */
export function resetStack(stack: InitialState) {
  runAfterPendingNavigation(() => {
    const applyStack = () => {
      pendingReset = undefined;
      navigationRef.resetRoot(stack as PartialState<NavigationState>);
    };
    const historyReset = resetBrowserHistory();
    if (historyReset) pendingReset = historyReset.then(applyStack);
    else applyStack();
  });
}

/** Resets the app to one screen: closes all open screens and opens this one. */
export const resetPath = <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) =>
  resetStack(createSingleScreenState(name, params));

/** Goes back. If there is no previous screen, for example after opening a link, opens the screen `name` instead. */
export function goBackOrOpen<Name extends PageName>(name: Name, ...args: ScreenParamsArgs<Name>) {
  runAfterPendingNavigation(() => {
    if (navigationRef.canGoBack()) navigationRef.goBack();
    else resetPath(name, ...args);
  });
}

/** Calls the listener when the first screen opens and after each navigation. Returns a function to unsubscribe. */
export function subscribeToScreenChanges(listener: () => void) {
  const unsubscribers = [
    navigationRef.addListener('ready', listener),
    navigationRef.addListener('state', listener),
  ];
  return () => {
    for (const unsubscribe of unsubscribers) unsubscribe();
  };
}

/** Returns the URL path of the top screen, also on phones. Returns false before React Navigation is ready. */
export function getCurrentPath(): string | false {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state ? getPathFromState(state, LINKING.config) : false;
}

/**
 * Returns the top screen, so that the app can return to it after the user signs in. In the result, `component` is the
 * screen's name.
 */
export function getCurrentComponent(): ComponentMatch | undefined {
  const path = getCurrentPath();
  if (path) return convertPathToComponent(path);
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!route) return undefined;
  const params = (route.params ?? {}) as Record<string, string>;
  return { path: route.path ?? '', regex: '', component: route.name, params };
}
