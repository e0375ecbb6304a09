import { GlobalEvent } from '@mirvela/core';
import { checkFileSizes, filterOversizedFiles, formatSize } from './pickers';

const LIMIT = 5_000_000;
const createFile = (name: string, size?: number) => ({ data: '', name, type: '', size });
const toasts: string[] = [];
GlobalEvent.subscribe('showToast', ({ text }) => toasts.push(text));
beforeEach(() => toasts.splice(0));

test('filterOversizedFiles shows a toast for each file that is too large, and keeps the other files', () => {
  const files = [
    createFile('a', LIMIT),
    createFile('b.pdf', LIMIT + 1),
    createFile('c'),
    createFile('d.png', 9e9),
  ];
  expect(filterOversizedFiles(files, LIMIT).map(({ name }) => name)).toEqual(['a', 'c']);
  expect(toasts).toEqual(['سایز فایل "b.pdf" بزرگ‌تر از 5MB است', 'سایز فایل "d.png" بزرگ‌تر از 5MB است']);
});

test('checkFileSizes throws and shows a toast if a file is too large', () => {
  checkFileSizes([createFile('a', LIMIT)], LIMIT);
  expect(() => checkFileSizes([createFile('b', LIMIT + 1)], LIMIT)).toThrow('File size limit exceeded');
  expect(toasts).toHaveLength(1);
  expect([999, 1000, 2e9].map(formatSize)).toEqual(['999', '1KB', '2GB']);
});
