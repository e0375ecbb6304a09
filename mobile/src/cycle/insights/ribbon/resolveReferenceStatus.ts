import type { ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { type DerivedCycle, getCycleReferenceStatus, type ReferenceStatus } from '../../model/history';

/** The days of a report are written with hyphens and a time. */
const dayKeyOf = ({ start }: ReportCycle) => start.slice(0, 10).replaceAll('-', '');

/** What the server says of a cycle, else what its lengths say. */
export function resolveReferenceStatus(
  { startDate, dayCount, periodLength }: Pick<DerivedCycle, 'startDate' | 'dayCount' | 'periodLength'>,
  reports: ReportCycle[],
): ReferenceStatus {
  const report =
    reports.find((cycle) => dayKeyOf(cycle) === startDate) ??
    reports.find((cycle) => cycle.cycleLength === dayCount && cycle.periodLength === periodLength);
  const { unusualCycle, unusualPeriod } = report ?? {};
  return typeof unusualCycle === 'boolean' && typeof unusualPeriod === 'boolean'
    ? { unusualCycle, unusualPeriod }
    : getCycleReferenceStatus(dayCount, periodLength);
}
