import {
  type CycleDay,
  CyclePhase,
  type DayMap,
  type SymptomChoice,
  type SymptomGroup,
} from '@mirvela/data/src/cycle/types';
import { countedSymptomKeys, isLogged, sortDays, startsCycle } from './days';

export type PhaseSymptom = {
  id: string;
  categoryKey: string;
  title: string;
  categoryTitle: string;
  color: string;
  icon: string;
  days: number;
  cycleCount: number;
  /** How many times more often than in the other phases, or null when it was never logged there. */
  relativeRate: number | null;
  isDistinctive: boolean;
};

export type PhasePattern = {
  phase: CyclePhase;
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

/** The key under which days keep a group's values. */
export const normalizeCategoryKey = (key: string) =>
  key.replace(/[_-]([a-z0-9])/g, (_, letter: string) => letter.toUpperCase());

type Occurrences = {
  id: string;
  categoryKey: string;
  value: number;
  days: number;
  byPhase: Map<CyclePhase, { days: number; cycles: Set<number> }>;
};

const count = <Key>(counts: Map<Key, number>, key: Key) => counts.set(key, (counts.get(key) ?? 0) + 1);

/** The distinct values that she chose on a day, each with its category. */
function chosenValues(day: CycleDay) {
  const chosen = new Map<string, { categoryKey: string; value: number }>();
  for (const key of countedSymptomKeys(day)) {
    const categoryKey = normalizeCategoryKey(key);
    for (const value of day.symptoms?.[key]?.map(Number) ?? [])
      if (!Number.isNaN(value)) chosen.set(`${categoryKey}:${value}`, { categoryKey, value });
  }
  return chosen;
}

function survey(days: DayMap) {
  const logged = new Map<CyclePhase, number>();
  const withSymptoms = new Map<CyclePhase, number>();
  const occurrences = new Map<string, Occurrences>();
  let allWithSymptoms = 0;
  let cycle = 0;
  for (const { day } of sortDays(days)) {
    if (startsCycle(day)) cycle += 1;
    if (!isLogged(day)) continue;
    count(logged, day.type);
    if (!countedSymptomKeys(day).length) continue;
    count(withSymptoms, day.type);
    allWithSymptoms += 1;
    for (const [id, chosen] of chosenValues(day)) {
      const known = occurrences.get(id) ?? { id, ...chosen, days: 0, byPhase: new Map() };
      const inPhase = known.byPhase.get(day.type) ?? { days: 0, cycles: new Set() };
      known.days += 1;
      inPhase.days += 1;
      // Days before the first cycle of the map belong to none.
      if (cycle > 0) inPhase.cycles.add(cycle);
      known.byPhase.set(day.type, inPhase);
      occurrences.set(id, known);
    }
  }
  return { logged, withSymptoms, allWithSymptoms, occurrences: [...occurrences.values()] };
}

/** The symptoms that are typical of one phase: logged there at least twice as often as elsewhere, in several cycles. */
export function resolveSymptomPatterns(days: DayMap = {}, groups: SymptomGroup[] = []): PhasePattern[] {
  const catalogue = new Map(
    groups.filter((group) => group.key).map((group) => [normalizeCategoryKey(group.key), group]),
  );
  const { logged, withSymptoms, allWithSymptoms, occurrences } = survey(days);

  return PHASES.map((phase) => {
    const inside = withSymptoms.get(phase) ?? 0;
    const outside = allWithSymptoms - inside;
    const symptoms = occurrences
      .flatMap((occurrence): PhaseSymptom[] => {
        const here = occurrence.byPhase.get(phase);
        if (!here) return [];
        const { id, categoryKey, value } = occurrence;
        const group = catalogue.get(categoryKey);
        const choice: Partial<SymptomChoice> | undefined = group?.choices?.find(
          (item) => Number(item.value) === value,
        );
        // Rates are shares of the days with symptoms. Multiplied out, whole numbers compare exactly.
        const rateHere = here.days * outside;
        const rateElsewhere = (occurrence.days - here.days) * inside;
        return [
          {
            id,
            categoryKey,
            title: choice?.info?.title || choice?.name || '',
            categoryTitle: group?.name || '',
            color: choice?.color || '',
            icon: choice?.icon || '',
            days: here.days,
            cycleCount: here.cycles.size,
            relativeRate: rateElsewhere ? Math.round((10 * rateHere) / rateElsewhere) / 10 : null,
            isDistinctive:
              here.days >= 3 && here.cycles.size >= 2 && outside > 0 && rateHere >= 2 * rateElsewhere,
          },
        ];
      })
      .filter((symptom) => symptom.isDistinctive)
      .sort((one, other) => other.days - one.days);
    return { phase, totalDays: logged.get(phase) ?? 0, loggedDays: inside, symptoms };
  }).filter((pattern) => pattern.symptoms.length);
}

/** How often she logged each category in each phase. */
export function patternsByPhase(days: DayMap = {}): PhaseCategories[] {
  const logged = sortDays(days)
    .map(({ day }) => day)
    .filter(isLogged);
  return PHASES.map((phase) => {
    const inPhase = logged.filter((day) => day.type === phase);
    const categories = new Map<string, number>();
    for (const day of inPhase)
      for (const key of countedSymptomKeys(day)) count(categories, normalizeCategoryKey(key));
    return {
      phase,
      totalDays: inPhase.length,
      loggedDays: inPhase.filter((day) => countedSymptomKeys(day).length).length,
      categories: [...categories]
        .map(([key, days]) => ({ key, days }))
        .sort((one, other) => other.days - one.days),
    };
  }).filter((pattern) => pattern.categories.length);
}
