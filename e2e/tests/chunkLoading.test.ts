/*
 * Browser tests for an app that loads the scripts of its screens on demand, and for what it does
 * when one fails: try again, reload the page, or hold the reload back while the user would lose
 * something. The failures come from gateway overrides, blocked routes or an offline context.
 * Service workers are allowed in some tests and blocked in others, because the worker can retry
 * scripts itself and keeps a copy of the page. The last tests write to its caches directly and
 * check which version of the page is shown or kept.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, NOW, test } from '../fixtures.ts';
import { getScriptPath } from '../scripts.ts';
import { toGlobalId } from '../shop.ts';

const startPeriodButton = (page: Page) => page.getByRole('button', { name: 'شروع پریود', exact: true });
/**
 * The space before the number matters. Without it, the pattern would also match the 11th and the
 * 21st of the month.
 */
const todayCheckbox = (page: Page) => page.getByRole('checkbox', { name: / 1 دی/ });

/**
 * Aborts all requests for the script of a screen, as if the connection had failed. Other requests for the file still
 * work, so the app can find out that the server has it. Returns a function that unblocks the script.
 */
const blockScript = async (page: Page, screenName: string) => {
  // The leading asterisks match any origin. The returned function must pass the same pattern to
  // unroute, which uses it to find the handler.
  const scriptUrl = `**${getScriptPath(screenName)}`;
  await page.route(scriptUrl, (route) =>
    route.request().resourceType() === 'script' ? route.abort() : route.continue(),
  );
  return () => page.unroute(scriptUrl);
};

/** Waits until the service worker controls the page. Before that, it can't retry failed requests for scripts. */
const waitForServiceWorker = (page: Page) =>
  expect.poll(() => page.evaluate(() => Boolean(navigator.serviceWorker.controller))).toBe(true);

for (const serviceWorkers of ['allow', 'block'] as const)
  test.describe(serviceWorkers === 'allow' ? 'with a service worker' : 'without a service worker', () => {
    test.use({ serviceWorkers });

    test('a screen opens although its script has failed to load twice', async ({ gateway, page, signIn }) => {
      await signIn({ seed: 'late', now: NOW });
      await page.goto('/home');
      // With service workers blocked, the page never gets a controller, so waiting for one would
      // time out.
      if (serviceWorkers === 'allow') await waitForServiceWorker(page);
      // The first two tries use up the override, so the third one gets the script.
      await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), lostPart: 'response', times: 2 });
      await startPeriodButton(page).click();
      await expect(todayCheckbox(page)).toBeChecked();
    });

    test('a screen that is opened offline loads when the connection returns', async ({
      context,
      page,
      signIn,
    }) => {
      await signIn({ seed: 'late', now: NOW });
      await page.goto('/home');
      if (serviceWorkers === 'allow') await waitForServiceWorker(page);
      // The home page must be ready before the connection goes, so that the button for the next
      // screen can be clicked offline.
      await startPeriodButton(page).waitFor();
      await context.setOffline(true);
      await startPeriodButton(page).click();
      // The address changes and a progress indicator appears although the script is missing. Once
      // the connection is back, the screen must open without another click.
      await expect(page).toHaveURL(/\/edit-calendar\/true/);
      await expect(page.getByRole('progressbar')).toBeVisible();
      await context.setOffline(false);
      await expect(todayCheckbox(page)).toBeChecked();
    });
  });

test.describe('without a service worker', () => {
  test.use({ serviceWorkers: 'block' });

  test('a product description appears although the HTML sanitizer has failed to load twice', async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn();
    await gateway.overrideResponse({ path: getScriptPath('purify.es'), lostPart: 'response', times: 2 });
    await page.goto(`/product/${toGlobalId('Product:12')}`);
    const answerText = text('پوست حساس');
    // Firefox can't import a failed script again, so the app reloads the page there. The reload closes the question,
    // so open it again.
    await expect(async () => {
      // Click only while the answer is hidden, because another click could close it again. If a
      // reload hides the answer, the next round opens it.
      if (!(await answerText.isVisible())) await clickButton(page, 'مناسب چه کسانی است؟');
      await expect(answerText).toBeVisible({ timeout: 3000 });
    }).toPass();
  });
});

