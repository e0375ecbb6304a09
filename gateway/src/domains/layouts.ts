/*
 * Serves page layouts in two steps. A layout route returns an ordered list of sections, each with
 * a `fetchUrl`, and the app then loads a section's items from that address. Sections that don't
 * name an address themselves point back to the blocks route here, which looks their items up by
 * section id. The section lists and the item table therefore have to agree on ids, and the ids
 * must be unique across all lists. The data is constant, apart from what `createFlashSale` derives
 * from the simulation for the flash sale section.
 */
import { LinkType } from '@mirvela/core/src/linkTarget';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { defineDomain, type GatewayRequest, GatewayResponse } from '../domain.ts';
import type { Simulation } from '../simulation.ts';
import { createFlashSale } from './shop/blocks.ts';
import { toGlobalId } from './shop/graphql/ids.ts';

/** A section without `fetchUrl` loads its items from `layout/v1/blocks/:id/`. */
type Section = Omit<LayoutSection, 'fetchUrl'> & { fetchUrl?: string };
/**
 * Ids come from the position within one section, so they repeat between sections. `linkUrl` is
 * optional because some items can't be tapped through, such as the last shop slide and the
 * clinic's features.
 */
type SectionItem = { id: number; title?: string; description?: string; image: string; linkUrl?: string };

/**
 * Encoding keeps the global id a single path segment, whatever characters it contains.
 */
const getProductPath = (productId: number) =>
  `/product/${encodeURIComponent(toGlobalId('Product', productId))}`;
/**
 * `type` is used in two forms: lower-cased in the path, and unchanged in the global id. Category
 * 20 gives `/products/category/` followed by the encoded id of `Category` 20.
 */
const getProductListPath = (type: 'Collection' | 'Category', idNumber: number) =>
  `/products/${type.toLowerCase()}/${encodeURIComponent(toGlobalId(type, idNumber))}`;

/**
 * Sets the link type even if the item has no `linkUrl`.
 */
const withInAppLink = (item: SectionItem) => ({ ...item, linkType: LinkType.InApp });

/**
 * Pictures are numbered by position, so the second link of `clinic-slide` goes with
 * `/pictures/clinic-slide-2-1400x742.png`. Reordering the links pairs them with other pictures. An
 * `undefined` link keeps its place and gives a slide without a target.
 */
const createSlides = (name: string, links: (string | undefined)[]) =>
  links.map((linkUrl, index) =>
    withInAppLink({ id: index + 1, image: `/pictures/${name}-${index + 1}-1400x742.png`, linkUrl }),
  );

/**
 * The suffix carries the size and the file extension, because all pictures of a section share
 * them: `banner-pad` with `-1200x840.png` becomes `/pictures/banner-pad-1200x840.png`.
 */
const createTitledItems = (
  imageNameSuffix: string,
  entries: [imageName: string, title: string, linkUrl: string][],
) =>
  entries.map(([imageName, title, linkUrl], index) =>
    withInAppLink({ id: index + 1, title, image: `/pictures/${imageName}${imageNameSuffix}`, linkUrl }),
  );

/**
 * The app gets the sections in this order, not by id. Sections 11, 12, 13 and 15 have no
 * `fetchUrl` and so need an entry in `SECTION_ITEMS`. In section 14 `fetchUrl` is the picture
 * itself.
 */
const CLINIC_SECTIONS: Section[] = [
  { id: 11, sectionType: 'carousel', carouselTimer: 3000 },
  {
    id: 12,
    sectionType: 'category',
    title: 'تخصص‌ها',
    showMoreUrl: '/doctor-categories/1',
    showMoreUrlType: LinkType.InApp,
    showMoreUrlLabel: 'مشاهده همه',
  },
  {
    id: 16,
    sectionType: 'clinic-visit-feedback',
    title: 'از آخرین مشاوره‌ات راضی بودی؟',
    fetchUrl: 'telehealth/v1/blocks/feedback/',
    showMoreUrlLabel: 'ثبت نظر',
  },
  { id: 13, sectionType: 'importantFeatures', title: 'چرا کلینیک میرولا؟' },
  {
    id: 17,
    sectionType: 'clinic-recommendation',
    title: 'متخصصان پیشنهادی',
    fetchUrl: 'telehealth/v1/blocks/recommended/',
    showMoreUrl: '/doctorCollection/best',
    showMoreUrlType: LinkType.InApp,
    showMoreUrlLabel: 'مشاهده همه',
  },
  {
    id: 14,
    sectionType: 'largeImage',
    title: 'مشاوره‌ی پیش از بارداری',
    fetchUrl: '/pictures/clinic-offer-1200x800.png',
    showMoreUrl: '/doctors/12',
    showMoreUrlType: LinkType.InApp,
  },
  {
    id: 15,
    sectionType: 'bannerCollection',
    title: 'پیشنهادهای این هفته',
    description: 'ویزیت آنلاین با تخفیف، تا پایان هفته',
    metadata: { ratio: 2 },
  },
];

