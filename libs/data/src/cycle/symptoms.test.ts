/*
 * Checks that the bare values of a day's record become named symptoms again, and that grouped
 * frequent symptoms become one flat list.
 */
import { reconstructRepetitiveSymptoms, reconstructSymptoms } from './symptoms';
import type { SymptomGroup } from './types';

const group = (key: string, ...values: (number | string)[]) =>
  ({ key, name: key, choices: values.map((value) => ({ value, name: `${key} ${value}` })) }) as SymptomGroup;

const groups = [group('non_oc', 1), group('mood', 1, 2), group('sleep_condition', '1', '2'), group('note')];

test('reconstructSymptoms adds the names of the logged symptoms and keeps the order of the record', () => {
  // Values match across types because both sides pass through `Number`: '2' finds the choice 2,
  // and 2 finds the choice '2'. No choice has the value 9, so its name is undefined. `weight` has
  // no group and is dropped, and the note is skipped although a group `note` exists.
  const record = { sleepCondition: [2], note: ['خوب'], mood: ['2', 1, 9], nonOc: [1], weight: [60] };
  const logged = reconstructSymptoms(groups, record);
  expect(logged.map(({ parent, name }) => [parent.key, name])).toEqual([
    ['sleep_condition', 'sleep_condition 2'],
    ['mood', 'mood 2'],
    ['mood', 'mood 1'],
    ['mood', undefined],
    ['non_oc', 'non_oc 1'],
  ]);
});

test('symptoms of a group without choices are kept, but have no name', () => {
  const groupWithoutChoices = { key: 'mood' } as SymptomGroup;
  expect(reconstructSymptoms([groupWithoutChoices], { mood: [2] })).toEqual([
    { parent: groupWithoutChoices },
  ]);
});

test('reconstructRepetitiveSymptoms puts the symptoms of all groups into one list', () => {
  const report = [{ name: 'خواب', choices: [{ count: 4 }, { count: 3 }] }, { name: 'پوست' }];
  expect(reconstructRepetitiveSymptoms(report)).toEqual([
    { count: 4, parentName: 'خواب' },
    { count: 3, parentName: 'خواب' },
  ]);
  // Without an argument, the default empty list applies.
  expect(reconstructRepetitiveSymptoms()).toEqual([]);
});
