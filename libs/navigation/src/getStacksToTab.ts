import { findFocusedRoute, type InitialState, type NavigationState } from '@react-navigation/native';
import { PAGES, type TabName } from './pages';

const MAIN_TAB = PAGES.MAIN_TAB.COMPONENT;

/**
 * Two stacks, one after the other, that lead a browser from a screen to another tab than the one beneath. From home,
 * profile and pregnancy to the shop its entries become home and pregnancy, then home and shop: Back leads home.
 *
 * React Navigation compares each stack with the one before. For a shorter one it goes back in the browser; one without
 * the `key` of the last takes the place of the open entry. No single stack does both: the shop would take the entry of
 * home, or leave that of the profile beneath it.
 */
export function getStacksToTab(
  stack: NavigationState | undefined,
  tab: { screen: TabName; params?: object },
): InitialState[] | undefined {
  const { routes = [] } = stack ?? {};
  const place = routes.findLastIndex(({ name }) => name === MAIN_TAB);
  const [tabs, top] = [routes[place], routes.at(-1)];
  if (!stack || !tabs || !top || tabs === top) return undefined;
  if (findFocusedRoute({ routes: [tabs] })?.name === tab.screen) return undefined;
  const below = routes.slice(0, place);
  return [
    { ...stack, routes: [...below, tabs, top], index: place + 1 },
    { routes: [...below, { ...tabs, params: tab }] },
  ];
}
