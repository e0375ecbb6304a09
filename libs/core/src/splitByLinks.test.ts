import { splitByLinks } from './splitByLinks';

test.each([
  ['', []],
  ['سلام', ['سلام']],
  ['ببینید: https://example.org/cycle.', ['ببینید: ', '<https://example.org/cycle>', '.']],
  ['http://a.ir، HTTPS://b.ir؟', ['<http://a.ir>', '، ', '<HTTPS://b.ir>', '؟']],
  [
    '(https://a.ir/x_(y)) «https://a.ir/دوره»',
    ['(', '<https://a.ir/x_(y)>', ') «', '<https://a.ir/دوره>', '»'],
  ],
  ['https://... ftp://a.ir javascript:alert(1) a.ir', ['https://... ftp://a.ir javascript:alert(1) a.ir']],
])('splitByLinks finds the links in "%s"', (text, expected) => {
  const segments = splitByLinks(text);
  expect(segments.map((segment) => (segment.isLink ? `<${segment.text}>` : segment.text))).toEqual(expected);
  expect(segments.map((segment) => segment.text).join('')).toBe(text);
});
