import { type CycleDay, CyclePhase, type DayMap } from '@mirvela/data/src/cycle/types';

export type DatedDay = { dayKey: string; day: CycleDay };

/** Lists the days of the map in date order. The keys, such as "20251222", are in date order when sorted as text. */
export function sortDays(days: DayMap): DatedDay[] {
  const sortedDays: DatedDay[] = [];
  for (const dayKey of Object.keys(days).sort()) {
    const day = days[dayKey];
    if (day) sortedDays.push({ dayKey, day });
  }
  return sortedDays;
}

export const calendarDays = (days: DayMap | undefined): DayMap => days ?? {};

export const isLogged = (day: CycleDay) => day.prediction !== true;

export const isFirstDayOfCycle = (day: CycleDay) => day.day === 1 && day.type === CyclePhase.Period;

/** Returns the keys of the symptom groups with at least one selected symptom. The user's note isn't a symptom. */
export const countedSymptomKeys = ({ symptoms = {} }: CycleDay): string[] =>
  Object.keys(symptoms).filter(
    (key) => key !== 'note' && Array.isArray(symptoms[key]) && symptoms[key].length,
  );

export const hasLoggedSymptoms = (day: CycleDay) => countedSymptomKeys(day).length > 0;
