import { Date, DateFormat } from '@mirvela/date';
import { type CycleDaysByDate, CyclePhase, type HomeData } from './types';

/**
 * Extends the current cycle to today if its expected last day has passed. The server's data ends on that day, so the
 * days since then would be missing on the screen. Returns a copy, which can be extended again on a later day.
 */
export function extendOverdueCycle(home: HomeData, now?: string): HomeData {
  const { lastCycle, cycleStatus } = home.homepage;
  if (!lastCycle?.cycleEnd || !lastCycle.period?.start || !lastCycle.dates) return home;
  const today = Date(now);
  const expectedEnd = Date(lastCycle.cycleEnd);
  const daysOverdue = today.diff(expectedEnd, 'day');
  if (!(daysOverdue > 0)) return home;

  const expectedLength = expectedEnd.diff(lastCycle.period.start, 'day') + 1;
  const addedDays: CycleDaysByDate = {};
  for (let day = 1; day <= daysOverdue; day += 1) {
    const key = expectedEnd.add(day, 'day').toFormat(DateFormat.API, true);
    addedDays[key] = {
      day: expectedLength + day,
      type: CyclePhase.Regular,
      prediction: false,
      isSpotting: false,
      unusual: false,
      symptoms: home.calendar.yearly?.[key]?.symptoms ?? {},
    };
  }
  const { extension } = lastCycle;
  const extensionStart = extension?.end === lastCycle.cycleEnd ? extension.start : lastCycle.cycleEnd;
  const todayText = today.toFormat(DateFormat.Standard, true);
  const extendedCycle = cycleStatus?.extendedCycle;
  return {
    ...home,
    homepage: {
      ...home.homepage,
      lastCycle: {
        ...lastCycle,
        dates: { ...lastCycle.dates, ...addedDays },
        pms: undefined,
        cycleEnd: todayText,
        cycleLength: expectedLength + daysOverdue,
        extension: { start: extensionStart, end: todayText },
      },
      ...(cycleStatus && {
        cycleStatus: {
          ...cycleStatus,
          extendedCycle: { ...extendedCycle, days: (extendedCycle?.days ?? 0) + daysOverdue },
        },
      }),
    },
  };
}

/**
 * Updates data that was loaded on an earlier day. Extends an overdue cycle. Also removes predicted periods from past
 * days: if the period had come, the user would have logged it.
 */
export function updateHomeDataToToday(home: HomeData, today?: string): HomeData {
  const extendedHome = extendOverdueCycle(home, today);
  // Don't create a missing calendar. An empty one would mean that nothing was logged on any day.
  if (extendedHome === home || !home.calendar.yearly) return extendedHome;
  const daysByDate = { ...home.calendar.yearly };
  for (const [key, day] of Object.entries(extendedHome.homepage.lastCycle?.dates ?? {}))
    if (daysByDate[key]?.prediction && !day.prediction) daysByDate[key] = day;
  return { ...extendedHome, calendar: { ...home.calendar, yearly: daysByDate } };
}
