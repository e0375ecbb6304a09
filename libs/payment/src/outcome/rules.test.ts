import { isGivenUp, nextAfter, type Outcome, pauseAfter } from './rules';

test.each<[Outcome, number, number, number | undefined]>([
  ['unpaid', 1, 1, 2],
  ['unpaid', 4, 1, 16],
  ['unpaid', 9, 1, 30],
  ['unpaid', 1, 6, undefined],
  ['unknown', 1, 6, 2],
  ['paid', 1, 1, undefined],
])('%s at attempt %d, %d minutes after it was sent: asked again in %s seconds', (...row) => {
  const [outcome, attempt, minutes, seconds] = row;
  const pause = pauseAfter(outcome, attempt, minutes * 60_000);
  expect(pause).toBe(seconds && seconds * 1000);
});

test.each<[Outcome, number, boolean]>([
  ['unpaid', 1, false],
  ['unpaid', 25, true],
  ['unknown', 25, false],
])('%s after %d hours it is given up: %s', (outcome, hours, expected) => {
  const order = { kind: 'visit', id: 'R1', at: 0 } as const;
  expect(isGivenUp(order, outcome, hours * 3_600_000)).toBe(expected);
});

test.each<[string, Outcome[], string]>([
  ['nothing was sent before', [], 'send'],
  ['the one before has failed', ['unpaid'], 'send'],
  ['nobody knows about one of them', ['unpaid', 'unknown'], 'fail'],
  ['one of them has just been found to be paid', ['unknown', 'paid'], 'stop'],
])('another payment when %s', (_case, outcomes, expected) => {
  expect(nextAfter(outcomes)).toBe(expected);
});
