/*
 * Builds the spoken text of a day from translated parts. The hook translates the fixed parts once
 * per render, and the function it returns combines them with the data of a single day.
 */
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getMonthNameKey, getWeekDayNameKeys } from '../nameKeys';
import { getWeekDayIndex } from './cells';
import type { GridDay } from './createGridDays';

/**
 * Returns a function that creates a day's label for screen readers. The label also names the cycle phase and the
 * symptoms, which the calendar shows only by colours.
 */
export function useDayLabels(isGregorian: boolean) {
  const { t } = useLanguage(Namespace.Calendar);
  const weekDayNames = getWeekDayNameKeys(isGregorian).map((key) => t(`CALENDAR.${key}`));
  const todayLabel = t('CALENDAR.DAY.TODAY');
  const expectedPrefix = t('SPOKEN.EXPECTED');
  const spottingLabel = t('SPOKEN.SPOTTING');
  const symptomsLabel = t('SPOKEN.WITH_SYMPTOMS');
  // The empty text for `Regular` is falsy, so an ordinary day gets no phase in its label.
  const phaseLabels = {
    [CyclePhase.Period]: t('DAY_BOTTOM_SHEET.TYPES.PERIOD'),
    [CyclePhase.Ovulation]: t('DAY_BOTTOM_SHEET.TYPES.OVULATION'),
    [CyclePhase.PMS]: t('DAY_BOTTOM_SHEET.TYPES.PMS'),
    [CyclePhase.Regular]: '',
  };

  // Returns undefined for an empty cell. Without `includesCycleInfo`, the label has only the date
  // and the word for today.
  return ({ date, dayNumber, periodType, ...day }: GridDay, includesCycleInfo: boolean) => {
    if (!date) return undefined;
    const weekDayAndNumber = `${weekDayNames[getWeekDayIndex(date, isGregorian)]} ${dayNumber}`;
    const phaseLabel = includesCycleInfo && periodType && phaseLabels[periodType];
    // Parts that don't apply are falsy and are filtered out before joining, so no stray separators
    // remain. A future period day gets the date, then the "expected" prefix with the phase.
    return [
      `${weekDayAndNumber} ${t(`CALENDAR.${getMonthNameKey(date.month(), isGregorian)}`)}`,
      day.isToday && todayLabel,
      phaseLabel && (day.isFuture ? `${expectedPrefix} ${phaseLabel}` : phaseLabel),
      includesCycleInfo && day.isSpotting && spottingLabel,
      includesCycleInfo && day.hasSymptoms && symptomsLabel,
    ]
      .filter(Boolean)
      .join('، ');
  };
}
