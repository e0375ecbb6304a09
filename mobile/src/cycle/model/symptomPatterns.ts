import {
  type CycleDay,
  CyclePhase,
  type DayMap,
  type SymptomChoice,
  type SymptomGroup,
} from '@mirvela/data/src/cycle/types';
import { countedSymptomKeys as getLoggedGroupKeys, isFirstDayOfCycle, isLogged, sortDays } from './days';

export type PhaseSymptom = {
  id: string;
  /** Key of the symptom group, such as "sleepCondition". */
  categoryKey: string;
  title: string;
  categoryTitle: string;
  color: string;
  icon: string;
  /** On how many days of the phase the user logged the symptom. */
  days: number;
  /** In how many cycles the user logged the symptom in this phase. */
  cycleCount: number;
  /** How many times more often the symptom is logged in this phase. Null if it is never logged in other phases. */
  relativeRate: number | null;
  isDistinctive: boolean;
};

export type PhasePattern = {
  phase: CyclePhase;
  /** Number of days in this phase, without predicted days. `loggedDays` counts those with at least one symptom. */
  totalDays: number;
  loggedDays: number;
  symptoms: PhaseSymptom[];
};

export type PhaseCategories = {
  phase: CyclePhase;
  totalDays: number;
  loggedDays: number;
  categories: { key: string; days: number }[];
};

const PHASES = Object.values(CyclePhase);

/** Converts the key of a symptom group into the key that days use: "sleep_condition" becomes "sleepCondition". */
export const normalizeCategoryKey = (key: string) =>
  key.replace(/[_-]([a-z0-9])/g, (_, letter: string) => letter.toUpperCase());

type SymptomOccurrences = {
  id: string;
  categoryKey: string;
  value: number;
  dayCount: number;
  countsByPhase: Map<CyclePhase, { dayCount: number; cycleNumbers: Set<number> }>;
};

const increment = <Key>(counts: Map<Key, number>, key: Key) => counts.set(key, (counts.get(key) ?? 0) + 1);

/** Lists the symptoms of a day without duplicates. A day may contain the same value as a text and as a number. */
function getSelectedSymptoms(day: CycleDay) {
  const symptomsById = new Map<string, { categoryKey: string; value: number }>();
  for (const key of getLoggedGroupKeys(day)) {
    const categoryKey = normalizeCategoryKey(key);
    for (const value of day.symptoms?.[key]?.map(Number) ?? [])
      if (!Number.isNaN(value)) symptomsById.set(`${categoryKey}:${value}`, { categoryKey, value });
  }
  return symptomsById;
}

function countSymptoms(days: DayMap) {
  const loggedDays = new Map<CyclePhase, number>();
  const symptomDays = new Map<CyclePhase, number>();
  const occurrencesById = new Map<string, SymptomOccurrences>();
  let totalSymptomDays = 0;
  let cycleNumber = 0;
  for (const { day } of sortDays(days)) {
    if (isFirstDayOfCycle(day)) cycleNumber += 1;
    if (!isLogged(day)) continue;
    increment(loggedDays, day.type);
    if (!getLoggedGroupKeys(day).length) continue;
    increment(symptomDays, day.type);
    totalSymptomDays += 1;
    for (const [id, symptom] of getSelectedSymptoms(day)) {
      const occurrences = occurrencesById.get(id) ?? {
        id,
        ...symptom,
        dayCount: 0,
        countsByPhase: new Map(),
      };
      const phaseCounts = occurrences.countsByPhase.get(day.type) ?? { dayCount: 0, cycleNumbers: new Set() };
      occurrences.dayCount += 1;
      phaseCounts.dayCount += 1;
      // The day map may begin in the middle of a cycle. Don't count that incomplete cycle.
      if (cycleNumber > 0) phaseCounts.cycleNumbers.add(cycleNumber);
      occurrences.countsByPhase.set(day.type, phaseCounts);
      occurrencesById.set(id, occurrences);
    }
  }
  return { loggedDays, symptomDays, totalSymptomDays, occurrences: [...occurrencesById.values()] };
}

/**
 * Finds the symptoms that are typical of a phase. The user must have logged them there on at least 3 days, in at least
 * 2 cycles, and at least twice as often as in the other phases.
 */
export function resolveSymptomPatterns(days: DayMap = {}, groups: SymptomGroup[] = []): PhasePattern[] {
  const groupsByKey = new Map(
    groups.filter((group) => group.key).map((group) => [normalizeCategoryKey(group.key), group]),
  );
  const { loggedDays, symptomDays, totalSymptomDays, occurrences } = countSymptoms(days);

  return PHASES.map((phase) => {
    const symptomDaysInPhase = symptomDays.get(phase) ?? 0;
    const symptomDaysElsewhere = totalSymptomDays - symptomDaysInPhase;
    const symptoms = occurrences
      .flatMap((occurrence): PhaseSymptom[] => {
        const phaseCounts = occurrence.countsByPhase.get(phase);
        if (!phaseCounts) return [];
        const { id, categoryKey, value } = occurrence;
        const group = groupsByKey.get(categoryKey);
        const choice: Partial<SymptomChoice> | undefined = group?.choices?.find(
          (item) => Number(item.value) === value,
        );
        // Is the symptom more frequent in this phase than in the others? For both, compare the days with this symptom
        // to the days with any symptom. Multiplying crosswise avoids a division, whose rounding error could change the
        // result.
        const scaledRateInPhase = phaseCounts.dayCount * symptomDaysElsewhere;
        const scaledRateElsewhere = (occurrence.dayCount - phaseCounts.dayCount) * symptomDaysInPhase;
        return [
          {
            id,
            categoryKey,
            title: choice?.info?.title || choice?.name || '',
            categoryTitle: group?.name || '',
            color: choice?.color || '',
            icon: choice?.icon || '',
            days: phaseCounts.dayCount,
            cycleCount: phaseCounts.cycleNumbers.size,
            relativeRate: scaledRateElsewhere
              ? Math.round((10 * scaledRateInPhase) / scaledRateElsewhere) / 10
              : null,
            isDistinctive:
              phaseCounts.dayCount >= 3 &&
              phaseCounts.cycleNumbers.size >= 2 &&
              symptomDaysElsewhere > 0 &&
              scaledRateInPhase >= 2 * scaledRateElsewhere,
          },
        ];
      })
      .filter((symptom) => symptom.isDistinctive)
      .sort((a, b) => b.days - a.days);
    return { phase, totalDays: loggedDays.get(phase) ?? 0, loggedDays: symptomDaysInPhase, symptoms };
  }).filter((pattern) => pattern.symptoms.length);
}

/** For each phase and each symptom group, counts the days on which the user logged a symptom of the group. */
export function patternsByPhase(days: DayMap = {}): PhaseCategories[] {
  const loggedDays = sortDays(days)
    .map(({ day }) => day)
    .filter(isLogged);
  return PHASES.map((phase) => {
    const phaseDays = loggedDays.filter((day) => day.type === phase);
    const dayCounts = new Map<string, number>();
    for (const day of phaseDays)
      for (const key of getLoggedGroupKeys(day)) increment(dayCounts, normalizeCategoryKey(key));
    return {
      phase,
      totalDays: phaseDays.length,
      loggedDays: phaseDays.filter((day) => getLoggedGroupKeys(day).length).length,
      categories: [...dayCounts].map(([key, days]) => ({ key, days })).sort((a, b) => b.days - a.days),
    };
  }).filter((pattern) => pattern.categories.length);
}
