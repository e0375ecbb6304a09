import type { ShipmentTimeSlot } from '@mirvela/data/src/shop/delivery';
import { Date, DateFormat } from '@mirvela/date';

/** A time as the clock at the door shows it, wherever she is now. */
const atTheDoor = (time: string) => Date(time.replace(/[+-]\d\d:?\d\d$/, ''));

/** The day and the hours of a delivery, as they are written for her. */
export const formatSlot = ({ start, end }: ShipmentTimeSlot) => ({
  date: atTheDoor(start).toFormat(DateFormat.WeekDayAndDate),
  start: atTheDoor(start).toFormat(DateFormat.Hour),
  end: atTheDoor(end).toFormat(DateFormat.Hour),
});
