import { getQuizPictureUrl } from './getQuizPictureUrl';

test.each([
  ['60', '01'],
  ['46', '01'],
  ['45', '02'],
  ['39', '03'],
  ['25', '09'],
  ['24', '10'],
  ['15', '10'],
  ['14', undefined],
  ['61', undefined],
  ['45.5', undefined],
  ['many', undefined],
])('a score of %s shows picture %s', (score, picture) => {
  expect(getQuizPictureUrl(score)?.split('/').at(-1)).toBe(picture && `${picture}.jpg`);
});
