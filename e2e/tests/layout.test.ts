import type { Page } from '@playwright/test';
import { drag, expect, forEachTheme, test } from '../fixtures.ts';

const CLINIC = '/api/telehealth/v1/homepage/layout/telehealth-homepage-v2/';
const rowsOf = (section: number) => `/api/layout/v1/blocks/${section}/`;
const CATEGORIES = rowsOf(12);

const slide = (page: Page, number: number) =>
  page.getByRole('link', { name: `اسلاید ${number} از 3`, exact: true });

test('a block that fails is tried again by itself, and one of a later version stays away', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn();
  const answer = await fetch(gateway.origin + CLINIC, { headers: { authorization: `Bearer ${access}` } });
  const sections = [
    ...(await answer.json()),
    { id: 99, section_type: 'Carousel', fetch_url: 'v1/kit/notes/' },
  ];
  await gateway.overrideResponse({ path: CLINIC, body: sections });
  await gateway.overrideResponse({ path: CATEGORIES, status: 500, times: 100 });
  const warnings: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'warning') warnings.push(message.text());
  });

  await page.goto('/telehealth');
  const again = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(again).toHaveCount(1);
  await expect(text('تخصص‌ها')).toBeVisible();
  await expect(slide(page, 1)).toBeVisible();
  await expect(text('محرمانه و امن')).toBeVisible();
  await expect(page.getByRole('link', { name: 'مشاوره‌ی پیش از بارداری' })).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(warnings).toEqual(['Warning: Unknown block type "Carousel"']);

  // The large picture has no rows, and is fetched in the size that shows.
  const offers = (await gateway.getRequests()).filter(({ path }) => path.includes('clinic-offer'));
  expect(offers.map(({ path, query }) => [path, query])).toEqual([
    ['/pictures/clinic-offer-1200x800.png', { width: '750' }],
  ]);

  // On its way it keeps its button, which answers once.
  await gateway.clearOverrides();
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: CATEGORIES, delay: 1000 });
  await again.dblclick();
  await expect(again).toHaveAttribute('aria-busy', 'true');
  await expect(page.getByRole('link', { name: 'زنان و زایمان' })).toBeVisible();
  await expect(again).toHaveCount(0);
  expect(
    (await gateway.getRequests('GET')).map(({ path }) => path).filter((path) => /layout/.test(path)),
  ).toEqual([CATEGORIES]);
});

/** Opens the clinic with a clock that moves only when it is told to, and waits for its first slide. */
async function openSlides(page: Page) {
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.goto('/telehealth');
  await expect(async () => {
    await page.clock.runFor(50);
    expect(await slide(page, 1).isVisible()).toBe(true);
  }).toPass({ intervals: [100] });
}

test('slides take turns, give way to a swipe and open with a tap', async ({ gateway, page, signIn }) => {
  await signIn();
  await openSlides(page);
  const settle = () => page.clock.runFor(500);
  const slides = page.getByRole('group', { name: 'اسلایدها' });
  await page.clock.runFor(2800);
  await expect(slide(page, 1)).toBeVisible();
  await page.clock.runFor(700);
  await expect(slide(page, 2)).toBeVisible();

  await drag(page, slides, 200);
  await settle();
  await expect(slide(page, 3)).toBeVisible();
  await drag(page, slides, -200);
  await settle();
  await expect(slide(page, 2)).toBeVisible();
  await expect(page).toHaveURL(/telehealth$/);

  await slide(page, 2).click();
  await page.clock.resume();
  await expect(page).toHaveURL(/calendar$/);
  const click = async () => (await gateway.getAnalyticsEventProperties('th_carousel_click'))[0];
  await expect
    .poll(click)
    .toMatchObject({ itemId: '2', itemIndex: '1', blockIndex: '0', blockId: '11', url: '/calendar' });
});

test('slides stand still for those who want less motion, and all can be reached by keyboard', async ({
  page,
  signIn,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn();
  await openSlides(page);
  await page.clock.runFor(10_000);
  await expect(slide(page, 1)).toBeVisible();
  await page.getByRole('button', { name: 'نمایش اسلاید 2' }).press('Enter');
  await page.clock.runFor(100);
  await slide(page, 2).press('Enter');
  await page.clock.resume();
  await expect(page).toHaveURL(/calendar$/);
});

test('an experiment sorts the rows of all blocks', async ({ gateway, page, signIn }) => {
  await signIn();
  const sorting = async () =>
    (await gateway.getRequests('GET'))
      .filter(({ path }) => path.startsWith('/api/layout/'))
      .map(({ query }) => query.sort_label);
  await page.goto('/shop');
  await expect(page.getByRole('link', { name: 'کاپ قاعدگی', exact: true })).toBeVisible();
  await expect.poll(sorting).toEqual([undefined, undefined, undefined]);

  const experiments = { ecommerceCollectionSort: { type: 'a', payload: { sortLabel: 'x' } } };
  await gateway.callControl('POST', 'account', { experiments });
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: rowsOf(22), status: 500, times: 9 });
  await page.reload();
  const again = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(again).toBeVisible();
  await gateway.clearOverrides();
  await again.click();
  await expect(page.getByRole('link', { name: 'بهداشت بانوان' })).toBeVisible();
  const sorted = await sorting();
  expect(sorted.length).toBeGreaterThan(3);
  expect(new Set(sorted)).toEqual(new Set(['x']));
});

test('everyone can use the blocks, in both themes', async ({ checkAccessibility, page, signIn }) => {
  test.slow();
  await signIn();
  await page.goto('/telehealth');
  await expect(page.getByRole('link', { name: 'ویزیت زنان با تخفیف' })).toBeVisible();
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, () => checkAccessibility());
});
