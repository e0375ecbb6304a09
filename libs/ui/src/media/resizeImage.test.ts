import { type ImageSize, resizeImage } from './resizeImage';

const IMAGE_URL = 'https://pictures.test/a.png';

test.each<[string | undefined, ImageSize | undefined, string]>([
  [IMAGE_URL, { width: 300, height: 62.5 }, `${IMAGE_URL}?width=300&height=62.5`],
  [IMAGE_URL, { width: 100 }, `${IMAGE_URL}?width=100`],
  [IMAGE_URL, { height: 100 }, `${IMAGE_URL}?height=100`],
  [IMAGE_URL, { width: 300, ratio: 2 }, `${IMAGE_URL}?width=300&height=150`],
  [IMAGE_URL, { height: 101, ratio: 0.5 }, `${IMAGE_URL}?width=51&height=101`],
  [IMAGE_URL, { width: 300, height: 200, ratio: 1.5 }, IMAGE_URL],
  [IMAGE_URL, { ratio: 1.5 }, IMAGE_URL],
  [IMAGE_URL, { width: 100, height: undefined }, IMAGE_URL],
  [IMAGE_URL, { width: 100, ratio: undefined }, IMAGE_URL],
  [IMAGE_URL, { width: 100, ratio: 0 }, `${IMAGE_URL}?width=100`],
  [IMAGE_URL, undefined, IMAGE_URL],
  ['a.GIF ', { width: 100 }, 'a.GIF '],
  ['a.gif?v=2', { width: 100 }, 'a.gif?v=2&width=100'],
  [
    `${IMAGE_URL}?v=%20a&width=9&height=7#top?`,
    { width: 100 },
    `${IMAGE_URL}?v=%20a&height=7&width=100#top?`,
  ],
  [undefined, { width: 100 }, '?width=100'],
  [undefined, {}, ''],
])('%s for %j is %s', (url, size, expected) => {
  expect(resizeImage(url, size)).toBe(expected);
});