test.describe('in a browser that cannot import a failed script again', () => {
  // The user agent string makes the app behave as it does in Firefox, whatever browser runs the
  // test. Without a service worker to retry the script, the app has to reload the page.
  test.use({
    serviceWorkers: 'block',
    userAgent: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0',
  });

  test('a screen whose script failed opens after a reload, and going back shows the home page', async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'late', now: NOW });
    await page.goto('/home');
    await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), lostPart: 'response', times: 2 });
    await startPeriodButton(page).click();
    await expect(todayCheckbox(page)).toBeChecked();
    // One step back must lead from the calendar to the home page, so the reload may not leave an
    // extra history entry.
    await page.goBack();
    await expect(startPeriodButton(page)).toBeVisible();
  });

  test('the page does not reload while the user writes a message or uploads a file', async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn();
    await page.goto('/chat/R104');
    const messageField = page.getByRole('textbox');
    await messageField.fill('یک سؤال دیگر');
    const unblockScript = await blockScript(page, 'Browser');
    const link = page.getByRole('link', { name: 'https://example.org/skin' });
    // The link needs the blocked script. While work is unsaved, the app must show a message
    // instead of reloading. The test uses this twice, first for a draft and then for an upload.
    const expectNoReload = async () => {
      await link.click();
      await expect(text('این بخش باز نشد. اول نوشته‌ی خود را بفرستید یا ذخیره کنید.')).toBeVisible();
      await clickButton(page, 'بازگشت');
    };
    await expectNoReload();
    await expect(messageField).toHaveValue('یک سؤال دیگر');
    // Sending the message clears the draft, so that only the upload can hold back the reload in
    // the next check.
    await messageField.press('Enter');
    await expect(messageField).toHaveValue('');

    // The delay of five seconds keeps the upload running while the link is tried.
    await gateway.overrideResponse({ path: '/api/chat/v4/files', method: 'POST', delay: 5000 });
    const fileChooser = page.waitForEvent('filechooser');
    await clickButton(page, 'ارسال پیوست');
    await (await fileChooser).setFiles([
      { name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) },
    ]);
    await expectNoReload();
    // The cancel button disappears when the upload has ended. After that nothing is left that a
    // reload could destroy.
    await expect(button(page, 'لغو ارسال یا دریافت')).toHaveCount(0);
    await expect(page.getByText('a.pdf')).toBeVisible();
    await unblockScript();
    // Listen before the click, so that the load event can't be missed. The event proves that the
    // app has reloaded the page and not just opened the screen.
    const pageLoad = page.waitForEvent('load');
    await link.click();
    await pageLoad;
    await expect(page.getByRole('link', { name: 'example.org' })).toBeVisible();
  });

  test('deleting a medicine after its form was closed does not prevent a later reload', async ({
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/profile');
    await clickButton(page, 'یادآورِ دارو');
    await clickButton(page, 'ویرایش قرص آهن');
    await clickButton(page, 'حذف');
    // Don't await this yet. The promise gives the release function once a response is held back,
    // and the deletion that causes this response is sent only by the next click.
    const firstResponseDelayed = delayResponses(page, /non-oc-reminder\/1\/$/);
    await clickButton(page, 'بله، مطمئنم');
    const releaseResponses = await firstResponseDelayed;
    await page.goBack();
    // The form is closed while the deletion is still pending, so the medicine is still listed. It
    // disappears after the response is released.
    await expect(button(page, 'ویرایش قرص آهن')).toBeVisible();
    releaseResponses();
    await expect(button(page, 'ویرایش قرص آهن')).toHaveCount(0);
    await page.goBack();
    await blockScript(page, 'EditProfile');
    // If the closed form left a mark that something is still being saved, the app would hold back
    // this reload, and the load event would never come.
    const pageLoad = page.waitForEvent('load');
    await clickButton(page, 'ویرایش اطلاعات');
    await pageLoad;
  });
});

