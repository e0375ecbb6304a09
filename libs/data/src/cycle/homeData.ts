import { Date, DateFormat } from '@mirvela/date';
import { getErrorText } from '../errors/getErrorText';
import type { DaySymptomRecord, HomeData } from './types';

const NONE: DaySymptomRecord = {};

/** Her data after an answer. Her calendar and the symptoms to choose from stay as they were known if it has none. */
export const mergeHomeData = ({ homepage, calendar }: Partial<HomeData>, last?: HomeData): HomeData => ({
  homepage: { pregnant: false, symptoms: last?.homepage.symptoms, ...(homepage ?? last?.homepage) },
  calendar: calendar ?? last?.calendar ?? {},
});

/**
 * Upon what a day's record is changed: what the server has by now or, where its answer lists no days, what was known
 * last. A calendar may have none yet. Without one only the days of her current cycle are known, and a record that goes
 * out whole would erase any other. Who isn't pregnant and has no cycle may have no calendar yet: she gets all the rest, time
 * after time.
 */
export function getHomeToEdit(day: Date, answer?: Partial<HomeData>, last?: Partial<HomeData>) {
  const home = [answer, last].find((known) => known?.calendar?.yearly) ?? answer;
  const isKnown = answer?.homepage?.lastCycle?.cycleEnd
    ? getDayInfo(answer, day).type
    : answer?.homepage?.pregnant === false && last;
  if (!home?.calendar && !isKnown) throw new Error(getErrorText('SERVER_ERROR'));
  return home;
}

/** What is known of a day. */
export function getDayInfo(home: Partial<HomeData> | undefined, date: Date) {
  const key = date.toFormat(DateFormat.API, true);
  const { lastCycle } = home?.homepage ?? {};
  const [ofYear, ofCycle] = [home?.calendar?.yearly?.[key], lastCycle?.dates?.[key]];
  const { start, end } = lastCycle?.period ?? {};
  const isInPeriod = start && end && date.isSameOrAfter(start, 'day') && date.isSameOrBefore(end, 'day');
  return {
    type: ofYear?.type ?? ofCycle?.type,
    symptoms: ofYear?.symptoms ?? ofCycle?.symptoms ?? NONE,
    /** The first day of the current period is 1. */
    periodDay: isInPeriod ? date.diff(Date(start), 'day') + 1 : undefined,
  };
}
