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
 * Returns the home data with the saved record of a day, to which the user's changes are then applied. Throws if that
 * record is unknown, because saving would overwrite it with an incomplete one.
 *
 * - If the latest response has no calendar days but the cached data has some, this returns the cached data. In all
 *   other cases, it returns the latest response.
 * - If that response has no calendar at all, the day must be in its current cycle.
 * - Users without a cycle may have no calendar yet. Their response is accepted if they aren't pregnant and if the home
 *   data was already loaded before.
 */
export function getHomeDataForDayEdit(
  day: Date,
  latestHome?: Partial<HomeData>,
  cachedHome?: Partial<HomeData>,
) {
  const home = [latestHome, cachedHome].find((candidate) => candidate?.calendar?.yearly) ?? latestHome;
  const hasReliableRecord = latestHome?.homepage?.lastCycle?.cycleEnd
    ? getDayInfo(latestHome, day).type
    : latestHome?.homepage?.pregnant === false && cachedHome;
  if (!home?.calendar && !hasReliableRecord) throw new Error(getErrorText('SERVER_ERROR'));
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
