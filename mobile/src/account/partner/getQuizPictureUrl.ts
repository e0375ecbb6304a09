import { ENV, gatewayOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';

/** The scores that a picture stands for, both ends counted in. */
const BANDS = [
  { min: 46, max: 60, picture: '01.jpg' },
  { min: 42, max: 45, picture: '02.jpg' },
  { min: 39, max: 41, picture: '03.jpg' },
  { min: 36, max: 38, picture: '04.jpg' },
  { min: 34, max: 35, picture: '05.jpg' },
  { min: 32, max: 33, picture: '06.jpg' },
  { min: 30, max: 31, picture: '07.jpg' },
  { min: 28, max: 29, picture: '08.jpg' },
  { min: 25, max: 27, picture: '09.jpg' },
  { min: 15, max: 24, picture: '10.jpg' },
];

const FOLDER = '/mirvelapartnerquiz/partner-quiz/';

/** The address of the picture for a score. There is none for what is no score of the quiz. */
export function getQuizPictureUrl(score: string | number): string | undefined {
  const band = BANDS.find(({ min, max }) => min <= Number(score) && Number(score) <= max);
  return band && (SETTINGS.imageHost ?? gatewayOrigin(ENV)) + FOLDER + band.picture;
}
