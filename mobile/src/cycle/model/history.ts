import { type CycleDaysByDate, CyclePhase } from '@mirvela/data/src/cycle/types';
import { type DatedDay, hasLoggedSymptoms, isFirstDayOfCycle, isNotPredicted, sortDays } from './days';

/** A "run" is a series of consecutive days in the same phase. `length` is the number of days. */
export type PhaseRun = { phase: CyclePhase; length: number };

export type DerivedCycle = {
  /** Both dates are keys of the calendar's day map, such as "20251222". */
  startDate: string;
  endDate: string;
  /** Days that are missing in the calendar's day map aren't counted. */
  dayCount: number;
  /** The phases of the cycle, in order. A phase that occurs twice has two entries. */
  runs: PhaseRun[];
  periodLength: number;
  ovulationLength: number;
  pmsLength: number;
  isPrediction: boolean;
  isCurrent: boolean;
  /** True if the cycle has ended and none of its days is a prediction. Only complete cycles count in statistics. */
  isComplete: boolean;
};

export type CycleStats = {
  cycleCount: number;
  loggedDayCount: number;
  symptomDayCount: number;
  /** Length of the shortest complete cycle in days, or null if there is no complete cycle. */
  shortestCycle: number | null;
  /** Length of the longest complete cycle in days. */
  longestCycle: number | null;
  /** Length of the newest complete cycle in days. */
  lastCycle: number | null;
};

/** Whether the cycle or its period is shorter or longer than the normal range. */
export type ReferenceStatus = { unusualCycle: boolean; unusualPeriod: boolean };

function createCycle(days: DatedDay[], isLast: boolean): DerivedCycle {
  const phaseSections: PhaseRun[] = [];
  let loggedDayCount = 0;
  for (const { day } of days) {
    const lastSection = phaseSections.at(-1);
    if (lastSection?.phase === day.type) lastSection.length += 1;
    else phaseSections.push({ phase: day.type, length: 1 });
    if (isNotPredicted(day)) loggedDayCount += 1;
  }
  const countDays = (phase: CyclePhase) =>
    phaseSections.reduce((sum, section) => (section.phase === phase ? sum + section.length : sum), 0);
  const dayCount = days.length;
  return {
    startDate: days[0]?.dayKey ?? '',
    endDate: days[dayCount - 1]?.dayKey ?? '',
    dayCount,
    runs: phaseSections,
    periodLength: countDays(CyclePhase.Period),
    ovulationLength: countDays(CyclePhase.Ovulation),
    pmsLength: countDays(CyclePhase.PMS),
    isPrediction: loggedDayCount === 0,
    isCurrent: loggedDayCount > 0 && loggedDayCount < dayCount,
    isComplete: loggedDayCount === dayCount && !isLast,
  };
}

/** Splits the days of the calendar into cycles, in date order. The result includes predicted cycles. */
export function buildCycles(days: CycleDaysByDate = {}): DerivedCycle[] {
  const daysByCycle: DatedDay[][] = [];
  for (const datedDay of sortDays(days)) {
    const lastCycleDays = daysByCycle.at(-1);
    if (lastCycleDays && !isFirstDayOfCycle(datedDay.day)) lastCycleDays.push(datedDay);
    else daysByCycle.push([datedDay]);
  }
  const cycles = daysByCycle.map((cycleDays, index) =>
    createCycle(cycleDays, index === daysByCycle.length - 1),
  );

  const firstCycle = cycles[0];
  // `days` may begin in the middle of a cycle. The length of that cycle is unknown, so it isn't complete.
  if (firstCycle && days[firstCycle.startDate]?.day !== 1) firstCycle.isComplete = false;

  if (!cycles.some((cycle) => cycle.isCurrent)) {
    // On the last day of the current cycle, none of its days is a prediction, so it looks complete. Correct that here.
    const firstPredictedIndex = cycles.findIndex((cycle) => cycle.isPrediction);
    const currentCycle =
      cycles[
        firstPredictedIndex > 0
          ? firstPredictedIndex - 1
          : cycles.findLastIndex((cycle) => !cycle.isPrediction)
      ];
    if (currentCycle) {
      currentCycle.isCurrent = true;
      currentCycle.isComplete = false;
    }
  }
  return cycles;
}

export function summarize(cycles: DerivedCycle[], days: CycleDaysByDate = {}): CycleStats {
  const completeLengths = cycles.filter((cycle) => cycle.isComplete).map((cycle) => cycle.dayCount);
  const loggedDays = sortDays(days).filter(({ day }) => isNotPredicted(day));
  return {
    cycleCount: completeLengths.length,
    loggedDayCount: loggedDays.length,
    symptomDayCount: loggedDays.filter(({ day }) => hasLoggedSymptoms(day)).length,
    shortestCycle: completeLengths.length ? Math.min(...completeLengths) : null,
    longestCycle: completeLengths.length ? Math.max(...completeLengths) : null,
    lastCycle: completeLengths.at(-1) ?? null,
  };
}

/** Cycles of 21 to 35 days and periods of 3 to 8 days are in the normal range. */
export const getCycleReferenceStatus = (cycleLength: number, periodLength: number): ReferenceStatus => ({
  unusualCycle: cycleLength < 21 || cycleLength > 35,
  unusualPeriod: periodLength < 3 || periodLength > 8,
});
