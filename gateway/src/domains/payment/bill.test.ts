import { VOUCHERS } from '../telehealth/order.ts';
import { createBill } from './bill.ts';

const createOrder = (price: number) => ({
  invoice: { items: [], payableAmount: price, discountAmount: 0, originalAmount: price },
  vouchers: VOUCHERS,
});
const balances = { use_wallet: 50_000, use_gift: 10_000 };

test.each([
  ['without voucher and wallets the full price remains', 120_000, {}, 120_000, 0, {}],
  [
    'the voucher is subtracted before the wallet',
    120_000,
    { discount_code: 'OFF20', use_wallet: true },
    46_000,
    24_000,
    { use_wallet: 50_000 },
  ],
  ['a voucher is worth at most the price of the order', 20_000, { discount_code: 'GIFT30' }, 0, 20_000, {}],
  [
    'the second wallet pays only what the first one leaves',
    55_000,
    { use_gift: 'true', use_wallet: 'true' },
    0,
    0,
    { use_wallet: 50_000, use_gift: 5_000 },
  ],
])('%s', (_case, price, request, payableAmount, discountAmount, walletAmounts) => {
  expect(createBill(createOrder(price), request, balances)).toMatchObject({
    payableAmount,
    discountAmount,
    originalAmount: price,
    walletAmounts,
  });
});

test('rejects an unknown voucher code; codes are case-sensitive', () => {
  expect(createBill(createOrder(1000), { discount_code: 'off20' }, balances)).toBeUndefined();
});
