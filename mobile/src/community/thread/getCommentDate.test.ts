import { getCommentDate } from './getCommentDate';

const publishedDate = '2025-12-20T08:00:00Z';

test.each([
  ['a date', '2025-12-21T08:00:00Z', '2025-12-21T08:00:00Z'],
  ['none, in UTC', '0001-01-01T00:00:00Z', publishedDate],
  ['none, east of Greenwich', '0001-01-01T00:00:00+03:30', publishedDate],
  ['none, west of Greenwich', '0001-01-01T00:00:00-04:00', publishedDate],
])('%s', (_what, registrationDate, shown) => {
  expect(getCommentDate({ registrationDate, publishedDate })).toBe(shown);
});
