import { getRecordKey } from '@mirvela/data/src/cycle/symptoms';
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';

/**
 * Sets the values of a symptom group, or the note. An empty list removes the key. Otherwise a record with an empty list
 * would differ from a record without the key, although both contain no values.
 */
function setRecordValues(
  record: DaySymptomRecord,
  key: string,
  values: (number | string)[],
): DaySymptomRecord {
  if (values.length) return { ...record, [key]: values };
  const { [key]: _, ...remainingRecord } = record;
  return remainingRecord;
}

/**
 * Converts a record from the server to the format in which the app sends it: the server returns some numbers as
 * strings. Without this, an unchanged record would look changed.
 */
export function normalizeRecord(record: DaySymptomRecord = {}): DaySymptomRecord {
  return Object.entries(record).reduce<DaySymptomRecord>(
    (normalizedRecord, [key, values = []]) =>
      setRecordValues(normalizedRecord, key, key === 'note' ? values.filter(Boolean) : values.map(Number)),
    {},
  );
}

/** Returns the selected values of a group, in the order in which the user selected them. */
export const getSelectedValues = (record: DaySymptomRecord, group: SymptomGroup): number[] =>
  (record[getRecordKey(group)] ?? []).map(Number);

export const isChoiceSelected = (record: DaySymptomRecord, group: SymptomGroup, { value }: SymptomChoice) =>
  getSelectedValues(record, group).includes(Number(value));

/**
 * Returns a record in which a choice is selected or deselected. In a single-choice group it replaces the other choice.
 */
export function toggleChoiceInRecord(
  record: DaySymptomRecord,
  group: SymptomGroup,
  choice: SymptomChoice,
): DaySymptomRecord {
  const value = Number(choice.value);
  const otherValues = group.multiSelect
    ? getSelectedValues(record, group).filter((otherValue) => otherValue !== value)
    : [];
  return setRecordValues(
    record,
    getRecordKey(group),
    isChoiceSelected(record, group, choice) ? otherValues : [...otherValues, value],
  );
}

export const withNote = (record: DaySymptomRecord, text: string) =>
  setRecordValues(record, 'note', text.trim() ? [text] : []);

type SymptomValues = (number | string)[];

/** The values that the user has added and removed, by record key. They are kept apart from the server's record. */
export type SymptomEdits = Readonly<
  Partial<Record<string, { added: SymptomValues; removed: SymptomValues }>>
>;
const NO_CHANGES = { added: [], removed: [] };

const excludeValues = (values: SymptomValues, excludedValues: SymptomValues) =>
  values.filter((value) => !excludedValues.includes(value));

/**
 * Adds the user's latest change, from `oldRecord` to `newRecord`, to the earlier edits. Edits can be applied to a newer
 * record from the server, so that saving keeps the changes from other devices.
 */
export function addChangesToEdits(
  edits: SymptomEdits,
  oldRecord: DaySymptomRecord,
  newRecord: DaySymptomRecord,
): SymptomEdits {
  const newEdits = { ...edits };
  for (const key of Object.keys({ ...oldRecord, ...newRecord })) {
    const [oldValues = [], newValues = []] = [oldRecord[key], newRecord[key]];
    const [addedValues, removedValues] = [
      excludeValues(newValues, oldValues),
      excludeValues(oldValues, newValues),
    ];
    if (!addedValues.length && !removedValues.length) continue;
    const previousChange = edits[key] ?? NO_CHANGES;
    newEdits[key] = {
      added: [...excludeValues(previousChange.added, removedValues), ...addedValues],
      removed: [...excludeValues(previousChange.removed, addedValues), ...removedValues],
    };
  }
  return newEdits;
}

/**
 * Applies the user's edits to the saved record. In single-choice groups and for the note, the user's value replaces the
 * saved one.
 */
export function applyEdits(
  savedRecord: DaySymptomRecord,
  edits: SymptomEdits,
  groups: SymptomGroup[],
): DaySymptomRecord {
  return Object.entries(edits).reduce((record, [key, { added, removed } = NO_CHANGES]) => {
    const isMultiSelect = groups.some((group) => getRecordKey(group) === key && group.multiSelect);
    const keptValues = isMultiSelect || !added.length ? excludeValues(record[key] ?? [], removed) : [];
    return setRecordValues(record, key, [...keptValues, ...excludeValues(added, keptValues)]);
  }, savedRecord);
}
