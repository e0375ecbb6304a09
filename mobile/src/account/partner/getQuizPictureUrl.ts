import { ENV, getApiRequestOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';

/** Each picture belongs to a range of scores. `min` and `max` are part of the range. */
const SCORE_RANGES = [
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

const PICTURE_FOLDER = '/mirvelapartnerquiz/partner-quiz/';

/** Returns undefined if the quiz can't have this score. The score comes from the URL, so it can be any text. */
export function getQuizPictureUrl(score: string | number): string | undefined {
  const scoreRange = SCORE_RANGES.find(({ min, max }) => min <= Number(score) && Number(score) <= max);
  return (
    scoreRange &&
    (SETTINGS.quizPictureOrigin ?? getApiRequestOrigin(ENV)) + PICTURE_FOLDER + scoreRange.picture
  );
}
