import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, NOW, test } from '../fixtures.ts';
import { getScriptPath } from '../scripts.ts';
import { toGlobalId } from '../shop.ts';

const begin = (page: Page) => page.getByRole('button', { name: 'شروع پریود', exact: true });
const firstDay = (page: Page) => page.getByRole('checkbox', { name: / 1 دی/ });

/** The server still has it, and the page gets none of it. */
const loseCode = async (page: Page, screen: string) => {
  const code = `**${getScriptPath(screen)}`;
  await page.route(code, (route) =>
    route.request().resourceType() === 'script' ? route.abort() : route.continue(),
  );
  return () => page.unroute(code);
};

/** Waits until the service worker stands between the page and its files. */
const isGuarded = (page: Page) =>
  expect.poll(() => page.evaluate(() => Boolean(navigator.serviceWorker.controller))).toBe(true);

for (const serviceWorkers of ['allow', 'block'] as const)
  test.describe(serviceWorkers === 'allow' ? 'on a later visit' : 'where nothing can be kept', () => {
    test.use({ serviceWorkers });

    test('a screen opens although its code got lost twice', async ({ gateway, page, signIn }) => {
      await signIn({ seed: 'late', now: NOW });
      await page.goto('/home');
      if (serviceWorkers === 'allow') await isGuarded(page);
      await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), drop: 'after', times: 2 });
      await begin(page).click();
      await expect(firstDay(page)).toBeChecked();
    });

    test('a screen waits for the connection', async ({ context, page, signIn }) => {
      await signIn({ seed: 'late', now: NOW });
      await page.goto('/home');
      if (serviceWorkers === 'allow') await isGuarded(page);
      await begin(page).waitFor();
      await context.setOffline(true);
      await begin(page).click();
      await expect(page).toHaveURL(/\/edit-calendar\/true/);
      await expect(page.getByRole('progressbar')).toBeVisible();
      await context.setOffline(false);
      await expect(firstDay(page)).toBeChecked();
    });
  });

test.describe('without a service worker', () => {
  test.use({ serviceWorkers: 'block' });

  test('a text of the shop comes although its cleaner got lost', async ({ gateway, page, signIn, text }) => {
    await signIn();
    await gateway.overrideResponse({ path: getScriptPath('purify.es'), drop: 'after', times: 2 });
    await page.goto(`/product/${toGlobalId('Product:12')}`);
    const answer = text('پوست حساس');
    // Firefox loads the page anew for it, and the question is closed again.
    await expect(async () => {
      if (!(await answer.isVisible())) await clickButton(page, 'مناسب چه کسانی است؟');
      await expect(answer).toBeVisible({ timeout: 3000 });
    }).toPass();
  });
});

