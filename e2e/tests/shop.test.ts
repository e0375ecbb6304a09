/*
 * Browser tests for the shop's home page, its search, a timed sale and the request to rate an
 * order. Each test signs in with the same seed and time, drives the page through roles and Persian
 * labels, and checks what is visible. Several also check what the gateway recorded. Overridden
 * responses produce failures, and clock changes bring on the end of the sale. The request log
 * keeps growing during a test, so the checks either clear it before the action of interest or look
 * for a certain entry in it.
 */
import type { Page } from '@playwright/test';
import { button, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { addToBasketButton, getShopOperations, toGlobalId } from '../shop.ts';

const LAYOUT_PATH = '/api/shop/v1/dynamic-page/layout/homepage/';
const getProductRowPath = (name: string) => `/api/shop/v1/blocks/${name}/`;
const SEARCH_PATH = '/api/shop/v1/search/products/';
const SEARCH_CLICK_PATH = `${SEARCH_PATH}click/`;
const SEED_OPTIONS = { seed: 'cycle', now: NOW };

/**
 * With `exact: false`, a part of the name is enough: `در دسته` also finds a link whose name goes
 * on with the category.
 */
const link = (page: Page, name: string) =>
  page.getByRole('link', { name: createTextPattern(name, { exact: false }) });

/** Returns the number of GET requests to each path, for all paths that match the pattern. */
async function countRequests(gateway: Gateway, pathPattern: RegExp) {
  const paths = (await gateway.getRequests('GET'))
    .map(({ path }) => path)
    .filter((path) => pathPattern.test(path));
  // Repeated paths write the same key with the same count, so they collapse into one entry: two
  // requests to `/a/` and one to `/b/` give `{ '/a/': 2, '/b/': 1 }`. A path without requests is
  // absent instead of 0, so `{}` means that nothing matched.
  return Object.fromEntries(
    paths.map((path) => [path, paths.filter((otherPath) => otherPath === path).length]),
  );
}

test('a product row that fails to load can be retried, and the basket button shows the number of products', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  // The failure must outlast the app's own retries. If the row recovered by itself, the retry
  // button would never appear.
  await gateway.overrideResponse({ path: getProductRowPath('newest'), status: 500, times: 10 });
  await page.goto('/shop');
  await expect(text('تازه‌رسیده‌ها')).toBeVisible();
  const retryButton = button(page, 'تلاش مجدد');
  await expect(retryButton).toHaveCount(1);
  await expect(link(page, 'کیسه آب گرم')).toBeVisible();
  await expect(button(page, 'سبد خرید')).toBeVisible();
  // Leave out the failing row: the app retries its request several times before it shows an error.
  const getRequestCountsExceptNewestProducts = async () => {
    // The computed key takes the failing row out of the counts. Only the numbers are returned, so
    // the order of the other paths doesn't matter.
    const { [getProductRowPath('newest')]: _, ...otherCounts } = await countRequests(
      gateway,
      /dynamic-page|blocks/,
    );
    return Object.values(otherCounts);
  };
  // Eight ones stand for eight different paths with one request each. A duplicate request would
  // turn a 1 into a 2, and a missing one would shorten the list.
  await expect.poll(getRequestCountsExceptNewestProducts).toEqual(Array(8).fill(1));
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutCreate', 'LastCheckout']);

  // Failures that are left over from the override would otherwise hit the request of the retry
  // button too.
  await gateway.clearOverrides();
  await retryButton.click();
  await expect(link(page, 'صابون گل محمدی')).toBeVisible();
  await expect(retryButton).toHaveCount(0);

  // The grid shows 8 of the 12 categories. Its ninth cell links to all of them.
  await expect(link(page, 'دمنوش').last()).toBeVisible();
  await expect(link(page, 'لباس زیر')).toHaveCount(0);

  await addToBasketButton(page, 'کیسه آب گرم').first().click();
  const hotWaterBottleQuantityStepper = page.getByRole('group', {
    name: createTextPattern('کیسه آب گرم', { exact: false }),
  });
  const increaseButton = hotWaterBottleQuantityStepper.getByRole('button', { name: 'یکی بیشتر' });
  await increaseButton.click();
  // Wait for each number before the next click, so that every click starts from a known quantity.
  await expect(hotWaterBottleQuantityStepper).toHaveText(createTextPattern('2'));
  await increaseButton.click();
  await expect(hotWaterBottleQuantityStepper).toHaveText(createTextPattern('3'));
  // The row renders its fourth card only when the user scrolls towards it.
  await expect(addToBasketButton(page, 'کاپ قاعدگی').first()).toHaveCount(0);
  // Wheel events go to the element under the pointer, so the pointer must be over the row first.
  // The negative distance scrolls left, where the row continues in this right-to-left page.
  await hotWaterBottleQuantityStepper.hover();
  await page.mouse.wheel(-500, 0);
  await addToBasketButton(page, 'کاپ قاعدگی').first().click();
  // The button counts different products, not items: three water bottles and one cup give 2, not
  // 4.
  await expect(button(page, 'سبد خرید، 2 کالا')).toHaveText(createTextPattern('2'));
  await checkAccessibility('[data-testid=originalBadge]');

  // After going back, the page and the row must have their previous scroll positions.
  const cupLink = link(page, 'کاپ قاعدگی').first();
  // The box is relative to the viewport, so comparing it covers both the vertical position of the
  // page and the horizontal one of the row. It must be measured before the click leaves the page.
  const previousBox = await cupLink.boundingBox();
  await cupLink.click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:14')}`));
  await page.goBack();
  await expect.poll(() => cupLink.boundingBox()).toEqual(previousBox);

  await link(page, 'همه دسته‌ها').click();
  await expect(page).toHaveURL(/product-categories$/);
});