test('if a new release has removed a script, the app loads that release, even on a slow connection', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await waitForServiceWorker(page);
  // Put a recognisable old page into the cache. If the app showed it because the network is slow,
  // the last check would find its text.
  await page.evaluate(async () => {
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Old version</p>', { headers }));
  });
  await gateway.overrideResponse({ path: getScriptPath('EditCalendar'), status: 404 });
  await gateway.overrideResponse({ path: '/', delay: 6000 });
  // Retrying takes more than 15 seconds and can't help after a 404 response. The app must reload the page before that.
  await startPeriodButton(page).waitFor();
  const pageRequest = page.waitForRequest((request) => request.isNavigationRequest(), { timeout: 12_000 });
  await startPeriodButton(page).click();
  await pageRequest;
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل', { timeout: 20_000 });
  await expect(text('Old version')).toHaveCount(0);
});

test('the cached page is not replaced by a new release whose script is not cached', async ({
  context,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home');
  await waitForServiceWorker(page);
  const getCachedPage = () => page.evaluate(async () => (await caches.match('/'))?.text());
  // Wait until the service worker has cached the real page. Otherwise it could do so later and
  // overwrite the entry that the test writes next.
  await expect.poll(getCachedPage, { timeout: 20_000 }).toContain('/scripts/');
  await page.evaluate(async () => {
    await (await caches.open('page')).put('/', new Response('Previous version'));
    // The cached page is useless offline without its module script. With this file gone from the
    // cache, the service worker must keep the previous page.
    const script = document.querySelector<HTMLScriptElement>('script[type=module]');
    await (await caches.open('files')).delete(script?.src ?? '');
  });
  // Each message makes the service worker fetch the page and decide whether to cache it. Send two messages: when the
  // second response arrives, the service worker has made its decision about the first one.
  for (const _messageNumber of [1, 2]) {
    // The service worker sends this request, so the response is reported on the context and not on
    // the page.
    const pageResponse = context.waitForEvent(
      'response',
      (response) => new URL(response.url()).pathname === '/',
    );
    await page.evaluate(() => navigator.serviceWorker.controller?.postMessage([]));
    await pageResponse;
  }
  expect(await getCachedPage()).toBe('Previous version');
});

test('the cached page is not replaced by a new release that has only been downloaded in part', async ({
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  const missingScriptPath = getScriptPath('Join');
  await gateway.overrideResponse({ path: missingScriptPath, lostPart: 'response', times: 99 });
  await page.goto('/home');
  await waitForServiceWorker(page);
  await page.evaluate(async () => {
    await caches.delete('files');
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Previous version</p>', { headers }));
  });
  // This request shows that the download has reached the script that fails. Without waiting for
  // it, the old page might still be cached only because nothing has been tried yet.
  const scriptRequest = context.waitForEvent('request', (request) =>
    request.url().endsWith(missingScriptPath),
  );
  await page.goto('/');
  await expect(text('Previous version')).toBeVisible();
  await scriptRequest;
  // Each message makes the service worker fetch the page and decide whether to cache it. Send two messages: when the
  // second response arrives, the service worker has made its decision about the first one.
  for (const _messageNumber of [1, 2]) {
    const pageResponse = context.waitForEvent(
      'response',
      (response) => new URL(response.url()).pathname === '/',
    );
    await page.evaluate(() => navigator.serviceWorker.controller?.postMessage([]));
    await pageResponse;
  }
  expect(await page.evaluate(async () => (await caches.match('/'))?.text())).toContain('Previous version');
});
