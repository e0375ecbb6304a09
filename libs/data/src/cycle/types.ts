import type { ValueOf } from '../valueOf';

/** The day types of a cycle. Lists and legends use this order. */
export const CyclePhase = {
  Period: 'PERIOD',
  Ovulation: 'OVULATION',
  PMS: 'PMS',
  Regular: 'REGULAR',
} as const;
export type CyclePhase = ValueOf<typeof CyclePhase>;

/**
 * The symptoms of one day. Keys are the groups' keys in camelCase, values are the selected choices. Groups without a
 * selection have no key. Some servers send numbers as text.
 */
export type DaySymptomRecord = { note?: string[]; [group: string]: (number | string)[] | undefined };

export type CycleDay = {
  type: CyclePhase;
  /** Number of the day in its cycle, starting at 1. Days outside any cycle have none. */
  day?: number;
  prediction?: boolean;
  isSpotting?: boolean;
  unusual?: boolean;
  symptoms?: DaySymptomRecord;
};

/** Keys are Gregorian dates: "20251222" in the app, "2025-12-22" in requests and responses. */
export type DayMap = Record<string, CycleDay>;

/** First and last day, both inclusive. */
export type CycleSpan = { start: string; end: string };

export type LastCycle = {
  period?: CycleSpan;
  ovulation?: CycleSpan;
  pms?: CycleSpan;
  /** The days after the expected end of an overdue cycle. Set by `extendOverdueCycle`. */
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
    /** Empty or null if the user has no cycle yet. */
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