test('a search without results suggests products, and a search with Arabic letters finds Persian names', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/shop');
  await button(page, 'جست‌و‌جوی کالا').click();
  const searchField = page.getByRole('dialog').getByRole('searchbox');
  await expect(searchField).toBeFocused();
  await expect(text('جستجوهای پرتکرار در میرولا')).toBeVisible();
  await checkAccessibility();
  await searchField.fill('ققق');
  await expect(text('محصولی را برایتان پیدا نکردیم!')).toBeVisible();
  await expect(link(page, 'پیشنهاد')).toHaveCount(2);
  await checkAccessibility();
  // Without results, Enter must neither close the dialog nor open the results page.
  await searchField.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await expect(page).toHaveURL(/shop$/);

  // Some keyboards type Arabic letters that look like the Persian ones.
  await searchField.fill('كيسه آب');
  await searchField.press('Enter');
  await expect(page).toHaveURL(/product-search/);
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await expect(link(page, 'کیسه آب گرم')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The query keeps the Arabic letters as typed, although the product found above is spelled with
  // Persian ones. `at(-1)` takes the latest query, since the log may hold earlier ones.
  expect((await gateway.getQueryParams(SEARCH_PATH)).at(-1)).toEqual({
    limit: '40',
    offset: '0',
    q: 'كيسه آب',
  });

  // The search opens with its current text. Without a text, it offers the previous searches.
  await button(page, 'كيسه آب').click();
  await expect(searchField).toHaveValue('كيسه آب');
  await searchField.fill('');
  // The page's search button and the entry in the list of previous searches can both have this
  // name. `last()` takes the one that comes later in the document.
  await button(page, 'كيسه آب').last().click();
  await expect(link(page, 'در دسته مراقبت روزانه')).toBeVisible();
});