/**
 * The place of section 22 matters: as the second one without its own `fetchUrl`, it gets the full
 * URL. Sections 21, 22 and 24 load from `SECTION_ITEMS`.
 */
const SHOP_SECTIONS: Section[] = [
  { id: 21, sectionType: 'carousel', carouselTimer: 4000 },
  {
    id: 22,
    sectionType: 'category',
    title: 'دسته‌بندی کالاها',
    showMoreUrl: '/product-categories',
    showMoreUrlType: LinkType.InApp,
    showMoreUrlLabel: 'مشاهده همه',
  },
  {
    id: 25,
    sectionType: 'productCollection',
    title: 'پرفروش‌ترین‌ها',
    fetchUrl: 'shop/v1/blocks/popular/',
    showMoreUrl: getProductListPath('Collection', 5),
    showMoreUrlType: LinkType.InApp,
    showMoreUrlLabel: 'مشاهده همه',
  },
  { id: 26, sectionType: 'flashSales', fetchUrl: 'shop/v1/blocks/sale/' },
  {
    id: 27,
    sectionType: 'shopCategory',
    title: 'دنبال چه می‌گردید؟',
    fetchUrl: 'shop/v1/blocks/categories/',
    viewMoreUrl: '/product-categories',
    viewMoreUrlType: LinkType.InApp,
    viewMoreUrlLabel: 'همه دسته‌ها',
  },
  {
    id: 28,
    sectionType: 'shop-order-feedback',
    title: 'از خریدتان راضی بودید؟',
    description: 'نظر شما به خریداران دیگر کمک می‌کند.',
    fetchUrl: 'shop/v1/blocks/feedback/',
    showMoreUrlLabel: 'ثبت نظر',
  },
  {
    id: 23,
    sectionType: 'largeImage',
    title: 'بسته‌ی روزهای پریود',
    fetchUrl: '/pictures/shop-offer-1200x800.png',
    showMoreUrl: getProductListPath('Collection', 5),
    showMoreUrlType: LinkType.InApp,
  },
  { id: 24, sectionType: 'bannerCollection', title: 'تخفیف‌های ویژه', metadata: { ratio: 2 } },
  {
    id: 29,
    sectionType: 'productCollection',
    title: 'تازه‌رسیده‌ها',
    fetchUrl: 'shop/v1/blocks/newest/',
  },
];

/**
 * The same for each product, because the handler doesn't read the id in the path. Section 32 keeps
 * its own `fetchUrl` although it is second.
 */
const PRODUCT_SECTIONS: Section[] = [
  { id: 31, sectionType: 'bannerCollection', title: 'همراه این کالا ببینید' },
  {
    id: 32,
    sectionType: 'productCollection',
    title: 'کالاهای مشابه',
    fetchUrl: 'shop/v1/blocks/beside/',
  },
];
/**
 * Also independent of the id in the path. Only section 41 takes its items from `SECTION_ITEMS`.
 */
const BASKET_SECTIONS: Section[] = [
  { id: 41, sectionType: 'bannerCollection', title: 'شاید این‌ها را هم بخواهید' },
  {
    id: 42,
    sectionType: 'productCollection',
    title: 'دیگران این‌ها را هم خریده‌اند',
    fetchUrl: 'shop/v1/blocks/also/',
  },
];

/**
 * Items by section id. Real servers send either a list, or an object with the list in `items` or `results`. The app
 * must accept all three forms.
 */
