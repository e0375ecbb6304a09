/*
 * Operates the cycle dial of the home page by touch, mouse and keyboard, and checks the cursor,
 * the captions and the symptoms button. Expected positions come from the dial's geometry: a day is
 * converted to a point on the screen, and the cursor must end up less than one pixel away from it.
 * With the "cycle" seed, today is day 10 of 28, and the other expected days and countdowns follow
 * from that. The last tests cover a late period and the states in which there is no dial.
 */
import type { Page } from '@playwright/test';
import { getCenter, getDialGeometry, type Point } from '../dial.ts';
import { expect, forEachTheme, NOW, normalizeText, test } from '../fixtures.ts';

// Playwright's `touchscreen.tap` throws an error in a context without touch support.
test.use({ hasTouch: true });

/**
 * The same day lies at a different point if the dial has more days, so a late cycle needs its own
 * length here.
 */
const getPointOfDay = async (page: Page, day: number, cycleLength = 28) =>
  (await getDialGeometry(page, cycleLength)).getPointOfDay(day);

async function tapDay(page: Page, day: number) {
  const { x, y } = await getPointOfDay(page, day);
  await page.touchscreen.tap(x, y);
}

const getDistance = (first: Point, second: Point) => Math.hypot(first.x - second.x, first.y - second.y);

/**
 * Waits until the cursor, which marks the selected day, has moved to a day. `cycleLength` is the number of days on the
 * dial.
 */
const expectCursorOnDay = async (page: Page, day: number, cycleLength?: number) =>
  expect
    .poll(async () =>
      getDistance(await getCenter(page, 'cursor'), await getPointOfDay(page, day, cycleLength)),
    )
    .toBeLessThan(1);

const getCursorText = async (page: Page) =>
  normalizeText((await page.getByTestId('cursor').textContent()) ?? '');

test('tapping a day on the dial shows its phase and selects it for the symptoms button', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await expect(text('ویرایش پریود')).toBeVisible();
  const symptomsButton = page.getByRole('button', { name: 'علائم' });
  await expect(symptomsButton).toHaveText('ثبت علائم امروز');
  // Day 10 is today. Ovulation starts on day 14, which gives the 4 days in the caption above.
  await expectCursorOnDay(page, 10);
  await forEachTheme(page, () => checkAccessibility());

  // Clears the log so that the empty list expected below covers the taps and the press on the
  // symptoms button.
  await gateway.clearRequests();
  // The captions count up to the start of a phase. On day 20 of 28, the next period starts on what
  // would be day 29, so 9 days remain.
  for (const [day, caption] of [
    [2, 'روز دوم پریود'],
    [4, 'یک روز مانده به پایان پریود'],
    [14, 'احتمال تخمک‌گذاری'],
    [20, '9 روز تا شروع پریود'],
  ] as const) {
    await tapDay(page, day);
    await expect(text(caption)).toBeVisible();
    await expectCursorOnDay(page, day);
  }
  await expect(symptomsButton).toHaveText('ثبت علائم');
  await checkAccessibility();
  // The selected day 20 is still in the future, so the button must show a message instead of
  // opening the form.
  await symptomsButton.click();
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  expect(await gateway.getRequests()).toEqual([]);

  await tapDay(page, 10);
  await symptomsButton.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
});

