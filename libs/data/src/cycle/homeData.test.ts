import { Date } from '@mirvela/date';
import { getHomeDataForDayEdit } from './homeData';
import { CyclePhase, type HomeData } from './types';

type Home = Partial<HomeData> | undefined;
const latestHome: Home = { calendar: { yearly: {} } };
const cachedHome: Home = { calendar: { yearly: {} } };
const homeWithoutCalendarDays: Home = { calendar: {} };
const homeWithoutCalendar: Home = { homepage: { pregnant: false } };
const homeOfPregnantUser: Home = { homepage: { pregnant: true } };
const homeWithoutPregnancyMode = { homepage: {} } as Home;
const createHomeWithCycleDay = (day: string): Home => ({
  homepage: {
    pregnant: false,
    lastCycle: { cycleEnd: '2026-01-09', dates: { [day]: { type: CyclePhase.Regular } } },
  },
});
const homeWithDayInCycle = createHomeWithCycleDay('20251216');

// Columns: which data is expected, the latest response, the cached data, the expected result (undefined for an error).
// Responses can lack the calendar, because the client removes null fields.
test.each<[string, Home, Home, Home]>([
  ['the latest response', latestHome, cachedHome, latestHome],
  ['the cached data after a server error', undefined, cachedHome, cachedHome],
  ['the cached data if the response is empty', {}, cachedHome, cachedHome],
  [
    'the cached data if the calendar in the response has no days',
    homeWithoutCalendarDays,
    cachedHome,
    cachedHome,
  ],
  [
    'a calendar without days if nothing is cached',
    homeWithoutCalendarDays,
    undefined,
    homeWithoutCalendarDays,
  ],
  [
    'a response without a calendar if no calendar days are cached',
    homeWithoutCalendar,
    homeWithoutCalendarDays,
    homeWithoutCalendar,
  ],
  [
    'the cached data if only the calendar is missing in the response',
    homeWithoutCalendar,
    cachedHome,
    cachedHome,
  ],
  [
    'the current cycle if it contains the day and the calendar is missing',
    homeWithDayInCycle,
    homeWithoutCalendarDays,
    homeWithDayInCycle,
  ],
  [
    'an error if neither calendar nor current cycle contains the day',
    createHomeWithCycleDay('20251217'),
    homeWithoutCalendarDays,
    undefined,
  ],
  ['an error if the calendar is missing and nothing is cached', homeWithoutCalendar, undefined, undefined],
  ['an error after a server error if nothing is cached', undefined, undefined, undefined],
  ['an error if the response is empty and nothing is cached', {}, undefined, undefined],
  [
    'an error if the response is empty and no calendar days are cached',
    {},
    homeWithoutCalendarDays,
    undefined,
  ],
  [
    'an error if the calendar of a pregnant user is missing',
    homeOfPregnantUser,
    homeWithoutCalendarDays,
    undefined,
  ],
  [
    'an error if the response has neither a calendar nor the pregnancy mode',
    homeWithoutPregnancyMode,
    homeWithoutCalendarDays,
    undefined,
  ],
])('getHomeToEdit gives %s', (_title, response, cached, expected) => {
  const getResult = () => getHomeDataForDayEdit(Date('2025-12-16'), response, cached);
  if (expected) expect(getResult()).toBe(expected);
  else expect(getResult).toThrow();
});
