/** A reminder to take a medicine. The server sends the notifications. */
export type PillReminder = {
  id: number;
  pillName: string;
  /** Text of the notification. */
  text?: string | null;
  /** Days of the week, as values of `WeekDays`. */
  days: number[];
  /** Icon name. May be an old name from an earlier version of the app. */
  icon?: string;
  /** The times of day at which the user is reminded, in local time ("08:30:00"). */
  addedTimes: string[];
  /** Last day of the reminder ("2026-01-30"). */
  endDate?: string | null;
};

export type PillReminderBody = Pick<PillReminder, 'endDate' | 'pillName' | 'text' | 'icon' | 'days'> & {
  numberOfIntakes: number;
  /** Local times of the day with a "Z" at the end. Despite the "Z", they are not converted to UTC. */
  times: string[];
};
