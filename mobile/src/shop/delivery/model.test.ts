/*
 * Checks the two decisions of `./model`: what is still to be chosen, and whether a delivery can go
 * on to payment. The first table walks through the choices in their order, address, method, time.
 * The later tables find the method by its price, or by a callback if there's no price. Time is a
 * fixed value throughout.
 */
import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { findMissingChoice, isDeliveryIncomplete } from './model';

const address = { id: 1, city: 'تهران' } as ShopAddress;
/**
 * `false` is the value that asks for a time. True, null and undefined don't.
 */
const method = (cutoff?: boolean | null): CheckoutShippingMethod => ({
  id: 1,
  isActive: true,
  metadata: { cutoff },
});
const bare = { id: 1, isActive: true } as CheckoutShippingMethod;
const slot = { start: '2025-12-23T09:00:00+03:30', end: '2025-12-23T12:00:00+03:30' };
const chosen = { address, selectedStartTime: slot.start, selectedEndTime: slot.end };
// The same moment in other words.
const rewritten = { start: '2025-12-23T05:30:00Z', end: '2025-12-23T08:30:00Z' };

// The second column is the expected result. A slot list that is undefined counts as empty, so a
// chosen time is still reported as missing before the list has come.
test.each<
  [string, string, CheckoutShipping, CheckoutShippingMethod | undefined, (typeof slot)[] | undefined]
>([
  ['no address', 'address', { address: null }, method(), undefined],
  ['no method', 'method', { address }, undefined, undefined],
  ['a method without times', 'nothing', { address }, method(), undefined],
  ['a method that says nothing of itself', 'nothing', { address }, bare, undefined],
  ['a method whose time is closed', 'nothing', { address }, method(true), undefined],
  ['a method with times', 'time', { address }, method(false), [slot]],
  ['half a time', 'time', { ...chosen, selectedEndTime: null }, method(false), [slot]],
  ['a time that is offered', 'nothing', chosen, method(false), [slot]],
  ['a time before the list has come', 'time', chosen, method(false), undefined],
  ['a time that is gone', 'time', chosen, method(false), [rewritten]],
])('%s: %s is missing', (_case, missing, shipping, chosenMethod, slots) => {
  expect(findMissingChoice({ shipping, method: chosenMethod, slots })).toBe(missing);
});

/**
 * The method is looked up by price, so the two prices must not be equal. 45,000 leads to the
 * courier, 0 to the post.
 */
const courier = { ...method(false), price: 45_000 };
const post = { ...method(), id: 2, price: 0 };
const ways = { address, shippingMethods: [courier, post] };

/**
 * The same moment as the end of `over`. The comparison includes equality, so that slot is already
 * over.
 */
const now = globalThis.Date.parse('2025-12-22T12:00:00+03:30');
const over = { selectedStartTime: '2025-12-22T09:00:00+03:30', selectedEndTime: '2025-12-22T12:00:00+03:30' };

// With 20,000 no method matches, the list of candidates is empty, and nothing asks for a time.
// With null there's no price to go by, and the callback recognizes no method, so the delivery is
// incomplete.
test.each<[string, CheckoutShipping, boolean]>([
  ['no address', { ...ways, address: null, shippingPrice: 0 }, true],
  ['no method', { ...ways, shippingPrice: null }, true],
  ['the post', { ...ways, shippingPrice: 0 }, false],
  ['a courier without a time', { ...ways, shippingPrice: 45_000 }, true],
  ['a courier with a time', { ...ways, ...chosen, shippingPrice: 45_000 }, false],
  ['a courier whose time is over', { ...ways, ...over, shippingPrice: 45_000 }, true],
  ['a method that is offered no more', { ...ways, shippingPrice: 20_000 }, false],
])('before the payment, with %s', (_case, shipping, expected) => {
  expect(isDeliveryIncomplete(shipping, now, () => false)).toBe(expected);
});

// `ways` carries no price, so the callback decides alone. The post passes without a time, the
// courier just with one.
test.each<[string, CheckoutShippingMethod, CheckoutShipping, boolean]>([
  ['the post', post, ways, false],
  ['a courier without a time', courier, ways, true],
  ['a courier with a time', courier, { ...ways, ...chosen }, false],
])('without a price in the record, with %s', (_case, method, shipping, expected) => {
  // The filter hands over the objects from `shippingMethods` themselves, so `===` finds the method
  // of the row.
  expect(isDeliveryIncomplete(shipping, now, (other) => other === method)).toBe(expected);
});
