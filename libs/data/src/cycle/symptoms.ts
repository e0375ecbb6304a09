import { toCamelCase } from '../client/keyCase';
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from './types';

/** One chosen value. Of a value that its group doesn't know, only the group is left. */
export type LoggedSymptom = Partial<SymptomChoice> & { parent: SymptomGroup };

/** Under which key a day's record holds what she chose of a group. */
export const getRecordKey = ({ key }: SymptomGroup) => toCamelCase(key);

/** What she logged on a day, joined with the catalogue, in the record's order. Her note is no symptom. */
export const reconstructSymptoms = (groups: SymptomGroup[], record: DaySymptomRecord): LoggedSymptom[] =>
  Object.entries(record).flatMap(([key, values = []]) => {
    const parent = key === 'note' ? undefined : groups.find((group) => getRecordKey(group) === key);
    if (!parent) return [];
    return values.map((value) => ({
      ...parent.choices.find((choice) => Number(choice.value) === Number(value)),
      parent,
    }));
  });

/** The choices of all groups of a report in one list. */
export const reconstructRepetitiveSymptoms = <Choice extends object>(
  groups: { name: string; choices?: Choice[] }[] = [],
): (Choice & { parentName: string })[] =>
  groups.flatMap(({ name, choices = [] }) => choices.map((choice) => ({ ...choice, parentName: name })));
