import { type CycleDay, CyclePhase, type DayMap } from '@mirvela/data/src/cycle/types';

export type DatedDay = { key: string; day: CycleDay };

/** The days that the map holds, in date order: as texts its keys sort as dates. */
export function sortDays(days: DayMap): DatedDay[] {
  const ordered: DatedDay[] = [];
  for (const key of Object.keys(days).sort()) {
    const day = days[key];
    if (day) ordered.push({ key, day });
  }
  return ordered;
}

export const calendarDays = (days: DayMap | undefined): DayMap => days ?? {};

export const isLogged = (day: CycleDay) => day.prediction !== true;

export const startsCycle = (day: CycleDay) => day.day === 1 && day.type === CyclePhase.Period;

/** The groups of which she chose something that day. Her note is no symptom. */
export const countedSymptomKeys = ({ symptoms = {} }: CycleDay): string[] =>
  Object.keys(symptoms).filter(
    (key) => key !== 'note' && Array.isArray(symptoms[key]) && symptoms[key].length,
  );

export const hasLoggedSymptoms = (day: CycleDay) => countedSymptomKeys(day).length > 0;
