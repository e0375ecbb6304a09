import type { Page } from '@playwright/test';
import { clickButton, expect, test } from '../fixtures.ts';

const post = (page: Page, id: number) => page.getByTestId(`post ${id}`);

/** Returns the post in the middle of the screen, and its distance from the top of the screen. */
const getMiddlePost = (page: Page) =>
  page.evaluate(() => {
    const row = document.elementFromPoint(195, 500)?.closest('[role=listitem]');
    const { testid } = (row?.firstElementChild as HTMLElement | undefined)?.dataset ?? {};
    return { postTestId: testid, top: Math.round(row?.getBoundingClientRect().top ?? 0) };
  });

/**
 * Waits until the list has stopped scrolling, and returns the post in the middle of the screen. Two measurements 300 ms
 * apart must be equal. A single one isn't enough, because momentum scrolling can start a moment after a swipe.
 */
async function getMiddlePostAfterScrolling(page: Page) {
  let middlePost: Awaited<ReturnType<typeof getMiddlePost>> | undefined;
  await expect(async () => {
    const previousPost = middlePost;
    middlePost = await getMiddlePost(page);
    expect(middlePost).toEqual(previousPost);
  }).toPass({ intervals: [300] });
  return middlePost as Awaited<ReturnType<typeof getMiddlePost>>;
}

/**
 * The ways in which users scroll. The list handles them differently from scrolling by a script. A negative distance
 * scrolls up.
 */
const scrollMethods: Record<string, (page: Page, distance: number) => Promise<void>> = {
  async finger(page, distance) {
    const devtools = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...fingerYPositions: number[]) =>
      devtools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: fingerYPositions.map((y) => ({ x: 195, y })),
      });
    // The screen is too small for a long swipe, so swipe several times, 500 pixels each time.
    for (let scrolledPixels = 0; scrolledPixels < Math.abs(distance); scrolledPixels += 500) {
      const [startY, stepDistance] = distance < 0 ? [250, 50] : [750, -50];
      await touch('touchStart', startY);
      for (let step = 1; step <= 10; step += 1) await touch('touchMove', startY + step * stepDistance);
      // Hold the finger still before lifting it. Otherwise momentum would scroll the list further.
      await page.waitForTimeout(100);
      await touch('touchEnd');
    }
  },
  async wheel(page, distance) {
    await page.mouse.move(195, 500);
    for (let scrolledPixels = 0; scrolledPixels < Math.abs(distance); scrolledPixels += 100)
      await page.mouse.wheel(0, Math.sign(distance) * 100);
  },
  async 'wheel outside the list'(page, distance) {
    await page.mouse.move(195, 5);
    for (let scrolledPixels = 0; scrolledPixels < Math.abs(distance); scrolledPixels += 100)
      await page.mouse.wheel(0, Math.sign(distance) * 100);
  },
  async keyboard(page, distance) {
    const key = distance < 0 ? 'PageUp' : 'PageDown';
    for (let scrolledPixels = 0; scrolledPixels < Math.abs(distance); scrolledPixels += 600)
      await page.getByTestId('list').press(key);
  },
};

/**
 * Scrolls down until a post is completely visible. It may take several attempts: posts get their real height only when
 * they are rendered, and a change of their height can stop momentum scrolling.
 */
const scrollToPost = (page: Page, id: number, scroll: (distance: number) => Promise<void>) =>
  expect(async () => {
    await scroll(1500);
    await getMiddlePostAfterScrolling(page);
    await expect(post(page, id)).toBeInViewport({ ratio: 1, timeout: 100 });
  }).toPass({ timeout: 20_000 });

