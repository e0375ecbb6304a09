import { storage } from '@mirvela/core';
import { forgetOrder, keepChoices, keepSent, leaveChoices, orderKey, readChoices, readSent } from './kept';

const visit = { kind: 'visit', id: 'R1', at: 1 } as const;
const basket = { kind: 'basket', id: 'A', at: 2 } as const;
const choices = { order: orderKey(basket), wallets: ['use_wallet'], discountCode: 'OFF20', at: 3 };

test('each account has its own, and each tab remembers what it has sent', async () => {
  await Promise.all([keepSent('1', visit), keepSent('1', basket), keepChoices('1', choices)]);
  expect(await readSent('1')).toEqual([visit, basket]);
  expect(await readChoices('1')).toEqual([choices]);
  expect(await readSent('2')).toEqual([]);

  // Another tab has learnt what became of both.
  await storage.setItem('PAYMENTS:1', 'damaged');
  expect(await readSent('1')).toEqual([visit, basket]);
  await forgetOrder('1', basket);
  expect(await readSent('1')).toEqual([visit]);
  expect(await readChoices('1')).toEqual([]);
});

test('what she chose goes for all visits with a doctor once one of them is paid, and leaving brings nothing back', async () => {
  const doctor = 'سارا محمدی';
  await keepChoices('3', { ...choices, order: 'visit R1', doctor });
  await leaveChoices('3', 'visit R1', 9);
  expect(await readChoices('3')).toEqual([{ ...choices, order: 'visit R1', doctor, at: 9 }]);
  await keepChoices('3', { ...choices, order: 'visit R2', doctor });
  await forgetOrder('3', { kind: 'visit', id: 'R2' });
  await leaveChoices('3', 'visit R2', 10);
  expect(await readChoices('3')).toEqual([]);
});
