import { getCommentDate } from './getCommentDate';

const publishedDate = '2025-12-20T08:00:00Z';

test.each([
  ['a registration date is used', '2025-12-21T08:00:00Z', '2025-12-21T08:00:00Z'],
  ['year 1 means no date, in UTC', '0001-01-01T00:00:00Z', publishedDate],
  ['year 1 means no date, in a time zone ahead of UTC', '0001-01-01T00:00:00+03:30', publishedDate],
  ['year 1 means no date, in a time zone behind UTC', '0001-01-01T00:00:00-04:00', publishedDate],
])('%s', (_title, registrationDate, expectedDate) => {
  expect(getCommentDate({ registrationDate, publishedDate })).toBe(expectedDate);
});
