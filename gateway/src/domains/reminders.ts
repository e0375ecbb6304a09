import type { PillReminder } from '@mirvela/data/src/reminders/types';
import { fromDayNumber, getTehranDate, isDateString, toDayNumber } from '../days.ts';
import { defineDomain, errorResponse, type GatewayRequest } from '../domain.ts';

type State = { reminders: PillReminder[]; nextId: number };

const seeded = (today: string): PillReminder[] => [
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
    endDate: fromDayNumber(toDayNumber(today) + 28),
  },
];

const TIME = /^(?:[01]\d|2[0-3]):[0-5]\d(?::[0-5]\d)?Z$/;

const isTime = (time: unknown) => typeof time === 'string' && TIME.test(time);
const isWeekDay = (day: unknown) => Number.isInteger(day) && Number(day) >= 0 && Number(day) <= 6;

/** What a body makes of a reminder, or nothing for one that would never ring as she wants. */
function written({ body }: GatewayRequest): Omit<PillReminder, 'id'> | undefined {
  const { pillName, text = null, days, times, numberOfIntakes, endDate = null, icon } = body;
  const isSound =
    typeof pillName === 'string' &&
    pillName !== '' &&
    Array.isArray(days) &&
    days.every(isWeekDay) &&
    Array.isArray(times) &&
    times.length === numberOfIntakes &&
    times.every(isTime) &&
    (endDate === null || isDateString(endDate));
  if (!isSound) return undefined;
  // "21:15Z" is stored as "21:15:00".
  const addedTimes = times.map((time: string) => `${time.replace('Z', '')}:00`.slice(0, 8));
  return { pillName, text, days, addedTimes, endDate, ...(icon && { icon }) };
}

const refuseBody = () => errorResponse(400, 'اطلاعات یادآور درست نیست.');
const refuseId = () => errorResponse(404, 'این یادآور پیدا نشد.');

const find = ({ params }: GatewayRequest, { reminders }: State) =>
  reminders.find(({ id }) => String(id) === params.id);

/** The medicines of which she is reminded. */
export const reminders = defineDomain<State>({
  name: 'reminders',
  seed: (name, world) => {
    const known = name === 'cycle' ? seeded(getTehranDate(world.now())) : [];
    return { reminders: known, nextId: known.length + 1 };
  },
  routes: {
    'GET v2/period/non-oc-reminder/': (_request, state) => state.reminders,

    'POST v2/period/non-oc-reminder/'(request, state) {
      const reminder = written(request);
      if (!reminder) return refuseBody();
      const added = { id: state.nextId++, icon: 'Pill1', ...reminder };
      state.reminders.push(added);
      return added;
    },

    'GET v2/period/non-oc-reminder/:id/': (request, state) => find(request, state) ?? refuseId(),

    'PUT v2/period/non-oc-reminder/:id/'(request, state) {
      const stored = find(request, state);
      if (!stored) return refuseId();
      const reminder = written(request);
      return reminder ? Object.assign(stored, reminder) : refuseBody();
    },

    'PATCH v2/period/non-oc-reminder/:id/'(request, state) {
      const stored = find(request, state);
      if (!stored) return refuseId();
      if (request.body.hasDeleted) state.reminders = state.reminders.filter((one) => one !== stored);
      return {};
    },
  },
});
