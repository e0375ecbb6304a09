import { type ImageSize, resizeImage } from './resizeImage';

const at = 'https://pictures.test/a.png';

test.each<[string | undefined, ImageSize | undefined, string]>([
  [at, { width: 300, height: 62.5 }, `${at}?width=300&height=62.5`],
  [at, { width: 100 }, `${at}?width=100`],
  [at, { height: 100 }, `${at}?height=100`],
  [at, { width: 300, ratio: 2 }, `${at}?width=300&height=150`],
  [at, { height: 101, ratio: 0.5 }, `${at}?width=51&height=101`],
  [at, { width: 300, height: 200, ratio: 1.5 }, at],
  [at, { ratio: 1.5 }, at],
  [at, { width: 100, height: undefined }, at],
  [at, { width: 100, ratio: undefined }, at],
  [at, { width: 100, ratio: 0 }, `${at}?width=100`],
  [at, undefined, at],
  ['a.GIF ', { width: 100 }, 'a.GIF '],
  ['a.gif?v=2', { width: 100 }, 'a.gif?v=2&width=100'],
  [`${at}?v=%20a&width=9&height=7#top?`, { width: 100 }, `${at}?v=%20a&height=7&width=100#top?`],
  [undefined, { width: 100 }, '?width=100'],
  [undefined, {}, ''],
])('%s for %j is %s', (url, size, expected) => {
  expect(resizeImage(url, size)).toBe(expected);
});
