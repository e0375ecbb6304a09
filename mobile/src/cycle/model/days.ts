import { type CycleDay, type CycleDaysByDate, CyclePhase } from '@mirvela/data/src/cycle/types';

export type DatedDay = { dayKey: string; day: CycleDay };

/** Lists the days of the map in date order. The keys, such as "20251222", are in date order when sorted as text. */
export function sortDays(days: CycleDaysByDate): DatedDay[] {
  const sortedDays: DatedDay[] = [];
  for (const dayKey of Object.keys(days).sort()) {
    const day = days[dayKey];
    if (day) sortedDays.push({ dayKey, day });
  }
  return sortedDays;
}

export const calendarDays = (days: CycleDaysByDate | undefined): CycleDaysByDate => days ?? {};

export const isNotPredicted = (day: CycleDay) => day.prediction !== true;

export const isFirstDayOfCycle = ({ day: dayNumber, type: phase }: CycleDay) =>
  dayNumber === 1 && phase === CyclePhase.Period;

/** Returns the keys of the symptom groups with at least one selected symptom. The user's note isn't a symptom. */
export const countedSymptomKeys = ({ symptoms = {} }: CycleDay): string[] =>
  Object.keys(symptoms).filter(
    (key) => key !== 'note' && Array.isArray(symptoms[key]) && symptoms[key].length,
  );

export const hasLoggedSymptoms = (day: CycleDay) => countedSymptomKeys(day).length > 0;
