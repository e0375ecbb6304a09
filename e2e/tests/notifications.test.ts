import type { Page } from '@playwright/test';
import { expect, forEachTheme, NOW, test } from '../fixtures.ts';
import { allowNotifications, clickNotification, sendPush } from '../push.ts';

const LIST = '/api/v1/notification/';
const CLICK = '/api/v1/notification/click/';

const row = (page: Page, title: string) => page.getByText(title, { exact: true });

for (const [what, payload, told, opens] of [
  ['a link and a name', { url: '/reminders', click_info: { in_app_click_id: 'n-7' } }, ['n-7'], true],
  ['a number for a name', { url: '/reminders', click_info: { in_app_click_id: 7 } }, [], true],
  ['an empty name', { url: '/reminders', click_info: { in_app_click_id: '' } }, [], true],
  ['no link', { click_info: { in_app_click_id: 'n-8' } }, ['n-8'], false],
  ['nothing to open', undefined, [], false],
] as const)
  test(`a notification with ${what}`, async ({ gateway, page, signIn }) => {
    await signIn({ seed: 'cycle', now: NOW });
    const results = [
      { id: 1, title: 'پیام', payload },
      { id: 2, title: 'پایان', payload: { url: '/about-us' } },
    ];
    await gateway.overrideResponse({ path: LIST, body: { count: 2, next: null, results } });
    // Its answer is of no interest to her.
    for (const name of told) await gateway.overrideResponse({ path: `${CLICK}${name}/`, delay: 20_000 });
    await page.goto('/notifications');
    await row(page, 'پیام').click();
    if (opens) await expect(page).toHaveURL(/\/reminders$/);
    else {
      await row(page, 'پایان').click();
      await expect(page).toHaveURL(/\/about-us$/);
      await page.goBack();
      await expect(page).toHaveURL(/\/notifications$/);
    }
    await expect
      .poll(async () => (await gateway.getRequests('POST')).map(({ path }) => path).filter(isClick))
      .toEqual(told.map((name) => `${CLICK}${name}/`));
  });

const isClick = (path: string) => path.startsWith(CLICK);

test('everyone can read the list, also when there is nothing in it', async ({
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
    await expect(page.getByRole('main').locator('[style*="opacity: 0"]')).toHaveCount(0);
    await checkAccessibility();
  });
  await gateway.overrideResponse({ path: LIST, body: { count: 0, next: null, results: [] } });
  await page.reload();
  await expect(text('اعلانی یافت نشد')).toBeVisible();
});

const TOKEN = '/api/v1/accounts/update_fcm_token/';

test('a message that comes while the app is open', async ({ expectRequest, gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  await page.goto('/edit-calendar/true');
  const { body } = await expectRequest('POST', TOKEN);
  expect(body).toEqual({ fcm_token: expect.stringMatching(/./), device_type: 2 });

  const url = `${gateway.origin}/opened/7`;
  const message = { notification: { title: 'علائم شما', body: 'چه چیزی را دنبال می‌کنید؟' } };
  const payload = JSON.stringify({ type: 'in-app', url: '/symptom-setting' });
  expect(await sendPush(page, { ...message, data: { payload, url } })).toEqual([message.notification]);
  await clickNotification(page);
  await expect(page).toHaveURL(/\/symptom-setting$/);
  await expectRequest('GET', '/opened/7');
  const [opened, ...more] = await gateway.getRequests('GET', '/opened/7');
  expect(more).toEqual([]);
  expect(opened?.headers).not.toHaveProperty('authorization');
  await page.goBack();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);

  expect(await sendPush(page, { ...message, data: { payload: '{', url } })).toEqual([message.notification]);
  await clickNotification(page);
  await expect.poll(async () => (await gateway.getRequests('GET', '/opened/7')).length).toBe(2);
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});

test('who takes her time to allow notifications gets them, though her session was renewed meanwhile', async ({
  expectRequest,
  returnToTab,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  await page.addInitScript(() => {
    let permission = 'default';
    const look = () => {
      Object.assign(window, { looked: true });
      return permission;
    };
    Object.defineProperty(Notification, 'permission', { get: look });
    Notification.requestPermission = () =>
      new Promise((resolve) => {
        const allow = () => {
          permission = 'granted';
          resolve('granted');
        };
        Object.assign(window, { allow });
      });
  });
  await page.goto('/home');
  await page.waitForFunction(() => 'allow' in window);
  await page.evaluate(() => Object.assign(window, { looked: false }));
  await returnToTab('2025-12-22T14:00:00+03:30');
  await expectRequest('POST', '/api/v1/accounts/login/refresh/');
  await page.waitForFunction(() => (window as unknown as { looked: boolean }).looked);
  await page.evaluate(() => (window as unknown as { allow: () => void }).allow());
  await expectRequest('POST', TOKEN);
});

test('what she has read is no longer new', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await allowNotifications(page);
  await page.goto('/home');
  const avatar = page.getByRole('button', { name: 'پروفایل' });
  await expect(avatar).toHaveText('3');
  await sendPush(page, { data: { payload: '{"url":"/notifications"}', title: 'سه پیام تازه' } });
  await clickNotification(page);

  const news = page.getByLabel('اعلان تازه');
  await expect(news).toHaveCount(3);
  const last = row(page, 'به میرولا خوش آمدید');
  const asked = async () => (await gateway.getRequests('GET', LIST)).map(({ query }) => query);
  const first = { limit: '40', offset: '0', update: 'true' };
  expect(await asked()).toEqual([first]);
  await expect(async () => {
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 2000);
    await expect(last).toBeInViewport({ timeout: 500 });
    expect(await asked()).toEqual([first, { ...first, offset: '40' }]);
  }).toPass();

  await page.goBack();
  await expect(avatar).toBeVisible();
  await expect(avatar).toHaveText('');
  expect(await gateway.getRequests('GET', `${LIST}unread_notifications_count/`)).toHaveLength(1);
});

test('the end of a list that is being read anew is asked for once, and after that', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  const way = page.getByRole('button', { name: 'اعلان‌ها' });
  const news = page.getByLabel('اعلان تازه');
  await way.click();
  await expect(news).toHaveCount(3);
  await page.goBack();
  await gateway.overrideResponse({ path: LIST, delay: 2500 });
  await way.click();
  const welcome = text('به میرولا خوش آمدید');
  await expect(async () => {
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 2000);
    await expect(welcome).toBeInViewport({ timeout: 300 });
  }).toPass();
  const offsets = (await gateway.getRequests('GET', LIST)).map(({ query }) => query.offset);
  expect(offsets).toEqual(['0', '0', '40']);
  await page.mouse.wheel(0, -9000);
  await expect(text('وقت قرص آهن است').first()).toBeInViewport();
  await expect(news).toHaveCount(0);
});
