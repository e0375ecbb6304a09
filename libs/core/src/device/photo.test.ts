import { createPhotoName, photoScale } from './photo';

const TAKEN = new globalThis.Date(2025, 2, 7, 9, 5, 3);

test.each<[type: string, name: string | undefined, ending: string]>([
  ['image/jpeg', undefined, 'jpg'],
  ['image/png', '', 'png'],
  ['image/png', 'IMG_1.HEIC', 'HEIC'],
  ['image/svg+xml', 'a.b/c', 'svg'],
  ['', undefined, 'jpg'],
])('a photo of the type "%s" that is called "%s" ends in %s', (type, name, ending) => {
  expect(createPhotoName(TAKEN, type, name)).toBe(`2025-03-07_09-05-03.${ending}`);
});

test('only large photos shrink', () => {
  expect([photoScale(3200, 100), photoScale(900, 6400), photoScale(900, 1200)]).toEqual([0.5, 0.25, 1]);
});
