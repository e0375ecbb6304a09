import { GlobalEvent } from '@mirvela/core';
import { checkFileSizes, filterOversizedFiles, formatSize } from './pickers';

const LIMIT = 5_000_000;
const createFile = (name: string, size?: number) => ({ data: '', name, type: '', size });
const toasts: string[] = [];
GlobalEvent.subscribe('showToast', ({ text }) => toasts.push(text));
beforeEach(() => toasts.splice(0));

test('of several files each one that is too large is named, and the others stay', () => {
  const files = [
    createFile('a', LIMIT),
    createFile('b.pdf', LIMIT + 1),
    createFile('c'),
    createFile('d.png', 9e9),
  ];
  expect(filterOversizedFiles(files, LIMIT).map(({ name }) => name)).toEqual(['a', 'c']);
  expect(toasts).toEqual(['سایز فایل "b.pdf" بزرگ‌تر از 5MB است', 'سایز فایل "d.png" بزرگ‌تر از 5MB است']);
});

test('a single file that is too large is an error', () => {
  checkFileSizes([createFile('a', LIMIT)], LIMIT);
  expect(() => checkFileSizes([createFile('b', LIMIT + 1)], LIMIT)).toThrow('File size limit exceeded');
  expect(toasts).toHaveLength(1);
  expect([999, 1000, 2e9].map(formatSize)).toEqual(['999', '1KB', '2GB']);
});
