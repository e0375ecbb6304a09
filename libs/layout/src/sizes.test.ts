/*
 * Pins the size formulas to rounded values and to the maximum page width.
 */
import { getBannerSize, getCarouselSize, getFeatureCardWidth } from './sizes';

// Subtracting 28 from 360 leaves 332; 50% is 166, and without a ratio the height is 166 * 0.7 =
// 116.2, so 116.
test.each([
  [360, { renderWidthPercent: 50 }, 166, 116],
  [360, { renderWidthPercent: 50, ratio: 2 }, 166, 83],
  [360, undefined, 255, 179],
  [360, null, 255, 179],
  [1000, { ratio: 2 }, 440, 220],
])(
  'in a window of width %i, a banner with metadata %o has the size %i x %i',
  (windowWidth, metadata, width, height) => {
    const size = getBannerSize(windowWidth, metadata);
    expect([size.width, size.height].map(Math.round)).toEqual([width, height]);
  },
);

test.each([getCarouselSize, getFeatureCardWidth, getBannerSize])(
  '%p stops growing at the maximum page width',
  (getSize) => {
    expect(getSize(1000)).toEqual(getSize(600));
    expect(getSize(360)).not.toEqual(getSize(600));
  },
);
