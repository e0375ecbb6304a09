import {
  CyclePhase,
  type CycleSpan,
  type DayMap,
  type DaySymptomRecord,
  type HomeData,
  type LastCycle,
} from '@mirvela/data/src/cycle/types';
import { fromDayNumber, lastDayOfMonth, toDayNumber } from '../../days.ts';

/** What the server knows of her. Days are written "YYYY-MM-DD". */
export type CycleFacts = {
  today: string;
  /** The days on which she logged bleeding, some of them perhaps still to come. */
  bleedingDays: Iterable<string>;
  symptoms: Record<string, DaySymptomRecord>;
  periodLength: number;
  cycleLength: number;
  pregnant: boolean;
};

/** A cycle by the day it starts on, as a day number, the days of its period and all its days. */
export type Cycle = { start: number; period: number; length: number };

/** Bleeding that begins within so many days after the last belongs to the same cycle. */
const GAP_THRESHOLD = 7;
const STALE_THRESHOLD = 100;
/** How far the calendar reaches back and forward. */
const YEARS = 1;

const inOrder = (days: Iterable<string>) => [...days].map(toDayNumber).sort((one, other) => one - other);

/**
 * A period is a block of days in a row. A day by itself is spotting, unless her periods last no longer than that.
 * A block soon after another one is the same bleeding going on, so it starts no cycle either.
 */
export function getCycles({ bleedingDays: days, periodLength, cycleLength }: CycleFacts): Cycle[] {
  const logged = inOrder(days);
  const blocks: { start: number; end: number }[] = [];
  for (const day of logged) {
    const block = blocks.at(-1);
    if (block?.end === day - 1) block.end = day;
    else blocks.push({ start: day, end: day });
  }
  const shortest = periodLength === 1 ? 1 : 2;
  const periods = blocks
    .filter(({ start, end }) => end - start + 1 >= shortest)
    .filter(({ start }, index, all) => start - (all[index - 1]?.end ?? -Infinity) > GAP_THRESHOLD);
  return periods.map(({ start, end }, index) => {
    const period = end - start + 1;
    const next = periods[index + 1];
    return { start, period, length: next ? next.start - start : Math.max(cycleLength, period) };
  });
}

/** Ovulation lies two weeks before the next period, whatever the length of the cycle; PMS are its last five days. */
function phaseOf(day: number, { period, length }: Cycle): CyclePhase {
  if (day <= period) return CyclePhase.Period;
  if (day >= length - 16 && day <= length - 12) return CyclePhase.Ovulation;
  if (day > length - 5 && day <= length) return CyclePhase.PMS;
  return CyclePhase.Regular;
}

function spanOf(dates: DayMap, phase: CyclePhase): CycleSpan | undefined {
  const days = Object.keys(dates).filter((key) => dates[key]?.type === phase);
  const [start, end] = [days[0], days.at(-1)];
  return start && end ? { start, end } : undefined;
}

export function createHomeData(facts: CycleFacts): HomeData {
  const { symptoms, pregnant } = facts;
  const today = toDayNumber(facts.today);
  const logged = inOrder(facts.bleedingDays);
  const cycles = getCycles(facts);
  const running = cycles.at(-1);
  const bleeding = new Set(logged);
  const isPeriod = (number: number) =>
    cycles.some(({ start, period }) => number >= start && number < start + period);
  const spotting = new Set(logged.filter((number) => !isPeriod(number)));
  const yearly: DayMap = {};

  const write = (number: number, type: CyclePhase, day?: number) => {
    const key = fromDayNumber(number);
    yearly[key] = {
      day,
      type,
      prediction: number > today && !bleeding.has(number),
      isSpotting: spotting.has(number),
      unusual: false,
      symptoms: symptoms[key] ?? {},
    };
  };
  const lay = (cycle: Cycle, length: number, phase = phaseOf) => {
    for (let day = 1; day <= length; day += 1) write(cycle.start + day - 1, phase(day, cycle), day);
  };

  // What she logged before her first cycle stays hers to see.
  const first = cycles[0]?.start ?? Number.POSITIVE_INFINITY;
  for (const number of [...logged, ...Object.keys(symptoms).map(toDayNumber)])
    if (number < first) write(number, CyclePhase.Regular);

  for (const cycle of cycles.slice(0, -1)) lay(cycle, cycle.length);
  if (running && pregnant) {
    // Nothing is expected: after her last period there are only plain days.
    const last = Math.max(today, ...logged.slice(-1));
    lay(running, last - running.start + 1, (day, { period }) =>
      day <= period ? CyclePhase.Period : CyclePhase.Regular,
    );
  } else if (running) {
    // An overdue cycle goes on until today, and its next period is expected from tomorrow on, never in the past.
    const length = Math.max(running.length, today - running.start + 1);
    lay(running, length);
    const horizon = toDayNumber(lastDayOfMonth(facts.today, YEARS));
    const next = { start: running.start + length, period: facts.periodLength, length: facts.cycleLength };
    for (; next.start <= horizon; next.start += next.length)
      lay(next, Math.min(next.length, horizon - next.start + 1));
  }

  return {
    homepage: {
      lastCycle: pregnant ? {} : lastCycle(cycles, yearly, today),
      // The app adds the days of a delay, from the predicted end to the day on which she looks.
      cycleStatus: { extendedCycle: { days: 0 } },
      staleCycleThresholdDays: STALE_THRESHOLD,
      pregnant,
    },
    calendar: {
      yearly,
      information: { yearly: { duration: YEARS }, cycleGapThreshold: GAP_THRESHOLD },
    },
  };
}

/** The cycle of today. One that she logged ahead has not begun. */
function lastCycle(cycles: Cycle[], yearly: DayMap, today: number): Partial<LastCycle> {
  const index = cycles.findLastIndex((cycle) => cycle.start <= today);
  const cycle = cycles[index];
  if (!cycle) return {};
  const dates: DayMap = {};
  for (let day = 0; day < cycle.length; day += 1) {
    const key = fromDayNumber(cycle.start + day);
    if (yearly[key]) dates[key] = yearly[key];
  }
  return {
    period: spanOf(dates, CyclePhase.Period),
    ovulation: spanOf(dates, CyclePhase.Ovulation),
    pms: spanOf(dates, CyclePhase.PMS),
    cycleEnd: fromDayNumber(cycle.start + cycle.length - 1),
    cycleLength: cycle.length,
    cycleNumber: index + 1,
    unusual: false,
    dates,
  };
}