for (const [scrollMethod, scroll] of Object.entries(scrollMethods))
  test.describe(() => {
    test.use({ hasTouch: scrollMethod === 'finger' });

    test(`a chat follows new posts only while its end is visible (${scrollMethod})`, async ({ page }) => {
      await page.goto('/kit/lists');
      await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
      await clickButton(page, 'تازه');
      await expect(post(page, 2000)).toBeInViewport({ ratio: 1 });

      await scroll(page, -1200);
      await expect(post(page, 2000)).not.toBeInViewport();
      const initialMiddlePost = await getMiddlePostAfterScrolling(page);
      await clickButton(page, 'تازه');
      await clickButton(page, 'قدیمی‌ها');
      await expect(page.getByRole('listitem').first()).toHaveAttribute('aria-setsize', '1042');
      expect(await getMiddlePostAfterScrolling(page)).toEqual(initialMiddlePost);

      await scrollToPost(page, 2001, (distance) => scroll(page, distance));
      await clickButton(page, 'تازه');
      await expect(post(page, 2002)).toBeInViewport({ ratio: 1 });
    });
    const views = scrollMethod === 'wheel' ? ['صفحه', 'درون صفحه'] : ['صفحه'];
    for (const view of views)
      test(`a list keeps its scroll position when content above it grows, and requests a failed page again (${scrollMethod}, ${view})`, async ({
        page,
      }) => {
        await page.goto('/kit/lists');
        await clickButton(page, view);
        const requestCounter = page.getByTestId('asked');
        await expect(page.getByTestId('above')).toBeVisible();
        await expect(requestCounter).toHaveText('0');
        await scrollToPost(page, 40, (distance) => scroll(page, distance));
        const initialMiddlePost = await getMiddlePostAfterScrolling(page);
        const getRequestCount = async () => Number(await requestCounter.textContent());
        const requestCountBeforeScroll = await getRequestCount();
        expect(requestCountBeforeScroll).toBeGreaterThan(0);
        // Only a new scroll gesture requests the failed page again. A busy browser can treat two gestures as one, so
        // repeat the gesture until the request is sent.
        await expect(async () => {
          await scroll(page, 500);
          expect(await getRequestCount()).toBeGreaterThan(requestCountBeforeScroll);
        }).toPass({ intervals: [500] });
        const requestCount = await getRequestCount();

        await clickButton(page, 'بلندتر');
        await clickButton(page, 'صفحه‌ی بعد');
        await expect(page.getByRole('listitem').first()).toHaveAttribute('aria-setsize', '80');
        expect(await getMiddlePostAfterScrolling(page)).toEqual(initialMiddlePost);
        await expect(page.getByTestId('section')).toHaveText('1500');
        await expect(requestCounter).toHaveText(String(requestCount));
      });
  });

// Users swipe a post sideways to reply to it. Their finger also moves down a little, which isn't meant as scrolling.
test('the newest post stays visible when the keyboard opens after a sideways swipe', async ({ page }) => {
  await page.goto('/kit/lists');
  await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
  await getMiddlePostAfterScrolling(page);
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 100, y: 500 });
  for (let step = 1; step <= 10; step += 1)
    await touch('touchMove', { x: 100 + 15 * step, y: 500 + 2 * step });
  await touch('touchEnd');
  await page.setViewportSize({ width: 390, height: 500 });
  await expect(post(page, 1999)).toBeInViewport({ ratio: 1 });
});

test('a list requests the next page again after its rows were replaced with others of the same height', async ({
  page,
}) => {
  await page.goto('/kit/lists');
  await clickButton(page, 'صفحه');
  await clickButton(page, 'دو پست دیگر');
  await scrollToPost(page, 1002, () => page.getByTestId('list').press('End'));
  const requestCount = Number(await page.getByTestId('asked').textContent());
  await clickButton(page, 'دو پست دیگر');
  await expect(post(page, 2002)).toBeInViewport();
  await expect(page.getByTestId('asked')).toHaveText(String(requestCount + 1));
});

test('a list can scroll to posts that it has never rendered', async ({ checkAccessibility, page }) => {
  await page.goto('/kit/lists');
  await clickButton(page, '700');
  const { y: listTop } = (await page.getByTestId('list').boundingBox()) as { y: number };
  // This button scrolls to post 1699 and leaves 20 pixels of space above it.
  await expect
    .poll(async () => (await post(page, 1699).locator('..').boundingBox())?.y)
    .toBeCloseTo(listTop + 20, 0);
  await clickButton(page, 'نخستین');
  await expect
    .poll(async () => (await post(page, 1000).locator('..').boundingBox())?.y)
    .toBeCloseTo(listTop, 0);
  await checkAccessibility();
});
