import { dayNumberToDateString, toDayNumber } from '../../days.ts';
import { createReport } from './analysis.ts';
import type { CycleInput } from './rules.ts';

const getDays = (first: string, length: number) =>
  Array.from({ length }, (_, day) => dayNumberToDateString(toDayNumber(first) + day));

const cycleInput: CycleInput = {
  today: '2025-12-22',
  bleedingDays: [
    ...getDays('2025-04-01', 5),
    ...getDays('2025-05-01', 5),
    ...getDays('2025-06-01', 5),
    ...getDays('2025-07-01', 2),
    ...getDays('2025-08-10', 5),
    ...getDays('2025-09-07', 5),
    ...getDays('2025-10-05', 9),
    ...getDays('2025-11-02', 5),
  ],
  symptoms: {},
  periodLength: 5,
  cycleLength: 28,
  pregnant: false,
};

test('the report lists the last six complete cycles, newest first, and marks unusual lengths', () => {
  const { current, latests } = createReport(cycleInput).cycles;
  expect(current).toEqual({ start: '2025-11-02T00:00:00', periodLength: 5 });
  expect(
    latests.map((cycle) => [
      cycle.start,
      cycle.cycleLength,
      cycle.periodLength,
      cycle.unusualCycle,
      cycle.unusualPeriod,
    ]),
  ).toEqual([
    ['2025-10-05T00:00:00', 28, 9, false, true],
    ['2025-09-07T00:00:00', 28, 5, false, false],
    ['2025-08-10T00:00:00', 28, 5, false, false],
    ['2025-07-01T00:00:00', 40, 2, true, true],
    ['2025-06-01T00:00:00', 30, 5, false, false],
    ['2025-05-01T00:00:00', 31, 5, false, false],
  ]);
});

test('a future period completes no cycle, and a pregnant user has no current cycle', () => {
  const cyclesWithFuturePeriod = createReport({
    ...cycleInput,
    bleedingDays: [...cycleInput.bleedingDays, ...getDays('2025-12-28', 5)],
  }).cycles;
  expect([cyclesWithFuturePeriod.current?.start, cyclesWithFuturePeriod.latests[0]?.start]).toEqual([
    '2025-11-02T00:00:00',
    '2025-10-05T00:00:00',
  ]);
  expect(createReport({ ...cycleInput, pregnant: true }).cycles.current).toEqual({});
  expect(createReport({ ...cycleInput, bleedingDays: [] })).toEqual({
    cycles: { current: {}, latests: [] },
    repetitiveSymptoms: [],
  });
});

test('a symptom is frequent if it was logged on more than three days since the sixth last cycle began', () => {
  const record = { sleepCondition: ['2'], mood: [1, 2], note: ['خوب'] };
  const symptoms = Object.fromEntries([
    ...getDays('2025-11-10', 3).map((day) => [day, record]),
    ['2025-05-01', { mood: [2] }],
    ['2025-04-30', { mood: [1] }],
  ]);
  const { repetitiveSymptoms } = createReport({ ...cycleInput, symptoms });
  expect(
    repetitiveSymptoms.map(({ name, choices }) => [name, choices?.map((item) => [item.value, item.count])]),
  ).toEqual([['حال و احوال', [[2, 4]]]]);
});
