import { Date, DateFormat } from '@mirvela/date';

export type DayTexts = {
  /** The Gregorian date, for example "2025-12-22". */
  dateString: string;
  weekDay: string;
  dayOfMonth: string;
  /** The date as screen readers announce it. */
  accessibilityLabel: string;
};

const MAX_DAYS_PER_SIDE = 10;
const MAX_FUTURE_DAYS = 3;

/** Returns the days around a date, the oldest first. The strip ends at most three days after today. */
export function getDaysAround(centerDate: Date, now = Date()): DayTexts[] {
  const dayCountAfter = Math.min(MAX_DAYS_PER_SIDE, now.add(MAX_FUTURE_DAYS, 'day').diff(centerDate, 'day'));
  return Array.from({ length: MAX_DAYS_PER_SIDE + Math.max(0, dayCountAfter + 1) }, (_, index) => {
    const day = centerDate.add(index - MAX_DAYS_PER_SIDE, 'day');
    return {
      dateString: day.toFormat(DateFormat.Standard, true),
      weekDay: day.toFormat(DateFormat.WeekDay),
      dayOfMonth: day.toFormat(DateFormat.DayOfMonth),
      accessibilityLabel: day.toFormat(DateFormat.WeekDayAndDate),
    };
  });
}
