import { MONTH_DAYS_COUNT } from '@mirvela/date';
import { addMonths } from '../months';
import { createCells, getMonthDates, getWeekDayIndex, splitIntoWeeks } from './cells';

const INSIDE_RANGE = { isFirstMonth: false, isLastMonth: false };

function createTestCells(year: number, monthIndex: number, options = {}) {
  const isGregorian = year > 1600;
  const month = { year, monthIndex };
  const days = getMonthDates(month, isGregorian);
  const start = getWeekDayIndex(days[0] as (typeof days)[0], isGregorian);
  return createCells(month, days, start, isGregorian, { fillMode: 'adjacent', ...INSIDE_RANGE, ...options });
}

test.each([
  ['Farvardin 1404', 1404, 0, [6, 31, 5], 6],
  ['Esfand 1403, of a leap year', 1403, 11, [4, 30, 1], 5],
  ['Esfand 1404', 1404, 11, [6, 29, 0], 5],
  ['February 2026', 2026, 1, [0, 28, 0], 4],
])(
  '%s is filled up to whole weeks with days of the months around it',
  (_, year, monthIndex, expectedCounts, weekCount) => {
    const cells = createTestCells(year, monthIndex);
    const dayPlaces = ['prev-adjacent', 'current', 'next-adjacent'];
    expect(dayPlaces.map((dayPlace) => cells.filter((cell) => cell?.dayPlace === dayPlace).length)).toEqual(
      expectedCounts,
    );
    expect(splitIntoWeeks(cells)).toHaveLength(weekCount);
    const days = cells.map((cell) => cell?.date.date() ?? 0);
    const previousMonth = addMonths({ year, monthIndex }, -1);
    const previousMonthLength = MONTH_DAYS_COUNT(previousMonth.year, previousMonth.monthIndex, year > 1600);
    expect(days.slice(0, expectedCounts[0])).toEqual(
      Array.from(
        { length: expectedCounts[0] ?? 0 },
        (__, index) => previousMonthLength - (expectedCounts[0] ?? 0) + index + 1,
      ),
    );
    expect(days.at(-1)).toBe(expectedCounts[2] || expectedCounts[1]);
  },
);

test('cells outside the range or in "spacer" mode are blank', () => {
  const drawCells = (options: object) =>
    createTestCells(1404, 0, options)
      .map((cell) => (cell ? '.' : ' '))
      .join('');
  const monthDays = '.'.repeat(31);
  expect(drawCells({ isFirstMonth: true })).toBe(`      ${monthDays}.....`);
  expect(drawCells({ isLastMonth: true })).toBe(`......${monthDays}     `);
  expect(drawCells({ fillMode: 'spacer' })).toBe(`      ${monthDays}`);
});
