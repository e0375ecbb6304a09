import { findReusableChoices } from './findReusableChoices';

const SARA = 'سارا محمدی';
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const visit = { order: 'visit R1', doctor: SARA };
const next = { ...visit, order: 'visit R2' };
const basket = { order: 'basket A', contents: '11:1' };
const changed = { ...basket, contents: '11:2' };

test.each([
  ['the same visit, days later', visit, visit, 45 * DAY, 'code and wallet'],
  ['the next one with her doctor, after one step back', visit, next, 9 * MINUTE, 'code and wallet'],
  ['the next one with her doctor, later on', visit, next, 11 * MINUTE, 'nothing'],
  ["another doctor's", visit, { order: 'visit R2', doctor: 'مینا نوری' }, MINUTE, 'nothing'],
  ["another's, both without a name", { ...visit, doctor: '' }, { ...next, doctor: '' }, MINUTE, 'nothing'],
  ['the same basket, days later', basket, basket, 45 * DAY, 'code and wallet'],
  ['a basket that she has just changed', basket, changed, 9 * MINUTE, 'code and wallet'],
  ['a basket that she has filled anew', basket, changed, 45 * DAY, 'code'],
  ['another basket', basket, { ...basket, order: 'basket B' }, MINUTE, 'nothing'],
])('what holds of her choices for %s', (_case, chosen, wanted, since, holds) => {
  const kept = { ...chosen, discountCode: 'OFF20', wallets: ['use_wallet'], at: DAY };
  const { discountCode, wallets } = findReusableChoices([kept], wanted, DAY + since) ?? {};
  expect(
    [discountCode && 'code', wallets?.length && 'wallet'].filter(Boolean).join(' and ') || 'nothing',
  ).toBe(holds);
});

test('what she chose for a visit itself goes before what she has chosen since for another one', () => {
  const own = { ...visit, wallets: [], at: 0 };
  const later = { ...next, wallets: ['use_wallet'], at: 1 };
  expect(findReusableChoices([later, own], visit, 2)).toBe(own);
});
