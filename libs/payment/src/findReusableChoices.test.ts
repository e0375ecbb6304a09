import { findReusableChoices } from './findReusableChoices';
import type { StoredPaymentChoices } from './outcome/storedPayments';

const SARA = 'سارا محمدی';
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const visit = { order: 'visit R1', doctor: SARA };
const nextVisit = { ...visit, order: 'visit R2' };
const basket = { order: 'basket A', contents: '11:1' };
const changedBasket = { ...basket, contents: '11:2' };

type StoredPurchase = Pick<StoredPaymentChoices, 'order' | 'doctor' | 'contents'>;
const getPurchaseInfo = ({ order, doctor, contents }: StoredPurchase) => ({
  orderKey: order,
  doctorName: doctor,
  basketContents: contents,
});

test.each([
  ['the same visit after 45 days', visit, visit, 45 * DAY, 'code and wallet'],
  ['another visit to the same doctor after 9 minutes', visit, nextVisit, 9 * MINUTE, 'code and wallet'],
  ['another visit to the same doctor after 11 minutes', visit, nextVisit, 11 * MINUTE, 'nothing'],
  ['a visit to another doctor', visit, { order: 'visit R2', doctor: 'مینا نوری' }, MINUTE, 'nothing'],
  [
    'another visit if both doctors have no name',
    { ...visit, doctor: '' },
    { ...nextVisit, doctor: '' },
    MINUTE,
    'nothing',
  ],
  ['the same basket after 45 days', basket, basket, 45 * DAY, 'code and wallet'],
  ['a basket that was changed within 9 minutes', basket, changedBasket, 9 * MINUTE, 'code and wallet'],
  ['a basket that was changed within 45 days', basket, changedBasket, 45 * DAY, 'code'],
  ['another basket', basket, { ...basket, order: 'basket B' }, MINUTE, 'nothing'],
])('restores the right choices for %s', (_case, storedPurchase, openedPurchase, elapsedMs, expected) => {
  const storedChoices = { ...storedPurchase, discountCode: 'OFF20', wallets: ['use_wallet'], at: DAY };
  const { discountCode, wallets } =
    findReusableChoices([storedChoices], getPurchaseInfo(openedPurchase), DAY + elapsedMs) ?? {};
  expect(
    [discountCode && 'code', wallets?.length && 'wallet'].filter(Boolean).join(' and ') || 'nothing',
  ).toBe(expected);
});

test('prefers the choices for the visit itself to newer choices for another visit', () => {
  const visitChoices = { ...visit, wallets: [], at: 0 };
  const newerChoices = { ...nextVisit, wallets: ['use_wallet'], at: 1 };
  expect(findReusableChoices([newerChoices, visitChoices], getPurchaseInfo(visit), 2)).toBe(visitChoices);
});
