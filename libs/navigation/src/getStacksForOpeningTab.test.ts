import type { NavigationState } from '@react-navigation/native';
import { getStacksForOpeningTab } from './getStacksForOpeningTab';

const TABS_STATE = { routes: [{ name: 'Home' }, { name: 'ECommerce' }], index: 0 };
const getRouteNames = ({ routes }: { routes: { name: string }[] }) =>
  routes.map(({ name }) => name).join(' ');

test.each([
  ['from a screen above the tabs', 'MainTab Products', 'ECommerce', ['MainTab Products', 'MainTab']],
  [
    'from several screens above the tabs',
    'MainTab Profile Pregnancy',
    'ECommerce',
    ['MainTab Pregnancy', 'MainTab'],
  ],
  [
    'with another screen below the tabs',
    'Chat MainTab Faq Products',
    'ECommerce',
    ['Chat MainTab Products', 'Chat MainTab'],
  ],
  ['to the tab that is already open below', 'MainTab Profile Pregnancy', 'Home', undefined],
  ['from another tab', 'MainTab', 'ECommerce', undefined],
  ['without tabs in the stack', 'Profile Pregnancy', 'ECommerce', undefined],
] as const)('opens a tab %s', (_case, openRoutes, screen, expectedStacks) => {
  const routes = openRoutes
    .split(' ')
    .map((name) => ({ name, ...(name === 'MainTab' && { state: TABS_STATE }) }));
  const tab = { screen, params: { id: 1 } };
  const stacks = getStacksForOpeningTab(
    { routes, index: routes.length - 1 } as unknown as NavigationState,
    tab,
  );
  expect(stacks?.map(getRouteNames)).toEqual(expectedStacks);
  if (stacks) expect(stacks[1]?.routes.at(-1)).toEqual({ name: 'MainTab', state: TABS_STATE, params: tab });
});
