import {
  type CycleDaysByDate,
  CyclePhase,
  type DateRange,
  type DaySymptomRecord,
  type HomeData,
  type LastCycle,
} from '@mirvela/data/src/cycle/types';
import { dayNumberToDateString, getMonthEndAfterYears, toDayNumber } from '../../days.ts';

/** What a user has logged, and the day on which the cycles are calculated. Days are written as "2025-12-22". */
export type CycleInput = {
  today: string;
  /** The days on which the user has logged bleeding. They may be in the future. */
  bleedingDays: Iterable<string>;
  symptoms: Record<string, DaySymptomRecord>;
  periodLength: number;
  cycleLength: number;
  pregnant: boolean;
};

/** `startDay` is a day number (see `toDayNumber`). `cycleLength` is the number of days until the next cycle starts. */
export type Cycle = { startDay: number; periodLength: number; cycleLength: number };

/** Bleeding that starts again within this number of days after a period still belongs to the same cycle. */
const MAX_BLEEDING_GAP_DAYS = 7;
/** If a period is later than this, the app stops showing predictions. */
const DAYS_LATE_LIMIT = 100;
/** The calendar shows this number of years before and after today. */
const CALENDAR_YEARS_BEFORE_AND_AFTER = 1;

const toSortedDayNumbers = (days: Iterable<string>) =>
  [...days].map(toDayNumber).sort((first, second) => first - second);

/**
 * Finds the cycles in the logged days. A cycle starts with a period, which is at least two days of bleeding in a row.
 * A single day is only spotting, unless the user's periods last one day. Bleeding that starts again soon after a period
 * belongs to the same cycle.
 */
export function getCycles({ bleedingDays: loggedDays, periodLength, cycleLength }: CycleInput): Cycle[] {
  const bleedingDayNumbers = toSortedDayNumbers(loggedDays);
  const bleedingBlocks: { start: number; end: number }[] = [];
  for (const day of bleedingDayNumbers) {
    const block = bleedingBlocks.at(-1);
    if (block?.end === day - 1) block.end = day;
    else bleedingBlocks.push({ start: day, end: day });
  }
  const minPeriodLength = periodLength === 1 ? 1 : 2;
  const periods = bleedingBlocks
    .filter(({ start, end }) => end - start + 1 >= minPeriodLength)
    .filter(
      ({ start }, index, allBlocks) =>
        start - (allBlocks[index - 1]?.end ?? -Infinity) > MAX_BLEEDING_GAP_DAYS,
    );
  return periods.map(({ start, end }, index) => {
    const loggedLength = end - start + 1;
    const nextPeriod = periods[index + 1];
    return {
      startDay: start,
      periodLength: loggedLength,
      cycleLength: nextPeriod ? nextPeriod.start - start : Math.max(cycleLength, loggedLength),
    };
  });
}

/** Ovulation is about two weeks before the next period, also in long cycles. PMS is in the last five days. */
function getPhase(cycleDay: number, { periodLength, cycleLength }: Cycle): CyclePhase {
  if (cycleDay <= periodLength) return CyclePhase.Period;
  if (cycleDay >= cycleLength - 16 && cycleDay <= cycleLength - 12) return CyclePhase.Ovulation;
  if (cycleDay > cycleLength - 5 && cycleDay <= cycleLength) return CyclePhase.PMS;
  return CyclePhase.Regular;
}

function findPhaseDateRange(cycleDaysByDate: CycleDaysByDate, phase: CyclePhase): DateRange | undefined {
  const days = Object.keys(cycleDaysByDate).filter((key) => cycleDaysByDate[key]?.type === phase);
  const [start, end] = [days[0], days.at(-1)];
  return start && end ? { start, end } : undefined;
}

