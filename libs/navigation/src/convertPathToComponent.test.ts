/*
 * Runs each path through the default linking config and again below the base path `/app/`,
 * expecting the same screen both times.
 */
import { convertPathToComponent } from './convertPathToComponent';
import { convertPagesToLinking } from './linking';
import { PAGES } from './pages';

/**
 * An undefined component means that no screen may match: `/verify/abc` lacks the required
 * `inputType`. Omitted params mean that the match must have none.
 */
const CASES: [string, string | undefined, Record<string, string>?][] = [
  ['/verify/abc/phone', 'Verify', { data: 'abc', inputType: 'phone' }],
  ['/verify/abc', undefined],
  ['/home', 'Home'],
  ['/', undefined],
  ['/Calendar/', 'Calendar'],
  ['/shop-checkout', 'ECommerceCheckout'],
  ['/shop-checkout/xy12', 'ECommerceCheckout', { orderCode: 'xy12' }],
  ['/my-reservations', 'MyReservations'],
  ['/shop-saved/', 'ECommerceSaved'],
  [
    '/products/category/Q2F0OjE%3D?sort=price',
    'Products',
    { type: 'category', id: 'Q2F0OjE=', sort: 'price' },
  ],
  ['/browser-link/https%3A%2F%2Fmirvela.app%2Fa', 'BrowserLink', { url: 'https://mirvela.app/a' }],
  ['/%', undefined],
  ['/community-category/%', 'CommunityCategory', { slug: '%' }],
  ['/nowhere/at/all', undefined],
];

test.each(CASES)('the path %s opens %s', (path, component, params = {}) => {
  const match = convertPathToComponent(path);
  expect(match?.component).toBe(component);
  // Without a match there are no params, so comparing with the `{}` default would fail.
  if (component) expect(match?.params).toEqual(params);

  const matchBelowBasePath = convertPathToComponent(`/app${path}`, convertPagesToLinking(PAGES, '/app/'));
  expect(matchBelowBasePath?.component).toBe(component);
});

test('a match contains the path and its pattern', () => {
  // `regex` holds the screen's path pattern with a leading slash, not a regular expression.
  expect(convertPathToComponent('/calendar')).toEqual({
    path: '/calendar',
    regex: '/calendar',
    component: 'Calendar',
    params: {},
  });
});
