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
])('the file name "%s" becomes "%s"', (name, expected) => {
  expect(sanitizeFileName(name)).toBe(expected);
});

test.each([
  ['b.pdf', ['a.pdf'], 'b.pdf'],
  ['b.pdf', ['B.pdf', 'b (1).pdf'], 'b (2).pdf'],
  ['a.b.pdf', ['a.b.pdf'], 'a.b (1).pdf'],
  ['.env', ['.env'], '.env (1)'],
  ['report', ['report'], 'report (1)'],
  [`${'آ'.repeat(200)}.pdf`, [`${'آ'.repeat(118)}.pdf`], `${'آ'.repeat(118)} (1).pdf`],
])('the file name %s, with %j in the folder, becomes %s', (name, existingNames, expected) => {
  expect(getUniqueFileName(name, existingNames)).toBe(expected);
});

test.each([
  ['image/jpeg', 'image/jpeg'],
  ['audio/mp4', 'audio/mp4'],
  ['application/pdf', 'application/pdf'],
  ['text/html', 'application/octet-stream'],
  ['image/svg+xml', 'application/octet-stream'],
  ['', 'application/octet-stream'],
])('the MIME type "%s" becomes "%s"', (type, expected) => {
  expect(toSafeMimeType(type)).toBe(expected);
});
