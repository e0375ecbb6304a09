import type { ProductReview, ProductReviewList } from '@mirvela/data/src/shop/reviews';
import type { ShippingMethodMetadata } from '@mirvela/data/src/shop/shippingMethods';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import type { World } from '../../world.ts';
import { getSurveyResult } from '../survey.ts';
import { toGlobalId } from './graphql/ids.ts';
import { shop } from './graphql/server.ts';

const SHIPPING_METHODS: ShippingMethodMetadata[] = [
  { id: 1, icon: '/pictures/delivery-courier.svg', title: 'پیک تهران:', sla: 'تحویل تا فردا' },
  { id: 2, icon: '/pictures/delivery-post.svg', title: 'پست پیشتاز:', sla: 'تحویل 2 تا 5 روزه' },
];

const NAMES = ['مریم', 'نرگس م.', 'الهام', '', 'سمیرا', 'هانیه ک.', 'فاطمه'];
const TEXTS = [
  'دقیقا همان رنگی بود که در عکس دیدم. بسته‌بندی هم مرتب بود.',
  'کیفیتش نسبت به قیمت خوب است.',
  'برای بار سوم خریدم. هم ماندگاری خوبی دارد و هم پوستم به آن حساسیت نشان نداد. فقط کاش اندازه‌ی بزرگ‌ترش هم موجود بود.',
  'دیر رسید، ولی از خود کالا راضی‌ام.',
  'بد نیست.',
  'هدیه گرفتم و خیلی دوستش داشت.',
];
const SCORES = [5, 4, 5, 3.5, 4.5, 2, 5, 4];
const HOUR = 60 * 60 * 1000;

const COUNTS: Record<string, number> = { [toGlobalId('Product', 12)]: 45, [toGlobalId('Product', 101)]: 400 };
const OTHERWISE = 6;

/** What buyers say of a product, the newest first. */
const reviewsOf = (product: string, begun: number): ProductReview[] =>
  Array.from({ length: COUNTS[product] ?? OTHERWISE }, (_, index) => ({
    username: NAMES[index % NAMES.length] as string,
    createdAt: new Date(begun - (index + 1) * 31 * HOUR).toISOString(),
    rating: SCORES[index % SCORES.length] as number,
    review: TEXTS[index % TEXTS.length] as string,
  }));

/** The line of an order that has come to her with the product, and what she has said of it. */
function purchaseOf(world: World, account: string, product: string) {
  for (const { code, status, lines, account: buyer } of world.state(shop).orders) {
    const line = lines.find((item) => item.product.id === product);
    if (!line || status !== 'FULFILLED' || buyer !== account) continue;
    const about = { orderCode: code, productId: product, variantId: line.variant.id };
    return {
      ...about,
      isRated: Boolean(line.rating),
      verdict: getSurveyResult(world, 'product', about, account),
    };
  }
  return undefined;
}

/** What the page of a product asks for beside the product itself. */
export const shopProduct = defineDomain({
  name: 'shopProduct',
  seed: () => undefined,
  routes: {
    'GET shop/v2/shipment/shipping_method_metadata/': () => SHIPPING_METHODS,

    'POST shop/v1/review/orders/:code/reviews/'({ params, body, account }, _state, world) {
      const order = world
        .state(shop)
        .orders.find((item) => item.code === params.code && item.account === account);
      const line = order?.lines.find((item) => item.variant.id === body.variantId);
      if (!line) return errorResponse(404, 'این کالا در سفارش شما پیدا نشد.');
      if (!(body.rating >= 1 && body.rating <= 5)) return errorResponse(400, 'این امتیاز پذیرفته نشد.');
      line.rating = body.rating;
      return {};
    },

    'GET shop/v1/review/products/:id/reviews/'(request, _state, world): ProductReviewList {
      const { params, query, account } = request;
      const product = params.id ?? '';
      const reviews = reviewsOf(product, world.seededAt);
      const purchase = purchaseOf(world, account, product);
      if (purchase?.verdict) {
        const { rating = 0, text, time } = purchase.verdict;
        reviews.unshift({
          username: 'سارا',
          createdAt: new Date(time).toISOString(),
          rating,
          review: text,
        });
      }
      const canReview = Boolean(purchase && !purchase.isRated && !purchase.verdict);
      return {
        ...paginate(request, query.sort === ItemsSortType.OLDEST ? reviews.toReversed() : reviews),
        reviewCount: reviews.length,
        canReview,
        ...(canReview && {
          myOrderCode: purchase?.orderCode,
          myVariantId: purchase?.variantId,
          surveySlug: 'product',
        }),
      };
    },
  },
});
