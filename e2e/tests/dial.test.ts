import type { Page } from '@playwright/test';
import { getCenter, getDialGeometry, type Point } from '../dial.ts';
import { expect, forEachTheme, NOW, normalizeText, test } from '../fixtures.ts';

test.use({ hasTouch: true });

const placeOf = async (page: Page, day: number, days = 28) =>
  (await getDialGeometry(page, days)).getPointOfDay(day);

async function tap(page: Page, day: number) {
  const { x, y } = await placeOf(page, day);
  await page.touchscreen.tap(x, y);
}

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);

/** Waits until the cursor rests on a day. */
const standsOn = async (page: Page, day: number, days?: number) =>
  expect
    .poll(async () => distance(await getCenter(page, 'cursor'), await placeOf(page, day, days)))
    .toBeLessThan(1);

const written = async (page: Page) => normalizeText((await page.getByTestId('cursor').textContent()) ?? '');

test('a tap on a day tells about it', async ({ gateway, page, signIn, text, checkAccessibility }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await expect(text('ویرایش پریود')).toBeVisible();
  const bar = page.getByRole('button', { name: 'علائم' });
  await expect(bar).toHaveText('ثبت علائم امروز');
  await standsOn(page, 10);
  await forEachTheme(page, () => checkAccessibility());

  await gateway.clearRequests();
  for (const [day, caption] of [
    [2, 'روز دوم پریود'],
    [4, 'یک روز مانده به پایان پریود'],
    [14, 'احتمال تخمک‌گذاری'],
    [20, '9 روز تا شروع پریود'],
  ] as const) {
    await tap(page, day);
    await expect(text(caption)).toBeVisible();
    await standsOn(page, day);
  }
  await expect(bar).toHaveText('ثبت علائم');
  await checkAccessibility();
  await bar.click();
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  expect(await gateway.getRequests()).toEqual([]);

  await tap(page, 10);
  await bar.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
});

test('she turns the dial by hand, up to its ends', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await standsOn(page, 10);
  const dragTo = async (day: number, steps = 20) => {
    const { x, y } = await placeOf(page, day);
    await page.mouse.move(x, y, { steps });
  };

  await dragTo(10, 1);
  await page.mouse.down();
  await dragTo(14);
  await expect.poll(() => written(page)).toBe('روز14');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await page.mouse.up();
  await expect(text('احتمال تخمک‌گذاری')).toBeVisible();
  await standsOn(page, 14);

  await dragTo(14, 1);
  await page.mouse.down();
  for (const day of [18, 23, 28, 1, 4]) await dragTo(day);
  await expect.poll(() => written(page)).toBe('روز28');
  await page.mouse.up();
  await expect(text('1 روز تا شروع پریود')).toBeVisible();

  await tap(page, 24);
  await standsOn(page, 24);
  await dragTo(24, 1);
  await page.mouse.down();
  await dragTo(1, 1);
  await page.mouse.up();
  await expect(text('1 روز تا شروع پریود')).toBeVisible();
  await standsOn(page, 28);
});

test('keys turn it as well', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  const dial = page.getByRole('slider', { name: 'سیکل' });
  await dial.press('ArrowRight');
  await expect(text('3 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await expect(dial).toHaveAttribute('aria-valuenow', '11');
  await dial.press('Home');
  await expect(text('روز اول پریود')).toBeVisible();
  await standsOn(page, 1);
});

test('who asked for less motion finds the cursor on today at once', async ({ page, signIn }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByTestId('cursor').waitFor();
  expect(distance(await getCenter(page, 'cursor'), await placeOf(page, 10))).toBeLessThan(1);
});

test('the bar under the dial shows what she logged on the day', async ({ gateway, page, signIn, text }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  const mood = [1, 2, 3, 4, 5, 6, 7];
  await gateway.sendRequest(access, '/api/v2/period/symptom/', {
    '2025-12-14': { mood, note: ['متن'] },
    '2025-12-22': { mood: [1, 2] },
  });
  await page.goto('/home');
  const bar = page.getByRole('button', { name: 'علائم' });
  await expect(bar).toHaveText('ویرایش علائم امروز');
  await standsOn(page, 10);
  await tap(page, 2);
  await expect(text('ویرایش علائم 23 آذر')).toBeVisible();
  await expect(text('+3')).toBeVisible();
  await expect(text('+3')).toHaveCSS('direction', 'ltr');
  await bar.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-14$/);
});

test('the next morning it stands on the new day', async ({ page, signIn, text, returnToTab }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await standsOn(page, 10);
  await returnToTab('2025-12-23T08:00:00+03:30');
  await expect(text('3 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await standsOn(page, 11);
  await tap(page, 5);
  expect(distance(await getCenter(page, 'today'), await placeOf(page, 11))).toBeLessThan(1);
});

test('a late cycle grows each day, also while its server is out of reach', async ({
  gateway,
  page,
  signIn,
  text,
  returnToTab,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await expect(text('3 روز تاخیر در پریود')).toBeVisible();
  await gateway.overrideResponse({ path: 'v2/period/', drop: 'before', times: 99 });
  await returnToTab('2025-12-24T08:00:00+03:30');
  await expect(text('5 روز تاخیر در پریود')).toBeVisible();
  await standsOn(page, 33, 33);
  for (const [name, count] of [
    ['پریود', 1],
    ['تخمک‌گذاری', 1],
    ['تاخیر در پریود', 1],
    ['PMS', 0],
  ] as const)
    await expect(text(name)).toHaveCount(count);
  await text('تاخیر در پریود').click();
  await expect(text('فاصله طبیعی بین شروع دو پریود', { exact: false })).toBeVisible();
  await page.getByRole('button', { name: 'بستن' }).click();
  await text('شروع پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});

const PERIOD = /\/edit-calendar\/true$/;
const MODES: [seed: string, seen: string, ways: [button: string, address: RegExp][]][] = [
  [
    'stale',
    '116 روز بدون ثبت پریود',
    [
      ['ثبت بارداری', /\/pregnancy$/],
      ['ثبت پریود', PERIOD],
    ],
  ],
  [
    'new',
    'برای مشاهده سیکل و پیش‌بینی پریود، لطفا اطلاعات خود را وارد کنید.',
    [['وارد کردن اطلاعات', /\/onboarding\/false$/]],
  ],
  ['pregnant', 'وضعیت بارداری فعاله!', [['ثبت پریود', PERIOD]]],
];
for (const [seed, seen, ways] of MODES)
  test(`without a running cycle: ${seed}`, async ({
    page,
    signIn,
    text,
    checkAccessibility,
    takeScreenshots,
  }) => {
    await signIn({ seed, now: NOW });
    for (const [button, address] of ways) {
      await page.goto('/home');
      await expect(text(seen)).toBeVisible();
      await expect(text('دوشنبه 1 دی')).toHaveCount(seed === 'new' ? 1 : 0);
      await expect(page.getByTestId('cursor')).toHaveCount(0);
      await expect(page.getByRole('button', { name: 'تقویم' })).toHaveCount(seed === 'new' ? 0 : 1);
      await text(button).click();
      await expect(page).toHaveURL(address);
    }
    await page.goto('/home');
    await expect(text(seen)).toBeVisible();
    await checkAccessibility();
    await takeScreenshots(seed);
  });
