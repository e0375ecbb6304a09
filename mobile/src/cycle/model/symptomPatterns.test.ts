import type { DaySymptomRecord, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { createDayMap } from '../../../tests/createDayMap';
import { patternsByPhase, resolveSymptomPatterns } from './symptomPatterns';

const groups = [
  {
    key: 'sleep_condition',
    name: 'خواب',
    choices: [{ value: '2', name: 'کم', info: { title: 'کم‌خوابی' }, color: '#21409A', icon: 'insomnia' }],
  },
] as unknown as SymptomGroup[];

const CYCLE = `PPPPP${'R'.repeat(15)}MMMMM`;

/** Symptoms on the given days, the first so many of each list with the symptom in question. */
function logged(before: [days: number[], marked: number], others: [days: number[], marked: number]) {
  const record: Record<number, DaySymptomRecord> = {};
  for (const [days, marked] of [before, others])
    days.forEach((day, index) => {
      record[day] = index < marked ? { sleepCondition: ['2', 2] } : { flow: [1] };
    });
  return record;
}
const range = (from: number, length: number) => Array.from({ length }, (_, index) => from + index);

test('a symptom is typical of the phase in which she logs it far more often', () => {
  const days = createDayMap(
    CYCLE + CYCLE,
    logged([[20, 21, 45, 46, 22], 4], [[...range(0, 15), ...range(25, 15)], 3]),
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

const elsewhere = range(0, 10);
test.each<[string, Record<number, DaySymptomRecord>, typical: (number | null)[]]>([
  ['never logged elsewhere', logged([[20, 21, 45], 3], [elsewhere, 0]), [null]],
  ['exactly twice as often', logged([[20, 21, 45, 46, 47], 4], [elsewhere, 4]), [2]],
  ['less than twice as often', logged([[20, 21, 45, 46, 47], 4], [elsewhere, 5]), []],
  ['within one cycle', logged([[20, 21, 22, 23, 24], 4], [elsewhere, 1]), []],
  ['on two days only', logged([[20, 45], 2], [elsewhere, 0]), []],
  ['with no symptoms in other phases', logged([[20, 21, 45], 3], [[], 0]), []],
])('%s', (_, symptoms, typical) => {
  const found = resolveSymptomPatterns(createDayMap(CYCLE + CYCLE, symptoms)).flatMap((pattern) =>
    pattern.phase === 'PMS' ? pattern.symptoms : [],
  );
  expect(found.map((symptom) => symptom.relativeRate)).toEqual(typical);
});

test('categories are counted phase by phase', () => {
  const symptoms = { 0: { mood: [1, 2], flow: [1] }, 1: { flow: [2] }, 2: { note: ['…'] }, 8: { mood: [1] } };
  expect(patternsByPhase(createDayMap('PPPRRm' + 'pp' + 'r', symptoms))).toEqual([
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
