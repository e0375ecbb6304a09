/*
 * These browser tests open the stories on the home page, move through their slides, and check
 * which requests and analytics events result. Each test signs in with the same seed and the same
 * fixed time, so the stories and their slide IDs are predictable: 11 to 13 belong to the first
 * story, 21 and 22 to the second, 31 to the third. The request that marks a slide as seen doubles
 * as the signal that the slide is on screen. The tests therefore wait for it before the next tap
 * or drag, which could otherwise hit the previous slide.
 */
import type { Page } from '@playwright/test';
import { expect, NOW, test } from '../fixtures.ts';

const STORIES_PATH = '/api/v2/media/story/';
/**
 * The ID is that of a slide, not of a story. For slide 11 the path is
 * /api/v2/media/story/context/11/seen/.
 */
const getMarkAsSeenPath = (slideId: number) => `${STORIES_PATH}context/${slideId}/seen/`;

type AnalyticsEvent = { name: string };

// The taps and drags below use fixed coordinates that fit this size: x = 10 is near the left edge,
// and x = 190 is near the middle of the 390 pixels.
test.use({ viewport: { width: 390, height: 844 } });

/** Returns the names of the story tiles from right to left. An asterisk marks a story that wasn't seen yet. */
const getStoryLabels = async (page: Page) => {
  // The step to the heading's parent limits the search to this section. Other buttons of the home
  // page would otherwise count as stories.
  const storyList = page.getByRole('heading', { name: 'نکات امروز' }).locator('..');
  // evaluateAll doesn't wait for elements. Without this line, it could return an empty list while
  // the stories are still loading.
  await expect(storyList.getByRole('button').first()).toBeVisible();
  // The tiles are sorted by their position on screen, because the order in the DOM doesn't prove
  // what the user sees. Tiles at x = 200 and x = 300 are returned with the one at 300 first.
  const storyLabels = await storyList.getByRole('button').evaluateAll((buttons) =>
    buttons
      .map((button) => ({
        x: button.getBoundingClientRect().x,
        label: `${button.textContent}${button.querySelector('[data-testid=ring]') ? ' *' : ''}`,
      }))
      .sort((first, second) => second.x - first.x),
  );
  return storyLabels.map(({ label }) => label);
};

test('the story screen opens one slide after the other, reports each as seen, and closes with Escape', async ({
  gateway,
  page,
  signIn,
  expectRequest,
  checkAccessibility,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect
    .poll(() => getStoryLabels(page))
    .toEqual(['درد پریود *', 'خواب آرام *', 'تغذیه *', 'ورزش', 'پوست']);
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expect(page).toHaveURL(/\/story\/1$/);
  // The expected cycle number is read from the API with the app's own token, so it needn't be
  // repeated here. The persisted state is JSON within JSON: the value of its auth key is a string
  // again, hence the two calls of JSON.parse.
  const { cycleNumber } = await page.evaluate(async () => {
    const { access: accessToken } = JSON.parse(JSON.parse(localStorage.getItem('persist:root') ?? '{}').auth);
    const response = await fetch('/api/v2/period/', { headers: { authorization: `Bearer ${accessToken}` } });
    return { cycleNumber: (await response.json()).homepage.last_cycle.cycle_number };
  });
  await expectRequest('POST', getMarkAsSeenPath(11), { cycle_number: cycleNumber });
  await checkAccessibility();

  // A tap near the left edge opens the next slide, because Persian is read from right to left.
  await page.mouse.click(10, 500);
  await expectRequest('POST', getMarkAsSeenPath(12));
  await page.mouse.click(10, 500);
  await expectRequest('POST', getMarkAsSeenPath(13));
  // This was the last slide of the story. When its time is over, the next story opens automatically.
  await expect
    .poll(async () => (await gateway.getRequests('POST', getMarkAsSeenPath(21))).length, { timeout: 9000 })
    .toBe(1);
  const seenPaths = (await gateway.getRequests('POST'))
    .map(({ path }) => path)
    .filter((path) => path.includes('/seen/'));
  // Comparing the whole list also proves the order, and that no slide was reported twice.
  expect(seenPaths).toEqual([11, 12, 13, 21].map(getMarkAsSeenPath));

  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Stories that were seen move behind the others. The second story has lost its asterisk although
  // only its first slide, 21, was reported.
  expect(await getStoryLabels(page)).toEqual(['تغذیه *', 'ورزش', 'پوست', 'درد پریود', 'خواب آرام']);
  // The new order must come from the app's own state, without a second request for the list.
  expect(await gateway.getRequests('GET', STORIES_PATH)).toHaveLength(1);
});

test('a link in a story closes the story and opens its page, and Back returns to the home page', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expectRequest('POST', getMarkAsSeenPath(11));
  // The link is on the second slide, 12, which is also the ID in the path of the click request.
  await page.mouse.click(10, 500);
  await page.getByRole('link', { name: 'تقویم من' }).click();
  await expectRequest('POST', `${STORIES_PATH}context/12/clicked/`);
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(gateway.getAnalyticsEventNames).toContain('story_click_link');
  // This check is only meaningful after the poll above. Before the first event has arrived, the
  // close event would be absent in any case.
  expect(await gateway.getAnalyticsEventNames()).not.toContain('story_click_close');
  // Back must lead to the home page, not to the URL of the story that the link closed.
  await page.goBack();
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByTestId('dial')).toBeVisible();
});

