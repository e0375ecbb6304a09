import { NotificationIconType } from '@mirvela/data/src/notifications/enums';
import type { NotificationRecord, UndeliveredNotification } from '@mirvela/data/src/notifications/types';
import { defineDomain, GatewayResponse, paginate } from '../domain.ts';

type NotificationsState = {
  /** Newest first. */
  allNotifications: NotificationRecord[];
  unseenIds: Set<NotificationRecord['id']>;
  /** Notifications that push messages didn't deliver. The app fetches them by polling. */
  undeliveredNotifications: NotificationRecord[];
};

const HOUR_MS = 60 * 60 * 1000;
const NOTIFICATION_COUNT = 45;
const UNSEEN_COUNT = 3;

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

const WELCOME_MESSAGE: (typeof MESSAGES)[0] = [
  NotificationIconType.Other,
  'به میرولا خوش آمدید',
  'از اینجا می‌توانید پیام‌های میرولا را دوباره ببینید.',
  '/home',
];

function createNotification(index: number, now: number): NotificationRecord {
  const message = index === NOTIFICATION_COUNT - 1 ? WELCOME_MESSAGE : MESSAGES[index % MESSAGES.length];
  const [notificationType, title, body, url] = message ?? WELCOME_MESSAGE;
  const id = NOTIFICATION_COUNT - index;
  return {
    id,
    title,
    body,
    notificationType,
    registrationDate: new Date(now - 7 * index * HOUR_MS).toISOString(),
    payload: { type: 'in-app', url, clickInfo: { inAppClickId: `n-${id}` } },
  };
}

const toUndeliveredNotification =
  (host = '') =>
  ({ id, title, body, payload }: NotificationRecord): UndeliveredNotification => ({
    notification: { title, body },
    data: { payload: { type: payload?.type, url: payload?.url }, url: `http://${host}/opened/${id}` },
  });

/** The list of the user's notifications, and those that still have to be delivered. */
export const notifications = defineDomain<NotificationsState>({
  name: 'notifications',
  createState(seed, simulation) {
    const length = seed === 'new' ? 0 : NOTIFICATION_COUNT;
    const allNotifications = Array.from({ length }, (_, index) =>
      createNotification(index, simulation.now()),
    );
    const newestNotifications = allNotifications.slice(0, UNSEEN_COUNT);
    return {
      allNotifications,
      unseenIds: new Set(newestNotifications.map(({ id }) => id)),
      undeliveredNotifications: newestNotifications,
    };
  },
  routes: {
    'GET v1/notification/'(request, { allNotifications, unseenIds }) {
      const page = paginate(
        request,
        allNotifications.map((notification) => ({
          ...notification,
          notificationDetails: [{ seen: !unseenIds.has(notification.id) }],
        })),
      );
      // Mark them as seen only after creating the response, because the app still has to show them as new this time.
      if (request.query.update === 'true') for (const { id } of page.results) unseenIds.delete(id);
      return page;
    },
    'GET v1/notification/unread_notifications_count/': (_request, { unseenIds }) => ({
      unreadNotificationsCount: unseenIds.size,
    }),
    'POST v1/notification/click/:id/': () => ({}),
    'GET v1/notification/not-sent-notifications/'({ headers }, state) {
      const results = state.undeliveredNotifications.map(toUndeliveredNotification(headers.host));
      state.undeliveredNotifications = [];
      return { results };
    },
    /** Receives a request for each opened notification. The notification contains this URL. */
    'GET /opened/:id': { isPublic: true, handle: () => new GatewayResponse(204) },
  },
});
