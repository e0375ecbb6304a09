import { Date } from './date';
import { DateFormat } from './formats';

const ANY_SATURDAY = '2025-12-20';

/**
 * Saturday is 0. The server uses the same numbers, so don't replace them with those of `Date.day()`, where Sunday is 0.
 */
export const WeekDays = Array.from({ length: 7 }, (_, value) => ({
  value,
  label: Date(ANY_SATURDAY).add(value, 'day').toFormat(DateFormat.WeekDay),
}));
