/*
 * Tests which symptoms are reported as typical of a phase, and how logged days are counted per
 * phase. Calendars are drawn as letters, and symptoms are attached by zero-based day index. Most
 * cases compare the share of logged PMS days that have a symptom with its share on logged days in
 * other phases.
 */
import type { DaySymptomRecord, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { createTestCycleDays } from '../../../tests/createTestCycleDays';
import { patternsByPhase, resolveSymptomPatterns } from './symptomPatterns';

const groups = [
  {
    key: 'sleep_condition',
    name: 'خواب',
    choices: [{ value: '2', name: 'کم', info: { title: 'کم‌خوابی' }, color: '#21409A', icon: 'insomnia' }],
  },
] as unknown as SymptomGroup[];

/** One letter per day: Period, Regular or PMS (M). */
const CYCLE_PHASE_LETTERS = `PPPPP${'R'.repeat(15)}MMMMM`;

/**
 * In the doubled 25-day drawing, PMS falls on the indexes 20 to 24 and 45 to 49.
 */
type LoggedDays = [days: number[], sleepProblemDayCount: number];

/** Logs symptoms on all listed days. Only the first `sleepProblemDayCount` days have the tested symptom. */
function logSymptoms(pmsDays: LoggedDays, otherDays: LoggedDays) {
  const symptoms: Record<number, DaySymptomRecord> = {};
  for (const [days, sleepProblemDayCount] of [pmsDays, otherDays])
    days.forEach((day, index) => {
      // The remaining days get another symptom, so they still count as logged and lower the rate.
      // The value appears as text and as a number, yet must count once per day.
      symptoms[day] = index < sleepProblemDayCount ? { sleepCondition: ['2', 2] } : { flow: [1] };
    });
  return symptoms;
}
const getDayRange = (start: number, length: number) => Array.from({ length }, (_, index) => start + index);

// The symptom is on 4 of 5 logged PMS days and 3 of 30 others: 80% against 10% gives the rate 8.
test('a symptom that is logged far more often in one phase is typical of that phase', () => {
  const days = createTestCycleDays(
    CYCLE_PHASE_LETTERS + CYCLE_PHASE_LETTERS,
    logSymptoms([[20, 21, 45, 46, 22], 4], [[...getDayRange(0, 15), ...getDayRange(25, 15)], 3]),
  );
  expect(resolveSymptomPatterns(days, groups)).toEqual([
    {
      phase: 'PMS',
      totalDays: 10,
      loggedDays: 5,
      symptoms: [
        {
          id: 'sleepCondition:2',
          categoryKey: 'sleepCondition',
          title: 'کم‌خوابی',
          categoryTitle: 'خواب',
          color: '#21409A',
          icon: 'insomnia',
          days: 4,
          cycleCount: 2,
          relativeRate: 8,
          isDistinctive: true,
        },
      ],
    },
  ]);
});

const otherDays = getDayRange(0, 10);
// Twice as often is just enough: 4 of 5 against 4 of 10 gives 2, while 5 of 10 gives 1.6 and drops
// out. A rate of null means that the symptom never occurs on the other logged days. High rates
// alone don't suffice if the symptom is confined to one cycle or two days.
test.each<[string, Record<number, DaySymptomRecord>, relativeRates: (number | null)[]]>([
  ['never logged in other phases', logSymptoms([[20, 21, 45], 3], [otherDays, 0]), [null]],
  ['exactly twice as often', logSymptoms([[20, 21, 45, 46, 47], 4], [otherDays, 4]), [2]],
  ['less than twice as often', logSymptoms([[20, 21, 45, 46, 47], 4], [otherDays, 5]), []],
  ['logged in one cycle only', logSymptoms([[20, 21, 22, 23, 24], 4], [otherDays, 1]), []],
  ['logged on two days only', logSymptoms([[20, 45], 2], [otherDays, 0]), []],
  ['no symptoms at all in other phases', logSymptoms([[20, 21, 45], 3], [[], 0]), []],
])('typical PMS symptom: %s', (_, symptoms, relativeRates) => {
  const pmsSymptoms = resolveSymptomPatterns(
    createTestCycleDays(CYCLE_PHASE_LETTERS + CYCLE_PHASE_LETTERS, symptoms),
  ).flatMap((pattern) => (pattern.phase === 'PMS' ? pattern.symptoms : []));
  expect(pmsSymptoms.map((symptom) => symptom.relativeRate)).toEqual(relativeRates);
});

test('the days of each symptom category are counted per phase', () => {
  // Two moods on one day count as one day, the note on day 2 doesn't make it a logged day, and day
  // 8 is a prediction, so its mood is ignored.
  const symptoms = { 0: { mood: [1, 2], flow: [1] }, 1: { flow: [2] }, 2: { note: ['…'] }, 8: { mood: [1] } };
  expect(patternsByPhase(createTestCycleDays('PPPRRm' + 'pp' + 'r', symptoms))).toEqual([
    {
      phase: 'PERIOD',
      totalDays: 3,
      loggedDays: 2,
      categories: [
        { key: 'flow', days: 2 },
        { key: 'mood', days: 1 },
      ],
    },
  ]);
});