export function createHomeData(cycleInput: CycleInput): HomeData {
  const { symptoms, pregnant } = cycleInput;
  const todayNumber = toDayNumber(cycleInput.today);
  const bleedingDayNumbers = toSortedDayNumbers(cycleInput.bleedingDays);
  const cycles = getCycles(cycleInput);
  const latestCycle = cycles.at(-1);
  const bleedingDaySet = new Set(bleedingDayNumbers);
  const isPeriodDay = (dayNumber: number) =>
    cycles.some(({ startDay, periodLength }) => dayNumber >= startDay && dayNumber < startDay + periodLength);
  const spottingDays = new Set(bleedingDayNumbers.filter((dayNumber) => !isPeriodDay(dayNumber)));
  const calendarDays: CycleDaysByDate = {};

  const addDay = (dayNumber: number, type: CyclePhase, day?: number) => {
    const key = dayNumberToDateString(dayNumber);
    calendarDays[key] = {
      day,
      type,
      prediction: dayNumber > todayNumber && !bleedingDaySet.has(dayNumber),
      isSpotting: spottingDays.has(dayNumber),
      unusual: false,
      symptoms: symptoms[key] ?? {},
    };
  };
  const addCycleDays = (cycle: Cycle, dayCount: number, getPhaseOfDay = getPhase) => {
    for (let day = 1; day <= dayCount; day += 1)
      addDay(cycle.startDay + day - 1, getPhaseOfDay(day, cycle), day);
  };

  // Show what the user logged before the first period, although those days belong to no cycle.
  const firstCycleStart = cycles[0]?.startDay ?? Number.POSITIVE_INFINITY;
  for (const dayNumber of [...bleedingDayNumbers, ...Object.keys(symptoms).map(toDayNumber)])
    if (dayNumber < firstCycleStart) addDay(dayNumber, CyclePhase.Regular);

  for (const cycle of cycles.slice(0, -1)) addCycleDays(cycle, cycle.cycleLength);
  if (latestCycle && pregnant) {
    // Predict nothing during a pregnancy: after the last period, all days are regular.
    const lastDay = Math.max(todayNumber, ...bleedingDayNumbers.slice(-1));
    addCycleDays(latestCycle, lastDay - latestCycle.startDay + 1, (day, { periodLength }) =>
      day <= periodLength ? CyclePhase.Period : CyclePhase.Regular,
    );
  } else if (latestCycle) {
    // A late cycle continues until today. Its next period is predicted for tomorrow, because it can't be in the past.
    const cycleDayCount = Math.max(latestCycle.cycleLength, todayNumber - latestCycle.startDay + 1);
    addCycleDays(latestCycle, cycleDayCount);
    const lastPredictedDay = toDayNumber(
      getMonthEndAfterYears(cycleInput.today, CALENDAR_YEARS_BEFORE_AND_AFTER),
    );
    const predictedCycle = {
      startDay: latestCycle.startDay + cycleDayCount,
      periodLength: cycleInput.periodLength,
      cycleLength: cycleInput.cycleLength,
    };
    for (; predictedCycle.startDay <= lastPredictedDay; predictedCycle.startDay += predictedCycle.cycleLength)
      addCycleDays(
        predictedCycle,
        Math.min(predictedCycle.cycleLength, lastPredictedDay - predictedCycle.startDay + 1),
      );
  }

  return {
    homepage: {
      lastCycle: pregnant ? {} : getCurrentCycle(cycles, calendarDays, todayNumber),
      // Always 0, because the app itself counts how many days the period is late.
      cycleStatus: { extendedCycle: { days: 0 } },
      staleCycleThresholdDays: DAYS_LATE_LIMIT,
      pregnant,
    },
    calendar: {
      yearly: calendarDays,
      information: {
        yearly: { duration: CALENDAR_YEARS_BEFORE_AND_AFTER },
        cycleGapThreshold: MAX_BLEEDING_GAP_DAYS,
      },
    },
  };
}

/** Returns the cycle that today belongs to. The cycles of future periods haven't started yet. */
function getCurrentCycle(
  cycles: Cycle[],
  calendarDays: CycleDaysByDate,
  todayNumber: number,
): Partial<LastCycle> {
  const index = cycles.findLastIndex((cycle) => cycle.startDay <= todayNumber);
  const cycle = cycles[index];
  if (!cycle) return {};
  const dates: CycleDaysByDate = {};
  for (let day = 0; day < cycle.cycleLength; day += 1) {
    const key = dayNumberToDateString(cycle.startDay + day);
    if (calendarDays[key]) dates[key] = calendarDays[key];
  }
  return {
    period: findPhaseDateRange(dates, CyclePhase.Period),
    ovulation: findPhaseDateRange(dates, CyclePhase.Ovulation),
    pms: findPhaseDateRange(dates, CyclePhase.PMS),
    cycleEnd: dayNumberToDateString(cycle.startDay + cycle.cycleLength - 1),
    cycleLength: cycle.cycleLength,
    cycleNumber: index + 1,
    unusual: false,
    dates,
  };
}
