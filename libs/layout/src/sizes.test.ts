import { bannerSize, carouselSize, featureWidth } from './sizes';

test.each([
  [360, { renderWidthPercent: 50 }, 166, 116],
  [360, { renderWidthPercent: 50, ratio: 2 }, 166, 83],
  [360, undefined, 255, 179],
  [360, null, 255, 179],
  [1000, { ratio: 2 }, 440, 220],
])('in a window %i wide a banner with %o is %i by %i', (window, metadata, width, height) => {
  const size = bannerSize(window, metadata);
  expect([size.width, size.height].map(Math.round)).toEqual([width, height]);
});

test.each([carouselSize, featureWidth, bannerSize])('%p grows no further than a page does', (sizeOf) => {
  expect(sizeOf(1000)).toEqual(sizeOf(600));
  expect(sizeOf(360)).not.toEqual(sizeOf(600));
});
