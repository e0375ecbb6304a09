import type { PillReminder, PillReminderBody } from './types';

type ReminderContent = Pick<PillReminder, 'pillName' | 'text' | 'days' | 'endDate'>;

/**
 * Converts a reminder to comparable text. The server may change spaces, empty values, the order of the days and the
 * format of times. Other fields, such as the icon, are left out: if the server returned one of them in another format,
 * the reminder wouldn't be found, and a retry would create a duplicate.
 */
const serializeContent = (
  { pillName = '', text, days = [], endDate }: ReminderContent,
  times: string[] = [],
) =>
  JSON.stringify([
    pillName.trim(),
    text?.trim() || null,
    [...days].sort(),
    times.map((time) => time.slice(0, 5)).sort(),
    endDate || null,
  ]);

/**
 * Remembers all attempts to save one new reminder: the sent request bodies, and the ids of the reminders that existed
 * before.
 */
export type ReminderSaveAttempts = { sentBodies?: PillReminderBody[]; idsBeforeFirstAttempt?: number[] };

/** Finds the reminder that an earlier attempt created on the server, although its response never arrived. */
export function findCreatedReminder(
  reminders: PillReminder[],
  { sentBodies = [], idsBeforeFirstAttempt = [] }: ReminderSaveAttempts,
) {
  const sentContents = sentBodies.map((body) => serializeContent(body, body.times));
  return reminders.find(
    (reminder) =>
      !idsBeforeFirstAttempt.includes(reminder.id) &&
      sentContents.includes(serializeContent(reminder, reminder.addedTimes)),
  );
}
