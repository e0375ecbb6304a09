import type { PillReminder } from '@mirvela/data/src/reminders/types';
import { createEmptyForm, resizeTimes, toReminderForm, toRequestBody } from './reminderForm';

const stored: PillReminder = {
  id: 7,
  pillName: 'شربت',
  text: null,
  days: [3, 0],
  icon: 'Syrup',
  addedTimes: ['08:30:00', '20:00:00.000'],
  endDate: '2026-01-19',
};

test('a reminder that is left alone goes back as it came', () => {
  expect(toRequestBody(toReminderForm(stored))).toEqual({
    endDate: '2026-01-19',
    pillName: 'شربت',
    text: null,
    numberOfIntakes: 2,
    times: ['08:30:00Z', '20:00:00Z'],
    icon: 'Syrup',
    days: [3, 0],
  });
});

test('a new one asks for a name alone', () => {
  expect(toRequestBody({ ...createEmptyForm(), pillName: ' ' })).toEqual({
    endDate: null,
    pillName: ' ',
    text: null,
    numberOfIntakes: 1,
    times: ['00:00Z'],
    icon: 'Pill1',
    days: [0, 1, 2, 3, 4, 5, 6],
  });
});

test.each<[string, Partial<PillReminder>, object]>([
  ['an old picture name', { icon: 'icon_pill_1' }, { icon: 'Pill1' }],
  ['no picture', { icon: undefined }, { icon: 'Pill1' }],
  ['a picture of another version', { icon: 'Spray' }, { icon: undefined }],
  ['no times', { addedTimes: [] }, { times: ['00:00'] }],
  ['an empty time', { addedTimes: ['', '09:00:00'] }, { times: ['00:00', '09:00:00'] }],
  ['an empty last day', { endDate: '' }, { endDate: null }],
])('%s', (_, record, form) => {
  expect(toReminderForm({ ...stored, ...record })).toMatchObject(form);
});

test('fewer times keep the first, more begin at midnight', () => {
  expect(resizeTimes(['08:00', '12:00', '20:00'], 1)).toEqual(['08:00']);
  expect(resizeTimes(['08:00'], 3)).toEqual(['08:00', '00:00', '00:00']);
});
