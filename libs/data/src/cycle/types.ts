import type { ValueOf } from '../valueOf';

/** The day types of a cycle. Every list and legend of phases runs in this order. */
export const CyclePhase = {
  Period: 'PERIOD',
  Ovulation: 'OVULATION',
  PMS: 'PMS',
  Regular: 'REGULAR',
} as const;
export type CyclePhase = ValueOf<typeof CyclePhase>;

/**
 * What she logged on one day: the chosen values by the camel-cased key of their group, and under "note" one text.
 * A group without a choice has no key. Values may come as texts of digits.
 */
export type DaySymptomRecord = { note?: string[]; [group: string]: (number | string)[] | undefined };

export type CycleDay = {
  type: CyclePhase;
  /** Its number in the cycle, from 1. A day outside any cycle has none. */
  day?: number;
  prediction?: boolean;
  isSpotting?: boolean;
  unusual?: boolean;
  symptoms?: DaySymptomRecord;
};

/** Days by their Gregorian date, "20251222" in the app and "2025-12-22" on the wire. */
export type DayMap = Record<string, CycleDay>;

/** From the first day to the last, inclusive. */
export type CycleSpan = { start: string; end: string };

export type LastCycle = {
  period?: CycleSpan;
  ovulation?: CycleSpan;
  pms?: CycleSpan;
  /** The overdue stretch of a cycle that ran past its end. */
  extension?: CycleSpan;
  cycleEnd: string;
  cycleLength: number;
  cycleNumber: number;
  unusual: boolean;
  dates: DayMap;
};

export type SymptomChoice = {
  value: number | string;
  name: string;
  icon: string;
  iconUrl?: string;
  color: string;
  isActive: boolean;
  info: { title: string; description: string };
};

export type SymptomGroup = {
  id: number;
  key: string;
  name: string;
  color: string;
  isActive: boolean;
  multiSelect?: boolean;
  information?: string;
  choices: SymptomChoice[];
};

export type HomeData = {
  homepage: {
    /** Without a cycle it is an empty record, or null. */
    lastCycle?: Partial<LastCycle> | null;
    cycleStatus?: { extendedCycle: { days: number } };
    staleCycleThresholdDays?: number;
    pregnant: boolean;
    symptoms?: SymptomGroup[];
  };
  calendar: {
    yearly?: DayMap;
    information?: { yearly?: { duration?: number }; cycleGapThreshold?: number };
  };
};
