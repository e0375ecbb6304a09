import { Date, DateFormat } from '@mirvela/date';

export type StripDay = {
  /** Its Gregorian date. */
  dateString: string;
  weekDay: string;
  dayOfMonth: string;
  /** As a screen reader says it. */
  name: string;
};

/** Days on each side of the one in the middle … */
const REACH = 10;
/** … but not further than this from now on. */
const AHEAD = 3;

/** The days around one, the oldest first. */
export function dayStrip(date: Date, now = Date()): StripDay[] {
  const ahead = Math.min(REACH, now.add(AHEAD, 'day').diff(date, 'day'));
  return Array.from({ length: REACH + Math.max(0, ahead + 1) }, (_, index) => {
    const day = date.add(index - REACH, 'day');
    return {
      dateString: day.toFormat(DateFormat.Standard, true),
      weekDay: day.toFormat(DateFormat.WeekDay),
      dayOfMonth: day.toFormat(DateFormat.DayOfMonth),
      name: day.toFormat(DateFormat.WeekDayAndDate),
    };
  });
}
