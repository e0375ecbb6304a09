import { Date } from '@mirvela/date';
import { getDaysAround } from './getDaysAround';

test.each([
  ['the current time', '2025-12-22T12:00', '2025-12-12', '2025-12-25'],
  ['today as a date without a time', '2025-12-22', '2025-12-12', '2025-12-25'],
  ['a day 20 days ago', '2025-12-02', '2025-11-22', '2025-12-12'],
  ['tomorrow', '2025-12-23', '2025-12-13', '2025-12-25'],
  ['next week', '2025-12-29', '2025-12-19', '2025-12-28'],
])('returns the days around %s', (_, centerDate, first, last) => {
  const days = getDaysAround(Date(centerDate), Date('2025-12-22T12:00'));
  expect([days[0]?.dateString, days.at(-1)?.dateString]).toEqual([first, last]);
});
