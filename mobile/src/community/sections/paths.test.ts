/*
 * Checks how section URLs become request paths: a leading `/api` goes, and a query string gets a
 * slash before it.
 */
import { toQuestionListPath } from './paths';

// Without a `?` no slash is added, and an `/api` further inside the path stays.
test.each([
  ['/api/v2/community/questions?category=period', '/v2/community/questions/?category=period'],
  ['/api/v2/community/questions/?category=period', '/v2/community/questions/?category=period'],
  ['/api/v2/community/questions?a=1?&b=2', '/v2/community/questions/?a=1?&b=2'],
  ['/api/v2/community/questions', '/v2/community/questions'],
  ['/v2/api/questions', '/v2/api/questions'],
])('the questions of the section URL %s are requested from %s', (url, requestPath) => {
  expect(toQuestionListPath(url)).toBe(requestPath);
});
