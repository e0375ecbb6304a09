import type { CalendarId, Month } from '@mirvela/calendar/src/months';
import { addMonths, createDate } from '@mirvela/calendar/src/months';
import { CyclePhase, type DayMap } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { EMPTY_DRAFT, type FormDraft, UNKNOWN } from '../common/form/formDraft';

/** A day by its Gregorian date, "2025-12-22": the same in both calendars, and in order as text. */
export type DayKey = string;

/** Days by whether they have a tick. One that has none is missing or undefined. */
export type DaySelection = { [day: DayKey]: true | undefined };

export type EditContext = {
  today: DayKey;
  /** How many days around bleeding still belong to it: a tap there is a correction, no new period. */
  threshold: number;
  /** The length of her usual period. 0 when she hasn't told. */
  periodLength: number;
};

const USUAL_LENGTH = 5;
const WEEK = 7;

export const keyOf = (date: Date): DayKey => date.toFormat(DateFormat.Standard, true);

const shifted = (day: DayKey, by: number) => keyOf(Date(day).add(by, 'day'));
const daysFrom = (day: DayKey, count: number) =>
  Array.from({ length: count }, (_, index) => shifted(day, index));
const lengthOf = ({ periodLength }: EditContext) => periodLength || USUAL_LENGTH;

/** A period that starts today may be ticked whole, and nothing after it. */
export const lastSelectableDay = (facts: EditContext) => shifted(facts.today, lengthOf(facts) - 1);

/** The days of bleeding that the server holds. What it only expects is none of them. */
export function getSavedDays(days: DayMap = {}, facts: EditContext): Set<DayKey> {
  const { today } = facts;
  const end = shifted(today, lengthOf(facts));
  const saved = Object.entries(days).flatMap(([api, { type, prediction, isSpotting }]) => {
    const key = `${api.slice(0, 4)}-${api.slice(4, 6)}-${api.slice(6)}`;
    const isBleeding = type === CyclePhase.Period || isSpotting;
    const isSaved = key <= today || (prediction === false && key < end);
    return isBleeding && isSaved ? [key] : [];
  });
  return new Set(saved);
}

export const toDaySelection = (days: Iterable<DayKey>): DaySelection =>
  Object.fromEntries([...days].map((day) => [day, true]));

/** A period that starts today. Its coming days are sent even when the server holds them. */
export const createStartedPeriodDraft = (
  saved: ReadonlySet<DayKey>,
  facts: EditContext,
): FormDraft<DaySelection> => ({
  ...EMPTY_DRAFT,
  proposedDays: [facts.today, lastSelectableDay(facts)],
  changes: toDaySelection(daysFrom(facts.today, lengthOf(facts))),
  serverValues: Object.fromEntries(
    [...saved].filter((day) => day > facts.today).map((day) => [day, UNKNOWN]),
  ),
});

/** The days that show a tick. */
export const getSelectedDays = (ticks: DaySelection) =>
  new Set(Object.keys(ticks).filter((day) => ticks[day]));

/** What a save sends, in the order of the days. */
export function toCalendarEdit(changes: DaySelection) {
  const days = Object.keys(changes).sort();
  return { added: days.filter((day) => changes[day]), deleted: days.filter((day) => !changes[day]) };
}

/** How far the nearest ticked day is, looking back (-1) or ahead (1). */
function nearestDistanceWithin(ticked: ReadonlySet<DayKey>, day: DayKey, way: 1 | -1, reach: number) {
  for (let distance = 1; distance <= reach; distance += 1)
    if (ticked.has(shifted(day, way * distance))) return distance;
  return Number.POSITIVE_INFINITY;
}

/** Whether a ticked day without ticked neighbours, which is spotting, lies near. */
const hasIsolatedSelectedWithin = (ticked: ReadonlySet<DayKey>, day: DayKey, reach: number) =>
  daysFrom(shifted(day, -reach), 2 * reach + 1).some(
    (near) => ticked.has(near) && !ticked.has(shifted(near, -1)) && !ticked.has(shifted(near, 1)),
  );

/** What a tap on a free day ticks: a whole period when no bleeding is near, else that day alone. */
export function getDaysForTap(day: DayKey, ticked: ReadonlySet<DayKey>, facts: EditContext) {
  const length = lengthOf(facts);
  const { threshold } = facts;
  const distPrev = nearestDistanceWithin(ticked, day, -1, threshold);
  const distNext = nearestDistanceWithin(ticked, day, 1, threshold + length - 1);
  const isIsolated = hasIsolatedSelectedWithin(ticked, day, threshold);
  const singleDayOnly = Number.isFinite(distPrev) || Number.isFinite(distNext) || isIsolated;
  const last = lastSelectableDay(facts);
  const days = daysFrom(day, singleDayOnly ? 1 : length).filter((key) => key <= last);
  return { days, singleDayOnly, distPrev, distNext, isIsolated };
}

/** What a tap changes. A ticked day loses its tick and takes no other day with it. */
export function toggleDays(ticks: DaySelection, days: DayKey[]): DaySelection {
  const [day = ''] = days;
  return ticks[day] ? { [day]: undefined } : toDaySelection(days);
}

/** The ticked days that a pager can show around its month: its three pages with the days at their edges. */
export function getDaysNearMonth(
  ticked: ReadonlySet<DayKey>,
  { type, ...month }: Month & { type: CalendarId },
) {
  const firstOf = (by: number) => createDate(addMonths(month, by), 1, type === 'gregory');
  const from = keyOf(firstOf(-1).subtract(WEEK, 'day'));
  const end = keyOf(firstOf(2).add(WEEK, 'day'));
  return [...ticked]
    .filter((day) => day >= from && day < end)
    .sort()
    .map((day) => Date(day));
}
