import type { CalendarId, Month } from '@mirvela/calendar/src/months';
import { addMonths, createDate } from '@mirvela/calendar/src/months';
import { type CycleDaysByDate, CyclePhase } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { EMPTY_DRAFT, type FormDraft, UNKNOWN_SERVER_VALUE } from '../common/form/formDraft';

/** A Gregorian date such as "2025-12-22". Day keys can be compared and sorted as text. */
export type DayKey = string;

/**
 * Which days are selected. A day that isn't selected is missing or undefined. This type is also used for changes to a
 * selection. In changes, `undefined` means that the user has deselected the day.
 */
export type DaySelection = { [day: DayKey]: true | undefined };

/** The values that decide which days the user can select, and which days a tap selects. */
export type PeriodEditRules = {
  today: DayKey;
  /**
   * If a tapped day is at most this many days away from a selected day, the tap corrects that period. Otherwise it
   * starts a new period.
   */
  cycleGapThreshold: number;
  /** The user's usual period length in days, or 0 if it is unknown. */
  periodLength: number;
};

const DEFAULT_PERIOD_LENGTH = 5;
const DAYS_PER_WEEK = 7;

/** Converts a date to its `DayKey`. The key is always Gregorian, even if `date` uses the Jalali calendar. */
export const keyOf = (date: Date): DayKey => date.toFormat(DateFormat.Standard, true);

const addDays = (day: DayKey, dayCount: number) => keyOf(Date(day).add(dayCount, 'day'));
const getConsecutiveDays = (firstDay: DayKey, dayCount: number) =>
  Array.from({ length: dayCount }, (_, index) => addDays(firstDay, index));
const getPeriodLength = ({ periodLength }: PeriodEditRules) => periodLength || DEFAULT_PERIOD_LENGTH;

/** Returns the last day of a period that starts today. The user can't select later days. */
export const getLastSelectableDay = (rules: PeriodEditRules) =>
  addDays(rules.today, getPeriodLength(rules) - 1);

/** Returns the saved days with bleeding. Future days that the server only predicts are left out. */
export function getSavedBleedingDays(
  calendarDays: CycleDaysByDate = {},
  rules: PeriodEditRules,
): Set<DayKey> {
  const { today } = rules;
  const firstUnselectableDay = addDays(today, getPeriodLength(rules));
  const savedDays = Object.entries(calendarDays).flatMap(
    ([serverKey, { type: phase, prediction: isPredicted, isSpotting }]) => {
      const day = `${serverKey.slice(0, 4)}-${serverKey.slice(4, 6)}-${serverKey.slice(6)}`;
      const isBleeding = phase === CyclePhase.Period || isSpotting;
      const isSaved = day <= today || (isPredicted === false && day < firstUnselectableDay);
      return isBleeding && isSaved ? [day] : [];
    },
  );
  return new Set(savedDays);
}

export const toDaySelection = (days: Iterable<DayKey>): DaySelection =>
  Object.fromEntries([...days].map((day) => [day, true]));

/**
 * Creates a form draft with a period that starts today. Saving sends all days of this period. The server may already
 * have some of the future days. `UNKNOWN_SERVER_VALUE` makes the form send them anyway.
 */
export const createDraftWithNewPeriod = (
  savedDays: ReadonlySet<DayKey>,
  rules: PeriodEditRules,
): FormDraft<DaySelection> => ({
  ...EMPTY_DRAFT,
  preselectedDayRange: [rules.today, getLastSelectableDay(rules)],
  changes: toDaySelection(getConsecutiveDays(rules.today, getPeriodLength(rules))),
  valuesSentSinceLoading: Object.fromEntries(
    [...savedDays].filter((day) => day > rules.today).map((day) => [day, UNKNOWN_SERVER_VALUE]),
  ),
});

export const getSelectedDays = (selection: DaySelection) =>
  new Set(Object.keys(selection).filter((day) => selection[day]));

