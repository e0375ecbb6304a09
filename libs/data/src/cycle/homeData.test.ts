import { Date } from '@mirvela/date';
import { getHomeToEdit } from './homeData';
import { CyclePhase, type HomeData } from './types';

type Home = Partial<HomeData> | undefined;
const now: Home = { calendar: { yearly: {} } };
const before: Home = { calendar: { yearly: {} } };
const noList: Home = { calendar: {} };
const noCalendar: Home = { homepage: { pregnant: false } };
const pregnant: Home = { homepage: { pregnant: true } };
const noFacts = { homepage: {} } as Home;
const cycleOf = (day: string): Home => ({
  homepage: {
    pregnant: false,
    lastCycle: { cycleEnd: '2026-01-09', dates: { [day]: { type: CyclePhase.Regular } } },
  },
});
const thisCycle = cycleOf('20251216');

// Answers come without their null, and the cache has an empty calendar for one that didn't come.
test.each<[string, Home, Home, Home]>([
  ['what the server has', now, before, now],
  ['what was known last, after a breakdown', undefined, before, before],
  ['what was known last, after an answer without her calendar', {}, before, before],
  ['what was known last, after a calendar without a list', noList, before, before],
  ['a calendar that has no list yet', noList, undefined, noList],
  ['all but a calendar, when none was known', noCalendar, noList, noCalendar],
  ['what was known last, after all but her calendar', noCalendar, before, before],
  ['her current cycle, without her calendar', thisCycle, noList, thisCycle],
  ['nothing, when it is older than all that came', cycleOf('20251217'), noList, undefined],
  ['nothing, when nobody knows whether she has a calendar', noCalendar, undefined, undefined],
  ['nothing, after a breakdown', undefined, undefined, undefined],
  ['nothing, after an answer without her calendar', {}, undefined, undefined],
  ['nothing, when her calendar has been missing before', {}, noList, undefined],
  ['nothing, when it is missing while she is pregnant', pregnant, noList, undefined],
  ['nothing, when nobody knows whether she is pregnant', noFacts, noList, undefined],
])('a day is changed upon %s', (_, answer, last, home) => {
  const edited = () => getHomeToEdit(Date('2025-12-16'), answer, last);
  if (home) expect(edited()).toBe(home);
  else expect(edited).toThrow();
});