test.describe('in a browser that never asks again for what got lost', () => {
  test.use({
    serviceWorkers: 'block',
    userAgent: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0',
  });

  test('a screen opens all the same, and home is beneath it', async ({ gateway, page, signIn }) => {
    await signIn({ seed: 'late', now: NOW });
    await page.goto('/home');
    await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), drop: 'after', times: 2 });
    await begin(page).click();
    await expect(firstDay(page)).toBeChecked();
    await page.goBack();
    await expect(begin(page)).toBeVisible();
  });

  test('what she is writing and sending outlives it', async ({ gateway, page, signIn, text }) => {
    await signIn();
    await page.goto('/chat/R104');
    const field = page.getByRole('textbox');
    await field.fill('یک سؤال دیگر');
    const find = await loseCode(page, 'Browser');
    const link = page.getByRole('link', { name: 'https://example.org/skin' });
    const isHeld = async () => {
      await link.click();
      await expect(text('این بخش باز نشد. اول نوشته‌ی خود را بفرستید یا ذخیره کنید.')).toBeVisible();
      await clickButton(page, 'بازگشت');
    };
    await isHeld();
    await expect(field).toHaveValue('یک سؤال دیگر');
    await field.press('Enter');
    await expect(field).toHaveValue('');

    await gateway.overrideResponse({ path: '/api/chat/v4/files', method: 'POST', delay: 5000 });
    const chooser = page.waitForEvent('filechooser');
    await clickButton(page, 'ارسال پیوست');
    await (await chooser).setFiles([{ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) }]);
    await isHeld();
    await expect(button(page, 'لغو ارسال یا دریافت')).toHaveCount(0);
    await expect(page.getByText('a.pdf')).toBeVisible();
    await find();
    const loaded = page.waitForEvent('load');
    await link.click();
    await loaded;
    await expect(page.getByRole('link', { name: 'example.org' })).toBeVisible();
  });

  test('a medicine that is deleted when she has left its form holds up no fresh page', async ({
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/profile');
    await clickButton(page, 'یادآورِ دارو');
    await clickButton(page, 'ویرایش قرص آهن');
    await clickButton(page, 'حذف');
    const held = delayResponses(page, /non-oc-reminder\/1\/$/);
    await clickButton(page, 'بله، مطمئنم');
    const letGo = await held;
    await page.goBack();
    await expect(button(page, 'ویرایش قرص آهن')).toBeVisible();
    letGo();
    await expect(button(page, 'ویرایش قرص آهن')).toHaveCount(0);
    await page.goBack();
    await loseCode(page, 'EditProfile');
    const loaded = page.waitForEvent('load');
    await clickButton(page, 'ویرایش اطلاعات');
    await loaded;
  });
});

test('code that a release took away brings that release, on a slow line too', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await isGuarded(page);
  await page.evaluate(async () => {
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Old version</p>', { headers }));
  });
  await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), status: 404 });
  await gateway.overrideResponse({ path: '/', delay: 6000 });
  // At once, and not after all the patience with lost code.
  await begin(page).waitFor();
  const asked = page.waitForRequest((request) => request.isNavigationRequest(), { timeout: 12_000 });
  await begin(page).click();
  await asked;
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل', { timeout: 20_000 });
  await expect(text('Old version')).toHaveCount(0);
});

test('without the files of a new release the last one is kept', async ({ context, page, signIn }) => {
  await signIn();
  await page.goto('/home');
  await isGuarded(page);
  const kept = () => page.evaluate(async () => (await caches.match('/'))?.text());
  await expect.poll(kept, { timeout: 20_000 }).toContain('/scripts/');
  await page.evaluate(async () => {
    await (await caches.open('page')).put('/', new Response('Last version'));
    const script = document.querySelector<HTMLScriptElement>('script[type=module]');
    await (await caches.open('files')).delete(script?.src ?? '');
  });
  // Once the page is asked for a second time, the first answer has been dealt with.
  for (const _ of [1, 2]) {
    const answered = context.waitForEvent('response', (response) => new URL(response.url()).pathname === '/');
    await page.evaluate(() => navigator.serviceWorker.controller?.postMessage([]));
    await answered;
  }
  expect(await kept()).toBe('Last version');
});

test('half of a new release leaves the last one in its place', async ({
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  const missing = getScriptPath('Join');
  await gateway.overrideResponse({ path: missing, drop: 'after', times: 99 });
  await page.goto('/home');
  await isGuarded(page);
  await page.evaluate(async () => {
    await caches.delete('files');
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Last version</p>', { headers }));
  });
  const lost = context.waitForEvent('request', (request) => request.url().endsWith(missing));
  await page.goto('/');
  await expect(text('Last version')).toBeVisible();
  await lost;
  // Once the page is asked for a second time, the first answer has been dealt with.
  for (const _ of [1, 2]) {
    const answered = context.waitForEvent('response', (response) => new URL(response.url()).pathname === '/');
    await page.evaluate(() => navigator.serviceWorker.controller?.postMessage([]));
    await answered;
  }
  expect(await page.evaluate(async () => (await caches.match('/'))?.text())).toContain('Last version');
});
