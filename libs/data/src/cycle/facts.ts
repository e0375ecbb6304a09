import { Date, DateFormat } from '@mirvela/date';
import type { DaySymptomRecord, HomeData } from './types';

const NONE: DaySymptomRecord = {};

/** What is known of a day. */
export function factsOf(home: Partial<HomeData> | undefined, date: Date) {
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
