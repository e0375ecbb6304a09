import type { CycleDaysByDate } from '@mirvela/data/src/cycle/types';
import { dayNumberToDateString, toDayNumber } from '../../days.ts';
import { type CycleInput, createHomeData } from './rules.ts';

const cycleInput: CycleInput = {
  today: '2025-12-22',
  bleedingDays: [],
  symptoms: {},
  periodLength: 5,
  cycleLength: 28,
  pregnant: false,
};

const getDays = (firstDay: string, length = 5) =>
  Array.from({ length }, (_, day) => dayNumberToDateString(toDayNumber(firstDay) + day));

const PHASE_LETTERS = { PERIOD: 'P', OVULATION: 'O', PMS: 'M', REGULAR: '.' };

/** Draws each day as one letter. Lower case means that the day is predicted. "s" is spotting. */
function formatDaysAsLetters(days: CycleDaysByDate = {}, firstDay: string, lastDay: string) {
  const letters: string[] = [];
  for (let dayNumber = toDayNumber(firstDay); dayNumber <= toDayNumber(lastDay); dayNumber += 1) {
    const day = days[dayNumberToDateString(dayNumber)];
    const letter = day?.isSpotting ? 's' : day ? PHASE_LETTERS[day.type] : ' ';
    letters.push(day?.prediction ? letter.toLowerCase() : letter);
  }
  return letters.join('');
}

const novemberAndDecember = [...getDays('2025-11-15'), ...getDays('2025-12-13')];

test.each<[string, Partial<CycleInput>, firstDay: string, lastDay: string, days: string]>([
  [
    'the current cycle is predicted from tomorrow on',
    { bleedingDays: novemberAndDecember },
    '2025-12-13',
    '2026-01-14',
    'PPPPP.....' + '.ooooo.......mmmmm' + 'ppppp',
  ],
  [
    'a past cycle lasts until the next one starts',
    { bleedingDays: [...getDays('2025-11-10'), ...getDays('2025-12-13')] },
    '2025-11-10',
    '2025-12-13',
    'PPPPP...........OOOOO.......MMMMMP',
  ],
  [
    'a late cycle continues until today, and its period is predicted for tomorrow',
    { bleedingDays: novemberAndDecember, today: '2026-01-12' },
    '2025-12-13',
    '2026-01-17',
    'PPPPP......OOOOO.......MMMMM' + '...' + 'ppppp',
  ],
  [
    'a single day of bleeding is spotting',
    { bleedingDays: [...novemberAndDecember, '2025-12-20'] },
    '2025-12-13',
    '2025-12-22',
    'PPPPP..s..',
  ],
  [
    'a single day is a period if the periods of the user last one day',
    { bleedingDays: ['2025-12-01', '2025-12-20'], periodLength: 1 },
    '2025-12-01',
    '2025-12-22',
    'P.OOOOO.......MMMMM' + 'P..',
  ],
  [
    'bleeding seven days after a period belongs to the same cycle',
    { bleedingDays: [...getDays('2025-12-01'), ...getDays('2025-12-12', 2)] },
    '2025-12-01',
    '2025-12-16',
    'PPPPP......ssOOO',
  ],
  [
    'bleeding eight days after a period starts a new cycle',
    { bleedingDays: [...getDays('2025-12-01'), ...getDays('2025-12-13', 2)] },
    '2025-12-01',
    '2025-12-16',
    'PPPPP..MMMMM' + 'PP..',
  ],
  [
    'future days that the user has logged are not predictions',
    { bleedingDays: [...getDays('2025-11-15'), ...getDays('2025-12-20')] },
    '2025-12-18',
    '2025-12-26',
    'MMPPPPP..',
  ],
  [
    'days that were logged before the first period stay visible',
    { bleedingDays: ['2025-11-02', ...novemberAndDecember], symptoms: { '2025-11-04': { mood: [1] } } },
    '2025-11-01',
    '2025-11-16',
    ' s .          PP',
  ],
  [
    'nothing is predicted during a pregnancy',
    { bleedingDays: novemberAndDecember, pregnant: true },
    '2025-12-11',
    '2025-12-26',
    'MMPPPPP.....    ',
  ],
])('%s', (_, given, firstDay, lastDay, days) => {
  const payload = createHomeData({ ...cycleInput, ...given });
  expect(formatDaysAsLetters(payload.calendar.yearly, firstDay, lastDay)).toBe(days);
});

test('the last cycle contains the dates of its phases, and a phase without days is missing', () => {
  const bleedingDays = getDays('2025-12-15', 7);
  const { lastCycle } = createHomeData({ ...cycleInput, bleedingDays, cycleLength: 18 }).homepage;
  expect(lastCycle).toMatchObject({
    period: { start: '2025-12-15', end: '2025-12-21' },
    pms: { start: '2025-12-28', end: '2026-01-01' },
    cycleEnd: '2026-01-01',
    cycleLength: 18,
  });
  expect(lastCycle?.ovulation).toBeUndefined();
  expect(Object.keys(lastCycle?.dates ?? {})).toHaveLength(18);
});

test('predictions end with the month that ends later, Jalali or Gregorian', () => {
  const days = Object.keys(
    createHomeData({ ...cycleInput, bleedingDays: novemberAndDecember }).calendar.yearly ?? {},
  ).sort();
  expect([days[0], days.at(-1)]).toEqual(['2025-11-15', '2027-01-20']);
});
