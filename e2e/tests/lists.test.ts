import type { Page } from '@playwright/test';
import { clickButton, expect, test } from '../fixtures.ts';

test.use({ hasTouch: true });

const post = (page: Page, id: number) => page.getByTestId(`post ${id}`);

/** A post in the middle of the screen, and where it stands. */
const reading = (page: Page) =>
  page.evaluate(() => {
    const row = document.elementFromPoint(195, 500)?.closest('[role=listitem]');
    const { testid } = (row?.firstElementChild as HTMLElement | undefined)?.dataset ?? {};
    return { post: testid, top: Math.round(row?.getBoundingClientRect().top ?? 0) };
  });

/** The same, once nothing moves any more. */
async function resting(page: Page) {
  // A first look tells nothing: a glide may not have begun.
  let last: Awaited<ReturnType<typeof reading>> | undefined;
  await expect(async () => {
    const before = last;
    last = await reading(page);
    expect(last).toEqual(before);
  }).toPass({ intervals: [300] });
  return last as Awaited<ReturnType<typeof reading>>;
}

/** Ways to move the list by her own hand: up for less than 0. */
const hands: Record<string, (page: Page, distance: number) => Promise<void>> = {
  async finger(page, distance) {
    const device = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
      device.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 195, y })) });
    // A finger has no more room than the screen.
    for (let way = 0; way < Math.abs(distance); way += 500) {
      const [from, step] = distance < 0 ? [250, 50] : [750, -50];
      await touch('touchStart', from);
      for (let count = 1; count <= 10; count += 1) await touch('touchMove', from + count * step);
      // One that rests before it goes throws nothing.
      await page.waitForTimeout(100);
      await touch('touchEnd');
    }
  },
  async wheel(page, distance) {
    await page.mouse.move(195, 500);
    for (let way = 0; way < Math.abs(distance); way += 100)
      await page.mouse.wheel(0, Math.sign(distance) * 100);
  },
  async keyboard(page, distance) {
    const key = distance < 0 ? 'PageUp' : 'PageDown';
    for (let way = 0; way < Math.abs(distance); way += 600) await page.getByTestId('list').press(key);
  },
};

/** Heights turn out otherwise on the way down, and end a glide early: she goes on until the row is there. */
const reach = (page: Page, id: number, move: (distance: number) => Promise<void>) =>
  expect(async () => {
    await move(1500);
    await resting(page);
    await expect(post(page, id)).toBeInViewport({ ratio: 1, timeout: 100 });
  }).toPass({ timeout: 20_000 });

for (const [hand, move] of Object.entries(hands)) {
  test(`a conversation of a thousand posts keeps her place (${hand})`, async ({ page }) => {
    await page.goto('/kit/lists');
    await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
    await clickButton(page, 'تازه');
    await expect(post(page, 2000)).toBeInViewport({ ratio: 1 });

    await move(page, -1200);
    await expect(post(page, 2000)).not.toBeInViewport();
    const place = await resting(page);
    await clickButton(page, 'تازه');
    await clickButton(page, 'قدیمی‌ها');
    await expect(page.getByRole('listitem').first()).toHaveAttribute('aria-setsize', '1042');
    expect(await resting(page)).toEqual(place);

    await reach(page, 2001, (distance) => move(page, distance));
    await clickButton(page, 'تازه');
    await expect(post(page, 2002)).toBeInViewport({ ratio: 1 });
  });
  const views = hand === 'wheel' ? ['صفحه', 'درون صفحه'] : ['صفحه'];
  for (const view of views)
    test(`what stands above grows unseen, and a page that failed is asked for again (${hand}, ${view})`, async ({
      page,
    }) => {
      await page.goto('/kit/lists');
      await clickButton(page, view);
      const asked = page.getByTestId('asked');
      await expect(page.getByTestId('above')).toBeVisible();
      await expect(asked).toHaveText('0');
      await reach(page, 40, (distance) => move(page, distance));
      const place = await resting(page);
      const countOf = async () => Number(await asked.textContent());
      const first = await countOf();
      expect(first).toBeGreaterThan(0);
      // What a busy browser takes for the end of the first pull is none of its own.
      await expect(async () => {
        await move(page, 500);
        expect(await countOf()).toBeGreaterThan(first);
      }).toPass({ intervals: [500] });
      const count = await countOf();

      await clickButton(page, 'بلندتر');
      await clickButton(page, 'صفحه‌ی بعد');
      await expect(page.getByRole('listitem').first()).toHaveAttribute('aria-setsize', '80');
      expect(await resting(page)).toEqual(place);
      await expect(page.getByTestId('section')).toHaveText('1500');
      await expect(asked).toHaveText(String(count));
    });
}

test('a finger that goes aside leaves the newest post in sight when the keyboard comes', async ({ page }) => {
  await page.goto('/kit/lists');
  await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
  await resting(page);
  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 100, y: 500 });
  for (let step = 1; step <= 10; step += 1)
    await touch('touchMove', { x: 100 + 15 * step, y: 500 + 2 * step });
  await touch('touchEnd');
  await page.setViewportSize({ width: 390, height: 500 });
  await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
});

test('other rows of the same height ask for their next page, too', async ({ page }) => {
  await page.goto('/kit/lists');
  await clickButton(page, 'صفحه');
  await clickButton(page, 'دو پست دیگر');
  await reach(page, 1002, () => page.getByTestId('list').press('End'));
  const count = Number(await page.getByTestId('asked').textContent());
  await clickButton(page, 'دو پست دیگر');
  await expect(post(page, 2002)).toBeInViewport();
  await expect(page.getByTestId('asked')).toHaveText(String(count + 1));
});

test('a jump finds rows that were never drawn', async ({ checkAccessibility, page }) => {
  await page.goto('/kit/lists');
  await clickButton(page, '700');
  const { y } = (await page.getByTestId('list').boundingBox()) as { y: number };
  // With a little room above it.
  await expect
    .poll(async () => (await post(page, 1699).locator('..').boundingBox())?.y)
    .toBeCloseTo(y + 20, 0);
  await clickButton(page, 'نخستین');
  await expect.poll(async () => (await post(page, 1000).locator('..').boundingBox())?.y).toBeCloseTo(y, 0);
  await checkAccessibility();
});
