import type { HeaderBanner } from '@mirvela/data/src/frame/banners';
import { chooseBanner, leadsTo } from './chooseBanner';

const banner = (title: string) => ({ title }) as HeaderBanner;
const banners = {
  all: banner('all'),
  doctorDetail: banner('doctor'),
  productPDP: banner('product'),
  join: banner('join'),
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
  ['DoctorDetail', { isInstallable: true, isClosed: true }, undefined],
])('on "%s" with %j the banner is %s', (screen, changes, expected) => {
  const chosen = chooseBanner({ screen, banners, isClosed: false, isInstallable: false, ...changes });
  expect(typeof chosen === 'object' ? chosen.title : chosen).toBe(expected);
});

test.each([
  ['/shop', 'ECommerce'],
  ['/product/42', 'ProductPDP'],
  ['/basket-shipment', 'Shipping'],
  ['/doctor-detail/3/7?from=banner', 'DoctorDetail'],
])('%s leads to %s alone', (link, screen) => {
  expect(leadsTo(link, screen)).toBe(true);
  expect(leadsTo(link, 'Home')).toBe(false);
});
