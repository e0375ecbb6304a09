/** A medicine that she takes. The server sends the messages. */
export type PillReminder = {
  id: number;
  pillName: string;
  /** What the message says. */
  text?: string | null;
  /** Values of `WeekDays`. */
  days: number[];
  /** The name of an icon, also an old one. */
  icon?: string;
  /** Clock times as she reads them, "08:30:00". */
  addedTimes: string[];
  /** The last day, "2026-01-30". */
  endDate?: string | null;
};

export type PillReminderBody = Pick<PillReminder, 'endDate' | 'pillName' | 'text' | 'icon' | 'days'> & {
  numberOfIntakes: number;
  /** The same clock times with a "Z" behind, which shifts nothing. */
  times: string[];
};
