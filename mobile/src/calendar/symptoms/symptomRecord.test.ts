import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { isSameRecord } from '../../common/form/formDraft';
import {
  addChangesToEdits,
  applyEdits,
  normalizeRecord,
  type SymptomEdits,
  toggleChoiceInRecord,
  withNote,
} from './symptomRecord';

const createGroup = (key: string, multiSelect?: boolean) => ({ key, multiSelect }) as SymptomGroup;
const createChoice = (value: number | string) => ({ value }) as SymptomChoice;

test.each<[string, boolean, (number | string)[], (number | string)[], number[] | undefined]>([
  ['choosing two values in a multi-choice group', true, [], [2, '1'], [2, 1]],
  ['deselecting one of several values', true, [1, '2', 3], [2], [1, 3]],
  ['deselecting the last value', true, ['1'], [1], undefined],
  ['choosing another value in a single-choice group', false, ['1'], ['2'], [2]],
  ['pressing the selected value in a single-choice group', false, ['2'], [2], undefined],
])('%s', (_, multiSelect, savedValues, pressedValues, expectedValues) => {
  const record: DaySymptomRecord = {
    note: ['خوب'],
    mood: [4],
    ...(savedValues.length && { sleepCondition: savedValues }),
  };
  const newRecord = pressedValues.reduce<DaySymptomRecord>(
    (currentRecord, value) =>
      toggleChoiceInRecord(currentRecord, createGroup('sleep_condition', multiSelect), createChoice(value)),
    record,
  );
  expect(newRecord).toStrictEqual({
    note: ['خوب'],
    mood: [4],
    ...(expectedValues && { sleepCondition: expectedValues }),
  });
});

test('a record from the server is normalized, so that it can be compared with an edited one', () => {
  const savedRecord = normalizeRecord({ mood: ['2', 1], skin: [], note: [''] });
  expect(savedRecord).toStrictEqual({ mood: [2, 1] });
  expect(isSameRecord(savedRecord, { mood: [2, 1] })).toBe(true);
  expect(isSameRecord(savedRecord, { mood: [1, 2] })).toBe(false);
  expect(isSameRecord(savedRecord, withNote(savedRecord, 'undefined'))).toBe(false);
  expect(withNote(withNote(savedRecord, 'خوب'), '')).toStrictEqual(savedRecord);
  expect(withNote(savedRecord, ' \n ')).toStrictEqual(savedRecord);
});

// Columns: title, whether the group is multi-choice, saved values when the user presses, pressed values, saved values
// when the edits are applied, expected values.
test.each<[string, boolean, number[], number[], number[], number[]]>([
  ['a new choice is added to those from another device', true, [], [1], [5], [5, 1]],
  ['a deselected choice stays deselected', true, [1, 2], [1], [1, 2, 3], [2, 3]],
  ['selecting and deselecting a choice changes nothing', true, [], [1, 1], [5], [5]],
  ['a single choice replaces the one from another device', false, [1], [2], [3], [2]],
  ['a deselected single choice does not remove the one from another device', false, [1], [1], [3], [3]],
])('%s', (_, multiSelect, initialValues, pressedValues, valuesAtSave, expectedValues) => {
  const mood = createGroup('mood', multiSelect);
  let edits: SymptomEdits = {};
  for (const value of pressedValues) {
    const currentRecord = applyEdits({ mood: initialValues }, edits, [mood]);
    edits = addChangesToEdits(
      edits,
      currentRecord,
      toggleChoiceInRecord(currentRecord, mood, createChoice(value)),
    );
  }
  expect(applyEdits({ mood: valuesAtSave, note: ['خوب'] }, edits, [mood])).toEqual({
    mood: expectedValues,
    note: ['خوب'],
  });
});
