import type { Page } from '@playwright/test';
import { expect, NOW, test } from '../fixtures.ts';

const LIST = '/api/v2/media/story/';
const seenOf = (slide: number) => `${LIST}context/${slide}/seen/`;

type Sent = { name: string };

test.use({ viewport: { width: 390, height: 844 } });

/** The tiles from the right, each with whether it has the ring of a new story. */
const tiles = async (page: Page) => {
  const strip = page.getByRole('heading', { name: 'نکات امروز' }).locator('..');
  await expect(strip.getByRole('button').first()).toBeVisible();
  const found = await strip.getByRole('button').evaluateAll((buttons) =>
    buttons
      .map((button) => ({
        x: button.getBoundingClientRect().x,
        tile: `${button.textContent}${button.querySelector('[data-testid=ring]') ? ' *' : ''}`,
      }))
      .sort((one, other) => other.x - one.x),
  );
  return found.map(({ tile }) => tile);
};

test('from one story to the next, and out', async ({
  gateway,
  page,
  signIn,
  expectRequest,
  checkAccessibility,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect.poll(() => tiles(page)).toEqual(['درد پریود *', 'خواب آرام *', 'تغذیه *', 'ورزش', 'پوست']);
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expect(page).toHaveURL(/\/story\/1$/);
  const { cycleNumber } = await page.evaluate(async () => {
    const { access } = JSON.parse(JSON.parse(localStorage.getItem('persist:root') ?? '{}').auth);
    const answer = await fetch('/api/v2/period/', { headers: { authorization: `Bearer ${access}` } });
    return { cycleNumber: (await answer.json()).homepage.last_cycle.cycle_number };
  });
  await expectRequest('POST', seenOf(11), { cycle_number: cycleNumber });
  await checkAccessibility();

  await page.mouse.click(10, 500);
  await expectRequest('POST', seenOf(12));
  await page.mouse.click(10, 500);
  await expectRequest('POST', seenOf(13));
  // Its time runs out, and the next story comes by itself.
  await expect
    .poll(async () => (await gateway.getRequests('POST', seenOf(21))).length, { timeout: 9000 })
    .toBe(1);
  const reports = (await gateway.getRequests('POST'))
    .map(({ path }) => path)
    .filter((path) => path.includes('/seen/'));
  expect(reports).toEqual([11, 12, 13, 21].map(seenOf));

  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await tiles(page)).toEqual(['تغذیه *', 'ورزش', 'پوست', 'درد پریود', 'خواب آرام']);
  expect(await gateway.getRequests('GET', LIST)).toHaveLength(1);
});

test('a link of a story', async ({ gateway, page, signIn, expectRequest }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expectRequest('POST', seenOf(11));
  await page.mouse.click(10, 500);
  await page.getByRole('link', { name: 'تقویم من' }).click();
  await expectRequest('POST', `${LIST}context/12/clicked/`);
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(gateway.getAnalyticsEventNames).toContain('story_click_link');
  expect(await gateway.getAnalyticsEventNames()).not.toContain('story_click_close');
  await page.goBack();
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByTestId('dial')).toBeVisible();
});

test('a story by its address', async ({ gateway, page, signIn, expectRequest }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/story/2');
  await expectRequest('POST', seenOf(21));
  await page.keyboard.press('Escape');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  await expect(page).toHaveURL(/\/home$/);
  expect(await gateway.getRequests('POST', seenOf(21))).toHaveLength(1);
  expect(await gateway.getRequests('POST', seenOf(11))).toEqual([]);
});

test('by finger: to the next story and back to the slide that she saw, then away', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  /** Goes so far within some steps, rests and lets go. */
  const drag = async (x: number, y: number) => {
    await page.mouse.move(190, 300);
    await page.mouse.down();
    await page.mouse.move(190 + x, 300 + y, { steps: 8 });
    // The speed of a finger that rests is none.
    await page.waitForTimeout(200);
    await page.mouse.up();
  };
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expectRequest('POST', seenOf(11));
  await page.mouse.click(10, 500);
  await expectRequest('POST', seenOf(12));
  await drag(150, 0);
  await expectRequest('POST', seenOf(21));
  await drag(-150, 0);
  await expect.poll(async () => (await gateway.getRequests('POST', seenOf(12))).length).toBe(2);
  await drag(0, 300);
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The browser's own way back plays the same exit, once.
  await page.getByRole('button', { name: 'تغذیه' }).click();
  await expectRequest('POST', seenOf(31));
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByTestId('dial')).toBeVisible();
  const closed = async () =>
    (await gateway.getTelemetryRecords<Sent>('analytics')).filter(({ name }) => name === 'story_click_close')
      .length;
  // Three services get each event.
  await expect.poll(closed).toBe(2 * 3);
});

test('a picture that fails stops the story until it has come', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  let isBroken = true;
  await page.route(/story-2-1-.*width=900/, (route) => (isBroken ? route.abort() : route.continue()));
  await page.goto('/story/2');
  await expectRequest('POST', seenOf(21));
  const retry = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retry).toBeVisible();
  isBroken = false;
  await retry.click();
  await expect(retry).toHaveCount(0);
  await expect
    .poll(async () => (await gateway.getRequests('POST', seenOf(22))).length, { timeout: 9000 })
    .toBe(1);
});

test('a picture that hangs is asked for once more when she says so', async ({
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  let asked = 0;
  await page.route(/story-2-1-.*width=900/, (route) => {
    asked += 1;
    // The first one is never answered.
    return asked > 1 ? route.continue() : undefined;
  });
  await page.goto('/story/2');
  const retry = page.getByRole('button', { name: 'تلاش مجدد' });
  await retry.click({ timeout: 15_000 });
  await expectRequest('POST', seenOf(22));
  expect(asked).toBe(2);
});
