import { Date, DateFormat } from '@mirvela/date';

export type DayLabels = {
  /** The Gregorian date, for example "2025-12-22". */
  dateString: string;
  weekDay: string;
  dayOfMonth: string;
  /** The date as screen readers announce it. */
  accessibilityLabel: string;
};

const MAX_DAYS_BEFORE_AND_AFTER = 10;
const MAX_FUTURE_DAYS = 3;

/** Returns the days around a date, the oldest first. The strip ends at most three days after today. */
export function getDaysAround(centerDate: Date, now = Date()): DayLabels[] {
  const dayCountAfter = Math.min(
    MAX_DAYS_BEFORE_AND_AFTER,
    now.add(MAX_FUTURE_DAYS, 'day').diff(centerDate, 'day'),
  );
  return Array.from({ length: MAX_DAYS_BEFORE_AND_AFTER + Math.max(0, dayCountAfter + 1) }, (_, index) => {
    const day = centerDate.add(index - MAX_DAYS_BEFORE_AND_AFTER, 'day');
    return {
      dateString: day.toFormat(DateFormat.Standard, true),
      weekDay: day.toFormat(DateFormat.WeekDay),
      dayOfMonth: day.toFormat(DateFormat.DayOfMonth),
      accessibilityLabel: day.toFormat(DateFormat.WeekDayAndDate),
    };
  });
}
