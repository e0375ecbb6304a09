import { fractionToValue, valueToFraction } from './sliderRange';

const scoreRange = { min: 0, max: 5, step: 1, lowestValueSide: 'right' } as const;
const voiceMessageRange = { min: 0, max: 90, step: 0, lowestValueSide: 'left' } as const;

test.each([
  ['the right end of a slider that starts at the right is the minimum', 1, scoreRange, 0],
  ['a position between two steps gives the closer step', 0.49, scoreRange, 3],
  ['a position beyond the end gives the last value', -0.2, scoreRange, 5],
  ['without steps, any value is allowed', 0.25, voiceMessageRange, 22.5],
  [
    'the last step can be shorter than the others, to end at the maximum',
    1,
    { min: 1, max: 6, step: 2, lowestValueSide: 'left' } as const,
    6,
  ],
])('%s', (_, fraction, range, value) => expect(fractionToValue(fraction, range)).toBe(value));

test('a range without length, as of a voice message that is still loading, puts the thumb at the start', () =>
  expect(valueToFraction(3, { ...voiceMessageRange, max: 0 })).toBe(0));
