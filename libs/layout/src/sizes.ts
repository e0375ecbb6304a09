import { isWeb, MAX_CONTAINER_WIDTH, SCROLL_BAR_PADDING } from '@mirvela/core';
import type { LayoutMetadata } from '@mirvela/data/src/layouts/types';
import { PAGE } from '@mirvela/ui/src/basics/page';

const contentWidth = (windowWidth: number) => Math.min(windowWidth, MAX_CONTAINER_WIDTH);

/** What a block has from edge to edge. */
export const bodyWidth = (windowWidth: number, hasPaddingHorizontal = false) =>
  contentWidth(windowWidth) - (hasPaddingHorizontal ? 2 * PAGE.PADDING.HORIZONTAL : 0);

export function carouselSize(windowWidth: number, hasPaddingHorizontal?: boolean) {
  const width = bodyWidth(windowWidth, hasPaddingHorizontal);
  return { width, height: width * 0.53 };
}
/** Room for the dots below a carousel. */
export const CAROUSEL_DOTS_HEIGHT = 30;

export const CATEGORY = { width: 80, picture: 72, titleHeight: 44 };

export const featureWidth = (windowWidth: number) => Math.min((contentWidth(windowWidth) - 44) / 1.2, 360);
export const FEATURE_HEIGHT = 85;

export function bannerSize(windowWidth: number, metadata?: LayoutMetadata | null) {
  const room = contentWidth(windowWidth) - 28;
  const { renderWidthPercent, ratio } = metadata ?? {};
  const width = renderWidthPercent ? (renderWidthPercent / 100) * room : room / 1.3;
  return { width, height: ratio ? width / ratio : width * 0.7 };
}

/** A doctor's card in a row. Two and three quarters of them are seen at once where there is most room. */
export const DOCTOR = { width: ((isWeb ? 600 : 500) - 32 - 8) / 2.75, height: 220 };

/** A product's card in a row. */
export const PRODUCT = { width: 190, height: 354 };

/** Tiles stand three in a row, or more where there is room. Their title lies beneath a square picture. */
export const SHOP_CATEGORY_TILE = { gap: 8, titleHeight: 28 };
export const tileWidth = (windowWidth: number) =>
  Math.min((windowWidth - 2 * PAGE.PADDING.HORIZONTAL - 2 * SHOP_CATEGORY_TILE.gap) / 3, 180);

/** The card that asks how a visit was, with what lies above and below it. */
const FEEDBACK = 114 + 2 * PAGE.PADDING.VERTICAL;

type HeightOf = (windowWidth: number, metadata?: LayoutMetadata | null) => number;
const inRow =
  (heightOf: HeightOf): HeightOf =>
  (...size) =>
    heightOf(...size) + SCROLL_BAR_PADDING;

const HEIGHTS: Record<string, HeightOf | undefined> = {
  carousel: (windowWidth) => carouselSize(windowWidth, true).height + CAROUSEL_DOTS_HEIGHT,
  category: inRow(() => CATEGORY.picture + CATEGORY.titleHeight),
  importantFeatures: inRow(() => FEATURE_HEIGHT),
  bannerCollection: inRow((windowWidth, metadata) => bannerSize(windowWidth, metadata).height),
  productCollection: inRow(() => PRODUCT.height),
  'clinic-recommendation': inRow(() => DOCTOR.height),
  'clinic-visit-feedback': () => FEEDBACK,
  shopCategory: (windowWidth) =>
    3 * (tileWidth(windowWidth) + SHOP_CATEGORY_TILE.titleHeight) + 2 * SHOP_CATEGORY_TILE.gap,
};

/** The room that a block will take beneath its heading, as far as that is known before its code has come. */
export const estimateBlockHeight = (sectionType: string, ...size: Parameters<HeightOf>) =>
  HEIGHTS[sectionType]?.(...size) ?? 0;

/** These draw their heading in a card of their own. */
const FRAMED = ['clinic-visit-feedback', 'shop-order-feedback', 'flashSales'];
export const hasOwnHeading = (sectionType: string) => FRAMED.includes(sectionType);
