import { fractionToValue, valueToFraction } from './sliderRange';

const score = { min: 0, max: 5, step: 1, startsAt: 'right' } as const;
const voice = { min: 0, max: 90, step: 0, startsAt: 'left' } as const;

test.each([
  ['the right end is the lowest score', 1, score, 0],
  ['between two scores the nearer one counts', 0.49, score, 3],
  ['a finger beyond the end stays at the end', -0.2, score, 5],
  ['a moment is any moment', 0.25, voice, 22.5],
  ['the last step may be a short one', 1, { min: 1, max: 6, step: 2, startsAt: 'left' } as const, 6],
])('%s', (_, share, scale, value) => expect(fractionToValue(share, scale)).toBe(value));

test('a voice message whose length is not known yet stands at its beginning', () =>
  expect(valueToFraction(3, { ...voice, max: 0 })).toBe(0));
