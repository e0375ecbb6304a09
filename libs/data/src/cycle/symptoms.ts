import { toCamelCase } from '../client/keyCase';
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from './types';

/**
 * A symptom that the user logged. `parent` is its group. If the group has no choice with the logged value, only
 * `parent` is set.
 */
export type LoggedSymptom = Partial<SymptomChoice> & { parent: SymptomGroup };

/** Key of a symptom group in a day's record. Records have camelCase keys, groups have snake_case ones. */
export const getRecordKey = ({ key }: SymptomGroup) => toCamelCase(key);

/**
 * Converts a day's record, which contains only keys and values, back into symptoms with names and icons. Skips the
 * note, which is free text.
 */
export const reconstructSymptoms = (groups: SymptomGroup[], record: DaySymptomRecord): LoggedSymptom[] =>
  Object.entries(record).flatMap(([key, values = []]) => {
    const group = key === 'note' ? undefined : groups.find((candidate) => getRecordKey(candidate) === key);
    if (!group) return [];
    return values.map((value) => ({
      ...group.choices?.find((choice) => Number(choice.value) === Number(value)),
      parent: group,
    }));
  });

/** Converts the groups of frequent ("repetitive") symptoms into one list. Each symptom gets the name of its group. */
export const reconstructRepetitiveSymptoms = <Choice extends object>(
  groups: { name: string; choices?: Choice[] }[] = [],
): (Choice & { parentName: string })[] =>
  groups.flatMap(({ name, choices = [] }) => choices.map((choice) => ({ ...choice, parentName: name })));
