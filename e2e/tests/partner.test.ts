import type { Page } from '@playwright/test';
import jsQR from 'jsqr';
import UPNG from 'upng-js';
import { clickButton, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const LEGACY = '/api/v2/partner/';
const CONNECTIONS = '/api/v3/connections/';
const INVITATIONS = '/api/v3/invitations/';
const CREATE = '/api/v3/invitations/create/';
const ACCEPT = '/api/v3/partner-app/invitations/accept/';
const QUIZ = '/mirvelapartnerquiz/partner-quiz/';

const nameField = (page: Page) => page.getByRole('textbox', { name: 'نام همراهتو وارد کن' });
const codeOn = (page: Page) => page.getByRole('button', { name: /^[A-Z0-9]{8}$/ });

/** What a camera reads on the screen. */
async function scanned(page: Page) {
  const file = await page.screenshot();
  const picture = UPNG.decode(new Uint8Array(file).buffer);
  const [pixels = new ArrayBuffer()] = UPNG.toRGBA8(picture);
  return jsQR(new Uint8ClampedArray(pixels), picture.width, picture.height)?.data;
}

type Sharing = { shared: ShareData[]; refusal?: string };

/** Gives the browser a way to share, which keeps what it gets, or refuses it as long as it is told to. */
const letShare = (page: Page) =>
  page.addInitScript(() => {
    const sharing: Sharing = { shared: [] };
    Object.assign(window, { sharing });
    const share = async (data: ShareData) => {
      if (sharing.refusal) throw new DOMException(`No: ${data.url}`, sharing.refusal);
      sharing.shared.push(data);
    };
    Object.assign(navigator, { share, canShare: () => true });
  });

const refuseToShare = (page: Page, refusal?: string) =>
  page.evaluate((name) => {
    (window as unknown as { sharing: Sharing }).sharing.refusal = name;
  }, refusal);

test('a code lets her partner follow her', async ({
  checkAccessibility,
  expectRequest,
  returnToTab,
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/partner');
  const create = page.getByRole('button', { name: 'ساخت کد همراهی' });
  await nameField(page).fill('  ');
  await expect(create).toBeDisabled();
  await checkAccessibility();
  await nameField(page).fill(' علیرضا ');
  // An answer without a code is no success.
  await gateway.overrideResponse({ path: CREATE, body: {} });
  await create.click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await create.click();
  await expectRequest('POST', CREATE, { mirvela_given_name: 'علیرضا' });
  await expect(text('تا 24 ساعت دیگر', { exact: false })).toBeVisible();
  const code = await codeOn(page).innerText();
  await forEachTheme(page, async () => {
    await expect.poll(() => scanned(page)).toBe(`${gateway.origin}/partner-app/${code}`);
    await checkAccessibility();
  });
  await codeOn(page).click();
  await expect(text('کد همراهی کپی شد.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(code);

  await gateway.sendRequest(access, ACCEPT, { code });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('اشتراک‌گذاری با «علیرضا» برای شما فعال است.')).toBeVisible();
  await checkAccessibility();
});

test('she sends the code, and a refusal tells nobody of it', async ({ gateway, page, signIn }) => {
  await letShare(page);
  await signIn({ seed: 'cycle', now: NOW });
  const lines: string[] = [];
  page.on('console', (line) => lines.push(line.text()));
  await page.goto('/partner');
  await nameField(page).fill('علیرضا');
  await clickButton(page, 'ساخت کد همراهی');
  const code = await codeOn(page).innerText();
  await refuseToShare(page, 'AbortError');
  await clickButton(page, 'اشتراک‌گذاری کد همراهی');
  await expect.poll(() => lines.join()).toContain('AbortError');
  await refuseToShare(page);
  await clickButton(page, 'اشتراک‌گذاری کد همراهی');
  await expect
    .poll(() => page.evaluate(() => (window as unknown as { sharing: Sharing }).sharing.shared))
    .toEqual([expect.objectContaining({ url: `${gateway.origin}/partner-app/${code}` })]);
  expect(lines.join() + JSON.stringify(await gateway.getTelemetry())).not.toContain(code);
});

test('she takes it back', async ({ expectRequest, gateway, page, signIn, text }) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/partner');
  await clickButton(page, 'حذف همراه');
  const sheet = page.getByRole('dialog');
  await gateway.overrideResponse({ method: 'DELETE', path: `${CONNECTIONS}61/`, status: 500 });
  await clickButton(page, 'بله');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(sheet).toBeVisible();
  await gateway.clearRequests();
  // What can't be read again is over all the same.
  await gateway.overrideResponse({ method: 'GET', path: CONNECTIONS, status: 500 });
  await clickButton(page, 'بله');
  await expectRequest('DELETE', `${CONNECTIONS}61/`);
  await expect(text('"همراه" شما با موفقیت حذف شد.')).toBeVisible();
  await expect(nameField(page)).toBeVisible();
  await expect(sheet).toHaveCount(0);
});

test('a code that has lapsed is never offered again', async ({ setClock, gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  const home = { imageUrl: '/pictures/home-banner-1200x300.png', link: '/partner', linkType: 'in-app' };
  await gateway.callControl('POST', 'frame', { adBanners: { home } });
  await page.goto('/home');
  const banner = page.getByRole('link', { name: 'پیشنهاد میرولا' });
  await banner.click();
  await nameField(page).fill('علیرضا');
  await clickButton(page, 'ساخت کد همراهی');
  const code = await codeOn(page).innerText();
  await clickButton(page, 'بازگشت');
  await setClock('2025-12-23T13:00:00+03:30');
  await gateway.overrideResponse({ method: 'GET', path: INVITATIONS, delay: 2000 });
  await page.evaluate((old) => {
    const seen = () => document.body.textContent.includes(old);
    new MutationObserver(() => seen() && document.body.setAttribute('data-lapsed', '')).observe(
      document.body,
      {
        childList: true,
        subtree: true,
      },
    );
  }, code);
  await banner.click();
  await expect(nameField(page)).toBeVisible();
  await expect(page.locator('[data-lapsed]')).toHaveCount(0);
});

test('a code that is over gives way to a new one', async ({ returnToTab, gateway, page, signIn, text }) => {
  const { access } = await signIn({ seed: 'stale', now: NOW });
  await page.goto('/partner');
  await clickButton(page, 'بروزرسانی اتصال همراه');
  const code = await codeOn(page).innerText();
  await gateway.sendRequest(access, ACCEPT, { code });
  // A moment is enough.
  await returnToTab('2025-12-22T12:00:20+03:30');
  await expect(text('اشتراک‌گذاری با «علیرضا» برای شما فعال است.')).toBeVisible();
  await clickButton(page, 'حذف همراه');
  await clickButton(page, 'بله');
  await nameField(page).fill('رضا');
  await clickButton(page, 'ساخت کد همراهی');
  await expect(codeOn(page)).toBeVisible();
  await expect(codeOn(page)).not.toHaveText(code);

  await returnToTab('2025-12-23T13:00:00+03:30');
  await expect(nameField(page)).toBeVisible();
});

for (const isRefused of [false, true])
  test(`an older pairing gives way to a code${isRefused ? ' that she makes by hand' : ''}`, async ({
    checkAccessibility,
    expectRequest,
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'stale', now: NOW });
    await page.goto('/partner');
    const upgrade = page.getByRole('button', { name: 'بروزرسانی اتصال همراه' });
    await expect(upgrade).toBeVisible();
    await checkAccessibility();
    await gateway.overrideResponse({
      method: 'POST',
      path: CREATE,
      delay: 500,
      status: isRefused ? 500 : undefined,
    });
    await upgrade.click();
    await expectRequest('POST', CREATE, { mirvela_given_name: 'علیرضا' });
    const writes = (await gateway.getRequests()).filter(({ method }) => method !== 'GET');
    expect(writes.map(({ method, path }) => `${method} ${path}`)).toEqual([
      `DELETE ${LEGACY}`,
      `POST ${CREATE}`,
    ]);
    await expect(isRefused ? nameField(page) : codeOn(page)).toBeVisible();
  });

test('the quiz has a picture to share', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await letShare(page);
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/partner-quiz-result/39');
  await expect(page.locator(`img[src*="${QUIZ}03.jpg?width=500"]`)).toBeVisible();
  await checkAccessibility();

  const share = page.getByRole('button', { name: 'نتیجه رو با دوستات به اشتراک بذار!' });
  const loads = async () =>
    (await gateway.getRequests('GET', `${QUIZ}03.jpg`)).filter(({ query }) => !query.width);
  await refuseToShare(page, 'NotAllowedError');
  await share.click();
  await expect.poll(async () => (await loads()).length).toBe(1);
  await expect(text('نتیجه به اشتراک گذاشته نشد. لطفاً دوباره امتحان کن.')).toBeVisible();
  await expect(share).toHaveAttribute('aria-busy', 'false');
  await refuseToShare(page);
  await share.click();
  const shared = () =>
    page.evaluate(async () => {
      const [file] = (window as unknown as { sharing: Sharing }).sharing.shared[0]?.files ?? [];
      return file && [file.name, file.type, Array.from(new Uint8Array(await file.arrayBuffer())).join()];
    });
  const picture = new Uint8Array(await (await fetch(`${gateway.origin}${QUIZ}03.jpg`)).arrayBuffer());
  await expect.poll(shared).toEqual(['partner-quiz-result.jpg', 'image/jpeg', picture.join()]);
  // One for each of us.
  expect(await loads()).toHaveLength(2);

  await page.goto('/partner-quiz-result/61');
  await expect(text('امیدوارم همراهت روسفید شده باشه!')).toBeVisible();
  await expect(page.getByRole('main').locator('img')).toHaveCount(0);
  await share.click();
  await expect(text('از اینجا نمی‌شه نتیجه رو به اشتراک گذاشت.')).toBeVisible();
});
