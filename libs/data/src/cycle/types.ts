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
  /** Number of the day in its cycle, starting at 1. Missing for days outside any cycle. */
  day?: number;
  /** The day's type is only predicted. */
  prediction?: boolean;
  isSpotting?: boolean;
  /** A flag of the server that no screen uses. */
  unusual?: boolean;
  symptoms?: DaySymptomRecord;
};

/** Keys are Gregorian dates: "20251222" in the app, "2025-12-22" in requests and responses. */
export type CycleDaysByDate = Record<string, CycleDay>;

/** First and last day, both inclusive. */
export type DateRange = { start: string; end: string };

export type LastCycle = {
  period?: DateRange;
  ovulation?: DateRange;
  pms?: DateRange;
  /** The days after the expected end of an overdue cycle. Set by `extendOverdueCycle`. */
  extension?: DateRange;
  cycleEnd: string;
  cycleLength: number;
  cycleNumber: number;
  /** A flag of the server that no screen uses. */
  unusual: boolean;
  dates: CycleDaysByDate;
};

export type SymptomChoice = {
  value: number | string;
  name: string;
  icon: string;
  iconUrl?: string;
  color: string;
  isActive: boolean;
  info?: { title?: string; description?: string };
};

export type SymptomGroup = {
  id: number;
  key: string;
  name: string;
  color: string;
  isActive: boolean;
  multiSelect?: boolean;
  information?: string;
  choices?: SymptomChoice[];
};

/** The data of the home screen: the user's current cycle, the calendar and the symptoms to choose from. */
export type HomeData = {
  /** Everything on the home screen except the calendar. */
  homepage: {
    /** The current cycle, which is the last one that has started. Empty or null if the user has no cycle yet. */
    lastCycle?: Partial<LastCycle> | null;
    /** `days` is how many days the cycle has run past its expected end. */
    cycleStatus?: { extendedCycle: { days: number } };
    /** From this many overdue days on, the home screen shows the cycle as outdated. */
    staleCycleThresholdDays?: number;
    pregnant: boolean;
    symptoms?: SymptomGroup[];
  };
  calendar: {
    /** All known days: past, current and predicted ones. Despite its name, this isn't limited to one year. */
    yearly?: CycleDaysByDate;
    /**
     * `duration` is how many years the calendar reaches back and forward. `cycleGapThreshold` is for the period editor:
     * a tap selects a whole period, but only one day if another selected day is at most this many days away.
     */
    information?: { yearly?: { duration?: number }; cycleGapThreshold?: number };
  };
};
