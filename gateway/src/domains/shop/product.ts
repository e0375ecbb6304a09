import type { ProductReview, ProductReviewList } from '@mirvela/data/src/shop/reviews';
import type { ShippingMethodMetadata } from '@mirvela/data/src/shop/shippingMethods';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { getSurveyResult } from '../survey.ts';
import { toGlobalId } from './graphql/ids.ts';
import { shop } from './graphql/server.ts';

const SHIPPING_METHODS: ShippingMethodMetadata[] = [
  { id: 1, icon: '/pictures/delivery-courier.svg', title: 'پیک تهران:', sla: 'تحویل تا فردا' },
  { id: 2, icon: '/pictures/delivery-post.svg', title: 'پست پیشتاز:', sla: 'تحویل 2 تا 5 روزه' },
];

const REVIEWER_NAMES = ['مریم', 'نرگس م.', 'الهام', '', 'سمیرا', 'هانیه ک.', 'فاطمه'];
const REVIEW_TEXTS = [
  'دقیقا همان رنگی بود که در عکس دیدم. بسته‌بندی هم مرتب بود.',
  'کیفیتش نسبت به قیمت خوب است.',
  'برای بار سوم خریدم. هم ماندگاری خوبی دارد و هم پوستم به آن حساسیت نشان نداد. فقط کاش اندازه‌ی بزرگ‌ترش هم موجود بود.',
  'دیر رسید، ولی از خود کالا راضی‌ام.',
  'بد نیست.',
  'هدیه گرفتم و خیلی دوستش داشت.',
];
const REVIEW_RATINGS = [5, 4, 5, 3.5, 4.5, 2, 5, 4];
const HOUR_MS = 60 * 60 * 1000;

const REVIEW_COUNTS: Record<string, number> = {
  [toGlobalId('Product', 12)]: 45,
  [toGlobalId('Product', 101)]: 400,
};
const DEFAULT_REVIEW_COUNT = 6;

/** Creates the reviews of a product, newest first. */
const createReviews = (productId: string, createdAt: number): ProductReview[] =>
  Array.from({ length: REVIEW_COUNTS[productId] ?? DEFAULT_REVIEW_COUNT }, (_, index) => ({
    username: REVIEWER_NAMES[index % REVIEWER_NAMES.length] as string,
    createdAt: new Date(createdAt - (index + 1) * 31 * HOUR_MS).toISOString(),
    rating: REVIEW_RATINGS[index % REVIEW_RATINGS.length] as number,
    review: REVIEW_TEXTS[index % REVIEW_TEXTS.length] as string,
  }));

/** Finds a delivered order of the user that contains the product, with the user's rating and survey response. */
function findDeliveredPurchase(simulation: Simulation, accountId: string, productId: string) {
  for (const { code, status, lines, accountId: buyerId } of simulation.getState(shop).orders) {
    const line = lines.find((item) => item.product.id === productId);
    if (!line || status !== 'FULFILLED' || buyerId !== accountId) continue;
    const purchasedItem = { orderCode: code, productId, variantId: line.variant.id };
    return {
      ...purchasedItem,
      isRated: Boolean(line.rating),
      surveyResult: getSurveyResult(simulation, 'product', purchasedItem, accountId),
    };
  }
  return undefined;
}

/** Shipping methods and reviews for the product page. The product itself comes from the GraphQL server. */
export const shopProductExtras = defineDomain({
  name: 'shopProductExtras',
  createState: () => undefined,
  routes: {
    'GET shop/v2/shipment/shipping_method_metadata/': () => SHIPPING_METHODS,

    'POST shop/v1/review/orders/:code/reviews/'({ params, body, accountId }, _state, simulation) {
      const order = simulation
        .getState(shop)
        .orders.find((item) => item.code === params.code && item.accountId === accountId);
      const line = order?.lines.find((item) => item.variant.id === body.variantId);
      if (!line) return errorResponse(404, 'این کالا در سفارش شما پیدا نشد.');
      if (!(body.rating >= 1 && body.rating <= 5)) return errorResponse(400, 'این امتیاز پذیرفته نشد.');
      line.rating = body.rating;
      return {};
    },

    'GET shop/v1/review/products/:id/reviews/'(request, _state, simulation): ProductReviewList {
      const { params, query, accountId } = request;
      const productId = params.id ?? '';
      const reviews = createReviews(productId, simulation.createdAt);
      const purchase = findDeliveredPurchase(simulation, accountId, productId);
      if (purchase?.surveyResult) {
        const { rating = 0, text, time } = purchase.surveyResult;
        reviews.unshift({
          username: 'سارا',
          createdAt: new Date(time).toISOString(),
          rating,
          review: text,
        });
      }
      const canReview = Boolean(purchase && !purchase.isRated && !purchase.surveyResult);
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
