import type { PillReminder, PillReminderBody } from '@mirvela/data/src/reminders/types';
import { WeekDays } from '@mirvela/date';
import i18n, { Namespace } from '@mirvela/i18n';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { isSameRecord } from '../../common/form/formDraft';

const names = i18n.t('COMPONENTS.REMINDERS.PILLS', { ns: Namespace.Mobile, returnObjects: true });

/** The pictures for a medicine. The server stores `icon`. */
export const PillsTypes = [
  { icon: 'Pill1', name: names.PILL },
  { icon: 'Capsule1', name: names.CAPSULE },
  { icon: 'Capsule2', name: names.CAPSULE },
  { icon: 'Syrup', name: names.SYRUP },
  { icon: 'Ampoule', name: names.AMPOULE },
] as const;

export type PillType = (typeof PillsTypes)[number];

export const MAX_DAILY_INTAKES = 4;
const MIDNIGHT = '00:00';

export type ReminderForm = {
  pillName: string;
  /** For example how to take the medicine. The server calls it `text`. */
  note: string;
  /** Days of the week, from 0 (Saturday) to 6 (Friday). */
  days: number[];
  /** Undefined if the server has an icon that this version of the app doesn't know. */
  icon?: PillType['icon'];
  /** New times have the format "21:15", times from the server "21:15:00". */
  times: string[];
  endDate: string | null;
};

export const createEmptyForm = (): ReminderForm => ({
  pillName: '',
  note: '',
  days: WeekDays.map(({ value }) => value),
  icon: 'Pill1',
  times: [MIDNIGHT],
  endDate: null,
});

export function toReminderForm({
  pillName = '',
  text: note,
  days = [],
  icon,
  addedTimes = [],
  endDate,
}: PillReminder): ReminderForm {
  const iconName = fixLegacyIconName(icon ?? 'Pill1');
  const times = addedTimes.map((time) => time.slice(0, 8) || MIDNIGHT);
  return {
    pillName,
    note: note ?? '',
    days,
    icon: PillsTypes.find((pillType) => pillType.icon === iconName)?.icon,
    times: times.length ? times : [MIDNIGHT],
    endDate: endDate || null,
  };
}

export const toRequestBody = ({ note, times, ...otherFields }: ReminderForm): PillReminderBody => ({
  ...otherFields,
  text: note || null,
  numberOfIntakes: times.length,
  times: times.map((time) => `${time}Z`),
});

/**
 * Makes a form comparable with the saved reminder: the server may change spaces, the order of the days, and the order
 * and format of the times.
 */
const normalizeForm = (form: ReminderForm): ReminderForm => ({
  ...form,
  pillName: form.pillName.trim(),
  note: form.note.trim(),
  days: [...form.days].sort(),
  times: form.times.map((time) => time.slice(0, 5)).sort(),
});

/** Whether the server has saved all values of the form in this reminder. */
export const hasSameValues = (form: ReminderForm, reminder: PillReminder) =>
  isSameRecord(normalizeForm(form), normalizeForm(toReminderForm(reminder)));

/** Shortens or extends the list to `timeCount` times. Added times start at midnight. */
export const resizeTimeList = (times: string[], timeCount: number) =>
  Array.from({ length: timeCount }, (_, index) => times[index] ?? MIDNIGHT);
