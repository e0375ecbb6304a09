import { getUniqueFileName, sanitizeFileName, toSafeMimeType } from './fileNames';

test.each([
  ['../../report.html', 'report.html'],
  ['a/b.pdf', 'b.pdf'],
  ['C:\\x\\b.pdf', 'b.pdf'],
  ['', 'file'],
  ['..', 'file'],
  ['a/', 'file'],
  ['photo\u202egnp.exe\n', 'photognp.exe'],
  ['آزمایش & نتیجه‌ها #2.pdf', 'آزمایش & نتیجه‌ها #2.pdf'],
])('%s is stored as %s', (name, stored) => {
  expect(sanitizeFileName(name)).toBe(stored);
});

test.each([
  ['b.pdf', ['a.pdf'], 'b.pdf'],
  ['b.pdf', ['B.pdf', 'b (1).pdf'], 'b (2).pdf'],
  ['a.b.pdf', ['a.b.pdf'], 'a.b (1).pdf'],
  ['.env', ['.env'], '.env (1)'],
  ['report', ['report'], 'report (1)'],
  [`${'آ'.repeat(200)}.pdf`, [`${'آ'.repeat(118)}.pdf`], `${'آ'.repeat(118)} (1).pdf`],
])('%s beside %j is %s', (name, taken, free) => {
  expect(getUniqueFileName(name, taken)).toBe(free);
});

test.each([
  ['image/jpeg', 'image/jpeg'],
  ['audio/mp4', 'audio/mp4'],
  ['application/pdf', 'application/pdf'],
  ['text/html', 'application/octet-stream'],
  ['image/svg+xml', 'application/octet-stream'],
  ['', 'application/octet-stream'],
])('%s lies in the page as %s', (type, safe) => {
  expect(toSafeMimeType(type)).toBe(safe);
});
