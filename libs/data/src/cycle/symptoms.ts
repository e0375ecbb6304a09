import { toCamelCase } from '../client/keyCase';
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from './types';

/** A symptom that the user logged. If the group has no choice with the logged value, only `parent` is set. */
export type LoggedSymptom = Partial<SymptomChoice> & { parent: SymptomGroup };

/** Key of a symptom group in a day's record. Records have camelCase keys, groups have snake_case ones. */
export const getRecordKey = ({ key }: SymptomGroup) => toCamelCase(key);

/** Joins a day's record with the names and icons of its symptoms. Skips the note, which is free text. */
export const reconstructSymptoms = (groups: SymptomGroup[], record: DaySymptomRecord): LoggedSymptom[] =>
  Object.entries(record).flatMap(([key, values = []]) => {
    const parent = key === 'note' ? undefined : groups.find((group) => getRecordKey(group) === key);
    if (!parent) return [];
    return values.map((value) => ({
      ...parent.choices.find((choice) => Number(choice.value) === Number(value)),
      parent,
    }));
  });

/** Puts the symptoms of all groups into one list, each with its group's name. */
export const reconstructRepetitiveSymptoms = <Choice extends object>(
  groups: { name: string; choices?: Choice[] }[] = [],
): (Choice & { parentName: string })[] =>
  groups.flatMap(({ name, choices = [] }) => choices.map((choice) => ({ ...choice, parentName: name })));
