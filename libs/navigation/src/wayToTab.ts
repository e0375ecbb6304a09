import { findFocusedRoute, type InitialState, type NavigationState } from '@react-navigation/native';
import { PAGES, type TabName } from './pages';

const MAIN_TAB = PAGES.MAIN_TAB.COMPONENT;

/**
 * The stacks on the way to a tab that takes the place of what lies over the tabs: first the screen in sight lies there
 * alone, then it gives way. There is no such way where no other tab lies beneath.
 */
export function wayToTab(
  stack: NavigationState | undefined,
  tab: TabName,
): [alone: NavigationState, opened: InitialState] | undefined {
  const { routes = [] } = stack ?? {};
  const place = routes.findLastIndex(({ name }) => name === MAIN_TAB);
  const [tabs, top] = [routes[place], routes.at(-1)];
  if (!stack || !tabs || !top || tabs === top) return undefined;
  if (findFocusedRoute({ routes: [tabs] })?.name === tab) return undefined;
  const below = routes.slice(0, place);
  return [
    { ...stack, routes: [...below, tabs, top], index: place + 1 },
    { routes: [...below, { ...tabs, params: { screen: tab } }] },
  ];
}
