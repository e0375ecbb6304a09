import { storage } from '@mirvela/core';
import {
  getOrderKey,
  getStoredChoices,
  getSubmittedOrders,
  removeStoredOrderAndChoices,
  saveChoices,
  saveSubmittedOrder,
  updateChoicesLastSeenAt,
} from './storedPayments';

const visit = { kind: 'visit', id: 'R1', at: 1 } as const;
const basket = { kind: 'basket', id: 'A', at: 2 } as const;
const choices = { order: getOrderKey(basket), wallets: ['use_wallet'], discountCode: 'OFF20', at: 3 };

test('stores payments per account, and each tab remembers the orders that it has sent', async () => {
  await Promise.all([
    saveSubmittedOrder('1', visit),
    saveSubmittedOrder('1', basket),
    saveChoices('1', choices),
  ]);
  expect(await getSubmittedOrders('1')).toEqual([visit, basket]);
  expect(await getStoredChoices('1')).toEqual([choices]);
  expect(await getSubmittedOrders('2')).toEqual([]);

  // The shared storage no longer contains the orders, as if another tab had removed them.
  await storage.setItem('PAYMENTS:1', 'damaged');
  expect(await getSubmittedOrders('1')).toEqual([visit, basket]);
  await removeStoredOrderAndChoices('1', basket);
  expect(await getSubmittedOrders('1')).toEqual([visit]);
  expect(await getStoredChoices('1')).toEqual([]);
});

test('removing a paid visit also removes the choices for other visits to the same doctor', async () => {
  const doctor = 'سارا محمدی';
  await saveChoices('3', { ...choices, order: 'visit R1', doctor });
  await updateChoicesLastSeenAt('3', 'visit R1', 9);
  expect(await getStoredChoices('3')).toEqual([{ ...choices, order: 'visit R1', doctor, at: 9 }]);
  await saveChoices('3', { ...choices, order: 'visit R2', doctor });
  await removeStoredOrderAndChoices('3', { kind: 'visit', id: 'R2' });
  // The payment page updates the time when it closes. That must not add the removed choices again.
  await updateChoicesLastSeenAt('3', 'visit R2', 10);
  expect(await getStoredChoices('3')).toEqual([]);
});

test('damaged entries in the storage are skipped, and updates still work', async () => {
  const damagedPayments = { sent: [null, {}, visit], choices: [null, 'text', { order: 'visit R1' }] };
  await storage.setItem('PAYMENTS:4', JSON.stringify(damagedPayments));
  await saveChoices('4', choices);
  expect(await getStoredChoices('4')).toEqual([choices]);
  await saveSubmittedOrder('4', basket);
  expect(await getSubmittedOrders('4')).toEqual([visit, basket]);
});
