import { Date } from './date';
import { DateFormat } from './formats';

const SATURDAY = '2025-12-20';

/** From Saturday on; the server knows them by these numbers. */
export const WeekDays = Array.from({ length: 7 }, (_, value) => ({
  value,
  label: Date(SATURDAY).add(value, 'day').toFormat(DateFormat.WeekDay),
}));
