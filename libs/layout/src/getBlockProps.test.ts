/*
 * Checks how a section and its server response become the props of a block. The response body goes
 * through the real getResponseItems first, so the cases cover both steps together. Most cases sit
 * in one table of section, body and expected props, and a separate test covers which source wins
 * when a prop is set twice.
 */
import { getResponseItems } from '@mirvela/data/src/layouts/getResponseItems';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { getBlockProps } from './getBlockProps';
import type { BlockBaseProps } from './types';

/**
 * Both flags start as true, so a case that expects false proves that getBlockProps replaced them.
 * Fields in the given section override the defaults written here.
 */
const createProps = (section: Partial<LayoutSection>, body?: unknown, defaultProps?: object) =>
  getBlockProps({
    section: { id: 1, sectionType: 'category', fetchUrl: 'rows/', ...section },
    data: getResponseItems(body),
    defaultProps,
    commonBlockProps: { isLoading: true, isError: true } as BlockBaseProps,
    openHeadingLink: jest.fn(),
    openLastCellLink: jest.fn(),
  });

const row = { id: 7, title: 'کاپ', image: 'cup.png' };
/**
 * A row without link data still gets a link object, so blocks can read its url without checking
 * the link first.
 */
const item = { ...row, link: { url: undefined, type: undefined } };
/**
 * The rows carry plain numbers as prices, and the product props expect them wrapped like this.
 */
const grossPrice = (amount: number) => ({ gross: { amount, currency: 'IRR' } });

// An empty `items` list wins over `results`, but a null one doesn't. Items stay undefined until a
// response exists, while a response without a list gives an empty one, so the two states can be
// told apart. The carousel timer is divided by 1000, so 2500 becomes 2.5, and a missing timer
// becomes 0.
test.each([
  ['rows in `items`', {}, { items: [row] }, { items: [item] }],
  ['rows in `results`', {}, { results: [row] }, { items: [item] }],
  ['a list as its response', {}, [row], { items: [item] }],
  ['rows in `results` and `items: null`', {}, { items: null, results: [row] }, { items: [item] }],
  ['an empty list in `items` and rows in `results`', {}, { items: [], results: [row] }, { items: [] }],
  ['a response without a list', {}, { detail: 'none' }, { items: [] }],
  ['a response that has not loaded', {}, undefined, { items: undefined }],
  ['a timer in milliseconds', { sectionType: 'carousel', carouselTimer: 2500 }, [], { autoPlayTimer: 2.5 }],
  ['no timer', { sectionType: 'carousel' }, [], { autoPlayTimer: 0 }],
  [
    'an image URL instead of a list',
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
            priceRangeUndiscounted: { start: grossPrice(30) },
            discount: grossPrice(10),
            priceRange: { start: grossPrice(20) },
          },
        },
      ],
    },
  ],
] as [string, Partial<LayoutSection>, unknown, object][])(
  'creates the right props for a section with %s',
  (_, section, body, expected) => {
    // Compares only the props that a case lists, so other props may be present without failing it.
    expect(createProps(section, body)).toMatchObject(expected);
  },
);

// The title is set in both places and the section's must win. The style comes only from the page's
// defaults and has to survive the merge.
test('props from the section override default props from the page', () => {
  const titleStyle = { fontSize: 18 };
  expect(createProps({ title: 'تخصص‌ها' }, [], { title: 'صفحه', titleStyle })).toMatchObject({
    title: 'تخصص‌ها',
    titleStyle,
  });
});