test('the cursor of the dial can be dragged to any day, but not past the first or last day', async ({
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expectCursorOnDay(page, 10);
  // The mouse travels in a straight line, split into `steps` events. With 20 steps the cursor sees
  // a gradual drag, and with 1 step a single jump.
  const dragTo = async (day: number, steps = 20) => {
    const { x, y } = await getPointOfDay(page, day);
    await page.mouse.move(x, y, { steps });
  };

  await dragTo(10, 1);
  await page.mouse.down();
  await dragTo(14);
  // While the mouse is down, only the text in the cursor follows the drag. The caption still
  // belongs to day 10 until the button is released.
  await expect.poll(() => getCursorText(page)).toBe('روز14');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await page.mouse.up();
  await expect(text('احتمال تخمک‌گذاری')).toBeVisible();
  await expectCursorOnDay(page, 14);

  await dragTo(14, 1);
  await page.mouse.down();
  // The stops lead the pointer around the circle and across the border between day 28 and day 1.
  // The cursor must stay on day 28, even when the pointer has moved on to day 4.
  for (const day of [18, 23, 28, 1, 4]) await dragTo(day);
  await expect.poll(() => getCursorText(page)).toBe('روز28');
  await page.mouse.up();
  await expect(text('1 روز تا شروع پریود')).toBeVisible();

  await tapDay(page, 24);
  await expectCursorOnDay(page, 24);
  await dragTo(24, 1);
  await page.mouse.down();
  // A single jump skips the days in between. From day 24, day 1 is 5 days ahead but 23 days back,
  // so the drag counts as moving past the end and stops at day 28.
  await dragTo(1, 1);
  await page.mouse.up();
  await expect(text('1 روز تا شروع پریود')).toBeVisible();
  await expectCursorOnDay(page, 28);
});

test('the dial can be moved with the keyboard', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  const dial = page.getByRole('slider', { name: 'سیکل' });
  // One step moves the selection from day 10 to day 11, which leaves 3 days instead of 4 until
  // ovulation.
  await dial.press('ArrowRight');
  await expect(text('3 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await expect(dial).toHaveAttribute('aria-valuenow', '11');
  await dial.press('Home');
  await expect(text('روز اول پریود')).toBeVisible();
  await expectCursorOnDay(page, 1);
});

test('with reduced motion, the cursor of the dial is on the current day at once', async ({
  page,
  signIn,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByTestId('cursor').waitFor();
  // Measures once instead of polling like `expectCursorOnDay`, which would also accept a cursor
  // that is still moving towards the day.
  expect(getDistance(await getCenter(page, 'cursor'), await getPointOfDay(page, 10))).toBeLessThan(1);
});

test('the button below the dial shows the symptoms that were saved for the selected day', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  const mood = [1, 2, 3, 4, 5, 6, 7];
  // The symptoms are saved directly through the API before the home page opens, so the page finds
  // them on its first load.
  await gateway.sendRequest(accessToken, '/api/v2/period/symptom/', {
    '2025-12-14': { mood, note: ['متن'] },
    '2025-12-22': { mood: [1, 2] },
  });
  await page.goto('/home');
  const symptomsButton = page.getByRole('button', { name: 'علائم' });
  await expect(symptomsButton).toHaveText('ویرایش علائم امروز');
  await expectCursorOnDay(page, 10);
  // Day 10 is 22 December, so day 2 is 14 December, or 23 Azar in the Persian calendar.
  await tapDay(page, 2);
  await expect(text('ویرایش علائم 23 آذر')).toBeVisible();
  await expect(text('+3')).toBeVisible();
  // In right-to-left text, the plus sign would be displayed on the other side of the number.
  await expect(text('+3')).toHaveCSS('direction', 'ltr');
  await symptomsButton.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-14$/);
});

test('the dial moves to the new day when the user returns the next morning', async ({
  page,
  signIn,
  text,
  returnToTab,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expectCursorOnDay(page, 10);
  await returnToTab('2025-12-23T08:00:00+03:30');
  await expect(text('3 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await expectCursorOnDay(page, 11);
  await tapDay(page, 5);
  // The marker for today must stay on day 11 when the tap selects another day.
  expect(getDistance(await getCenter(page, 'today'), await getPointOfDay(page, 11))).toBeLessThan(1);
});

test('a late cycle gets one day longer each day, even if the server is unreachable', async ({
  gateway,
  page,
  signIn,
  text,
  returnToTab,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await expect(text('3 روز تاخیر در پریود')).toBeVisible();
  // From here on, requests for the cycle data get lost, so the new delay must be calculated from
  // data that the app already has. The high count covers repeated attempts.
  await gateway.overrideResponse({ path: 'v2/period/', lostPart: 'request', times: 99 });
  await returnToTab('2025-12-24T08:00:00+03:30');
  // Two days have passed since the delay of 3 days, so it is now 5.
  await expect(text('5 روز تاخیر در پریود')).toBeVisible();
  // The dial grows with the delay: 28 regular days and 5 late ones make 33, and today is the last
  // of them.
  await expectCursorOnDay(page, 33, 33);
  // A label with count 0 must be missing from the dial, so this also checks that no PMS phase is
  // shown for the late cycle.
  for (const [phase, count] of [
    ['پریود', 1],
    ['تخمک‌گذاری', 1],
    ['تاخیر در پریود', 1],
    ['PMS', 0],
  ] as const)
    await expect(text(phase)).toHaveCount(count);
  await text('تاخیر در پریود').click();
  await expect(text('فاصله طبیعی بین شروع دو پریود', { exact: false })).toBeVisible();
  await page.getByRole('button', { name: 'بستن' }).click();
  await text('شروع پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});

const EDIT_PERIOD_URL = /\/edit-calendar\/true$/;
/**
 * Each action pairs the text of a button with the address that it must open.
 */
const STATES_WITHOUT_CYCLE: [seed: string, message: string, actions: [buttonText: string, url: RegExp][]][] =
  [
    [
      'stale',
      '116 روز بدون ثبت پریود',
      [
        ['ثبت بارداری', /\/pregnancy$/],
        ['ثبت پریود', EDIT_PERIOD_URL],
      ],
    ],
    [
      'new',
      'برای مشاهده سیکل و پیش‌بینی پریود، لطفا اطلاعات خود را وارد کنید.',
      [['وارد کردن اطلاعات', /\/onboarding\/false$/]],
    ],
    ['pregnant', 'وضعیت بارداری فعاله!', [['ثبت پریود', EDIT_PERIOD_URL]]],
  ];
for (const [seed, message, actions] of STATES_WITHOUT_CYCLE)
  test(`without a current cycle, the home page shows a message and its actions (seed "${seed}")`, async ({
    page,
    signIn,
    text,
    checkAccessibility,
    takeScreenshots,
  }) => {
    await signIn({ seed, now: NOW });
    // Following an action leaves the home page, so it is opened again for each one.
    for (const [buttonText, url] of actions) {
      await page.goto('/home');
      await expect(text(message)).toBeVisible();
      // The date and the calendar button exclude each other: a new user sees the date, and the
      // other two states show the button.
      await expect(text('دوشنبه 1 دی')).toHaveCount(seed === 'new' ? 1 : 0);
      await expect(page.getByTestId('cursor')).toHaveCount(0);
      await expect(page.getByRole('button', { name: 'تقویم' })).toHaveCount(seed === 'new' ? 0 : 1);
      await text(buttonText).click();
      await expect(page).toHaveURL(url);
    }
    await page.goto('/home');
    await expect(text(message)).toBeVisible();
    await checkAccessibility();
    await takeScreenshots(seed);
  });
