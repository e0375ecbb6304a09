import {
  type CycleDay,
  type CycleDaysByDate,
  CyclePhase,
  type SymptomChoice,
  type SymptomGroup,
} from '@mirvela/data/src/cycle/types';
import {
  countedSymptomKeys as getLoggedGroupKeys,
  isFirstDayOfCycle,
  isNotPredicted,
  sortDays,
} from './days';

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
  /** Number of days in this phase that aren't predicted. */
  totalDays: number;
  /** Number of these days with at least one symptom. */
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

type SymptomCounts = {
  id: string;
  groupKey: string;
  value: number;
  dayCount: number;
  countsByPhase: Map<CyclePhase, { dayCount: number; cycleNumbers: Set<number> }>;
};

const increment = <Key>(counts: Map<Key, number>, key: Key) => counts.set(key, (counts.get(key) ?? 0) + 1);

/** Lists the symptoms of a day without duplicates. A day may contain the same value as a text and as a number. */
function getSelectedSymptoms(day: CycleDay) {
  const symptomsById = new Map<string, { groupKey: string; value: number }>();
  for (const key of getLoggedGroupKeys(day)) {
    const groupKey = normalizeCategoryKey(key);
    for (const value of day.symptoms?.[key]?.map(Number) ?? [])
      if (!Number.isNaN(value)) symptomsById.set(`${groupKey}:${value}`, { groupKey, value });
  }
  return symptomsById;
}

function countSymptoms(days: CycleDaysByDate) {
  const totalDaysByPhase = new Map<CyclePhase, number>();
  const symptomDaysByPhase = new Map<CyclePhase, number>();
  const countsBySymptomId = new Map<string, SymptomCounts>();
  let symptomDaysInAllPhases = 0;
  let cycleNumber = 0;
  for (const { day } of sortDays(days)) {
    const { type: phase } = day;
    if (isFirstDayOfCycle(day)) cycleNumber += 1;
    if (!isNotPredicted(day)) continue;
    increment(totalDaysByPhase, phase);
    if (!getLoggedGroupKeys(day).length) continue;
    increment(symptomDaysByPhase, phase);
    symptomDaysInAllPhases += 1;
    for (const [id, symptom] of getSelectedSymptoms(day)) {
      const symptomCounts = countsBySymptomId.get(id) ?? {
        id,
        ...symptom,
        dayCount: 0,
        countsByPhase: new Map(),
      };
      const phaseCounts = symptomCounts.countsByPhase.get(phase) ?? { dayCount: 0, cycleNumbers: new Set() };
      symptomCounts.dayCount += 1;
      phaseCounts.dayCount += 1;
      // `days` may begin in the middle of a cycle. Don't count that incomplete cycle.
      if (cycleNumber > 0) phaseCounts.cycleNumbers.add(cycleNumber);
      symptomCounts.countsByPhase.set(phase, phaseCounts);
      countsBySymptomId.set(id, symptomCounts);
    }
  }
  return {
    totalDaysByPhase,
    symptomDaysByPhase,
    symptomDaysInAllPhases,
    countsOfAllSymptoms: [...countsBySymptomId.values()],
  };
}

/**
 * Finds the symptoms that are typical of a phase. The user must have logged them there on at least 3 days, in at least
 * 2 cycles, and at least twice as often as in the other phases.
 */
export function resolveSymptomPatterns(
  days: CycleDaysByDate = {},
  groups: SymptomGroup[] = [],
): PhasePattern[] {
  const groupsByKey = new Map(
    groups.filter((group) => group.key).map((group) => [normalizeCategoryKey(group.key), group]),
  );
  const { totalDaysByPhase, symptomDaysByPhase, symptomDaysInAllPhases, countsOfAllSymptoms } =
    countSymptoms(days);

  return PHASES.map((phase) => {
    const symptomDaysInPhase = symptomDaysByPhase.get(phase) ?? 0;
    const symptomDaysElsewhere = symptomDaysInAllPhases - symptomDaysInPhase;
    const symptoms = countsOfAllSymptoms
      .flatMap((symptomCounts): PhaseSymptom[] => {
        const phaseCounts = symptomCounts.countsByPhase.get(phase);
        if (!phaseCounts) return [];
        const { id, groupKey, value } = symptomCounts;
        const group = groupsByKey.get(groupKey);
        const choice: Partial<SymptomChoice> | undefined = group?.choices?.find(
          (item) => Number(item.value) === value,
        );
        // Is the symptom more frequent in this phase than in the others? Its frequency is the number of days with this
        // symptom, divided by the number of days with any symptom. Compare cross products (a * d and b * c) instead of
        // fractions (a / b and c / d), because a division can cause rounding errors.
        const crossProductInPhase = phaseCounts.dayCount * symptomDaysElsewhere;
        const crossProductElsewhere = (symptomCounts.dayCount - phaseCounts.dayCount) * symptomDaysInPhase;
        return [
          {
            id,
            categoryKey: groupKey,
            title: choice?.info?.title || choice?.name || '',
            categoryTitle: group?.name || '',
            color: choice?.color || '',
            icon: choice?.icon || '',
            days: phaseCounts.dayCount,
            cycleCount: phaseCounts.cycleNumbers.size,
            relativeRate: crossProductElsewhere
              ? Math.round((10 * crossProductInPhase) / crossProductElsewhere) / 10
              : null,
            isDistinctive:
              phaseCounts.dayCount >= 3 &&
              phaseCounts.cycleNumbers.size >= 2 &&
              symptomDaysElsewhere > 0 &&
              crossProductInPhase >= 2 * crossProductElsewhere,
          },
        ];
      })
      .filter((symptom) => symptom.isDistinctive)
      .sort((a, b) => b.days - a.days);
    return { phase, totalDays: totalDaysByPhase.get(phase) ?? 0, loggedDays: symptomDaysInPhase, symptoms };
  }).filter((pattern) => pattern.symptoms.length);
}

/** For each phase and each symptom group, counts the days on which the user logged a symptom of the group. */
export function patternsByPhase(days: CycleDaysByDate = {}): PhaseCategories[] {
  const loggedDays = sortDays(days)
    .map(({ day }) => day)
    .filter(isNotPredicted);
  return PHASES.map((phase) => {
    const phaseDays = loggedDays.filter(({ type: phaseOfDay }) => phaseOfDay === phase);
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
