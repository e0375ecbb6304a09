/*
 * Checks the conversions between a stored reminder, the form and the request body, and the
 * comparison that decides whether a form counts as saved. The conversion and comparison tests
 * start from one stored reminder or an empty form and change a few fields, so the expected result
 * shows the effect of just that change.
 */
import type { PillReminder } from '@mirvela/data/src/reminders/types';
import {
  createEmptyForm,
  hasSameValues,
  resizeTimeList,
  toReminderForm,
  toRequestBody,
} from './reminderForm';

/**
 * The days are out of order and one time has milliseconds, so the tests below also cover order and
 * time format.
 */
const storedReminder: PillReminder = {
  id: 7,
  pillName: 'شربت',
  text: null,
  days: [3, 0],
  icon: 'Syrup',
  addedTimes: ['08:30:00', '20:00:00.000'],
  endDate: '2026-01-19',
};

// Times are cut to eight characters and get a Z: `20:00:00.000` becomes `20:00:00`, then
// `20:00:00Z`. The days stay 3, 0, because only the comparison sorts them.
test('an unchanged reminder is sent with its stored values', () => {
  expect(toRequestBody(toReminderForm(storedReminder))).toEqual({
    endDate: '2026-01-19',
    pillName: 'شربت',
    text: null,
    numberOfIntakes: 2,
    times: ['08:30:00Z', '20:00:00Z'],
    icon: 'Syrup',
    days: [3, 0],
  });
});

// The name of one space comes back unchanged, because building the body doesn't trim. The empty
// note becomes null.
test('a new reminder has defaults for everything except its name', () => {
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

// A missing icon and an unknown one differ: the first becomes `Pill1`, the second undefined.
test.each<[string, Partial<PillReminder>, object]>([
  ['a legacy icon name', { icon: 'icon_pill_1' }, { icon: 'Pill1' }],
  ['a missing icon', { icon: undefined }, { icon: 'Pill1' }],
  ['an unknown icon', { icon: 'Spray' }, { icon: undefined }],
  ['a reminder without times', { addedTimes: [] }, { times: ['00:00'] }],
  ['an empty time', { addedTimes: ['', '09:00:00'] }, { times: ['00:00', '09:00:00'] }],
  ['an empty end date', { endDate: '' }, { endDate: null }],
])('the form accepts %s', (_description, storedFields, expectedForm) => {
  // `toMatchObject` compares only the fields given in the row, so the rest of the form isn't
  // checked here.
  expect(toReminderForm({ ...storedReminder, ...storedFields })).toMatchObject(expectedForm);
});

test('a lower count keeps the first times, and a higher count adds times at midnight', () => {
  expect(resizeTimeList(['08:00', '12:00', '20:00'], 1)).toEqual(['08:00']);
  expect(resizeTimeList(['08:00'], 3)).toEqual(['08:00', '00:00', '00:00']);
});

// Columns: title, changes to the form, changes to the stored reminder, whether the form counts as saved.
test.each<[string, object, Partial<PillReminder>, boolean]>([
  ['equal values', {}, {}, true],
  ['spaces around the texts', { pillName: ' شربت ', note: ' ' }, {}, true],
  ['another order of days and times', { days: [0, 3], times: ['20:00', '08:30'] }, {}, true],
  ['an empty text and end date', { endDate: null }, { text: '', endDate: '' }, true],
  ['a legacy icon', { icon: 'Pill1' }, { icon: 'icon_pill_1' }, true],
  ['an unknown icon', { icon: undefined }, { icon: 'Spray' }, true],
  ['another name', { pillName: 'قرص' }, {}, false],
  ['another text', { note: 'با آب' }, {}, false],
  ['another day', { days: [3] }, {}, false],
  ['another time', { times: ['08:30', '20:15'] }, {}, false],
  ['another icon', { icon: 'Pill1' }, {}, false],
  ['another end date', { endDate: '2026-01-20' }, {}, false],
  ['a field that was added to the form later', { dosage: '2' }, {}, false],
])('a form and a stored reminder with %s', (_title, formChanges, storedChanges, expected) => {
  // The form is built from the unchanged stored reminder, so `storedChanges` affect only the other
  // side of the comparison.
  const form = { ...toReminderForm(storedReminder), ...formChanges };
  expect(hasSameValues(form, { ...storedReminder, ...storedChanges })).toBe(expected);
});

// `dosage` isn't part of `ReminderForm`. It gets through because `toRequestBody` copies the
// remaining fields with a rest spread; a fixed list of fields would drop it.
test('a field that was added to the form later is sent', () => {
  const form = { ...createEmptyForm(), dosage: '2' };
  expect(toRequestBody(form)).toMatchObject({ dosage: '2' });
});
