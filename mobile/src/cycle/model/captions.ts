/*
 * Turns a day and the dates of its cycle into one translated line. Days beyond the start of the
 * next period are answered from the day map; the others pass through the period, the ovulation and
 * the countdown to the next period, in that order. Each check relies on the earlier ones having
 * returned.
 */
import { numberToWords } from '@mirvela/core';
import { CyclePhase, type LastCycle } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import i18n, { Namespace } from '@mirvela/i18n';

/** One line about a day of the cycle, given as its midnight. The first rule that fits has the word. */
export function getCycleTitle(cycle: Partial<LastCycle> | undefined, date: Date | string): string {
  const t = i18n.getFixedT(null, Namespace.Mobile, 'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT');
  const { period, ovulation, pms, extension } = cycle ?? {};
  const day = Date(date);
  const nextPeriod = Date(cycle?.cycleEnd).add(1, 'day');

  if (day.isAfter(nextPeriod)) {
    // A day that is missing in the map counts as regular and so gets an empty caption.
    const phase = cycle?.dates?.[day.toFormat(DateFormat.API, true)]?.type ?? CyclePhase.Regular;
    return phase === CyclePhase.Regular ? '' : t('PREDICTION', { time: t(phase) });
  }

  const dayOfPeriod = (param: string) => t('DAY_OF_OF', { param, time: t('PERIOD') });
  const start = Date(period?.start);
  const end = Date(period?.end);
  const lastButOne = end.subtract(1, 'day');
  // This comes before the checks for the end, so a one-day period reads as its first day, not its
  // last.
  if (day.isSame(start)) return dayOfPeriod(t('FIRST'));
  if (day.isAfter(start) && day.isBefore(lastButOne))
    return dayOfPeriod(numberToWords(day.diff(start, 'day') + 1, { ordinal: true }));
  if (day.isSame(lastButOne)) return t('ONE_DAY_TO_END_PERIOD');
  if (day.isSame(end)) return dayOfPeriod(t('LAST'));

  const untilPeriod = () => t('DAYS_TO_START', { days: nextPeriod.diff(day, 'day'), time: t('PERIOD') });
  // Without an expected ovulation the countdown to the next period begins as soon as the last one is over.
  let turn = end;
  // The middle of the ovulation is the turning point, rounded down: 18 to 21 October spans 3 days,
  // so 1 is added and the turn is 19 October.
  if (ovulation?.start) {
    const span = Math.max(0, Date(ovulation.end).diff(ovulation.start, 'day'));
    turn = Date(ovulation.start).add(Math.floor(span / 2), 'day');
    if (day.isSame(turn)) return t('PROBABLE_OVULATION');
    if (day.isAfter(end) && day.isBefore(turn))
      return t('DAYS_TO_START', { days: turn.diff(day, 'day'), time: t('OVULATION') });
  }
  if (day.isAfter(turn) && day.isBefore(nextPeriod)) return untilPeriod();

  const beforePms = day.isBefore(Date(pms?.start));
  const beforeDelay = Boolean(extension?.start) && day.isBefore(extension?.start);
  // If the dates are known and in order, only days before the period and the first day of the next
  // one get this far.
  if ((day.isAfter(Date(ovulation?.end)) && beforePms) || beforeDelay) {
    if (pms && beforePms)
      return t('PREDICT_NEXT_PERIOD', {
        date: Date(pms.end).add(1, 'day').toFormat(DateFormat.MonthWithDay),
      });
    if (beforeDelay) return '';
  }
  return untilPeriod();
}
