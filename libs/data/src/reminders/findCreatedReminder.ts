import type { PillReminder, PillReminderBody } from './types';

type Content = Pick<PillReminder, 'pillName' | 'text' | 'days' | 'endDate'>;

/** What a reminder says, however the server writes it. */
const contentOf = ({ pillName = '', text, days = [], endDate }: Content, times: string[] = []) =>
  JSON.stringify([
    pillName.trim(),
    text?.trim() || null,
    [...days].sort(),
    times.map((time) => time.slice(0, 5)).sort(),
    endDate || null,
  ]);

/** What saves of one new reminder have sent, and the reminders that were there before. */
export type SaveAttempts = { sent?: PillReminderBody[]; existingIds?: number[] };

/** The reminder that the server made of one of the tries, though its answer never came. */
export function findCreatedReminder(
  reminders: PillReminder[],
  { sent = [], existingIds = [] }: SaveAttempts,
) {
  const contents = sent.map((body) => contentOf(body, body.times));
  return reminders.find(
    (reminder) =>
      !existingIds.includes(reminder.id) && contents.includes(contentOf(reminder, reminder.addedTimes)),
  );
}
