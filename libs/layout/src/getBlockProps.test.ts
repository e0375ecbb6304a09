import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { unwrapItems } from '@mirvela/data/src/layouts/unwrapItems';
import { getBlockProps } from './getBlockProps';
import type { BlockBaseProps } from './types';

const given = (section: Partial<LayoutSection>, body?: unknown, defaults?: object) =>
  getBlockProps({
    section: { id: 1, sectionType: 'category', fetchUrl: 'rows/', ...section },
    data: unwrapItems(body),
    defaults,
    base: { isLoading: true, isError: true } as BlockBaseProps,
    onShowMore: jest.fn(),
    onViewMore: jest.fn(),
  });

const row = { id: 7, title: 'کاپ', image: 'cup.png' };
const item = { ...row, link: { url: undefined, type: undefined } };
const gross = (amount: number) => ({ gross: { amount, currency: 'IRR' } });

test.each([
  ['items', {}, { items: [row] }, { items: [item] }],
  ['results', {}, { results: [row] }, { items: [item] }],
  ['a bare list', {}, [row], { items: [item] }],
  ['results where the items are null', {}, { items: null, results: [row] }, { items: [item] }],
  ['an empty list before filled results', {}, { items: [], results: [row] }, { items: [] }],
  ['no list', {}, { detail: 'none' }, { items: [] }],
  ['nothing yet', {}, undefined, { items: undefined }],
  ['a timer', { sectionType: 'carousel', carouselTimer: 2500 }, [], { autoPlayTimer: 2.5 }],
  ['no timer', { sectionType: 'carousel' }, [], { autoPlayTimer: 0 }],
  [
    'a picture of its own',
    { sectionType: 'largeImage', fetchUrl: 'a.png', showMoreUrl: '/home' },
    undefined,
    { image: 'a.png', link: { url: '/home' }, isLoading: false, isError: false },
  ],
  [
    'a product',
    { sectionType: 'flashSales', activeTitle: 'یلدا' },
    [{ ...row, brandName: 'لی', undiscountedPrice: 30, discount: 10, price: 20 }],
    {
      activeTitle: 'یلدا',
      products: [
        {
          id: '7',
          name: 'کاپ',
          thumbnail: { url: 'cup.png' },
          link: item.link,
          brand: { name: 'لی' },
          pricing: {
            priceRangeUndiscounted: { start: gross(30) },
            discount: gross(10),
            priceRange: { start: gross(20) },
          },
        },
      ],
    },
  ],
] as [string, Partial<LayoutSection>, unknown, object][])(
  'a section with %s',
  (_, section, body, expected) => {
    expect(given(section, body)).toMatchObject(expected);
  },
);

test('what a page wishes lies beneath what the section says', () => {
  const titleStyle = { fontSize: 18 };
  expect(given({ title: 'تخصص‌ها' }, [], { title: 'صفحه', titleStyle })).toMatchObject({
    title: 'تخصص‌ها',
    titleStyle,
  });
});
