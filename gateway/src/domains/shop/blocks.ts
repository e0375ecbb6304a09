import { LinkType } from '@mirvela/core/src/linkTarget';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { MyOrdersDocument, OrderDetailsDocument } from '@mirvela/shop/src/documents';
import { defineDomain, GatewayResponse } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { categories } from './graphql/categories.ts';
import { listProducts, queryShop, type ShopProduct } from './graphql/server.ts';

const HOUR_MS = 60 * 60 * 1000;

/** The sale starts 2 hours after the seed was loaded and lasts 2 hours. The app compares these times with `time`. */
export function createFlashSale(simulation: Simulation): Partial<LayoutSection> {
  const toIsoString = (timestamp: number) => new Date(timestamp).toISOString();
  return {
    time: toIsoString(simulation.now()),
    startDatetime: toIsoString(simulation.createdAt + 2 * HOUR_MS),
    endDatetime: toIsoString(simulation.createdAt + 4 * HOUR_MS),
    startTitle: 'حراج شب یلدا در راه است',
    startSubtitle: 'تا 40 درصد تخفیف برای مراقبت پوست و مو',
    activeTitle: 'حراج شب یلدا شروع شد',
    activeSubtitle: 'تا موجودی تمام نشده، انتخاب کنید',
    endTitle: 'حراج شب یلدا تمام شد',
    endSubtitle: 'از همراهی شما سپاسگزاریم؛ حراج بعدی نزدیک است',
    imageUrl: '/pictures/sale-300x300.png',
    smallBackgroundUrl: '/pictures/sale-night-1200x800.png',
    largeBackgroundUrl: '/pictures/sale-running-night-1200x1600.png',
  };
}

const toProductCard = (product: ShopProduct) => ({
  id: product.id,
  title: product.name,
  isOriginal: product.isOriginal,
  image: product.thumbnail?.url,
  brandName: product.brand?.name,
  rating: product.rating,
  undiscountedPrice: product.pricing?.priceRangeUndiscounted?.start?.gross.amount,
  discount: product.pricing?.discount?.gross.amount ?? 0,
  price: product.pricing?.priceRange?.start?.gross.amount,
  variants: product.variants,
});

/** The last card has its own link. All other cards open their product. */
const toProductCards = (products: ShopProduct[]) =>
  products.map((product, index) =>
    index < products.length - 1
      ? toProductCard(product)
      : { ...toProductCard(product), linkUrl: '/product-categories', linkType: LinkType.InApp },
  );

/** Titles and names of the pictures. */
const CATEGORY_CARDS = [
  ['بهداشت قاعدگی', 'period-care'],
  ['مراقبت پوست', 'skin-care'],
  ['مراقبت مو', 'hair-care'],
  ['مراقبت بدن', 'body-care'],
  ['حمام و دوش', 'bath'],
  ['عطر و شمع', 'fragrances'],
  ['مکمل و ویتامین', 'vitamins'],
  ['دمنوش', 'herbal-tea'],
  ['مادر و کودک', 'mother-and-child'],
  ['سلامت جنسی', 'sexual-health'],
  ['لباس زیر', 'underwear'],
  ['هدیه', 'gifts'],
];

/** The links of all category cards lead to these categories, because only they contain products. */
const CATEGORIES_WITH_PRODUCTS = categories.slice(0, 3);

const categoryCards = CATEGORY_CARDS.map(([title, imageName], index) => ({
  id: index + 1,
  title,
  image: `/pictures/${imageName}-300x300.png`,
  linkUrl: `/products/category/${encodeURIComponent(CATEGORIES_WITH_PRODUCTS[index % CATEGORIES_WITH_PRODUCTS.length]?.id ?? '')}`,
  linkType: LinkType.InApp,
}));

/** Returns the lines of the newest delivered order in which the user hasn't rated any product. */
async function getOrderLinesToReview(simulation: Simulation, accountId: string) {
  const { me } = await queryShop(simulation, accountId, MyOrdersDocument);
  for (const { node } of me?.orders?.edges ?? []) {
    const code = node.metadata.find(({ key }) => key === 'code')?.value;
    if (node.status !== 'FULFILLED' || !code) continue;
    const { orderByCode: order } = await queryShop(simulation, accountId, OrderDetailsDocument, { code });
    if (!order || order.lines.some(({ userReview }) => userReview)) continue;
    return order.lines.map(({ id, productName, thumbnail }) => ({
      orderCode: code,
      lineId: id,
      image: thumbnail?.url,
      productName,
    }));
  }
  return [];
}

type GetBlockContent = (simulation: Simulation, accountId: string) => unknown;

const createProductBlock =
  (startIndex: number, count: number): GetBlockContent =>
  async (simulation, accountId) => ({
    items: toProductCards((await listProducts(simulation, accountId)).slice(startIndex, startIndex + count)),
  });

/** The content of each block. The key is the last part of the block's URL, which page layouts contain as `fetchUrl`. */
const BLOCKS: Record<string, GetBlockContent | undefined> = {
  categories: () => ({ results: categoryCards }),
  popular: createProductBlock(0, 20),
  newest: createProductBlock(24, 20),
  sale: createProductBlock(50, 12),
  feedback: getOrderLinesToReview,
  beside: createProductBlock(4, 10),
  also: createProductBlock(14, 10),
};

/** The content of the blocks on the shop's pages. */
export const shopBlocks = defineDomain({
  name: 'shopBlocks',
  createState: () => undefined,
  routes: {
    'GET shop/v1/blocks/:name/': ({ params, accountId }, _state, simulation) =>
      BLOCKS[params.name ?? '']?.(simulation, accountId) ?? new GatewayResponse(404),
  },
});
