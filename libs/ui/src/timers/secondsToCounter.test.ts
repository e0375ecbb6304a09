import { secondsToCounter } from './secondsToCounter';

test.each([
  [0, '00:00'],
  [65, '01:05'],
  [119.7, '01:59'],
  [120, '02:00'],
  [6000, '00:00'],
])('%d seconds are formatted as %s', (seconds, counter) => {
  expect(secondsToCounter(seconds)).toBe(counter);
});