const SECTION_ITEMS: Record<string, SectionItem[] | { items: SectionItem[] } | { results: SectionItem[] }> = {
  11: { items: createSlides('clinic-slide', ['/doctors/12', '/calendar', '/my-reservations/']) },
  12: {
    results: createTitledItems('.svg', [
      ['gynaecology', 'زنان و زایمان', '/doctor-categories/1'],
      ['dermatology', 'پوست و مو', '/doctors/13'],
      ['dietetics', 'تغذیه و رژیم', '/doctors/12?specialty[0]=4'],
      ['psychology', 'روان‌شناسی', '/doctors/12?specialty[0]=5'],
      ['midwifery', 'مامایی', '/doctors/12?specialty[0]=3'],
      ['endocrinology', 'غدد و هورمون', '/doctors/12?specialty[0]=6'],
    ]),
  },
  13: [
    ['answers-at-any-hour', 'پاسخ‌گویی در هر ساعت', 'پزشک آنلاین در همه‌ی روزهای هفته کنار شماست.'],
    ['confidential', 'محرمانه و امن', 'گفت‌وگوی شما با پزشک، فقط میان شما دو نفر می‌ماند.'],
    ['money-back', 'بازگشت هزینه', 'اگر ویزیت انجام نشود، هزینه‌ی آن به کیف پول شما برمی‌گردد.'],
  ].map(([imageName, title, description], index) => ({
    id: index + 1,
    title,
    description,
    image: `/pictures/${imageName}.svg`,
  })),
  15: {
    items: createTitledItems('-1200x600.png', [
      ['clinic-banner-gynaecology', 'ویزیت زنان با تخفیف', '/doctorCollection/best'],
      ['clinic-banner-dietetics', 'مشاوره‌ی تغذیه', '/doctors/12?specialty[0]=4'],
      ['clinic-banner-dermatology', 'پوست سالم در زمستان', '/doctors/13'],
    ]),
  },
  21: {
    items: createSlides('shop-slide', [
      getProductListPath('Collection', 5),
      getProductListPath('Collection', 5),
      undefined,
    ]),
  },
  22: {
    results: createTitledItems('.svg', [
      ['period-care', 'بهداشت بانوان', getProductListPath('Category', 1)],
      ['skin-care', 'مراقبت پوست', getProductListPath('Category', 2)],
      ['hair-care', 'مراقبت مو', getProductListPath('Category', 20)],
      ['vitamins', 'مکمل‌ها', getProductListPath('Category', 6)],
      ['mother-and-child', 'مادر و کودک', getProductListPath('Category', 7)],
    ]),
  },
  24: {
    items: createTitledItems('-1200x600.png', [
      ['banner-menstrual-cup', 'کاپ قاعدگی', getProductListPath('Collection', 5)],
      ['banner-face-cream', 'کرم‌های مرطوب‌کننده', getProductListPath('Collection', 5)],
    ]),
  },
  31: {
    items: createTitledItems('-1200x840.png', [
      ['banner-pad', 'نوار بهداشتی', getProductPath(13)],
      ['banner-hot-water-bag', 'کیسه‌ی آب گرم', getProductPath(11)],
    ]),
  },
  41: {
    items: createTitledItems('-1200x840.png', [
      ['banner-herbal-tea', 'دمنوش آرامش', getProductPath(112)],
      ['banner-shower-gel', 'ژل بهداشتی', getProductPath(107)],
    ]),
  },
};

/** `fetchUrl` is a path in most sections and a full URL in the second one, because the app must accept both. */
const createLayoutHandler =
  (sections: Section[]) => (request: GatewayRequest, _state: unknown, simulation: Simulation) =>
    sections.map((section, index) => {
      // Must match the blocks route below; if one changes, the other has to follow.
      const path = `layout/v1/blocks/${section.id}/`;
      // The Host header makes the full URL point to the address that the client itself used. This
      // is only a default: the section is spread after it, so a `fetchUrl` in the section wins.
      // The full form thus appears for sections 12 and 22.
      const fetchUrl = index === 1 ? `http://${request.headers.host}/api/${path}` : path;
      return {
        fetchUrl,
        ...section,
        ...(section.sectionType === 'flashSales' && createFlashSale(simulation)),
      };
    });

/**
 * Reverses the list but keeps its form, so a list under `results` comes back under `results`.
 * `toReversed` makes a copy, which is essential here: reversing in place would change the shared
 * table, and the order would flip with each sorted request. Items keep their ids, so 1, 2, 3
 * becomes 3, 2, 1.
 */
const reverseItems = (sectionItems: (typeof SECTION_ITEMS)[string]) =>
  Array.isArray(sectionItems)
    ? sectionItems.toReversed()
    : Object.fromEntries(Object.entries(sectionItems).map(([name, items]) => [name, items.toReversed()]));

/** Pages whose sections come from the server: the home pages of clinic and shop, and product recommendations. */
export const layouts = defineDomain({
  name: 'layouts',
  // No state for an account: the handlers read only constants, the request and the simulation.
  createState: () => undefined,
  routes: {
    'GET telehealth/v1/homepage/layout/telehealth-homepage-v2/': createLayoutHandler(CLINIC_SECTIONS),
    'GET shop/v1/dynamic-page/layout/homepage/': createLayoutHandler(SHOP_SECTIONS),
    'GET shop/v1/recommendations/pdp/:id/layout/': createLayoutHandler(PRODUCT_SECTIONS),
    'GET shop/v1/recommendations/checkout/:id/layout/': createLayoutHandler(BASKET_SECTIONS),
    'GET layout/v1/blocks/:id/'({ params, query }) {
      // Numeric keys of an object are strings in JavaScript, so the id from the path matches
      // without conversion.
      const sectionItems = SECTION_ITEMS[params.id ?? ''];
      // Also reached for sections that load elsewhere: 25 is in the shop's layout but has no entry
      // in the table.
      if (!sectionItems) return new GatewayResponse(404);
      // The label's text isn't compared. Whatever non-empty label is sent gives the same reversed
      // order, which is enough to make a change of sorting visible.
      return query.sort_label ? reverseItems(sectionItems) : sectionItems;
    },
  },
});
