import type { HeaderBanner } from '@mirvela/data/src/frame/banners';
import { chooseBanner, isLinkToScreen } from './chooseBanner';

const createBanner = (title: string) => ({ title }) as HeaderBanner;
const banners = {
  all: createBanner('all'),
  doctorDetail: createBanner('doctor'),
  productPDP: createBanner('product'),
  join: createBanner('join'),
};

test.each([
  ['Home', {}, 'all'],
  ['', {}, 'all'],
  ['DoctorDetail', {}, 'doctor'],
  ['ProductPDP', {}, 'product'],
  ['Verify', {}, undefined],
  ['Join', {}, 'join'],
  ['Home', { banners: undefined }, undefined],
  ['DoctorDetail', { isInstallable: true }, 'install'],
  ['Join', { isInstallable: true }, 'join'],
  ['DoctorDetail', { isInstallable: true, hasClosedBanner: true }, undefined],
])('on "%s" with %j the banner is %s', (screenName, options, expected) => {
  const chosen = chooseBanner({
    screenName,
    banners,
    hasClosedBanner: false,
    isInstallable: false,
    ...options,
  });
  expect(typeof chosen === 'object' ? chosen.title : chosen).toBe(expected);
});

test.each([
  ['/shop', 'ECommerce'],
  ['/product/42', 'ProductPDP'],
  ['/basket-shipment', 'Shipping'],
  ['/doctor-detail/3/7?from=banner', 'DoctorDetail'],
])('%s is a link to %s and not to Home', (link, screen) => {
  expect(isLinkToScreen(link, screen)).toBe(true);
  expect(isLinkToScreen(link, 'Home')).toBe(false);
});

test('a missing link opens no screen', () => expect(isLinkToScreen(undefined, 'Home')).toBe(false));
