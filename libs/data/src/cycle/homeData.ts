import { type Date, DateFormat } from '@mirvela/date';
import { getErrorText } from '../errors/getErrorText';
import type { DaySymptomRecord, HomeData } from './types';

const EMPTY_RECORD: DaySymptomRecord = {};

/** Adds cached data to a response that lacks the calendar or the symptoms to choose from. */
export const mergeHomeData = (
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
 * - The latest response is used if it lists calendar days. Otherwise the cached data is used if it does.
 * - Without calendar days, only the records of the current cycle are known.
 * - Users without a cycle may have no calendar yet. A response without one is accepted if the user isn't pregnant and
 *   the cached data has no calendar days either.
 */
export function getHomeToEdit(day: Date, latestHome?: Partial<HomeData>, cachedHome?: Partial<HomeData>) {
  const home = [latestHome, cachedHome].find((candidate) => candidate?.calendar?.yearly) ?? latestHome;
  const isRecordKnown = latestHome?.homepage?.lastCycle?.cycleEnd
    ? getDayInfo(latestHome, day).type
    : latestHome?.homepage?.pregnant === false && cachedHome;
  if (!home?.calendar && !isRecordKnown) throw new Error(getErrorText('SERVER_ERROR'));
  return home;
}

/** Returns a day's type and symptoms. The calendar has priority over the current cycle, which has fewer days. */
export function getDayInfo(home: Partial<HomeData> | undefined, date: Date) {
  const dayKey = date.toFormat(DateFormat.API, true);
  const { lastCycle } = home?.homepage ?? {};
  const [calendarDay, cycleDay] = [home?.calendar?.yearly?.[dayKey], lastCycle?.dates?.[dayKey]];
  const { start, end } = lastCycle?.period ?? {};
  const isInPeriod = start && end && date.isSameOrAfter(start, 'day') && date.isSameOrBefore(end, 'day');
  return {
    type: calendarDay?.type ?? cycleDay?.type,
    symptoms: calendarDay?.symptoms ?? cycleDay?.symptoms ?? EMPTY_RECORD,
    /** The first day of the current period is 1. */
    periodDay: isInPeriod ? date.diff(start, 'day') + 1 : undefined,
  };
}
