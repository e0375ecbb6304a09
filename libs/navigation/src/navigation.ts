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
import { getStacksToTab } from './getStacksToTab';
import { BASE_PATH, LINKING } from './linking';
import { PAGES, type PageName, SINGLE_INSTANCE_PAGES, TAB_NAMES, type TabName } from './pages';
import type { ScreenParamsArgs } from './params';

type Params = Record<string, unknown>;

/** The app's one navigation container, for code outside screens. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

const isTab = (name: string): name is TabName => TAB_NAMES.includes(name as TabName);
const MAIN_TAB = PAGES.MAIN_TAB.COMPONENT;
/** A tab is reached through the screen that holds the tabs. */
const target = (name: string, params?: Params): [string, Params | undefined] =>
  isTab(name) ? [MAIN_TAB, { screen: name, params }] : [name, params];

let resetting: Promise<void> | undefined;

/** Moves wait for a reset that is under way, and for the browser. */
function inTurn(move: () => void) {
  const way = resetting ?? getPendingHistoryMove();
  if (way) way.then(() => inTurn(move));
  else if (navigationRef.isReady()) move();
}

/** Opens one stack after the other. A browser hears of each when it has been drawn: other moves wait until then. */
async function openEach(stacks: InitialState[]) {
  for (const stack of stacks) {
    navigationRef.resetRoot(stack as PartialState<NavigationState>);
    await new Promise((drawn) => setTimeout(drawn));
  }
  resetting = undefined;
}

/**
 * Goes to a screen: back to it when it is already in the stack, with the new parameters, else on to it. Back from a tab
 * leads to the one that was open before.
 */
export function goTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  const [screen, inner] = target(name, params);
  inTurn(() => {
    const way =
      isWeb && isTab(name) && getStacksToTab(navigationRef.getRootState(), { screen: name, params });
    if (way) resetting = openEach(way);
    else navigationRef.dispatch(CommonActions.navigate(screen, inner, { pop: true }));
  });
}

/** Closes the screen on top for another one: for one that lies beneath it, or else for a new one in its place. */
export function popTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  inTurn(() => navigationRef.dispatch(StackActions.popTo(...target(name, params))));
}

/** What is in sight never comes on top of itself: on phones a quick second tap still meets the screen beneath. */
function push(name: string, params: Params = {}) {
  const top = navigationRef.getCurrentRoute();
  if (top?.name === name && JSON.stringify(top.params ?? {}) === JSON.stringify(params)) return;
  const to = target(name, params);
  // Phones can't draw a page that moves to the top, as a push has it do.
  navigationRef.dispatch(
    name in SINGLE_INSTANCE_PAGES ? CommonActions.navigate(...to, { pop: true }) : StackActions.push(...to),
  );
}

/** Puts a screen on top, also when the same one is already open with other parameters. */
export function pushTo<Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) {
  inTurn(() => push(name, params));
}

/**
 * A stack with one screen. The path is the one that led to it. This is the door for names and parameters that come out
 * of an address: nobody has checked them.
 */
export function createStack(name: string, params: Params = {}, path?: string): InitialState {
  const route = { name, params, path };
  return { routes: [isTab(name) ? { name: MAIN_TAB, state: { routes: [route] } } : route] };
}

/** The stack to which a path leads. Addresses, links and push messages are all read alike. */
export function createStackFromPath(path: string): InitialState | undefined {
  const found = convertPathToComponent(path);
  return found && createStack(found.component, found.params, path);
}

/** Opens the screen behind the path of a link. One that leads nowhere does nothing. */
export function openPath(path: string, replaces = false) {
  const found = /^\/?$/.test(path)
    ? { component: MAIN_TAB, params: {} }
    : convertPathToComponent(`${BASE_PATH}/${path}`);
  if (!found) return;
  const { component, params } = found;
  inTurn(() => {
    if (replaces) navigationRef.dispatch(StackActions.replace(...target(component, params)));
    else push(component, params);
  });
}

/** Replaces the whole stack. Nothing that it held can be reached again, nor with the browser's Back and Forward. */
export function resetStack(stack: InitialState) {
  inTurn(() => {
    const reset = () => {
      resetting = undefined;
      navigationRef.resetRoot(stack as PartialState<NavigationState>);
    };
    const way = resetBrowserHistory();
    if (way) resetting = way.then(reset);
    else reset();
  });
}

/** Replaces the whole stack with one screen. */
export const resetPath = <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) =>
  resetStack(createStack(name, params));

/** Leaves the screen on top. One that was opened by its address has nothing beneath it: another takes its place. */
export function goBackOrOpen<Name extends PageName>(name: Name, ...given: ScreenParamsArgs<Name>) {
  inTurn(() => {
    if (navigationRef.canGoBack()) navigationRef.goBack();
    else resetPath(name, ...given);
  });
}

/** Calls back for the first screen and after each change of the stack, until the returned function is called. */
export function subscribeToScreenChanges(changed: () => void) {
  const stops = [navigationRef.addListener('ready', changed), navigationRef.addListener('state', changed)];
  return () => {
    for (const stop of stops) stop();
  };
}

/** The path of the screen on top as it would stand in an address, or false without one. */
export function getCurrentPath(): string | false {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state ? getPathFromState(state, LINKING.config) : false;
}

/** The screen on top, to come back to after a sign-in. */
export function getCurrentComponent(): ComponentMatch | undefined {
  const path = getCurrentPath();
  if (path) return convertPathToComponent(path);
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!route) return undefined;
  const params = (route.params ?? {}) as Record<string, string>;
  return { path: route.path ?? '', regex: '', component: route.name, params };
}
