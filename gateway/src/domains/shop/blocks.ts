import { LinkType } from '@mirvela/core/src/linkTarget';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { MyOrdersDocument, OrderDetailsDocument } from '@mirvela/shop/src/documents';
import { defineDomain, GatewayResponse } from '../../domain.ts';
import type { World } from '../../world.ts';
import { categories } from './graphql/categories.ts';
import { listProducts, queryShop, type ShopProduct } from './graphql/server.ts';

const HOUR = 60 * 60 * 1000;

/** Begins two hours after the seed's time. Whether it runs is for the app to tell from these times. */
export function createFlashSale(world: World): Partial<LayoutSection> {
  const at = (time: number) => new Date(time).toISOString();
  return {
    time: at(world.now()),
    startDatetime: at(world.seededAt + 2 * HOUR),
    endDatetime: at(world.seededAt + 4 * HOUR),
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

const productRow = (product: ShopProduct) => ({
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

/** Cards open their product, but for the last one, which has a link of its own. */
const productRows = (products: ShopProduct[]) =>
  products.map((product, index) =>
    index < products.length - 1
      ? productRow(product)
      : { ...productRow(product), linkUrl: '/product-categories', linkType: LinkType.InApp },
  );

const CATEGORY_NAMES = [
  'بهداشت قاعدگی',
  'مراقبت پوست',
  'مراقبت مو',
  'مراقبت بدن',
  'حمام و دوش',
  'عطر و شمع',
  'مکمل و ویتامین',
  'دمنوش',
  'مادر و کودک',
  'سلامت جنسی',
  'لباس زیر',
  'هدیه',
];

/** Categories that have products. */
const STOCKED = categories.slice(0, 3);

const categoryRows = CATEGORY_NAMES.map((title, index) => ({
  id: index + 1,
  title,
  image: `/pictures/shop-category-${index + 1}-300x300.png`,
  linkUrl: `/products/category/${encodeURIComponent(STOCKED[index % STOCKED.length]?.id ?? '')}`,
  linkType: LinkType.InApp,
}));

/** The lines of her newest order that has come and that she hasn't rated. */
async function feedbackRows(world: World, account: string) {
  const { me } = await queryShop(world, account, MyOrdersDocument);
  for (const { node } of me?.orders?.edges ?? []) {
    const code = node.metadata.find(({ key }) => key === 'code')?.value;
    if (node.status !== 'FULFILLED' || !code) continue;
    const { orderByCode: order } = await queryShop(world, account, OrderDetailsDocument, { code });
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

type Rows = (world: World, account: string) => unknown;

const products =
  (from: number, count: number): Rows =>
  async (world, account) => ({
    items: productRows((await listProducts(world, account)).slice(from, from + count)),
  });

const BLOCKS: Record<string, Rows | undefined> = {
  categories: () => ({ results: categoryRows }),
  popular: products(0, 20),
  newest: products(24, 20),
  sale: products(50, 12),
  feedback: feedbackRows,
  beside: products(4, 10),
  also: products(14, 10),
};

/** The rows of the shop's own sections. */
export const shopBlocks = defineDomain({
  name: 'shopBlocks',
  seed: () => undefined,
  routes: {
    'GET shop/v1/blocks/:name/': ({ params, account }, _state, world) =>
      BLOCKS[params.name ?? '']?.(world, account) ?? new GatewayResponse(404),
  },
});
