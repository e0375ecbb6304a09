import { CyclePhase, type DayMap } from '@mirvela/data/src/cycle/types';
import { type DatedDay, hasLoggedSymptoms, isLogged, sortDays, startsCycle } from './days';

export type PhaseRun = { phase: CyclePhase; length: number };

export type DerivedCycle = {
  /** The keys of its first and last day. */
  startDate: string;
  endDate: string;
  /** The days that the map holds, not those that passed. */
  dayCount: number;
  runs: PhaseRun[];
  periodLength: number;
  ovulationLength: number;
  pmsLength: number;
  isPrediction: boolean;
  isCurrent: boolean;
  /** It has ended, and none of its days is a prediction. */
  isComplete: boolean;
};

export type CycleStats = {
  cycleCount: number;
  loggedDayCount: number;
  symptomDayCount: number;
  shortestCycle: number | null;
  longestCycle: number | null;
  lastCycle: number | null;
};

export type ReferenceStatus = { unusualCycle: boolean; unusualPeriod: boolean };

function deriveCycle(entries: DatedDay[], isLast: boolean): DerivedCycle {
  const runs: PhaseRun[] = [];
  let logged = 0;
  for (const { day } of entries) {
    const run = runs.at(-1);
    if (run?.phase === day.type) run.length += 1;
    else runs.push({ phase: day.type, length: 1 });
    if (isLogged(day)) logged += 1;
  }
  const daysOf = (phase: CyclePhase) =>
    runs.reduce((sum, run) => (run.phase === phase ? sum + run.length : sum), 0);
  const dayCount = entries.length;
  return {
    startDate: entries[0]?.key ?? '',
    endDate: entries[dayCount - 1]?.key ?? '',
    dayCount,
    runs,
    periodLength: daysOf(CyclePhase.Period),
    ovulationLength: daysOf(CyclePhase.Ovulation),
    pmsLength: daysOf(CyclePhase.PMS),
    isPrediction: logged === 0,
    isCurrent: logged > 0 && logged < dayCount,
    isComplete: logged === dayCount && !isLast,
  };
}

/** The calendar's days cut into cycles, in date order. */
export function buildCycles(days: DayMap = {}): DerivedCycle[] {
  const parts: DatedDay[][] = [];
  for (const entry of sortDays(days)) {
    const part = parts.at(-1);
    if (part && !startsCycle(entry.day)) part.push(entry);
    else parts.push([entry]);
  }
  const cycles = parts.map((entries, index) => deriveCycle(entries, index === parts.length - 1));

  const first = cycles[0];
  // The map may begin in the middle of a cycle.
  if (first && days[first.startDate]?.day !== 1) first.isComplete = false;

  if (!cycles.some((cycle) => cycle.isCurrent)) {
    // On a cycle's last day nothing of it is predicted any more, and yet it has not ended.
    const predicted = cycles.findIndex((cycle) => cycle.isPrediction);
    const running =
      cycles[predicted > 0 ? predicted - 1 : cycles.findLastIndex((cycle) => !cycle.isPrediction)];
    if (running) {
      running.isCurrent = true;
      running.isComplete = false;
    }
  }
  return cycles;
}

export function summarize(cycles: DerivedCycle[], days: DayMap = {}): CycleStats {
  const lengths = cycles.filter((cycle) => cycle.isComplete).map((cycle) => cycle.dayCount);
  const logged = sortDays(days).filter(({ day }) => isLogged(day));
  return {
    cycleCount: lengths.length,
    loggedDayCount: logged.length,
    symptomDayCount: logged.filter(({ day }) => hasLoggedSymptoms(day)).length,
    shortestCycle: lengths.length ? Math.min(...lengths) : null,
    longestCycle: lengths.length ? Math.max(...lengths) : null,
    lastCycle: lengths.at(-1) ?? null,
  };
}

/** Normal are cycles of 21 to 35 days and periods of 3 to 8. */
export const getCycleReferenceStatus = (cycleLength: number, periodLength: number): ReferenceStatus => ({
  unusualCycle: cycleLength < 21 || cycleLength > 35,
  unusualPeriod: periodLength < 3 || periodLength > 8,
});
