import {
  type CycleDay,
  type CycleDaysByDate,
  CyclePhase,
  type DaySymptomRecord,
} from '@mirvela/data/src/cycle/types';

const PHASES_BY_LETTER: Record<string, CyclePhase> = {
  p: CyclePhase.Period,
  o: CyclePhase.Ovulation,
  m: CyclePhase.PMS,
  r: CyclePhase.Regular,
};

/**
 * Creates test data for consecutive days from a string with one letter per day: "PPRrr". Uppercase days were logged
 * by the user, lowercase days are predicted. The keys look like dates, but are only counted up, so there
 * can be a "20250135".
 */
export function createTestCycleDays(
  phaseLetters: string,
  symptomsByIndex: Record<number, DaySymptomRecord> = {},
): CycleDaysByDate {
  const days: CycleDaysByDate = {};
  // Days before the first period belong to an earlier cycle, so they don't begin at cycle day 1.
  let cycleDayNumber = 10;
  [...phaseLetters].forEach((letter, index) => {
    const phase = PHASES_BY_LETTER[letter.toLowerCase()] as CyclePhase;
    const previousLetter = phaseLetters[index - 1]?.toLowerCase();
    cycleDayNumber = phase === CyclePhase.Period && previousLetter !== 'p' ? 1 : cycleDayNumber + 1;
    const dayRecord: CycleDay = {
      day: cycleDayNumber,
      type: phase,
      prediction: letter === letter.toLowerCase(),
    };
    if (symptomsByIndex[index]) dayRecord.symptoms = symptomsByIndex[index];
    days[String(20250101 + index)] = dayRecord;
  });
  return days;
}
