import type { ShipmentTimeSlot } from '@mirvela/data/src/shop/delivery';
import { Date, DateFormat } from '@mirvela/date';

/** Ignores the time zone. The result is the local time at the delivery address, even if the user is abroad. */
const parseLocalTime = (time: string) => Date(time.replace(/[+-]\d\d:?\d\d$/, ''));

export const formatSlot = ({ start, end }: ShipmentTimeSlot) => ({
  date: parseLocalTime(start).toFormat(DateFormat.WeekDayAndDate),
  start: parseLocalTime(start).toFormat(DateFormat.Hour),
  end: parseLocalTime(end).toFormat(DateFormat.Hour),
});
