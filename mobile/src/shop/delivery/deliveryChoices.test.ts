/*
 * Checks which choice is reported as missing, and whether a delivery is complete enough for
 * payment. The first table covers `findMissingChoice`, the other two cover `isDeliveryIncomplete`,
 * with a shipping price and without one. The rows are built by spreading a few shared fixtures.
 * The current time is passed in as a fixed value, so the results don't depend on the clock.
 */
import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { findMissingChoice, isDeliveryIncomplete } from './deliveryChoices';

const address = { id: 1, city: 'تهران' } as ShopAddress;
/**
 * Just `cutoff: false` makes a time slot necessary. Called without an argument, this gives
 * metadata with an undefined `cutoff`, which differs from having no metadata at all.
 */
const createMethod = (cutoff?: boolean | null): CheckoutShippingMethod => ({
  id: 1,
  isActive: true,
  metadata: { cutoff },
});
const methodWithoutMetadata = { id: 1, isActive: true } as CheckoutShippingMethod;
const slot = { start: '2025-12-23T09:00:00+03:30', end: '2025-12-23T12:00:00+03:30' };
const shippingWithSlot = { address, selectedStartTime: slot.start, selectedEndTime: slot.end };
// The same time in another time zone. It counts as another slot, because slots are compared as text.
const slotInOtherTimeZone = { start: '2025-12-23T05:30:00Z', end: '2025-12-23T08:30:00Z' };

// The columns are the case, the expected result, the shipping data, the method and the available
// slots. `Partial` allows slots that lack a start or an end.
test.each<
  [string, string, CheckoutShipping, CheckoutShippingMethod | undefined, Partial<typeof slot>[] | undefined]
>([
  ['no address', 'address', { address: null }, createMethod(), undefined],
  ['no method', 'method', { address }, undefined, undefined],
  ['a method without time slots', 'nothing', { address }, createMethod(), undefined],
  ['a method without metadata', 'nothing', { address }, methodWithoutMetadata, undefined],
  ['a method with `cutoff: true`', 'nothing', { address }, createMethod(true), undefined],
  ['a method with time slots', 'timeSlot', { address }, createMethod(false), [slot]],
  [
    'a start time without an end time',
    'timeSlot',
    { ...shippingWithSlot, selectedEndTime: null },
    createMethod(false),
    [slot],
  ],
  ['an available time slot', 'nothing', shippingWithSlot, createMethod(false), [slot]],
  ['a time slot before the list has loaded', 'timeSlot', shippingWithSlot, createMethod(false), undefined],
  [
    'a time slot that is no longer available',
    'timeSlot',
    shippingWithSlot,
    createMethod(false),
    [slotInOtherTimeZone],
  ],
  ['a time slot that has no start', 'timeSlot', { address }, createMethod(false), [{ end: slot.end }]],
  ['a time slot that has neither a start nor an end', 'timeSlot', { address }, createMethod(false), [{}]],
])('with %s, the next missing choice is: %s', (_case, missingChoice, shipping, chosenMethod, slots) => {
  // `isTimeSlotRequired` is left out, so it's derived from the method. In the last row nothing is
  // selected and the slot is empty: comparing the fields alone would find undefined equal to
  // undefined and report a match, so `isSameSlot` must first rule out a missing selection.
  expect(findMissingChoice({ shipping, method: chosenMethod, slots: slots as (typeof slot)[] })).toBe(
    missingChoice,
  );
});

/**
 * The two prices must differ, because the price is what identifies the method: 45,000 stands for
 * the courier, which needs a time, and 0 for the post, which doesn't.
 */
const courier = { ...createMethod(false), price: 45_000 };
const post = { ...createMethod(), id: 2, price: 0 };
const withMethods = { address, shippingMethods: [courier, post] };

/**
 * Exactly the end of the expired slot. This tests the limit: a slot already counts as past at the
 * moment it ends.
 */
const now = globalThis.Date.parse('2025-12-22T12:00:00+03:30');
const withExpiredSlot = {
  selectedStartTime: '2025-12-22T09:00:00+03:30',
  selectedEndTime: '2025-12-22T12:00:00+03:30',
};

// A price of 0 is a known price and selects the post, whereas null means that no price is known.
// 20,000 matches neither method, so there's none that could demand a time, and the delivery
// passes.
test.each<[string, CheckoutShipping, boolean]>([
  ['no address', { ...withMethods, address: null, shippingPrice: 0 }, true],
  ['no method', { ...withMethods, shippingPrice: null }, true],
  ['postal delivery', { ...withMethods, shippingPrice: 0 }, false],
  ['a courier without a time', { ...withMethods, shippingPrice: 45_000 }, true],
  ['a courier with a time', { ...withMethods, ...shippingWithSlot, shippingPrice: 45_000 }, false],
  [
    'a courier and a time slot in the past',
    { ...withMethods, ...withExpiredSlot, shippingPrice: 45_000 },
    true,
  ],
  ['a method that is no longer available', { ...withMethods, shippingPrice: 20_000 }, false],
])(
  'before the payment, a delivery with %s is checked for missing choices',
  (_case, shipping, isIncomplete) => {
    // The callback denies each method, so a row can pass here only through its price.
    expect(isDeliveryIncomplete(shipping, now, () => false)).toBe(isIncomplete);
  },
);

// `withMethods` has no `shippingPrice`, so the callback picks the method in these rows.
test.each<[string, CheckoutShippingMethod, CheckoutShipping, boolean]>([
  ['postal delivery', post, withMethods, false],
  ['a courier without a time', courier, withMethods, true],
  ['a courier with a time', courier, { ...withMethods, ...shippingWithSlot }, false],
])(
  'without a shipping price, the saved shipping method is checked: %s',
  (_case, method, shipping, isIncomplete) => {
    // Comparing by identity works because the rows use the same objects that are in
    // `shippingMethods`.
    expect(isDeliveryIncomplete(shipping, now, (savedMethod) => savedMethod === method)).toBe(isIncomplete);
  },
);