test('a search can be limited to a category, and the next search covers all categories again', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/shop');
  await button(page, 'جست‌و‌جوی کالا').click();
  const searchField = page.getByRole('dialog').getByRole('searchbox');
  const category = 'مراقبت از پوست و مو';
  // The app must not suggest a category without a name.
  const facet = { facet_name: 'category', records: [{ name: null }, { name: category }] };
  await gateway.overrideResponse({ path: `${SEARCH_PATH}facets/`, body: { facet } });
  await searchField.fill(category);
  await expect(link(page, `در دسته ${category}`)).toBeVisible();
  // The partial name would match a suggestion for any category, so a count of 1 shows that the
  // record with the null name was left out.
  await expect(link(page, 'در دسته')).toHaveCount(1);
  await link(page, `در دسته ${category}`).click();
  const results = page.getByRole('listitem');
  await expect(results.first()).toBeVisible();
  await expect(
    page.getByRole('heading', { name: createTextPattern(`محصولات در دسته‌بندی ${category}`) }),
  ).toBeVisible();
  const categorySearchParams = {
    limit: '40',
    offset: '0',
    q: category,
    facet_filter: `category:${category}`,
  };
  expect(await gateway.getQueryParams(SEARCH_PATH)).toContainEqual(categorySearchParams);
  await checkAccessibility('[data-testid=originalBadge]');

  await page.getByRole('heading').getByRole('link').press('Enter');
  await expect(page).toHaveURL(/products\/category\//);
  await page.goBack();

  // `nth` counts from 0, so this is the result that is reported as `search_position: 3` below. The
  // locator is resolved only when it is clicked, so the list must be back at its top by then.
  const thirdResult = results.nth(2).getByRole('link');
  await page.mouse.move(195, 500);
  // A single wheel event may come too early to load more, so scroll until the next page is
  // requested. With a limit of 40, that page starts at offset 40.
  await expect(async () => {
    await page.mouse.wheel(0, 9000);
    expect(await gateway.getQueryParams(SEARCH_PATH)).toContainEqual({
      ...categorySearchParams,
      offset: '40',
    });
  }).toPass();
  // The first rendered item is the first result only if its position is 1. The short timeout makes
  // the block scroll again soon instead of waiting long for an attribute that won't change by
  // itself.
  await expect(async () => {
    await page.mouse.wheel(0, -9000);
    await expect(results.first()).toHaveAttribute('aria-posinset', '1', { timeout: 300 });
  }).toPass();

  // Reporting the click is secondary: if it fails, the product must still open, and no alert may
  // appear.
  await gateway.overrideResponse({ path: SEARCH_CLICK_PATH, status: 500 });
  await thirdResult.click();
  const { body } = await expectRequest('POST', SEARCH_CLICK_PATH);
  expect(body).toEqual({
    query_id: expect.any(String),
    product_id: toGlobalId('Product:103'),
    search_position: 3,
  });
  await expect(page).toHaveURL(/\/product\//);
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.goBack();

  await button(page, category).click();
  await searchField.fill('شامپو');
  await searchField.press('Enter');
  // `toEqual` would fail if the query still had a `facet_filter`, so this proves that the category
  // was dropped.
  await expect
    .poll(async () => (await gateway.getQueryParams(SEARCH_PATH)).at(-1))
    .toEqual({ limit: '40', offset: '0', q: 'شامپو' });
  await expect(results.first()).toContainText('شامپو');
  // One step back reaches the shop, so the second search took the place of the first in the
  // history.
  await page.goBack();
  await expect(page).toHaveURL(/shop$/);
});

test('a sale that ends while another tab is open disappears when the user returns', async ({
  setClock,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/shop');
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText(createTextPattern('00روز:02ساعت:00دقیقه'));
  await setClock('2025-12-22T15:58:30+03:30');
  await page.reload();
  await expect(timer).toHaveText(createTextPattern('00روز:00ساعت:02دقیقه'));
  await expect(text('حراج شب یلدا شروع شد')).toBeVisible();
  const addSaleProductButton = addToBasketButton(page, 'ماسک مو آلوئه‌ورا').first();
  await expect(addSaleProductButton).toBeVisible();

  const tab = (name: string) => page.getByRole('tab', { name: createTextPattern(name, { exact: false }) });
  await tab('سیکل').click();
  await setClock('2025-12-22T16:00:30+03:30');
  // Clear the log after leaving the shop, so that only requests caused by the return are counted.
  await gateway.clearRequests();
  await tab('فروشگاه').click();
  await expect(timer).toHaveText(createTextPattern('00روز:00ساعت:00دقیقه'));
  // This must be checked before waiting for the end of the sale. The timer already shows zero, but
  // nothing has been fetched again yet.
  expect(await countRequests(gateway, /dynamic-page|blocks/)).toEqual({});
  await expect(text('حراج شب یلدا تمام شد')).toBeVisible({ timeout: 10_000 });
  await expect(addSaleProductButton).toHaveCount(0);
  await expect(timer).toHaveCount(0);
  // Only the layout and the row of the sale are fetched again, once each. Any other row would add
  // a key and fail the comparison.
  expect(await countRequests(gateway, /dynamic-page|blocks/)).toEqual({
    [LAYOUT_PATH]: 1,
    [getProductRowPath('sale')]: 1,
  });
});

test('the shop asks for a rating of the last order until the user has given one', async ({
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/shop');
  await expect(page.getByRole('img', { name: 'لاک ناخن گیاهی' })).toBeVisible();
  await button(page, 'ثبت نظر').click();
  await expect(page).toHaveURL(/\/order-details\/SH-1078$/);

  // Rate the product. Afterwards, the shop must not ask for a rating again.
  await page
    .getByRole('button', { name: createTextPattern('به این کالا امتیاز دهید.', { exact: false }) })
    .first()
    .click();
  const surveyDialog = page.getByRole('dialog');
  // `nth` counts from 0, so this is the fifth star.
  await surveyDialog.getByTestId('filledStar').nth(4).click();
  await button(page, 'بعدی').click();
  await expect(surveyDialog.getByRole('textbox')).toBeVisible();
  await button(page, 'بعدی').click();
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await surveyDialog.getByRole('button', { name: 'بستن' }).first().click();
  await expect(surveyDialog).toHaveCount(0);
  await page.goBack();
  // Wait for the content of the shop first, because `toHaveCount(0)` would also pass on a page
  // that is still empty.
  await expect(text('تازه‌رسیده‌ها')).toBeVisible();
  await expect(button(page, 'ثبت نظر')).toHaveCount(0);
});
