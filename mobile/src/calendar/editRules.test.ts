import type { DayMap } from '@mirvela/data/src/cycle/types';
import { formDraftReducer, getUnsavedChanges } from '../common/form/formDraft';
import {
  createStartedPeriodDraft,
  type EditContext,
  getDaysForTap,
  getDaysNearMonth,
  getSavedDays,
  getSelectedDays,
  keyOf,
  lastSelectableDay,
  toCalendarEdit,
  toDaySelection,
  toggleDays,
} from './editRules';

/** Days of a month by their numbers. */
const days = (month: string, ...numbers: number[]) =>
  numbers.map((number) => `${month}-${String(number).padStart(2, '0')}`);

const tap = (day: string, ticked: Set<string>, facts: EditContext) =>
  toCalendarEdit(toggleDays(toDaySelection(ticked), getDaysForTap(day, ticked, facts).days));

describe('a tap', () => {
  const facts = { today: '2025-06-20', threshold: 7, periodLength: 6 };
  const saved = new Set([...days('2025-05', 3, 4, 5, 6, 7, 8), '2025-06-12']);

  test.each([
    ['2025-05-15', ['2025-05-15']],
    ['2025-04-21', ['2025-04-21']],
    ['2025-05-31', ['2025-05-31']],
    ['2025-06-19', ['2025-06-19']],
    ['2025-05-16', days('2025-05', 16, 17, 18, 19, 20, 21)],
    ['2025-04-20', days('2025-04', 20, 21, 22, 23, 24, 25)],
    ['2025-05-30', [...days('2025-05', 30, 31), ...days('2025-06', 1, 2, 3, 4)]],
    ['2025-06-22', days('2025-06', 22, 23, 24, 25)],
  ])('on %s ticks %j', (day, added) => {
    expect(tap(day, saved, facts)).toEqual({ added, deleted: [] });
  });

  test('on a ticked day takes that tick alone, and the next one gives it back', () => {
    expect(tap('2025-05-05', saved, facts)).toEqual({ added: [], deleted: ['2025-05-05'] });
    const ticked = getSelectedDays({ ...toDaySelection(saved), '2025-05-05': undefined });
    expect(tap('2025-05-05', ticked, facts)).toEqual({ added: ['2025-05-05'], deleted: [] });
  });

  test('counts her period as five days until she has told its length', () => {
    const unknown = { today: '2025-06-20', threshold: 0, periodLength: 0 };
    expect(tap('2025-06-01', new Set(), unknown).added).toEqual(days('2025-06', 1, 2, 3, 4, 5));
    expect(tap('2025-06-22', new Set(), unknown).added).toEqual(days('2025-06', 22, 23, 24));
    expect(lastSelectableDay(unknown)).toBe('2025-06-24');
    expect(Object.keys(createStartedPeriodDraft(new Set(), unknown).changes)).toEqual(
      days('2025-06', 20, 21, 22, 23, 24),
    );
  });

  test('is told by what was near', () => {
    expect(getDaysForTap('2025-06-15', saved, facts)).toMatchObject({
      singleDayOnly: true,
      distPrev: 3,
      distNext: Number.POSITIVE_INFINITY,
      isIsolated: true,
    });
    expect(getDaysForTap('2025-05-12', saved, facts)).toMatchObject({ distPrev: 4, isIsolated: false });
  });
});

describe('her own changes', () => {
  const facts = { today: '2025-12-22', threshold: 7, periodLength: 5 };
  const known: DayMap = {
    '20251201': { type: 'REGULAR', isSpotting: true },
    '20251221': { type: 'PERIOD', prediction: true },
    '20251222': { type: 'PERIOD', prediction: false },
    '20251223': { type: 'PERIOD', prediction: false },
    '20251224': { type: 'PERIOD', prediction: true },
    '20251225': { type: 'REGULAR', isSpotting: true },
    '20251227': { type: 'PERIOD', prediction: false },
  };
  const saved = getSavedDays(known, facts);

  test('stand out from the bleeding that the server holds', () => {
    expect([...saved]).toEqual(['2025-12-01', ...days('2025-12', 21, 22, 23)]);
  });

  test('can be taken back before they come, also where they count as spotting', () => {
    const ahead = { '20251225': { type: 'REGULAR', isSpotting: true, prediction: false } } as const;
    expect(tap('2025-12-25', getSavedDays(ahead, facts), facts)).toEqual({
      added: [],
      deleted: ['2025-12-25'],
    });
  });

  test('are not the days that another device logged or took away', () => {
    const changes = toDaySelection(['2025-12-19']);
    const { '20251201': _, ...others } = known;
    const later = getSavedDays({ ...others, '20251023': { type: 'PERIOD' } }, facts);
    expect([...getSelectedDays({ ...toDaySelection(later), ...changes })].sort()).toEqual([
      '2025-10-23',
      ...days('2025-12', 19, 21, 22, 23),
    ]);
    expect(toCalendarEdit(changes)).toEqual({ added: ['2025-12-19'], deleted: [] });
  });

  test('are the coming days of a period that starts today, also those that the server holds', () => {
    const savedValues = toDaySelection(saved);
    const started = createStartedPeriodDraft(saved, facts);
    expect(toCalendarEdit(getUnsavedChanges(started, savedValues))).toEqual({
      added: days('2025-12', 23, 24, 25, 26),
      deleted: [],
    });
    const part = { '2025-12-23': undefined, '2025-12-26': undefined };
    const shorter = formDraftReducer(started, { type: 'change', part, savedValues }) ?? started;
    expect(toCalendarEdit(getUnsavedChanges(shorter, savedValues))).toEqual({
      added: days('2025-12', 24, 25),
      deleted: ['2025-12-23'],
    });
  });
});

test('a pager gets the ticks of three months and of the weeks at their edges', () => {
  // Azar 1404 begins on 22 November, Bahman on 21 January.
  const edges = ['2025-10-15', '2025-10-16', '2025-12-01', '2026-01-27', '2026-01-28'];
  const shown = getDaysNearMonth(new Set([...edges].reverse()), {
    type: 'jalali',
    year: 1404,
    monthIndex: 8,
  });
  expect(shown.map(keyOf)).toEqual(edges.slice(1, 4));
});
