import { createPhotoName, getPhotoScale } from './photo';

const CHOSEN_AT = new globalThis.Date(2025, 2, 7, 9, 5, 3);

test.each<[type: string, name: string | undefined, extension: string]>([
  ['image/jpeg', undefined, 'jpg'],
  ['image/png', '', 'png'],
  ['image/png', 'IMG_1.HEIC', 'HEIC'],
  ['image/svg+xml', 'a.b/c', 'svg'],
  ['', undefined, 'jpg'],
])('a photo with the type "%s" and the name "%s" gets the extension "%s"', (type, name, extension) => {
  expect(createPhotoName(CHOSEN_AT, type, name)).toBe(`2025-03-07_09-05-03.${extension}`);
});

test('only photos larger than the limit are scaled down', () => {
  expect([getPhotoScale(3200, 100), getPhotoScale(900, 6400), getPhotoScale(900, 1200)]).toEqual([
    0.5, 0.25, 1,
  ]);
});
