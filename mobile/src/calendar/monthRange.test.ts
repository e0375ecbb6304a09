import type { CalendarId } from '@mirvela/calendar/src/months';
import { convertMonth, getBrowsableDateRange, getInitialMonth } from './monthRange';

// 22 August 2025 is 31 Mordad 1404 in the Jalali calendar.
beforeEach(() => jest.useFakeTimers({ now: new globalThis.Date(2025, 7, 22, 12) }));
afterEach(() => jest.useRealTimers());

test.each<[CalendarId, number, number, CalendarId, number, number]>([
  ['jalali', 1404, 4, 'gregory', 2025, 7],
  ['jalali', 1404, 7, 'gregory', 2025, 10],
  ['jalali', 1404, 7, 'jalali', 1404, 7],
  ['gregory', 2025, 7, 'jalali', 1404, 4],
  ['gregory', 2026, 1, 'jalali', 1404, 11],
  ['gregory', 2030, 0, 'jalali', 1405, 4],
  ['jalali', 1, 0, 'gregory', 2024, 7],
])('%s %i/%i converts to %s %i/%i', (sourceType, sourceYear, sourceMonthIndex, type, year, monthIndex) => {
  const month = { type: sourceType, year: sourceYear, monthIndex: sourceMonthIndex };
  expect(convertMonth(type, month, getBrowsableDateRange(type))).toEqual({ year, monthIndex });
});

test('the initial month comes from the parameters, or is the current month', () => {
  const year = 1405;
  const firstMonthOfYear = { type: 'jalali', year, monthIndex: 0 };
  expect(getInitialMonth({ calendarType: 'jalali', initialYear: '1405', initialMonthIndex: '0' })).toEqual(
    firstMonthOfYear,
  );
  expect(getInitialMonth({ initialYear: year, initialMonthIndex: 0 })).toEqual(firstMonthOfYear);
  expect(getInitialMonth({ initialYear: 'soon' })).toEqual({ type: 'jalali', year: 1404, monthIndex: 4 });
  expect(getInitialMonth({ calendarType: 'gregory' })).toEqual({
    type: 'gregory',
    year: 2025,
    monthIndex: 7,
  });
});
