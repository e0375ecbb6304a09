import { MONTH_DAYS_COUNT } from '@mirvela/date';
import { addMonths } from '../months';
import { cellsOf, daysOf, getWeekDayIndex, weeksOf } from './cells';

const ENDS = { isFirst: false, isLast: false };

function grid(year: number, monthIndex: number, filling = {}) {
  const isGregorian = year > 1600;
  const month = { year, monthIndex };
  const days = daysOf(month, isGregorian);
  const start = getWeekDayIndex(days[0] as (typeof days)[0], isGregorian);
  return cellsOf(month, days, start, isGregorian, { fillMode: 'adjacent', ...ENDS, ...filling });
}

test.each([
  ['Farvardin 1404', 1404, 0, [6, 31, 5], 6],
  ['Esfand 1403, of a leap year', 1403, 11, [4, 30, 1], 5],
  ['Esfand 1404', 1404, 11, [6, 29, 0], 5],
  ['February 2026', 2026, 1, [0, 28, 0], 4],
])('%s fills whole weeks', (_, year, monthIndex, counts, rows) => {
  const cells = grid(year, monthIndex);
  const places = ['prev-adjacent', 'current', 'next-adjacent'];
  expect(places.map((place) => cells.filter((cell) => cell?.dayPlace === place).length)).toEqual(counts);
  expect(weeksOf(cells)).toHaveLength(rows);
  const days = cells.map((cell) => cell?.date.date() ?? 0);
  const before = addMonths({ year, monthIndex }, -1);
  const last = MONTH_DAYS_COUNT(before.year, before.monthIndex, year > 1600);
  expect(days.slice(0, counts[0])).toEqual(
    Array.from({ length: counts[0] ?? 0 }, (__, index) => last - (counts[0] ?? 0) + index + 1),
  );
  expect(days.at(-1)).toBe(counts[2] || counts[1]);
});

test('blanks stand where nothing can be reached', () => {
  const blanks = (filling: object) =>
    grid(1404, 0, filling)
      .map((cell) => (cell ? '.' : ' '))
      .join('');
  const own = '.'.repeat(31);
  expect(blanks({ isFirst: true })).toBe(`      ${own}.....`);
  expect(blanks({ isLast: true })).toBe(`......${own}     `);
  expect(blanks({ fillMode: 'spacer' })).toBe(`      ${own}`);
});
