/*
 * Checks the pages that are built from blocks, the clinic at /telehealth and the shop at /shop:
 * loading and retrying blocks, the slides, the sort label and accessibility. Faults and delays are
 * set in the gateway, whose request log then shows what the app asked for. The slide tests stop
 * the browser's clock and advance it by hand, so they must resume it before they wait for a
 * navigation.
 */
import type { Page } from '@playwright/test';
import { drag, expect, forEachTheme, test } from '../fixtures.ts';

const CLINIC_LAYOUT_PATH = '/api/telehealth/v1/homepage/layout/telehealth-homepage-v2/';
const getBlockPath = (blockId: number) => `/api/layout/v1/blocks/${blockId}/`;
const CATEGORIES_PATH = getBlockPath(12);

const slideLink = (page: Page, number: number) =>
  page.getByRole('link', { name: `اسلاید ${number} از 3`, exact: true });

test('a block that failed to load has its own retry button, and unknown block types are skipped', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn();
  // Fetch the real layout and add one section of an unknown type to it, so the known blocks are
  // still there for comparison.
  const response = await fetch(gateway.origin + CLINIC_LAYOUT_PATH, {
    headers: { authorization: `Bearer ${accessToken}` },
  });
  const sections = [
    ...(await response.json()),
    { id: 99, section_type: 'Carousel', fetch_url: 'v1/kit/notes/' },
  ];
  await gateway.overrideResponse({ path: CLINIC_LAYOUT_PATH, body: sections });
  // The high number of failures also covers requests that the app repeats by itself, so the block
  // stays in its failed state.
  await gateway.overrideResponse({ path: CATEGORIES_PATH, status: 500, times: 100 });
  const warnings: string[] = [];
  // Listen before the page opens, because the warning can appear during the first load.
  page.on('console', (message) => {
    if (message.type() === 'warning') warnings.push(message.text());
  });

  await page.goto('/telehealth');
  const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retryButton).toHaveCount(1);
  await expect(text('تخصص‌ها')).toBeVisible();
  await expect(slideLink(page, 1)).toBeVisible();
  await expect(text('محرمانه و امن')).toBeVisible();
  await expect(page.getByRole('link', { name: 'مشاوره‌ی پیش از بارداری' })).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(warnings).toEqual(['Warning: Unknown block type "Carousel"']);

  // The picture of the offer must be requested in the width that the screen needs, not in its full size.
  const offerImageRequests = (await gateway.getRequests()).filter(({ path }) =>
    path.includes('clinic-offer'),
  );
  expect(offerImageRequests.map(({ path, query }) => [path, query])).toEqual([
    ['/pictures/clinic-offer-1200x800.png', { width: '750' }],
  ]);

  // While the block is loading again, its retry button stays visible and ignores the second click.
  await gateway.clearOverrides();
  // Empty the log, so that the check at the end counts only requests sent after the click on
  // retry.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: CATEGORIES_PATH, delay: 1000 });
  await retryButton.dblclick();
  await expect(retryButton).toHaveAttribute('aria-busy', 'true');
  await expect(page.getByRole('link', { name: 'زنان و زایمان' })).toBeVisible();
  await expect(retryButton).toHaveCount(0);
  // One request in total means that the second click was ignored and that the other blocks weren't
  // loaded again.
  expect(
    (await gateway.getRequests('GET')).map(({ path }) => path).filter((path) => /layout/.test(path)),
  ).toEqual([CATEGORIES_PATH]);
});

/**
 * Opens the clinic page and waits for the first slide. The slides change by themselves after a few seconds, so
 * the browser's clock is paused until a test advances it.
 */
async function openClinicWithPausedClock(page: Page) {
  await page.clock.install();
  // The clock can be paused only at a time that it hasn't passed yet, hence the minute in advance.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.goto('/telehealth');
  // Timers of the page stand still while the clock is paused, so each attempt advances it by 50 ms
  // to let the page continue loading.
  await expect(async () => {
    await page.clock.runFor(50);
    expect(await slideLink(page, 1).isVisible()).toBe(true);
  }).toPass({ intervals: [100] });
}

