import type { CycleDaysByDate } from '@mirvela/data/src/cycle/types';
import { formDraftReducer, getUnsavedChanges } from '../common/form/formDraft';
import {
  createDraftWithNewPeriod,
  getChangesForTap,
  getDaysForTap,
  getLastSelectableDay,
  getSavedBleedingDays,
  getSelectedDays,
  getSelectedDaysNearMonth,
  keyOf,
  type PeriodEditRules,
  toCalendarEdit,
  toDaySelection,
} from './editRules';

const getDays = (month: string, ...numbers: number[]) =>
  numbers.map((number) => `${month}-${String(number).padStart(2, '0')}`);

const getEditAfterTap = (day: string, selectedDays: Set<string>, rules: PeriodEditRules) =>
  toCalendarEdit(
    getChangesForTap(toDaySelection(selectedDays), getDaysForTap(day, selectedDays, rules).days),
  );

describe('tapping a day', () => {
  const rules = { today: '2025-06-20', cycleGapThreshold: 7, periodLength: 6 };
  const savedDays = new Set([...getDays('2025-05', 3, 4, 5, 6, 7, 8), '2025-06-12']);

  test.each([
    ['2025-05-15', ['2025-05-15']],
    ['2025-04-21', ['2025-04-21']],
    ['2025-05-31', ['2025-05-31']],
    ['2025-06-19', ['2025-06-19']],
    ['2025-05-16', getDays('2025-05', 16, 17, 18, 19, 20, 21)],
    ['2025-04-20', getDays('2025-04', 20, 21, 22, 23, 24, 25)],
    ['2025-05-30', [...getDays('2025-05', 30, 31), ...getDays('2025-06', 1, 2, 3, 4)]],
    ['2025-06-22', getDays('2025-06', 22, 23, 24, 25)],
  ])('%s selects %j', (day, added) => {
    expect(getEditAfterTap(day, savedDays, rules)).toEqual({ added, deleted: [] });
  });

  test('that is selected deselects only that day, and tapping it again selects only that day', () => {
    expect(getEditAfterTap('2025-05-05', savedDays, rules)).toEqual({ added: [], deleted: ['2025-05-05'] });
    const selectedDays = getSelectedDays({ ...toDaySelection(savedDays), '2025-05-05': undefined });
    expect(getEditAfterTap('2025-05-05', selectedDays, rules)).toEqual({
      added: ['2025-05-05'],
      deleted: [],
    });
  });

  test('assumes a period of five days if the user has not entered its length', () => {
    const contextWithoutLength = { today: '2025-06-20', cycleGapThreshold: 0, periodLength: 0 };
    expect(getEditAfterTap('2025-06-01', new Set(), contextWithoutLength).added).toEqual(
      getDays('2025-06', 1, 2, 3, 4, 5),
    );
    expect(getEditAfterTap('2025-06-22', new Set(), contextWithoutLength).added).toEqual(
      getDays('2025-06', 22, 23, 24),
    );
    expect(getLastSelectableDay(contextWithoutLength)).toBe('2025-06-24');
    expect(Object.keys(createDraftWithNewPeriod(new Set(), contextWithoutLength).changes)).toEqual(
      getDays('2025-06', 20, 21, 22, 23, 24),
    );
  });

  test('returns the distances to the nearest selected days', () => {
    expect(getDaysForTap('2025-06-15', savedDays, rules)).toMatchObject({
      singleDayOnly: true,
      daysToPreviousSelectedDay: 3,
      daysToNextSelectedDay: Number.POSITIVE_INFINITY,
      hasIsolatedDayNearby: true,
    });
    expect(getDaysForTap('2025-05-12', savedDays, rules)).toMatchObject({
      daysToPreviousSelectedDay: 4,
      hasIsolatedDayNearby: false,
    });
  });
});

describe('the changes of the user', () => {
  const rules = { today: '2025-12-22', cycleGapThreshold: 7, periodLength: 5 };
  const yearly: CycleDaysByDate = {
    '20251201': { type: 'REGULAR', isSpotting: true },
    '20251221': { type: 'PERIOD', prediction: true },
    '20251222': { type: 'PERIOD', prediction: false },
    '20251223': { type: 'PERIOD', prediction: false },
    '20251224': { type: 'PERIOD', prediction: true },
    '20251225': { type: 'REGULAR', isSpotting: true },
    '20251227': { type: 'PERIOD', prediction: false },
  };
  const savedDays = getSavedBleedingDays(yearly, rules);

  test('start from the saved days with bleeding, without predicted future days', () => {
    expect([...savedDays]).toEqual(['2025-12-01', ...getDays('2025-12', 21, 22, 23)]);
  });

  test('can remove a future day that the server counts as spotting', () => {
    const futureSpotting = { '20251225': { type: 'REGULAR', isSpotting: true, prediction: false } } as const;
    expect(getEditAfterTap('2025-12-25', getSavedBleedingDays(futureSpotting, rules), rules)).toEqual({
      added: [],
      deleted: ['2025-12-25'],
    });
  });

  test('do not include days that another device has added or deleted', () => {
    const changes = toDaySelection(['2025-12-19']);
    const { '20251201': _, ...otherDays } = yearly;
    const updatedSavedDays = getSavedBleedingDays({ ...otherDays, '20251023': { type: 'PERIOD' } }, rules);
    expect([...getSelectedDays({ ...toDaySelection(updatedSavedDays), ...changes })].sort()).toEqual([
      '2025-10-23',
      ...getDays('2025-12', 19, 21, 22, 23),
    ]);
    expect(toCalendarEdit(changes)).toEqual({ added: ['2025-12-19'], deleted: [] });
  });

  test('include the future days of a period that starts today, even if the server already has them', () => {
    const savedValues = toDaySelection(savedDays);
    const startedDraft = createDraftWithNewPeriod(savedDays, rules);
    expect(toCalendarEdit(getUnsavedChanges(startedDraft, savedValues))).toEqual({
      added: getDays('2025-12', 23, 24, 25, 26),
      deleted: [],
    });
    const deselectedDays = { '2025-12-23': undefined, '2025-12-26': undefined };
    const shortenedDraft =
      formDraftReducer(startedDraft, { type: 'changed', changedFields: deselectedDays, savedValues }) ??
      startedDraft;
    expect(toCalendarEdit(getUnsavedChanges(shortenedDraft, savedValues))).toEqual({
      added: getDays('2025-12', 24, 25),
      deleted: ['2025-12-23'],
    });
  });
});

test('the pager gets the selected days of three months and of the weeks around them', () => {
  // Azar 1404 begins on 22 November, Bahman on 21 January.
  const days = ['2025-10-15', '2025-10-16', '2025-12-01', '2026-01-27', '2026-01-28'];
  const visibleSelectedDays = getSelectedDaysNearMonth(new Set([...days].reverse()), {
    type: 'jalali',
    year: 1404,
    monthIndex: 8,
  });
  expect(visibleSelectedDays.map(keyOf)).toEqual(days.slice(1, 4));
});
