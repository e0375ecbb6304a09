import type { ReportCycle } from '@mirvela/data/src/cycle/analysis';
import {
  type DerivedCycle,
  getCycleReferenceStatus,
  type ReferenceStatus as UnusualLengths,
} from '../../model/history';

/** Converts the report's "2025-12-22T00:00:00" into "20251222", the format of `startDate`. */
const getCycleStartDate = ({ start = '' }: ReportCycle) => start.slice(0, 10).replaceAll('-', '');

/**
 * Returns whether a cycle or its period is unusually short or long. The server's report has priority over our own
 * limits.
 */
export function getUnusualLengths(
  { startDate, dayCount, periodLength }: Pick<DerivedCycle, 'startDate' | 'dayCount' | 'periodLength'>,
  reportCycles: ReportCycle[],
): UnusualLengths {
  const reportCycle =
    reportCycles.find((cycle) => getCycleStartDate(cycle) === startDate) ??
    reportCycles.find((cycle) => cycle.cycleLength === dayCount && cycle.periodLength === periodLength);
  const { unusualCycle, unusualPeriod } = reportCycle ?? {};
  return typeof unusualCycle === 'boolean' && typeof unusualPeriod === 'boolean'
    ? { unusualCycle, unusualPeriod }
    : getCycleReferenceStatus(dayCount, periodLength);
}
