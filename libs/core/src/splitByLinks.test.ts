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
])('%s', (text, expected) => {
  const pieces = splitByLinks(text);
  expect(pieces.map((piece) => (piece.isLink ? `<${piece.text}>` : piece.text))).toEqual(expected);
  expect(pieces.map((piece) => piece.text).join('')).toBe(text);
});