test('a story opens by its URL, and closing it shows the home page', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // Here the home page wasn't visited first, so closing the story can't rely on an earlier history
  // entry.
  await page.goto('/story/2');
  await expectRequest('POST', getMarkAsSeenPath(21));
  await page.keyboard.press('Escape');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  await expect(page).toHaveURL(/\/home$/);
  expect(await gateway.getRequests('POST', getMarkAsSeenPath(21))).toHaveLength(1);
  expect(await gateway.getRequests('POST', getMarkAsSeenPath(11))).toEqual([]);
});

test('swiping sideways changes the story and keeps its slide, and swiping down closes the story', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  /** Drags from a fixed point near the middle of the screen. The distances are in pixels. */
  const drag = async (distanceX: number, distanceY: number) => {
    await page.mouse.move(190, 300);
    await page.mouse.down();
    // The steps make the mouse send several move events, like a real drag, instead of one jump.
    await page.mouse.move(190 + distanceX, 300 + distanceY, { steps: 8 });
    // Hold the mouse still before releasing its button. Otherwise the app also considers the speed of the drag.
    await page.waitForTimeout(200);
    await page.mouse.up();
  };
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'درد پریود' }).click();
  await expectRequest('POST', getMarkAsSeenPath(11));
  await page.mouse.click(10, 500);
  await expectRequest('POST', getMarkAsSeenPath(12));
  // A drag to the right opens the next story, in line with the reading direction.
  await drag(150, 0);
  await expectRequest('POST', getMarkAsSeenPath(21));
  await drag(-150, 0);
  // Dragging back must return to slide 12, where the first story was left, and not to slide 11.
  // That slide is then reported a second time, hence the count of 2.
  await expect.poll(async () => (await gateway.getRequests('POST', getMarkAsSeenPath(12))).length).toBe(2);
  await drag(0, 300);
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The browser's Back button closes the story, too.
  await page.getByRole('button', { name: 'تغذیه' }).click();
  await expectRequest('POST', getMarkAsSeenPath(31));
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/\/home$/);
  await expect(page.getByTestId('dial')).toBeVisible();
  const countCloseEvents = async () =>
    (await gateway.getTelemetryRecords<AnalyticsEvent>('analytics')).filter(
      ({ name }) => name === 'story_click_close',
    ).length;
  // A story was closed twice, and each event is sent to three analytics services.
  await expect.poll(countCloseEvents).toBe(2 * 3);
});

test('a story pauses while its picture fails to load, and continues after a retry', async ({
  gateway,
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  let isPictureBlocked = true;
  // The handler reads the variable at each request. Changing it later is enough to let the retry
  // through, without removing the route.
  await page.route(/story-2-1-.*width=900/, (route) => (isPictureBlocked ? route.abort() : route.continue()));
  await page.goto('/story/2');
  // The slide is reported as seen even though its picture is blocked.
  await expectRequest('POST', getMarkAsSeenPath(21));
  const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retryButton).toBeVisible();
  isPictureBlocked = false;
  await retryButton.click();
  await expect(retryButton).toHaveCount(0);
  // Slide 22 only follows when the time of slide 21 is over, so its request shows that the story
  // runs again. The longer timeout leaves room for that time.
  await expect
    .poll(async () => (await gateway.getRequests('POST', getMarkAsSeenPath(22))).length, { timeout: 9000 })
    .toBe(1);
});

test('the retry button requests a picture again if the first request gets no response', async ({
  page,
  signIn,
  expectRequest,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  let pictureRequestCount = 0;
  await page.route(/story-2-1-.*width=900/, (route) => {
    pictureRequestCount += 1;
    // Without a call on `route`, the browser never gets a response to the first request.
    return pictureRequestCount > 1 ? route.continue() : undefined;
  });
  await page.goto('/story/2');
  const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
  // The button appears only after the app has given up waiting for the picture, so the click needs
  // a long timeout.
  await retryButton.click({ timeout: 15_000 });
  await expectRequest('POST', getMarkAsSeenPath(22));
  // One request that stays open and one retry make two. A higher number would mean that the app
  // also repeats the request by itself.
  expect(pictureRequestCount).toBe(2);
});