/** Converts the changes to the format of the request that saves them. */
export function toCalendarEdit(changes: DaySelection) {
  const days = Object.keys(changes).sort();
  return { added: days.filter((day) => changes[day]), deleted: days.filter((day) => !changes[day]) };
}

/**
 * Counts the days from `day` to the nearest selected day. Searches before `day` if `direction` is -1, and after it if
 * it is 1. Returns Infinity if there is no selected day within `maxDistance` days.
 */
function nearestDistanceWithin(
  selectedDays: ReadonlySet<DayKey>,
  day: DayKey,
  direction: 1 | -1,
  maxDistance: number,
) {
  for (let distance = 1; distance <= maxDistance; distance += 1)
    if (selectedDays.has(addDays(day, direction * distance))) return distance;
  return Number.POSITIVE_INFINITY;
}

/**
 * Checks whether an isolated day is selected within `maxDistance` days of `day`. A selected day is isolated if the days
 * directly before and after it aren't selected. It counts as light bleeding ("spotting"), not as a period.
 */
const hasIsolatedSelectedWithin = (selectedDays: ReadonlySet<DayKey>, day: DayKey, maxDistance: number) =>
  getConsecutiveDays(addDays(day, -maxDistance), 2 * maxDistance + 1).some(
    (nearbyDay) =>
      selectedDays.has(nearbyDay) &&
      !selectedDays.has(addDays(nearbyDay, -1)) &&
      !selectedDays.has(addDays(nearbyDay, 1)),
  );

/** Returns the days that a tap selects: a whole period, or only the tapped day if other selected days are near. */
export function getDaysForTap(day: DayKey, selectedDays: ReadonlySet<DayKey>, rules: PeriodEditRules) {
  const periodLength = getPeriodLength(rules);
  const { cycleGapThreshold } = rules;
  const daysToPreviousSelectedDay = nearestDistanceWithin(selectedDays, day, -1, cycleGapThreshold);
  const daysToNextSelectedDay = nearestDistanceWithin(
    selectedDays,
    day,
    1,
    cycleGapThreshold + periodLength - 1,
  );
  const hasIsolatedDayNearby = hasIsolatedSelectedWithin(selectedDays, day, cycleGapThreshold);
  const singleDayOnly =
    Number.isFinite(daysToPreviousSelectedDay) ||
    Number.isFinite(daysToNextSelectedDay) ||
    hasIsolatedDayNearby;
  const lastSelectableDay = getLastSelectableDay(rules);
  const days = getConsecutiveDays(day, singleDayOnly ? 1 : periodLength).filter(
    (newDay) => newDay <= lastSelectableDay,
  );
  return { days, singleDayOnly, daysToPreviousSelectedDay, daysToNextSelectedDay, hasIsolatedDayNearby };
}

/**
 * Returns the changes to the selection after a tap. `days` begins with the tapped day. If that day is already selected,
 * only that day is deselected. Otherwise all `days` are selected.
 */
export function getChangesForTap(selection: DaySelection, days: DayKey[]): DaySelection {
  const [tappedDay = ''] = days;
  return selection[tappedDay] ? { [tappedDay]: undefined } : toDaySelection(days);
}

/**
 * Returns the selected days that the pager can display: from one week before the previous month to one week after the
 * next month.
 */
export function getSelectedDaysNearMonth(
  selectedDays: ReadonlySet<DayKey>,
  { type: calendarId, ...month }: Month & { type: CalendarId },
) {
  const getFirstDayOfMonth = (monthOffset: number) =>
    createDate(addMonths(month, monthOffset), 1, calendarId === 'gregory');
  const firstVisibleDay = keyOf(getFirstDayOfMonth(-1).subtract(DAYS_PER_WEEK, 'day'));
  const firstHiddenDay = keyOf(getFirstDayOfMonth(2).add(DAYS_PER_WEEK, 'day'));
  return [...selectedDays]
    .filter((day) => day >= firstVisibleDay && day < firstHiddenDay)
    .sort()
    .map((day) => Date(day));
}
