import { homeToEdit } from './facts';
import type { HomeData } from './types';

type Home = Partial<HomeData> | undefined;
const now: Home = { calendar: { yearly: {} } };
const before: Home = { calendar: { yearly: {} } };
const noList: Home = { calendar: {} };
const noCalendar: Home = { homepage: { pregnant: false } };

// Answers come without their null, and the cache has an empty calendar for one that didn't come.
test.each<[string, Home, Home, Home]>([
  ['what the server has', now, before, now],
  ['what was known last, after a breakdown', undefined, before, before],
  ['what was known last, after an answer without her calendar', {}, before, before],
  ['what was known last, after a calendar without a list', noList, before, before],
  ['a calendar that has no list yet', noList, undefined, noList],
  ['all but a calendar, when none was known', noCalendar, noList, noCalendar],
  ['what was known last, after all but her calendar', noCalendar, before, before],
  ['nothing, when nobody knows whether she has a calendar', noCalendar, undefined, undefined],
  ['nothing, after a breakdown', undefined, undefined, undefined],
  ['nothing, after an answer without her calendar', {}, undefined, undefined],
  ['nothing, when her calendar has been missing before', {}, noList, undefined],
])('a day is changed upon %s', (_, answer, last, home) => {
  if (home) expect(homeToEdit(answer, last)).toBe(home);
  else expect(() => homeToEdit(answer, last)).toThrow();
});
