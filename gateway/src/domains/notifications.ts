import { NotificationIconType } from '@mirvela/data/src/notifications/enums';
import type { NotificationRecord, UndeliveredNotification } from '@mirvela/data/src/notifications/types';
import { defineDomain, GatewayResponse, paginate } from '../domain.ts';

type State = {
  /** The newest first. */
  entries: NotificationRecord[];
  unseen: Set<NotificationRecord['id']>;
  /** What push did not bring. */
  undelivered: NotificationRecord[];
};

const HOUR = 60 * 60 * 1000;
const ENTRIES = 45;
const UNSEEN = 3;

const MESSAGES: [type: NotificationIconType, title: string, body: string, url: string][] = [
  [NotificationIconType.NonOCReminder, 'وقت قرص آهن است', 'بعد از صبحانه، با یک لیوان آب.', '/reminders'],
  [
    NotificationIconType.PushNotification,
    'دکتر رستمی پاسخ داد',
    'پاسخ پزشک به پرسش شما رسیده است. برای خواندن آن گفت‌وگو را باز کنید.',
    '/chat/R101',
  ],
  [
    NotificationIconType.Other,
    'پریود شما نزدیک است',
    'احتمالاً سه روز دیگر شروع می‌شود. نوار بهداشتی همراه داشته باشید.',
    '/calendar',
  ],
  [
    NotificationIconType.Insight,
    'مقاله‌ای تازه برای شما',
    'چرا خواب در روزهای پیش از پریود سبک‌تر می‌شود؟',
    '/article-details/12',
  ],
  [
    NotificationIconType.InsightComment,
    'پاسخی به نظر شما',
    'یکی از خوانندگان به نظر شما پاسخ داده است.',
    '/article-comments/12',
  ],
  [
    NotificationIconType.InApp,
    'امروز چه حالی دارید؟',
    'علائم امروز را ثبت کنید تا پیش‌بینی‌ها دقیق‌تر شوند.',
    '/add-symptoms',
  ],
];

const WELCOME: (typeof MESSAGES)[0] = [
  NotificationIconType.Other,
  'به میرولا خوش آمدید',
  'از اینجا می‌توانید پیام‌های میرولا را دوباره ببینید.',
  '/home',
];

function entryAt(index: number, now: number): NotificationRecord {
  const message = index === ENTRIES - 1 ? WELCOME : MESSAGES[index % MESSAGES.length];
  const [notificationType, title, body, url] = message ?? WELCOME;
  const id = ENTRIES - index;
  return {
    id,
    title,
    body,
    notificationType,
    registrationDate: new Date(now - 7 * index * HOUR).toISOString(),
    payload: { type: 'in-app', url, clickInfo: { inAppClickId: `n-${id}` } },
  };
}

const messageOf =
  (host = '') =>
  ({ id, title, body, payload }: NotificationRecord): UndeliveredNotification => ({
    notification: { title, body },
    data: { payload: { type: payload?.type, url: payload?.url }, url: `http://${host}/opened/${id}` },
  });

/** What the app has told her, and what waits to be told. */
export const notifications = defineDomain<State>({
  name: 'notifications',
  seed(seed, world) {
    const length = seed === 'new' ? 0 : ENTRIES;
    const entries = Array.from({ length }, (_, index) => entryAt(index, world.now()));
    const newest = entries.slice(0, UNSEEN);
    return { entries, unseen: new Set(newest.map(({ id }) => id)), undelivered: newest };
  },
  routes: {
    'GET v1/notification/'(request, { entries, unseen }) {
      const answer = paginate(
        request,
        entries.map((entry) => ({ ...entry, notificationDetails: [{ seen: !unseen.has(entry.id) }] })),
      );
      // This answer still shows them as new.
      if (request.query.update === 'true') for (const { id } of answer.results) unseen.delete(id);
      return answer;
    },
    'GET v1/notification/unread_notifications_count/': (_request, { unseen }) => ({
      unreadNotificationsCount: unseen.size,
    }),
    'POST v1/notification/click/:id/': () => ({}),
    'GET v1/notification/not-sent-notifications/'({ headers }, state) {
      const results = state.undelivered.map(messageOf(headers.host));
      state.undelivered = [];
      return { results };
    },
    /** Counts who opens a message. The address stands in the message itself. */
    'GET /opened/:id': { isPublic: true, handle: () => new GatewayResponse(204) },
  },
});
