/*
 * Covers the notification list, its unread markers and push messages by comparing what the page
 * shows with the requests that the gateway has recorded. List contents come from the seeded
 * account or from a replaced response, while push messages go through `sendPush` and are then
 * tapped with `clickNotification`. Notifications are allowed before the page is opened, and a list
 * response is replaced before the action that loads the list. Recorded requests are not cleared
 * here, so the expected counts include everything since the start of a test.
 */
import type { Page } from '@playwright/test';
import { expect, forEachTheme, NOW, test } from '../fixtures.ts';
import { allowNotifications, clickNotification, sendPush } from '../push.ts';

const LIST_PATH = '/api/v1/notification/';
const CLICK_PATH = '/api/v1/notification/click/';

const notification = (page: Page, title: string) => page.getByText(title, { exact: true });

// Only a non-empty string counts as a click id. For example, 'n-7' leads to a POST to
// /api/v1/notification/click/n-7/, whereas 7 and '' lead to no report, although their link still
// opens.
for (const [content, payload, reportedClickIds, opensPage] of [
  ['a link and a click id', { url: '/reminders', click_info: { in_app_click_id: 'n-7' } }, ['n-7'], true],
  ['a link and a numeric click id', { url: '/reminders', click_info: { in_app_click_id: 7 } }, [], true],
  ['a link and an empty click id', { url: '/reminders', click_info: { in_app_click_id: '' } }, [], true],
  ['a click id but no link', { click_info: { in_app_click_id: 'n-8' } }, ['n-8'], false],
  ['no payload', undefined, [], false],
] as const)
  test(`tapping a notification with ${content} ${opensPage ? 'opens the link' : 'opens nothing'}`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    const results = [
      { id: 1, title: 'پیام', payload },
      { id: 2, title: 'پایان', payload: { url: '/about-us' } },
    ];
    await gateway.overrideResponse({ path: LIST_PATH, body: { count: 2, next: null, results } });
    // The link must open without waiting until the click is reported.
    for (const clickId of reportedClickIds)
      await gateway.overrideResponse({ path: `${CLICK_PATH}${clickId}/`, delay: 20_000 });
    await page.goto('/notifications');
    await notification(page, 'پیام').click();
    if (opensPage) await expect(page).toHaveURL(/\/reminders$/);
    else {
      // An absent navigation can't be waited for, so the test opens the second notification
      // instead. One step back must then lead to the list, which shows that the first tap added no
      // page to the history.
      await notification(page, 'پایان').click();
      await expect(page).toHaveURL(/\/about-us$/);
      await page.goBack();
      await expect(page).toHaveURL(/\/notifications$/);
    }
    // Polls because the report may reach the gateway after the page has changed. Other POST
    // requests are filtered out, so they can't disturb the comparison.
    await expect
      .poll(async () => (await gateway.getRequests('POST')).map(({ path }) => path).filter(isClickPath))
      .toEqual(reportedClickIds.map((clickId) => `${CLICK_PATH}${clickId}/`));
  });

/**
 * Declared after the tests that use it. This works because their callbacks run only once the whole
 * module has been evaluated.
 */
const isClickPath = (path: string) => path.startsWith(CLICK_PATH);

test('the notifications page is accessible in both themes and shows a text when it is empty', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await forEachTheme(page, async () => {
    await page.goto('/notifications');
    await expect(text('وقت قرص آهن است').first()).toBeVisible();
    // Waits until nothing in the main area is fully transparent any more, so that the
    // accessibility check judges content that is really displayed.
    await expect(page.getByRole('main').locator('[style*="opacity: 0"]')).toHaveCount(0);
    await checkAccessibility();
  });
  await gateway.overrideResponse({ path: LIST_PATH, body: { count: 0, next: null, results: [] } });
  await page.reload();
  await expect(text('اعلانی یافت نشد')).toBeVisible();
});

const PUSH_TOKEN_PATH = '/api/v1/accounts/update_fcm_token/';

test('clicking a push message opens its link in the running app and reports the click', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  await page.goto('/edit-calendar/true');
  const { body } = await expectRequest('POST', PUSH_TOKEN_PATH);
  // The token differs between runs, so any string with at least one character is accepted.
  expect(body).toEqual({ fcm_token: expect.stringMatching(/./), device_type: 2 });

  const clickReportUrl = `${gateway.origin}/opened/7`;
  const pushMessage = { notification: { title: 'علائم شما', body: 'چه چیزی را دنبال می‌کنید؟' } };
  // The payload travels as a string inside `data` and is therefore encoded separately. The damaged
  // variant further down, '{', is a string too but can't be parsed.
  const payload = JSON.stringify({ type: 'in-app', url: '/symptom-setting' });
  expect(await sendPush(page, { ...pushMessage, data: { payload, url: clickReportUrl } })).toEqual([
    pushMessage.notification,
  ]);
  await clickNotification(page);
  await expect(page).toHaveURL(/\/symptom-setting$/);
  await expectRequest('GET', '/opened/7');
  // The line above waits for the first report. Reading the whole list afterwards reveals a
  // duplicate.
  const [clickReport, ...otherReports] = await gateway.getRequests('GET', '/opened/7');
  expect(otherReports).toEqual([]);
  // The URL comes from the push message and may lead to any server, so the access token must not be sent to it.
  expect(clickReport?.headers).not.toHaveProperty('authorization');
  // The link was opened inside the running app, so its history must still lead back to the page
  // from before the click.
  await page.goBack();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);

  // A push message with a damaged payload opens no other page, but its click is still reported.
  expect(await sendPush(page, { ...pushMessage, data: { payload: '{', url: clickReportUrl } })).toEqual([
    pushMessage.notification,
  ]);
  await clickNotification(page);
  // The report of the first click is still recorded, so the second one raises the count from 1 to
  // 2. Waiting for it also ensures that the click was handled before the URL is checked.
  await expect.poll(async () => (await gateway.getRequests('GET', '/opened/7')).length).toBe(2);
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});

