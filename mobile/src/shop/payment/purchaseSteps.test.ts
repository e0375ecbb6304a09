import { type Happening, type Purchase, purchaseAfter } from './purchaseSteps';

const PRESS: Happening = { type: 'pressed' };
const BACK: Happening = { type: 'returned' };
const NONE: Happening = { type: 'told', code: '' };
const ORDER: Happening = { type: 'told', code: 'SH-1' };
const paid = (reply?: { url?: string; code?: string }): Happening => ({ type: 'paid', sent: 'A', reply });
const BANK = paid({ url: 'https://bank.example' });

/** Each thing that happens, and what is done then. */
test.each<[string, [Happening, Purchase['step']][]]>([
  [
    'settled at once',
    [
      [PRESS, 'pay'],
      [BANK, 'bank'],
      [BACK, 'ask'],
      [ORDER, 'order'],
    ],
  ],
  [
    'settled while she is in the app again, and then looks at her bank once more',
    [
      [PRESS, 'pay'],
      [BANK, 'bank'],
      [BACK, 'ask'],
      [NONE, 'rest'],
      [{ type: 'left' }, 'wait'],
      [BACK, 'ask'],
      [ORDER, 'order'],
    ],
  ],
  [
    'settled before she presses again: nothing is sent',
    [
      [PRESS, 'pay'],
      [BANK, 'bank'],
      [BACK, 'ask'],
      [NONE, 'rest'],
      [PRESS, 'ask'],
      [ORDER, 'order'],
    ],
  ],
  [
    'given up, and paid for then',
    [
      [PRESS, 'pay'],
      [BANK, 'bank'],
      [BACK, 'ask'],
      [NONE, 'rest'],
      [PRESS, 'ask'],
      [NONE, 'pay'],
      [BANK, 'bank'],
    ],
  ],
  [
    'nobody can say: the page is hers, and nothing is sent until it is known',
    [
      [PRESS, 'pay'],
      [BANK, 'bank'],
      [BACK, 'ask'],
      [{ type: 'untold' }, 'rest'],
      [PRESS, 'ask'],
      [{ type: 'untold' }, 'rest'],
      [PRESS, 'ask'],
      [ORDER, 'order'],
    ],
  ],
  [
    'the answer is lost',
    [
      [PRESS, 'pay'],
      [paid(), 'ask'],
      [ORDER, 'order'],
    ],
  ],
  [
    'refused',
    [
      [PRESS, 'pay'],
      [paid(), 'ask'],
      [NONE, 'rest'],
    ],
  ],
  [
    'nothing is left for the bank',
    [
      [PRESS, 'pay'],
      [paid({ code: 'SH-1' }), 'success'],
      [BACK, 'success'],
    ],
  ],
  [
    'the basket must change first',
    [
      [PRESS, 'pay'],
      [{ type: 'stopped' }, 'rest'],
      [BACK, 'rest'],
      [PRESS, 'pay'],
    ],
  ],
  [
    'a second press, and a look elsewhere meanwhile',
    [
      [PRESS, 'pay'],
      [PRESS, 'pay'],
      [{ type: 'left' }, 'pay'],
      [BACK, 'pay'],
    ],
  ],
  [
    'a page before this one has sent a payment',
    [
      [{ type: 'opened', sent: 'A' }, 'ask'],
      [NONE, 'rest'],
      [PRESS, 'ask'],
      [NONE, 'pay'],
      [BANK, 'bank'],
      [{ type: 'opened', sent: 'A' }, 'bank'],
    ],
  ],
  [
    'the bank leads back with the order',
    [
      [ORDER, 'order'],
      [NONE, 'order'],
    ],
  ],
])('%s', (_case, story) => {
  let now: Purchase = { step: 'rest' };
  const steps = story.map(([happening]) => {
    now = purchaseAfter(now, happening);
    if (now.step === 'ask') expect(now.sent).toBe('A');
    return now.step;
  });
  expect(steps).toEqual(story.map(([, step]) => step));
});
