/*
 * Puts together what a screen reader says for a day. Translations are looked up when the hook
 * runs, and the returned function only selects and joins them for each day.
 */
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { monthKey, weekDayKeys } from '../names';
import { getWeekDayIndex } from './cells';
import type { GridDay } from './gridDays';

/** What a screen reader calls the days of a grid: all that their colours say. */
export function useDayNames(isGregorian: boolean) {
  const { t } = useLanguage(Namespace.Calendar);
  const weekDays = weekDayKeys(isGregorian).map((key) => t(`CALENDAR.${key}`));
  const today = t('CALENDAR.DAY.TODAY');
  const expected = t('SPOKEN.EXPECTED');
  const spotting = t('SPOKEN.SPOTTING');
  const withSymptoms = t('SPOKEN.WITH_SYMPTOMS');
  // `Regular` has an empty name, which the filter below drops from the result.
  const phases = {
    [CyclePhase.Period]: t('DAY_BOTTOM_SHEET.TYPES.PERIOD'),
    [CyclePhase.Ovulation]: t('DAY_BOTTOM_SHEET.TYPES.OVULATION'),
    [CyclePhase.PMS]: t('DAY_BOTTOM_SHEET.TYPES.PMS'),
    [CyclePhase.Regular]: '',
  };

  return ({ date, dayNumber, periodType, ...day }: GridDay, isReading: boolean) => {
    if (!date) return undefined;
    // The weekday names and the index must use the same `isGregorian`, because the index is a
    // position in that calendar's week.
    const name = `${weekDays[getWeekDayIndex(date, isGregorian)]} ${dayNumber}`;
    // False, undefined or empty when there is no phase to read, which also leaves out the
    // "expected" prefix.
    const phase = isReading && periodType && phases[periodType];
    return [
      `${name} ${t(`CALENDAR.${monthKey(date.month(), isGregorian)}`)}`,
      day.isToday && today,
      phase && (day.isFuture ? `${expected} ${phase}` : phase),
      isReading && day.isSpotting && spotting,
      isReading && day.hasSymptoms && withSymptoms,
    ]
      .filter(Boolean)
      .join('، ');
  };
}
