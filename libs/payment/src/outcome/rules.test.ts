import type { SentOrder } from '@mirvela/data/src/payment/outcome';
import {
  getNextStep,
  getRetryDelay,
  getUnpaidOutcome,
  isExpired,
  isPending,
  mayStillBePaid,
  type Outcome,
} from './rules';

test.each<[Outcome, number, number, number | undefined]>([
  ['unpaid', 1, 1, 2],
  ['unpaid', 4, 1, 16],
  ['unpaid', 9, 1, 30],
  ['unpaid', 1, 6, undefined],
  ['withheld', 1, 6, undefined],
  ['accepted', 1, 6, 2],
  ['unknown', 1, 6, 2],
  ['paid', 1, 1, undefined],
])('%s at attempt %d, %d minutes after her return: asked again in %s seconds', (...row) => {
  const [outcome, attempt, minutes, seconds] = row;
  const pause = getRetryDelay(outcome, attempt, minutes * 60_000);
  expect(pause).toBe(seconds && seconds * 1000);
});

test.each<[number | undefined, Outcome]>([
  [undefined, 'unpaid'],
  [0, 'accepted'],
  [4, 'accepted'],
  [5, 'unpaid'],
])('the record says "unpaid" %s minutes after the payment was accepted: %s', (minutes, expected) => {
  const acceptedAt = minutes === undefined ? undefined : 0;
  expect(getUnpaidOutcome({ kind: 'visit', id: 'R1', at: 0, acceptedAt }, (minutes ?? 0) * 60_000)).toBe(
    expected,
  );
});

test.each<[Outcome, number, boolean]>([
  ['unpaid', 1, false],
  ['unpaid', 25, true],
  ['withheld', 1, false],
  ['withheld', 25, true],
  ['unknown', 25, false],
])('%s after %d hours it is given up: %s', (outcome, hours, expected) => {
  const order = { kind: 'visit', id: 'R1', at: 0 } as const;
  expect(isExpired(order, outcome, hours * 3_600_000)).toBe(expected);
});

test.each<[Outcome, number | undefined, boolean]>([
  ['unknown', 1, true],
  ['withheld', 1, true],
  ['accepted', 1, true],
  ['unpaid', 1, false],
  ['paid', 1, false],
  ['unknown', undefined, false],
])('%s, accepted at %s: still looked for: %s', (outcome, acceptedAt, expected) => {
  expect(isPending({ order: { kind: 'visit', id: 'R1', at: 0, acceptedAt }, outcome })).toBe(expected);
});

test.each<[string, [id: string, outcome: Outcome, hours: number][], string]>([
  ['nothing was sent before', [], 'send'],
  ['the one before has failed', [['R1', 'unpaid', 1]], 'send'],
  [
    'nobody knows about one of them',
    [
      ['R1', 'unpaid', 1],
      ['R2', 'unknown', 1],
    ],
    'fail',
  ],
  ['the server refuses to tell of another one', [['R2', 'withheld', 1]], 'send'],
  ['the server refuses to tell of this one', [['R1', 'withheld', 1]], 'fail'],
  ['this one was accepted and has yet to come', [['R1', 'accepted', 0]], 'fail'],
  ['another one was accepted and has yet to come', [['R2', 'accepted', 0]], 'send'],
  ['nobody has known about another one since yesterday', [['R2', 'unknown', 25]], 'send'],
  ['nobody has known about this one since yesterday', [['R1', 'unknown', 25]], 'fail'],
  [
    'one of them has just been found to be paid',
    [
      ['R1', 'unknown', 1],
      ['R2', 'paid', 1],
    ],
    'stop',
  ],
])('another payment when %s', (_case, sent, expected) => {
  const now = 100 * 3_600_000;
  const answers = sent.map(([id, outcome, hours]) => ({
    order: { kind: 'visit' as const, id, at: now - hours * 3_600_000 },
    outcome,
  }));
  expect(getNextStep(answers, now, 'R1')).toBe(expected);
});

test.each<[string, Partial<SentOrder>, Outcome, number, boolean]>([
  ['was sent just now', {}, 'unpaid', 4, true],
  ['was sent a while ago', {}, 'unpaid', 5, false],
  ['was accepted just now', { acceptedAt: 60_000 }, 'accepted', 5, true],
  ['nobody will be told of', {}, 'withheld', 1, false],
  ["is a basket's", { kind: 'basket' }, 'unpaid', 1, false],
])('a payment that %s may still arrive for a visit, or not', (_case, sent, outcome, minutes, expected) => {
  const order = { kind: 'visit', id: 'R1', at: 0, ...sent } as const;
  expect(mayStillBePaid({ order, outcome }, minutes * 60_000)).toBe(expected);
});
