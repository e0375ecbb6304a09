/*
 * Stores an account's medicine reminders and lets the app list, create, read, replace and delete
 * them. Creating and replacing share parseReminder, which validates the request and converts it to
 * the stored form in one step. Routes for a single reminder look it up first, so an unknown id
 * gives a 404 even if the body is invalid too.
 */
import type { PillReminder } from '@mirvela/data/src/reminders/types';
import { dayNumberToDateString, getTehranDate, isDateString, toDayNumber } from '../days.ts';
import { defineDomain, errorResponse, type GatewayRequest } from '../domain.ts';

type RemindersState = { reminders: PillReminder[]; nextId: number };

const createReminders = (today: string): PillReminder[] => [
  {
    id: 1,
    pillName: 'قرص آهن',
    text: 'بعد از صبحانه',
    days: [0, 1, 2, 3, 4, 5, 6],
    icon: 'Pill1',
    addedTimes: ['08:30:00'],
    endDate: null,
  },
  {
    id: 2,
    pillName: 'شربت',
    text: null,
    days: [0, 3],
    icon: 'Syrup',
    addedTimes: ['08:00:00', '20:00:00'],
    endDate: dayNumberToDateString(toDayNumber(today) + 28),
  },
];

/**
 * Seconds are optional but the final Z is required: "21:15Z" and "21:15:30Z" match, "24:00Z" and
 * "21:15" don't.
 */
const TIME_PATTERN = /^(?:[01]\d|2[0-3]):[0-5]\d(?::[0-5]\d)?Z$/;

const isTime = (time: unknown) => typeof time === 'string' && TIME_PATTERN.test(time);
/**
 * Number.isInteger is false for the string "3", so only real numbers from 0 to 6 pass.
 */
const isWeekDay = (day: unknown) => Number.isInteger(day) && Number(day) >= 0 && Number(day) <= 6;

/** Reads a reminder from a request. Returns undefined if it is invalid, because such a reminder might never ring. */
function parseReminder({ body }: GatewayRequest): Omit<PillReminder, 'id'> | undefined {
  const { pillName, text = null, days, times, numberOfIntakes, endDate = null, icon } = body;
  // numberOfIntakes only cross-checks the length of `times` and isn't stored.
  const isValid =
    typeof pillName === 'string' &&
    pillName !== '' &&
    Array.isArray(days) &&
    days.every(isWeekDay) &&
    Array.isArray(times) &&
    times.length === numberOfIntakes &&
    times.every(isTime) &&
    (endDate === null || isDateString(endDate));
  if (!isValid) return undefined;
  // The app sends "21:15Z", but the server stores and returns "21:15:00".
  const addedTimes = times.map((time: string) => `${time.replace('Z', '')}:00`.slice(0, 8));
  // An empty icon is left out instead of being set to undefined, so that merging this result keeps
  // the default icon on POST and the stored one on PUT.
  return { pillName, text, days, addedTimes, endDate, ...(icon && { icon }) };
}

const createInvalidReminderError = () => errorResponse(400, 'اطلاعات یادآور درست نیست.');
const reminderNotFound = () => errorResponse(404, 'این یادآور پیدا نشد.');

const findReminder = ({ params }: GatewayRequest, { reminders }: RemindersState) =>
  reminders.find(({ id }) => String(id) === params.id);

/** Reminders to take medicine. */
export const reminders = defineDomain<RemindersState>({
  name: 'reminders',
  // The next id follows from the count, which works because the initial ids run from 1 without
  // gaps: two reminders give 3, an empty list gives 1.
  createState: (seed, simulation) => {
    const initialReminders = seed === 'cycle' ? createReminders(getTehranDate(simulation.now())) : [];
    return { reminders: initialReminders, nextId: initialReminders.length + 1 };
  },
  routes: {
    'GET v2/period/non-oc-reminder/': (_request, state) => state.reminders,

    'POST v2/period/non-oc-reminder/'(request, state) {
      const reminder = parseReminder(request);
      if (!reminder) return createInvalidReminderError();
      // The parsed reminder comes last so that its icon, if present, replaces the default.
      const newReminder = { id: state.nextId++, icon: 'Pill1', ...reminder };
      state.reminders.push(newReminder);
      return newReminder;
    },

    'GET v2/period/non-oc-reminder/:id/': (request, state) =>
      findReminder(request, state) ?? reminderNotFound(),

    'PUT v2/period/non-oc-reminder/:id/'(request, state) {
      const storedReminder = findReminder(request, state);
      if (!storedReminder) return reminderNotFound();
      const reminder = parseReminder(request);
      // Updates the stored object in place, which keeps its id and its position in the list. An
      // omitted text or end date becomes null, not the earlier value.
      return reminder ? Object.assign(storedReminder, reminder) : createInvalidReminderError();
    },

    'PATCH v2/period/non-oc-reminder/:id/'(request, state) {
      const storedReminder = findReminder(request, state);
      if (!storedReminder) return reminderNotFound();
      // Deletion is the only change this route makes; other bodies leave the reminder as it is and
      // still get an empty object.
      if (request.body.hasDeleted)
        state.reminders = state.reminders.filter((reminder) => reminder !== storedReminder);
      return {};
    },
  },
});
