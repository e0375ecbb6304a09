import { numberToWords } from '@mirvela/core';
import { CyclePhase, type LastCycle } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import i18n, { Namespace } from '@mirvela/i18n';

/**
 * Returns the caption for a day, such as "second day of the period". The first matching rule wins, so the order of the
 * checks matters. `date` must be the start of a day (midnight), because `isSame` also compares the time.
 */
export function getCycleTitle(cycle: Partial<LastCycle> | undefined, date: Date | string): string {
  const t = i18n.getFixedT(null, Namespace.Mobile, 'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT');
  const { period, ovulation, pms, extension: lateDays } = cycle ?? {};
  const day = Date(date);
  const nextPeriodStart = Date(cycle?.cycleEnd).add(1, 'day');

  if (day.isAfter(nextPeriodStart)) {
    const phase = cycle?.dates?.[day.toFormat(DateFormat.API, true)]?.type ?? CyclePhase.Regular;
    return phase === CyclePhase.Regular ? '' : t('PREDICTION', { time: t(phase) });
  }

  const getPeriodDayTitle = (param: string) => t('DAY_OF_OF', { param, time: t('PERIOD') });
  const periodStart = Date(period?.start);
  const periodEnd = Date(period?.end);
  const dayBeforePeriodEnd = periodEnd.subtract(1, 'day');
  if (day.isSame(periodStart)) return getPeriodDayTitle(t('FIRST'));
  if (day.isAfter(periodStart) && day.isBefore(dayBeforePeriodEnd))
    return getPeriodDayTitle(numberToWords(day.diff(periodStart, 'day') + 1, { ordinal: true }));
  if (day.isSame(dayBeforePeriodEnd)) return t('ONE_DAY_TO_END_PERIOD');
  if (day.isSame(periodEnd)) return getPeriodDayTitle(t('LAST'));

  const getPeriodCountdown = () =>
    t('DAYS_TO_START', { days: nextPeriodStart.diff(day, 'day'), time: t('PERIOD') });
  // If no ovulation is expected, count down to the next period as soon as the current period is over.
  let periodCountdownStart = periodEnd;
  if (ovulation?.start) {
    const ovulationDays = Math.max(0, Date(ovulation.end).diff(ovulation.start, 'day'));
    periodCountdownStart = Date(ovulation.start).add(Math.floor(ovulationDays / 2), 'day');
    if (day.isSame(periodCountdownStart)) return t('PROBABLE_OVULATION');
    if (day.isAfter(periodEnd) && day.isBefore(periodCountdownStart))
      return t('DAYS_TO_START', { days: periodCountdownStart.diff(day, 'day'), time: t('OVULATION') });
  }
  if (day.isAfter(periodCountdownStart) && day.isBefore(nextPeriodStart)) return getPeriodCountdown();

  const isBeforePms = day.isBefore(Date(pms?.start));
  const isBeforeDelay = Boolean(lateDays?.start) && day.isBefore(lateDays?.start);
  if ((day.isAfter(Date(ovulation?.end)) && isBeforePms) || isBeforeDelay) {
    if (pms && isBeforePms)
      return t('PREDICT_NEXT_PERIOD', {
        date: Date(pms.end).add(1, 'day').toFormat(DateFormat.MonthWithDay),
      });
    if (isBeforeDelay) return '';
  }
  return getPeriodCountdown();
}
