import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { render } from '@testing-library/react';
import type { ReactElement } from 'react';
import { APP_NAME_PATHS, LOGO_PATH } from './brand';
import { DiscountGhostIcon } from './DiscountGhostIcon';
import { Dots } from './Dots';
import { Empty } from './Empty';
import { getCouponOutline } from './getCouponOutline';
import { HomePregnancyMode } from './HomePregnancyMode';
import { Logo } from './Logo';
import { NextChevron } from './NextChevron';
import { PartnerEmpty } from './PartnerEmpty';
import { Typo } from './Typo';

test.each<[string, () => ReactElement, number, number, string]>([
  ['the logo', () => <Logo />, 35, 32, '0 0 35 32'],
  [
    'the logo with a custom viewBox',
    () => <Logo width={20} height={20} viewBox="0 0 1 1" />,
    20,
    20,
    '0 0 1 1',
  ],
  ['the app name', () => <Typo size={140} viewBox="0 0 1 1" />, 140, 50, '0 0 70 25'],
  [
    'the pregnancy picture of the home screen',
    () => <HomePregnancyMode width={200} />,
    200,
    (270 * 200) / 264,
    '0 0 264 270',
  ],
  ['the discount icon with a custom width', () => <DiscountGhostIcon width={40} />, 40, 24, '0 0 32 32'],
  ['a dash of a dotted line', () => <Dots size={4} />, 4, 2, '0 0 2 1'],
  ['a dash with a custom viewBox', () => <Dots height={9} viewBox="0 0 9 9" />, 2, 9, '0 0 2 1'],
  ['the chevron between steps', () => <NextChevron />, 4.18, 7.36, '0 0 4.18198275 7.363963'],
  ['the picture for empty lists', () => <Empty size={100} />, 100, 100, '0 0 180 180'],
  ["the companion app's picture for empty lists", () => <PartnerEmpty size={180} />, 180, 180, '0 0 125 100'],
])('%s has the right size and viewBox', (_, picture, width, height, viewBox) => {
  const canvas = render(picture()).container.querySelector('svg');
  expect(Number(canvas?.getAttribute('width'))).toBeCloseTo(width);
  expect(Number(canvas?.getAttribute('height'))).toBeCloseTo(height);
  expect(canvas?.getAttribute('viewBox')).toBe(viewBox);
});

test('a coupon has a half circle cut out of the middle of each side', () => {
  expect(getCouponOutline(320, 104)).toBe(
    'M0 18Q0 0 18 0H302Q320 0 320 18V34A18 18 0 0 0 320 70V86Q320 104 302 104H18Q0 104 0 86V70A18 18 0 0 0 0 34Z',
  );
});

test.each([
  ['Logo', [LOGO_PATH]],
  ['Typo', APP_NAME_PATHS],
])('the file %s.svg has the same paths as the drawing in the app', (name, shapes) => {
  const file = readFileSync(join(__dirname, `../assets/images/${name}.svg`), 'utf8');
  expect([...file.matchAll(/ d="([^"]+)"/g)].map(([, shape]) => shape)).toEqual(shapes);
});
