/*
 * Checks the limits of a sale's period and the rounding of the countdown.
 */
import { getSaleState, toDaysHoursMinutes, toRemainingMinutes } from './flashSale';

/**
 * With the offset of +03:30, this is 10:30 UTC. Mixing both notations below proves that instants
 * are compared, not texts.
 */
const startDatetime = '2025-12-22T14:00:00+03:30';
const endDatetime = '2025-12-22T16:00:00+03:30';

test.each([
  ['BEFORE_START', '2025-12-22T10:29:59Z'],
  ['ONGOING', '2025-12-22T10:30:00Z'],
  ['ONGOING', '2025-12-22T16:00:00+03:30'],
  ['FINISHED', '2025-12-22T16:00:01+03:30'],
  ['ONGOING', 'soon'],
  ['ONGOING', undefined],
])('a sale from 10:30 to 12:30 UTC is %s when the server time is %s', (state, time) => {
  expect(getSaleState({ time, startDatetime, endDatetime })).toBe(state);
});

// For example, 7199 seconds are 119.98 minutes, which round up to 120 and so give 2 hours.
test.each([
  [7200, '00 : 02 : 00'],
  [7199, '00 : 02 : 00'],
  [7140, '00 : 01 : 59'],
  [24 * 3600 + 3600 + 61, '01 : 01 : 02'],
  [59, '00 : 00 : 01'],
  [0.9, '00 : 00 : 00'],
  [-5, '00 : 00 : 00'],
  [Number.NaN, '00 : 00 : 00'],
  [100 * 24 * 3600, '100 : 00 : 00'],
])('the countdown shows %s remaining seconds as %s', (seconds, text) => {
  expect(toDaysHoursMinutes(toRemainingMinutes(seconds * 1000)).join(' : ')).toBe(text);
});
