import type { DayMap } from '@mirvela/data/src/cycle/types';
import { fromDayNumber, toDayNumber } from '../../days.ts';
import { type CycleFacts, createHomeData } from './rules.ts';

const facts: CycleFacts = {
  today: '2025-12-22',
  bleedingDays: [],
  symptoms: {},
  periodLength: 5,
  cycleLength: 28,
  pregnant: false,
};

const block = (first: string, length = 5) =>
  Array.from({ length }, (_, day) => fromDayNumber(toDayNumber(first) + day));

const SIGNS = { PERIOD: 'P', OVULATION: 'O', PMS: 'M', REGULAR: '.' };

/** A letter a day: small for a prediction, "s" for spotting. */
function draw(days: DayMap = {}, first: string, last: string) {
  const text: string[] = [];
  for (let number = toDayNumber(first); number <= toDayNumber(last); number += 1) {
    const day = days[fromDayNumber(number)];
    const sign = day?.isSpotting ? 's' : day ? SIGNS[day.type] : ' ';
    text.push(day?.prediction ? sign.toLowerCase() : sign);
  }
  return text.join('');
}

const december = [...block('2025-11-15'), ...block('2025-12-13')];

test.each<[string, Partial<CycleFacts>, first: string, last: string, days: string]>([
  [
    'the running cycle is predicted from tomorrow on',
    { bleedingDays: december },
    '2025-12-13',
    '2026-01-14',
    'PPPPP.....' + '.ooooo.......mmmmm' + 'ppppp',
  ],
  [
    'a past cycle lasts until the next',
    { bleedingDays: [...block('2025-11-10'), ...block('2025-12-13')] },
    '2025-11-10',
    '2025-12-13',
    'PPPPP...........OOOOO.......MMMMMP',
  ],
  [
    'an overdue cycle goes on, and its period is expected tomorrow',
    { bleedingDays: december, today: '2026-01-12' },
    '2025-12-13',
    '2026-01-17',
    'PPPPP......OOOOO.......MMMMM' + '...' + 'ppppp',
  ],
  [
    'a day by itself is spotting',
    { bleedingDays: [...december, '2025-12-20'] },
    '2025-12-13',
    '2025-12-22',
    'PPPPP..s..',
  ],
  [
    'unless her periods last a day',
    { bleedingDays: ['2025-12-01', '2025-12-20'], periodLength: 1 },
    '2025-12-01',
    '2025-12-22',
    'P.OOOOO.......MMMMM' + 'P..',
  ],
  [
    'a block seven days after the last belongs to it',
    { bleedingDays: [...block('2025-12-01'), ...block('2025-12-12', 2)] },
    '2025-12-01',
    '2025-12-16',
    'PPPPP......ssOOO',
  ],
  [
    'one eight days after it is a new period',
    { bleedingDays: [...block('2025-12-01'), ...block('2025-12-13', 2)] },
    '2025-12-01',
    '2025-12-16',
    'PPPPP..MMMMM' + 'PP..',
  ],
  [
    'days logged ahead are no predictions',
    { bleedingDays: [...block('2025-11-15'), ...block('2025-12-20')] },
    '2025-12-18',
    '2025-12-26',
    'MMPPPPP..',
  ],
  [
    'what she logged before her first period stays',
    { bleedingDays: ['2025-11-02', ...december], symptoms: { '2025-11-04': { mood: [1] } } },
    '2025-11-01',
    '2025-11-16',
    ' s .          PP',
  ],
  [
    'in pregnancy nothing is expected',
    { bleedingDays: december, pregnant: true },
    '2025-12-11',
    '2025-12-26',
    'MMPPPPP.....    ',
  ],
])('%s', (_, given, first, last, days) => {
  const payload = createHomeData({ ...facts, ...given });
  expect(draw(payload.calendar.yearly, first, last)).toBe(days);
});

test('the ranges of the running cycle are its days, and one without a day is absent', () => {
  const bleedingDays = block('2025-12-15', 7);
  const { lastCycle } = createHomeData({ ...facts, bleedingDays, cycleLength: 18 }).homepage;
  expect(lastCycle).toMatchObject({
    period: { start: '2025-12-15', end: '2025-12-21' },
    pms: { start: '2025-12-28', end: '2026-01-01' },
    cycleEnd: '2026-01-01',
    cycleLength: 18,
  });
  expect(lastCycle?.ovulation).toBeUndefined();
  expect(Object.keys(lastCycle?.dates ?? {})).toHaveLength(18);
});

test('predictions reach the end of the last month of either calendar', () => {
  const days = Object.keys(createHomeData({ ...facts, bleedingDays: december }).calendar.yearly ?? {}).sort();
  expect([days[0], days.at(-1)]).toEqual(['2025-11-15', '2027-01-20']);
});
