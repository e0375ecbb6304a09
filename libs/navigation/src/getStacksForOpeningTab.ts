import { findFocusedRoute, type InitialState, type NavigationState } from '@react-navigation/native';
import { PAGES, type TabName } from './pages';

const MAIN_TAB = PAGES.MAIN_TAB.COMPONENT;

/**
 * When a screen above the tabs opens another tab, the browser history must be corrected in two steps. Otherwise Back
 * wouldn't return to the previous tab. Returns the two stacks to apply, one after the other.
 *
 * Example: the user has opened the screens Profile and Pregnancy from the Home tab, and now opens the Shop tab. The
 * browser history must change from "Home, Profile, Pregnancy" to "Home, Shop".
 * 1. The first stack is "Home, Pregnancy". It is shorter, so React Navigation goes back by one history entry.
 * 2. The second stack is "Home, Shop". It has no `key`, so React Navigation replaces the entry of Pregnancy.
 *
 * Both stacks are needed. With only one of them, Back from the shop would skip Home or return to Profile.
 *
 * Returns undefined if a normal navigation is enough.
 */
export function getStacksForOpeningTab(
  stack: NavigationState | undefined,
  tab: { screen: TabName; params?: object },
): InitialState[] | undefined {
  const { routes = [] } = stack ?? {};
  const tabsIndex = routes.findLastIndex(({ name }) => name === MAIN_TAB);
  const [tabsRoute, topRoute] = [routes[tabsIndex], routes.at(-1)];
  if (!stack || !tabsRoute || !topRoute || tabsRoute === topRoute) return undefined;
  if (findFocusedRoute({ routes: [tabsRoute] })?.name === tab.screen) return undefined;
  const routesBelowTabs = routes.slice(0, tabsIndex);
  return [
    { ...stack, routes: [...routesBelowTabs, tabsRoute, topRoute], index: tabsIndex + 1 },
    { routes: [...routesBelowTabs, { ...tabsRoute, params: tab }] },
  ];
}
