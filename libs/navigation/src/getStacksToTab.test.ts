import type { NavigationState } from '@react-navigation/native';
import { getStacksToTab } from './getStacksToTab';

const HOME = { routes: [{ name: 'Home' }, { name: 'ECommerce' }], index: 0 };
const namesOf = ({ routes }: { routes: { name: string }[] }) => routes.map(({ name }) => name).join(' ');

test.each([
  ['from a screen', 'MainTab Products', 'ECommerce', ['MainTab Products', 'MainTab']],
  ['from several', 'MainTab Profile Pregnancy', 'ECommerce', ['MainTab Pregnancy', 'MainTab']],
  ['with more beneath', 'Chat MainTab Faq Products', 'ECommerce', ['Chat MainTab Products', 'Chat MainTab']],
  ['to the tab beneath', 'MainTab Profile Pregnancy', 'Home', undefined],
  ['from another tab', 'MainTab', 'ECommerce', undefined],
  ['without tabs', 'Profile Pregnancy', 'ECommerce', undefined],
] as const)('the way to a tab %s', (_case, before, screen, way) => {
  const routes = before.split(' ').map((name) => ({ name, ...(name === 'MainTab' && { state: HOME }) }));
  const tab = { screen, params: { id: 1 } };
  const stacks = getStacksToTab({ routes, index: routes.length - 1 } as unknown as NavigationState, tab);
  expect(stacks?.map(namesOf)).toEqual(way);
  if (stacks) expect(stacks[1]?.routes.at(-1)).toEqual({ name: 'MainTab', state: HOME, params: tab });
});
