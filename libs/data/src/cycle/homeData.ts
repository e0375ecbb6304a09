import { type Date, DateFormat } from '@mirvela/date';
import { getErrorText } from '../errors/getErrorText';
import type { DaySymptomRecord, HomeData } from './types';

const EMPTY_RECORD: DaySymptomRecord = {};

/** Adds cached data to a response that lacks the calendar or the symptoms to choose from. */
export const fillHomeDataFromCache = (
  { homepage, calendar }: Partial<HomeData>,
  cachedHome?: HomeData,
): HomeData => ({
  homepage: {
    pregnant: false,
    symptoms: cachedHome?.homepage.symptoms,
    ...(homepage ?? cachedHome?.homepage),
  },
  calendar: calendar ?? cachedHome?.calendar ?? {},
});

/**
 * Chooses the home data from which the saved record of a day is read before the user's changes are applied: the latest
 * response, or the cached data if only that has calendar days.
 *
 * Throws if the saved record is unknown, because saving would overwrite it with an incomplete one. If the chosen data
 * has no calendar, the record is known only in two cases:
 * - The current cycle in the latest response contains the day.
 * - The user has no cycle yet and isn't pregnant, and the home data was already loaded before.
 */
export function getHomeDataForDayEdit(
  day: Date,
  latestHome?: Partial<HomeData>,
  cachedHome?: Partial<HomeData>,
) {
  const home = [latestHome, cachedHome].find((candidate) => candidate?.calendar?.yearly) ?? latestHome;
  const isDayRecordKnown = latestHome?.homepage?.lastCycle?.cycleEnd
    ? getDayInfo(latestHome, day).type
    : latestHome?.homepage?.pregnant === false && cachedHome;
  if (!home?.calendar && !isDayRecordKnown) throw new Error(getErrorText('SERVER_ERROR'));
  return home;
}

/** Returns a day's type and symptoms. The calendar has priority over the current cycle, which has fewer days. */
export function getDayInfo(home: Partial<HomeData> | undefined, date: Date) {
  const dayKey = date.toFormat(DateFormat.API, true);
  const { lastCycle } = home?.homepage ?? {};
  const [dayInCalendar, dayInCycle] = [home?.calendar?.yearly?.[dayKey], lastCycle?.dates?.[dayKey]];
  const { start, end } = lastCycle?.period ?? {};
  const isInPeriod = start && end && date.isSameOrAfter(start, 'day') && date.isSameOrBefore(end, 'day');
  return {
    type: dayInCalendar?.type ?? dayInCycle?.type,
    symptoms: dayInCalendar?.symptoms ?? dayInCycle?.symptoms ?? EMPTY_RECORD,
    /** The first day of the current period is 1. */
    periodDay: isInPeriod ? date.diff(start, 'day') + 1 : undefined,
  };
}
