import { isWeb, MAX_CONTAINER_WIDTH, SCROLL_BAR_PADDING } from '@mirvela/core';
import type { SectionSettings } from '@mirvela/data/src/layouts/types';
import { PAGE } from '@mirvela/ui/src/basics/page';

const getPageWidth = (windowWidth: number) => Math.min(windowWidth, MAX_CONTAINER_WIDTH);

/** The width of a block's content, without the page's horizontal padding if the block has one. */
export const getBlockWidth = (windowWidth: number, hasPaddingHorizontal = false) =>
  getPageWidth(windowWidth) - (hasPaddingHorizontal ? 2 * PAGE.PADDING.HORIZONTAL : 0);

export function getCarouselSize(windowWidth: number, hasPaddingHorizontal?: boolean) {
  const width = getBlockWidth(windowWidth, hasPaddingHorizontal);
  return { width, height: width * 0.53 };
}
/** The space below a carousel for the dots that show the current slide. */
export const CAROUSEL_DOTS_HEIGHT = 30;

export const CATEGORY_SIZE = { width: 80, pictureSize: 72, titleHeight: 44 };

export const getFeatureCardWidth = (windowWidth: number) =>
  Math.min((getPageWidth(windowWidth) - 44) / 1.2, 360);
export const FEATURE_CARD_HEIGHT = 85;

export function getBannerSize(windowWidth: number, sectionSettings?: SectionSettings | null) {
  const availableWidth = getPageWidth(windowWidth) - 28;
  const { renderWidthPercent, ratio: aspectRatio } = sectionSettings ?? {};
  const width = renderWidthPercent ? (renderWidthPercent / 100) * availableWidth : availableWidth / 1.3;
  return { width, height: aspectRatio ? width / aspectRatio : width * 0.7 };
}

/** The width is chosen so that 2.75 cards are visible on the widest page. */
export const DOCTOR_CARD_SIZE = { width: ((isWeb ? 600 : 500) - 32 - 8) / 2.75, height: 220 };

export const PRODUCT_CARD_SIZE = { width: 190, height: 354 };

/** A square picture with a title below it. Each row has at least three tiles, and more on wide screens. */
export const SHOP_CATEGORY_TILE_SIZE = { gap: 8, titleHeight: 28 };
export const getCategoryTileWidth = (windowWidth: number) =>
  Math.min((windowWidth - 2 * PAGE.PADDING.HORIZONTAL - 2 * SHOP_CATEGORY_TILE_SIZE.gap) / 3, 180);

/** The height of the card for rating a visit, including its vertical margins. */
const RATE_VISIT_CARD_HEIGHT = 114 + 2 * PAGE.PADDING.VERTICAL;

type GetBlockHeight = (windowWidth: number, sectionSettings?: SectionSettings | null) => number;
/** Adds the space for the scroll bar of a horizontal list. */
const withScrollBarHeight =
  (getHeight: GetBlockHeight): GetBlockHeight =>
  (...parameters) =>
    getHeight(...parameters) + SCROLL_BAR_PADDING;

const HEIGHT_ESTIMATORS: Record<string, GetBlockHeight | undefined> = {
  carousel: (windowWidth) => getCarouselSize(windowWidth, true).height + CAROUSEL_DOTS_HEIGHT,
  category: withScrollBarHeight(() => CATEGORY_SIZE.pictureSize + CATEGORY_SIZE.titleHeight),
  importantFeatures: withScrollBarHeight(() => FEATURE_CARD_HEIGHT),
  bannerCollection: withScrollBarHeight(
    (windowWidth, sectionSettings) => getBannerSize(windowWidth, sectionSettings).height,
  ),
  productCollection: withScrollBarHeight(() => PRODUCT_CARD_SIZE.height),
  'clinic-recommendation': withScrollBarHeight(() => DOCTOR_CARD_SIZE.height),
  'clinic-visit-feedback': () => RATE_VISIT_CARD_HEIGHT,
  shopCategory: (windowWidth) =>
    3 * (getCategoryTileWidth(windowWidth) + SHOP_CATEGORY_TILE_SIZE.titleHeight) +
    2 * SHOP_CATEGORY_TILE_SIZE.gap,
};

/**
 * Estimates the height of a block's content, without its heading. The space is reserved while the block's code is
 * loading. Otherwise the blocks below it would move. Returns 0 for section types without an estimate.
 */
export const estimateBlockHeight = (sectionType: string, ...parameters: Parameters<GetBlockHeight>) =>
  HEIGHT_ESTIMATORS[sectionType]?.(...parameters) ?? 0;

/** The blocks of these types show their heading inside a card instead of using `DefaultBlock`'s heading. */
const TYPES_WITH_OWN_HEADING = ['clinic-visit-feedback', 'shop-order-feedback', 'flashSales'];
export const hasOwnHeading = (sectionType: string) => TYPES_WITH_OWN_HEADING.includes(sectionType);
