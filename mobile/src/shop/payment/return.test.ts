import { follow, type Happening, type Purchase, stackAfter } from './return';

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
    now = follow(now, happening);
    if (now.step === 'ask') expect(now.sent).toBe('A');
    return now.step;
  });
  expect(steps).toEqual(story.map(([, step]) => step));
});

test.each([
  ['both steps', 'MainTab Basket Shipping Payment', 'MainTab Result'],
  ['a basket by link', 'MainTab ProductPDP Shipping Payment', 'MainTab ProductPDP Result'],
  ['a chat that she writes in', 'MainTab Basket Shipping Payment Chat', 'MainTab Result Chat'],
  ['a basket further down', 'Basket MainTab Payment', 'MainTab Result'],
  ['steps that lie elsewhere', 'Shipping Basket Payment Basket', 'Shipping Basket Result Basket'],
  ['a payment that she has left', 'MainTab Basket Chat', 'MainTab Basket Chat'],
])('the stack with %s', (_case, before, after) => {
  const routes = before.split(' ').map((name) => ({ key: name, name }));
  const stack = stackAfter(routes, 'Payment', { key: 'Result', name: 'Result' });
  expect(stack.map(({ name }) => name).join(' ')).toBe(after);
});
