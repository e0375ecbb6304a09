import { getRecordKey } from '@mirvela/data/src/cycle/symptoms';
import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';

/** A group without a choice and a note without a text have no key. */
function changed(record: DaySymptomRecord, key: string, values: (number | string)[]): DaySymptomRecord {
  if (values.length) return { ...record, [key]: values };
  const { [key]: _, ...others } = record;
  return others;
}

/** A stored record as one is sent: the server writes some values as texts. */
export function normalizeRecord(record: DaySymptomRecord = {}): DaySymptomRecord {
  return Object.entries(record).reduce<DaySymptomRecord>(
    (read, [key, values = []]) =>
      changed(read, key, key === 'note' ? values.filter(Boolean) : values.map(Number)),
    {},
  );
}

/** The values that she chose of a group, in the order in which she chose them. */
export const getChosenValues = (record: DaySymptomRecord, group: SymptomGroup): number[] =>
  (record[getRecordKey(group)] ?? []).map(Number);

export const isChosen = (record: DaySymptomRecord, group: SymptomGroup, { value }: SymptomChoice) =>
  getChosenValues(record, group).includes(Number(value));

/** Takes a choice up or away. In a group of single choice it takes the place of another one. */
export function withToggledChoice(
  record: DaySymptomRecord,
  group: SymptomGroup,
  choice: SymptomChoice,
): DaySymptomRecord {
  const value = Number(choice.value);
  const others = group.multiSelect ? getChosenValues(record, group).filter((other) => other !== value) : [];
  return changed(record, getRecordKey(group), isChosen(record, group, choice) ? others : [...others, value]);
}

export const withNote = (record: DaySymptomRecord, text: string) =>
  changed(record, 'note', text.trim() ? [text] : []);

export const isSameRecord = (one: DaySymptomRecord, other: DaySymptomRecord) =>
  Object.keys({ ...one, ...other }).every((key) => JSON.stringify(one[key]) === JSON.stringify(other[key]));

type Values = (number | string)[];

/** What she herself took up and away, by the key of the group. All else is as the server has it. */
export type SymptomEdits = Readonly<Partial<Record<string, { added: Values; removed: Values }>>>;
const NONE = { added: [], removed: [] };

const without = (values: Values, others: Values) => values.filter((value) => !others.includes(value));

/** Her edits after one more, which led from one record to another. */
export function mergeEdits(
  edits: SymptomEdits,
  before: DaySymptomRecord,
  after: DaySymptomRecord,
): SymptomEdits {
  const next = { ...edits };
  for (const key of Object.keys({ ...before, ...after })) {
    const [old = [], now = []] = [before[key], after[key]];
    const [taken, dropped] = [without(now, old), without(old, now)];
    if (!taken.length && !dropped.length) continue;
    const last = edits[key] ?? NONE;
    next[key] = {
      added: [...without(last.added, dropped), ...taken],
      removed: [...without(last.removed, taken), ...dropped],
    };
  }
  return next;
}

/** A day as the server has it, with her edits. Of a single choice and of the note hers is the one that stays. */
export function applyEdits(
  stored: DaySymptomRecord,
  edits: SymptomEdits,
  groups: SymptomGroup[],
): DaySymptomRecord {
  return Object.entries(edits).reduce((record, [key, { added, removed } = NONE]) => {
    const takesMany = groups.some((group) => getRecordKey(group) === key && group.multiSelect);
    const kept = takesMany || !added.length ? without(record[key] ?? [], removed) : [];
    return changed(record, key, [...kept, ...without(added, kept)]);
  }, stored);
}
