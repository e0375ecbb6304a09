import { type CycleDay, CyclePhase, type DayMap, type DaySymptomRecord } from '@mirvela/data/src/cycle/types';

const SIGNS: Record<string, CyclePhase> = {
  p: CyclePhase.Period,
  o: CyclePhase.Ovulation,
  m: CyclePhase.PMS,
  r: CyclePhase.Regular,
};

/** For tests: days in a row, a letter each, capital when it was logged and small when it is predicted. Keys only count on. */
export function createDayMap(drawing: string, symptoms: Record<number, DaySymptomRecord> = {}): DayMap {
  const days: DayMap = {};
  // Days before the first period belong to a cycle that began earlier.
  let day = 10;
  [...drawing].forEach((sign, index) => {
    const type = SIGNS[sign.toLowerCase()] as CyclePhase;
    const before = drawing[index - 1]?.toLowerCase();
    day = type === CyclePhase.Period && before !== 'p' ? 1 : day + 1;
    const entry: CycleDay = { day, type, prediction: sign === sign.toLowerCase() };
    if (symptoms[index]) entry.symptoms = symptoms[index];
    days[String(20250101 + index)] = entry;
  });
  return days;
}
