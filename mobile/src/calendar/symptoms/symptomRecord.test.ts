import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import {
  applyEdits,
  isSameRecord,
  mergeEdits,
  normalizeRecord,
  type SymptomEdits,
  withNote,
  withToggledChoice,
} from './symptomRecord';

const group = (key: string, multiSelect?: boolean) => ({ key, multiSelect }) as SymptomGroup;
const choice = (value: number | string) => ({ value }) as SymptomChoice;

test.each<[string, boolean, (number | string)[], (number | string)[], number[] | undefined]>([
  ['one of several', true, [], [2, '1'], [2, 1]],
  ['one that is taken away from several', true, [1, '2', 3], [2], [1, 3]],
  ['the last of several', true, ['1'], [1], undefined],
  ['another one of a single choice', false, ['1'], ['2'], [2]],
  ['the same one of a single choice again', false, ['2'], [2], undefined],
])('she chooses %s', (_, multiSelect, stored, pressed, chosen) => {
  const record: DaySymptomRecord = {
    note: ['خوب'],
    mood: [4],
    ...(stored.length && { sleepCondition: stored }),
  };
  const after = pressed.reduce<DaySymptomRecord>(
    (now, value) => withToggledChoice(now, group('sleep_condition', multiSelect), choice(value)),
    record,
  );
  expect(after).toStrictEqual({ note: ['خوب'], mood: [4], ...(chosen && { sleepCondition: chosen }) });
});

test('a stored record is read as it would be sent', () => {
  const stored = normalizeRecord({ mood: ['2', 1], skin: [], note: [''] });
  expect(stored).toStrictEqual({ mood: [2, 1] });
  expect(isSameRecord(stored, { mood: [2, 1] })).toBe(true);
  expect(isSameRecord(stored, { mood: [1, 2] })).toBe(false);
  expect(isSameRecord(stored, withNote(stored, 'undefined'))).toBe(false);
  expect(withNote(withNote(stored, 'خوب'), '')).toStrictEqual(stored);
  expect(withNote(stored, ' \n ')).toStrictEqual(stored);
});

// What the day held when she pressed, what she pressed, what it holds by now, and what becomes of it.
test.each<[string, boolean, number[], number[], number[], number[]]>([
  ['a choice joins those of another device', true, [], [1], [5], [5, 1]],
  ['one that she took away stays away', true, [1, 2], [1], [1, 2, 3], [2, 3]],
  ['one that she took up and away again leaves no trace', true, [], [1, 1], [5], [5]],
  ['of a single choice hers stays', false, [1], [2], [3], [2]],
  ['a single choice that she took back gives way', false, [1], [1], [3], [3]],
])('%s', (_, multiSelect, seen, pressed, now, result) => {
  const mood = group('mood', multiSelect);
  let edits: SymptomEdits = {};
  for (const value of pressed) {
    const before = applyEdits({ mood: seen }, edits, [mood]);
    edits = mergeEdits(edits, before, withToggledChoice(before, mood, choice(value)));
  }
  expect(applyEdits({ mood: now, note: ['خوب'] }, edits, [mood])).toEqual({ mood: result, note: ['خوب'] });
});
