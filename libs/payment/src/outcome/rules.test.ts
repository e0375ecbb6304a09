import type { SubmittedOrder } from '@mirvela/data/src/payment/outcome';
import {
  decideOnNewPayment,
  getOutcomeOfUnpaidOrder,
  getRetryDelay,
  isExpired,
  isPaymentPending,
  mayPaymentStillSucceed,
  type PaymentOutcome,
} from './rules';

test.each<[PaymentOutcome, number, number, number | undefined]>([
  ['unpaid', 1, 1, 2],
  ['unpaid', 4, 1, 16],
  ['unpaid', 9, 1, 30],
  ['unpaid', 1, 6, undefined],
  ['statusRequestRejected', 1, 6, undefined],
  ['processing', 1, 6, 2],
  ['unknown', 1, 6, 2],
  ['paid', 1, 1, undefined],
])('outcome "%s", attempt %d, %d minutes after the first check: retries in %s seconds', (...testCase) => {
  const [outcome, attempt, minutes, expectedSeconds] = testCase;
  const retryDelay = getRetryDelay(outcome, attempt, minutes * 60_000);
  expect(retryDelay).toBe(expectedSeconds && expectedSeconds * 1000);
});

test.each<[number | undefined, PaymentOutcome]>([
  [undefined, 'unpaid'],
  [0, 'processing'],
  [4, 'processing'],
  [5, 'unpaid'],
])(
  'a record that says "unpaid" %s minutes after the payment was accepted means "%s"',
  (minutes, expected) => {
    const acceptedAt = minutes === undefined ? undefined : 0;
    expect(
      getOutcomeOfUnpaidOrder({ kind: 'visit', id: 'R1', at: 0, acceptedAt }, (minutes ?? 0) * 60_000),
    ).toBe(expected);
  },
);

test.each<[PaymentOutcome, number, boolean]>([
  ['unpaid', 1, false],
  ['unpaid', 25, true],
  ['statusRequestRejected', 1, false],
  ['statusRequestRejected', 25, true],
  ['unknown', 25, false],
])('an order with the outcome "%s" after %d hours is expired: %s', (outcome, hours, expected) => {
  const order = { kind: 'visit', id: 'R1', at: 0 } as const;
  expect(isExpired(order, outcome, hours * 3_600_000)).toBe(expected);
});

test.each<[PaymentOutcome, number | undefined, boolean]>([
  ['unknown', 1, true],
  ['statusRequestRejected', 1, true],
  ['processing', 1, true],
  ['unpaid', 1, false],
  ['paid', 1, false],
  ['unknown', undefined, false],
])('an order with the outcome "%s", accepted at %s, is pending: %s', (outcome, acceptedAt, expected) => {
  expect(isPaymentPending({ order: { kind: 'visit', id: 'R1', at: 0, acceptedAt }, outcome })).toBe(expected);
});

test.each<[string, [id: string, outcome: PaymentOutcome, hoursAgo: number][], string]>([
  ['there is no earlier payment', [], 'send'],
  ['the earlier payment has failed', [['R1', 'unpaid', 1]], 'send'],
  [
    'the outcome of another visit is unknown',
    [
      ['R1', 'unpaid', 1],
      ['R2', 'unknown', 1],
    ],
    'showError',
  ],
  ['the server refuses to return another visit', [['R2', 'statusRequestRejected', 1]], 'send'],
  ['the server refuses to return this visit', [['R1', 'statusRequestRejected', 1]], 'showError'],
  ['a payment for this visit was accepted', [['R1', 'processing', 0]], 'showError'],
  ['a payment for another visit was accepted', [['R2', 'processing', 0]], 'send'],
  ['the outcome of another visit has been unknown for 25 hours', [['R2', 'unknown', 25]], 'send'],
  ['the outcome of this visit has been unknown for 25 hours', [['R1', 'unknown', 25]], 'showError'],
  [
    'another visit turns out to be paid',
    [
      ['R1', 'unknown', 1],
      ['R2', 'paid', 1],
    ],
    'stopWithoutMessage',
  ],
])('the next step for a new payment is right if %s', (_case, earlierOrders, expected) => {
  const now = 100 * 3_600_000;
  const results = earlierOrders.map(([id, outcome, hoursAgo]) => ({
    order: { kind: 'visit' as const, id, at: now - hoursAgo * 3_600_000 },
    outcome,
  }));
  expect(decideOnNewPayment(results, now, 'R1')).toBe(expected);
});

test.each<[string, Partial<SubmittedOrder>, PaymentOutcome, number, boolean]>([
  ['was sent 4 minutes ago', {}, 'unpaid', 4, true],
  ['was sent 5 minutes ago', {}, 'unpaid', 5, false],
  ['was accepted 4 minutes ago', { acceptedAt: 60_000 }, 'processing', 5, true],
  ['has a record that the server refuses to return', {}, 'statusRequestRejected', 1, false],
  ['is for a basket', { kind: 'basket' }, 'unpaid', 1, false],
])(
  'mayPaymentStillSucceed is right for a payment that %s',
  (_case, orderFields, outcome, minutes, expected) => {
    const order = { kind: 'visit', id: 'R1', at: 0, ...orderFields } as const;
    expect(mayPaymentStillSucceed({ order, outcome }, minutes * 60_000)).toBe(expected);
  },
);
