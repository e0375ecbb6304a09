import type { BlockEntry } from '@mirvela/layout/src/registry';

/**
 * The components for the page sections that the server defines. The code of each block is loaded when it is first
 * needed. `vite/getSourcePathsByScreen.mjs` parses these lines, so keep their format.
 */
// biome-ignore format: one line per entry, to avoid merge conflicts
export const blocks: BlockEntry[] = [
  { type: 'carousel', load: () => import('@mirvela/layout/src/blocks/CarouselBlock').then(({ CarouselBlock }) => CarouselBlock) },
  { type: 'category', load: () => import('@mirvela/layout/src/blocks/CategoryBlock').then(({ CategoryBlock }) => CategoryBlock) },
  { type: 'importantFeatures', load: () => import('@mirvela/layout/src/blocks/ImportantFeaturesBlock').then(({ ImportantFeaturesBlock }) => ImportantFeaturesBlock) },
  { type: 'largeImage', load: () => import('@mirvela/layout/src/blocks/LargeImageBlock').then(({ LargeImageBlock }) => LargeImageBlock) },
  { type: 'bannerCollection', load: () => import('@mirvela/layout/src/blocks/BannerCollectionBlock').then(({ BannerCollectionBlock }) => BannerCollectionBlock) },
  { type: 'productCollection', load: () => import('./shop/blocks/ProductCollectionBlock').then(({ ProductCollectionBlock }) => ProductCollectionBlock) },
  { type: 'shopCategory', load: () => import('./shop/blocks/ShopCategoryBlock').then(({ ShopCategoryBlock }) => ShopCategoryBlock) },
  { type: 'flashSales', load: () => import('./shop/blocks/FlashSalesBlock').then(({ FlashSalesBlock }) => FlashSalesBlock) },
  { type: 'shop-order-feedback', load: () => import('./shop/blocks/ShopOrderFeedbackBlock').then(({ ShopOrderFeedbackBlock }) => ShopOrderFeedbackBlock) },
  { type: 'clinic-recommendation', load: () => import('./telehealth/blocks/ClinicRecommendationBlock').then(({ ClinicRecommendationBlock }) => ClinicRecommendationBlock) },
  { type: 'clinic-visit-feedback', load: () => import('./telehealth/blocks/ClinicVisitFeedbackBlock').then(({ ClinicVisitFeedbackBlock }) => ClinicVisitFeedbackBlock) },
];