test('the push token is sent even if the session was renewed while the permission dialog was open', async ({
  expectRequest,
  returnToTab,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  // An init script runs before the page's own scripts, so the app finds the replaced permission
  // functions from its first read on.
  await page.addInitScript(() => {
    let permission = 'default';
    const readPermission = () => {
      Object.assign(window, { wasPermissionRead: true });
      return permission;
    };
    Object.defineProperty(Notification, 'permission', { get: readPermission });
    // The permission dialog stays open until the test calls `grantPermission`.
    Notification.requestPermission = () =>
      new Promise((resolve) => {
        const grantPermission = () => {
          // Set before the promise resolves, so that code which continues after the dialog already
          // reads 'granted'.
          permission = 'granted';
          resolve('granted');
        };
        Object.assign(window, { grantPermission });
      });
  });
  await page.goto('/home');
  await page.waitForFunction(() => 'grantPermission' in window);
  // Forgets the reads made while the page was loading. When the flag is true again, the app has
  // checked the permission after the return to the tab, while the dialog was still open.
  await page.evaluate(() => Object.assign(window, { wasPermissionRead: false }));
  await returnToTab('2025-12-22T14:00:00+03:30');
  await expectRequest('POST', '/api/v1/accounts/login/refresh/');
  await page.waitForFunction(() => (window as unknown as { wasPermissionRead: boolean }).wasPermissionRead);
  // Granted only after the session renewal and the repeated permission check, which is the order
  // of events this test is about.
  await page.evaluate(() => (window as unknown as { grantPermission: () => void }).grantPermission());
  await expectRequest('POST', PUSH_TOKEN_PATH);
});

test('opening the notifications marks them as read', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  await page.goto('/home');
  const avatar = page.getByRole('button', { name: 'پروفایل' });
  await expect(avatar).toHaveText('3');
  await sendPush(page, { data: { payload: '{"url":"/notifications"}', title: 'سه پیام تازه' } });
  await clickNotification(page);

  const unreadMarkers = page.getByLabel('اعلان تازه');
  // The request that marks the notifications as read still returns them as new, so the user can
  // see which ones were unread.
  await expect(unreadMarkers).toHaveCount(3);
  const lastNotification = notification(page, 'به میرولا خوش آمدید');
  const getListQueries = async () => (await gateway.getRequests('GET', LIST_PATH)).map(({ query }) => query);
  const firstPageQuery = { limit: '40', offset: '0', update: 'true' };
  expect(await getListQueries()).toEqual([firstPageQuery]);
  // Scrolling is repeated until the end of the list is in view. The exact comparison inside also
  // limits the requests: the first page with offset 0, then one with offset 40, which is the limit
  // of 40 added once.
  await expect(async () => {
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 2000);
    await expect(lastNotification).toBeInViewport({ timeout: 500 });
    expect(await getListQueries()).toEqual([firstPageQuery, { ...firstPageQuery, offset: '40' }]);
  }).toPass();

  await page.goBack();
  await expect(avatar).toBeVisible();
  await expect(avatar).toHaveText('');
  // The count was requested once in the whole test, so the badge became empty without asking the
  // server again.
  expect(await gateway.getRequests('GET', `${LIST_PATH}unread_notifications_count/`)).toHaveLength(1);
});

test('scrolling to the end during a refetch requests the next page once, after the refetch', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  const notificationsButton = page.getByRole('button', { name: 'اعلان‌ها' });
  const unreadMarkers = page.getByLabel('اعلان تازه');
  await notificationsButton.click();
  await expect(unreadMarkers).toHaveCount(3);
  await page.goBack();
  // The delay keeps the refetch of the first page running while the test scrolls through the list
  // loaded on the first visit.
  await gateway.overrideResponse({ path: LIST_PATH, delay: 2500 });
  await notificationsButton.click();
  const lastNotification = text('به میرولا خوش آمدید');
  await expect(async () => {
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 2000);
    await expect(lastNotification).toBeInViewport({ timeout: 300 });
  }).toPass();
  const offsets = (await gateway.getRequests('GET', LIST_PATH)).map(({ query }) => query.offset);
  // The first '0' is the first visit, the second is the delayed refetch, and '40' is the next
  // page. A request sent too early would change the order, and a repeated one would add another
  // '40'.
  expect(offsets).toEqual(['0', '0', '40']);
  await page.mouse.wheel(0, -9000);
  await expect(text('وقت قرص آهن است').first()).toBeInViewport();
  // The first visit marked the notifications as read, so the refetched list must have replaced the
  // old one with its 3 markers.
  await expect(unreadMarkers).toHaveCount(0);
});