test('slides change by themselves, can be swiped, and open their link when tapped', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openClinicWithPausedClock(page);
  const finishAnimation = () => page.clock.runFor(500);
  const carousel = page.getByRole('group', { name: 'اسلایدها' });
  // After 2800 ms the first slide is still shown, and after 3500 ms the second one. The change
  // must fall between the two.
  await page.clock.runFor(2800);
  await expect(slideLink(page, 1)).toBeVisible();
  await page.clock.runFor(700);
  await expect(slideLink(page, 2)).toBeVisible();

  // The page runs from right to left, so a drag to the right leads to the next slide and a drag to
  // the left goes back.
  await drag(page, carousel, 200);
  await finishAnimation();
  await expect(slideLink(page, 3)).toBeVisible();
  await drag(page, carousel, -200);
  await finishAnimation();
  await expect(slideLink(page, 2)).toBeVisible();
  // A swipe ends with the pointer on a link, but it must not open it.
  await expect(page).toHaveURL(/telehealth$/);

  await slideLink(page, 2).click();
  await page.clock.resume();
  await expect(page).toHaveURL(/calendar$/);
  const getClickEvent = async () => (await gateway.getAnalyticsEventProperties('th_carousel_click'))[0];
  // Indexes start at 0, so the second slide has the index 1. All values are sent as strings.
  await expect
    .poll(getClickEvent)
    .toMatchObject({ itemId: '2', itemIndex: '1', blockIndex: '0', blockId: '11', url: '/calendar' });
});

test("with reduced motion slides don't change by themselves, but the keyboard can select and open them", async ({
  page,
  signIn,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn();
  await openClinicWithPausedClock(page);
  // Far longer than the 3500 ms after which the slides change in the test above.
  await page.clock.runFor(10_000);
  await expect(slideLink(page, 1)).toBeVisible();
  await page.getByRole('button', { name: 'نمایش اسلاید 2' }).press('Enter');
  await page.clock.runFor(100);
  await slideLink(page, 2).press('Enter');
  await page.clock.resume();
  await expect(page).toHaveURL(/calendar$/);
});

test('the sort label of an experiment is sent in the requests of all blocks', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const getSortLabels = async () =>
    (await gateway.getRequests('GET'))
      .filter(({ path }) => path.startsWith('/api/layout/'))
      .map(({ query }) => query.sort_label);
  await page.goto('/shop');
  await expect(page.getByRole('link', { name: 'کاپ قاعدگی', exact: true })).toBeVisible();
  await expect.poll(getSortLabels).toEqual([undefined, undefined, undefined]);

  const experiments = { ecommerceCollectionSort: { type: 'a', payload: { sortLabel: 'x' } } };
  await gateway.callControlApi('POST', 'account', { experiments });
  // Requests from before the experiment have no label and would spoil the comparison below.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: getBlockPath(22), status: 500, times: 9 });
  await page.reload();
  const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retryButton).toBeVisible();
  await gateway.clearOverrides();
  await retryButton.click();
  await expect(page.getByRole('link', { name: 'بهداشت بانوان' })).toBeVisible();
  const sortLabels = await getSortLabels();
  // The first load sent three requests. The failed block and its retry must add to that, so the
  // label is also checked on repeated requests.
  expect(sortLabels.length).toBeGreaterThan(3);
  // A single request without the label would add undefined to the set and fail the test.
  expect(new Set(sortLabels)).toEqual(new Set(['x']));
});

test('the clinic page is accessible in both themes', async ({ checkAccessibility, page, signIn }) => {
  test.slow();
  await signIn();
  await page.goto('/telehealth');
  await expect(page.getByRole('link', { name: 'ویزیت زنان با تخفیف' })).toBeVisible();
  // Keeps the slides from changing while the page is being checked.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, () => checkAccessibility());
});
