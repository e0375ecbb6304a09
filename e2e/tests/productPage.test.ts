import type { Locator, Page } from '@playwright/test';
import { button, drag, expect, getStableBox, test } from '../fixtures.ts';
import { SHOP_API_PATH, toGlobalId } from '../shop.ts';

const PRODUCT = toGlobalId('Product:12');
const REVIEWS = `/api/shop/v1/review/products/${encodeURIComponent(PRODUCT)}/reviews/`;
/** The brand's purple and a phase colour, whatever their ground. */
const COLOURS = '[data-testid=originalBadge], [aria-selected=true]';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const topOf = async (place: Locator) => (await place.boundingBox())?.y ?? Number.NaN;

test('down the page and back', async ({ gateway, page, signIn, checkAccessibility, text }) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'ProductDetails', delay: 3000 });
  await page.goto(`/product/${PRODUCT}`);
  // They don't wait for each other.
  const reviews = async () => (await gateway.getRequests('GET', REVIEWS)).map(({ query }) => query);
  await expect.poll(reviews).toEqual([{ sort: 'newest', limit: '40', offset: '0' }]);
  const recommended = `/api/shop/v1/recommendations/pdp/${encodeURIComponent(PRODUCT)}/layout/`;
  await expect.poll(() => gateway.getRequests('GET', recommended)).toHaveLength(1);
  await expect(title(page, 'لاک ناخن گیاهی')).toHaveCount(0);
  await expect(title(page, 'لاک ناخن گیاهی')).toBeVisible();
  const bar = page.getByRole('tablist');
  await expect(bar).toBeHidden();
  await checkAccessibility(COLOURS);

  await button(page, 'مشاهده همه').click();
  const facts = page.getByRole('dialog', { name: 'مشخصات محصول' });
  await expect(facts.getByText('ماندگاری پس از باز شدن')).toBeVisible();
  await button(facts, 'بستن').click();
  await button(page, 'مناسب چه کسانی است؟').click();
  await expect(text('پوست حساس')).toBeVisible();
  await title(page, 'لاک ناخن گیاهی').scrollIntoViewIfNeeded();

  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, -5000);
  await expect(bar).toBeHidden();
  await page.mouse.wheel(0, 500);
  await expect(bar).toBeVisible();
  await expect(tab(page, 'معرفی کالا')).toHaveAttribute('aria-selected', 'true');

  const marked = page.getByRole('tab', { selected: true });
  // It is marked at once, and not when the way there has ended.
  const atOnce = await tab(page, 'دیدگاه کاربران').evaluate(async (pressed: HTMLElement) => {
    pressed.click();
    await null;
    return pressed.ariaSelected;
  });
  expect(atOnce).toBe('true');
  const section = button(page, 'جدیدترین‌ها');
  const gap = async () => (await topOf(section)) - (await topOf(bar));
  await expect.poll(gap).toBeLessThan(90);
  await getStableBox(section);
  expect(await gap()).toBeGreaterThan(40);
  await page.mouse.wheel(0, 1);
  await expect(marked).toHaveText('دیدگاه کاربران');
  await checkAccessibility(COLOURS);

  await tab(page, 'معرفی کالا').click();
  await expect(bar).toBeHidden();
  await expect.poll(() => topOf(title(page, 'لاک ناخن گیاهی'))).toBeGreaterThan(400);
});

test('the page waits for no list of deliveries, and stays in its place when that comes', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: '/api/shop/v2/shipment/shipping_method_metadata/', delay: 4000 });
  await page.goto(`/product/${PRODUCT}`);
  await expect(title(page, 'لاک ناخن گیاهی')).toBeVisible({ timeout: 3000 });
  const beneath = title(page, 'مشخصات محصول');
  const place = await getStableBox(beneath);
  await expect(text('پیک تهران: تحویل تا فردا')).toBeVisible();
  expect(await getStableBox(beneath)).toEqual(place);
});

test('a size of several letters is told in full', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle' });
  await page.route(`**${SHOP_API_PATH}`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll('"name":"S"', '"name":"فری سایز"'),
    });
  });
  await page.goto(`/product/${toGlobalId('Product:13')}`);
  const size = page.getByRole('radio', { name: 'فری سایز' }).getByText('فری سایز');
  expect(await size.evaluate((text) => text.scrollWidth - text.clientWidth)).toBeLessThan(2);
});

test('up close', async ({ page, signIn, checkAccessibility }) => {
  // A picture that was read ahead is asked for again, and comes from the browser's cache.
  const fetched = new Set<string>();
  page.on('request', (request) => {
    const { pathname, search } = new URL(request.url());
    if (/^\/pictures\/product-12-/.test(pathname)) fetched.add(pathname.slice(21) + search);
  });
  await signIn({ seed: 'cycle' });
  await page.goto(`/product/${PRODUCT}`);
  const slide = (number: number) => button(page, `اسلاید ${number} از 5`);
  await expect(slide(1)).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect([...fetched]).toEqual(['1024x1024.png?width=600']);

  await button(page, 'نمایش اسلاید 3').click();
  await expect(slide(3)).toBeVisible();
  await slide(3).click();
  const gallery = page.getByRole('dialog', { name: 'لاک ناخن گیاهی' });
  const current = gallery.locator('[aria-current=true]');
  const picture = (number: number) => gallery.getByRole('img', { name: `تصویر ${number} از 5` });
  await expect(picture(3)).toBeInViewport({ ratio: 0.9 });
  await expect(current).toHaveAccessibleName('تصویر 3 از 5');
  const offCentre = async () => {
    const { x = 0, width = 0 } = (await current.boundingBox()) ?? {};
    return Math.abs(x + width / 2 - 195);
  };
  await expect.poll(offCentre).toBeLessThan(2);
  await expect.poll(() => [...fetched]).toContain('3-1024x1024.png');
  await checkAccessibility();

  await drag(page, picture(3), 200);
  await expect(picture(4)).toBeInViewport({ ratio: 0.9 });
  await expect(current).toHaveAccessibleName('تصویر 4 از 5');
  await button(gallery, 'تصویر 2 از 5').click();
  await expect(picture(2)).toBeInViewport({ ratio: 0.9 });
  await expect(current).toHaveAccessibleName('تصویر 2 از 5');
  await button(gallery, 'بستن').click();
  await expect(gallery).toBeHidden();

  await button(page, 'نمایش اسلاید 1').click();
  await slide(1).click();
  await expect(picture(1)).toBeInViewport({ ratio: 0.9 });
  await expect(current).toHaveAccessibleName('تصویر 1 از 5');
});

test('from one product to the next', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle' });
  await page.goto('/shop');
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'ProductDetails', status: 400, times: 9 });
  await page
    .getByRole('link', { name: /لاک ناخن گیاهی/ })
    .first()
    .click();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await gateway.clearOverrides();
  await button(page, 'تلاش مجدد').click();
  await expect(title(page, 'لاک ناخن گیاهی')).toBeVisible();

  const colours = page.getByRole('radio');
  await expect(colours.nth(1)).toBeChecked();
  await expect(text('خرید در چهار قسط')).toBeHidden();
  await colours.nth(2).click();
  await expect(text('خرید در چهار قسط')).toBeVisible();

  // The heart reads the product anew, and her colour stays.
  await gateway.clearRequests();
  await button(page, 'حذف از علاقه‌مندی‌ها').click();
  await expect(text('کالا از لیست علاقه‌مندی‌های شما حذف شد.')).toBeVisible();
  const read = async () =>
    (await gateway.getRequests('POST', SHOP_API_PATH)).map(({ operation }) => operation);
  await expect.poll(read).toContain('ProductDetails');
  await expect(button(page, 'افزودن به علاقه‌مندی‌ها')).toBeVisible();
  await expect(colours.nth(2)).toBeChecked();

  await button(page, 'جدیدترین‌ها').click();
  await page.getByRole('radio', { name: 'قدیمی‌ترین‌ها' }).click();
  await expect(button(page, 'قدیمی‌ترین‌ها')).toBeVisible();
  const orders = async () => (await gateway.getRequests('GET', REVIEWS)).map(({ query }) => query.sort);
  await expect.poll(orders).toEqual(['oldest']);

  await page.getByRole('link', { name: /شامپو بابونه/ }).click();
  await expect(title(page, 'شامپو بابونه')).toBeInViewport();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:101')}`));
  await expect(title(page, 'لاک ناخن گیاهی')).toHaveCount(0);
  const next = REVIEWS.replace(encodeURIComponent(PRODUCT), encodeURIComponent(toGlobalId('Product:101')));
  const sorted = async () => (await gateway.getRequests('GET', next)).map(({ query }) => query.sort);
  await expect.poll(sorted).toEqual(['newest']);

  // What she finds from here leads back to where she found it.
  await button(page, 'جست‌وجوی کالا').click();
  const field = page.getByRole('dialog').getByRole('searchbox');
  await field.fill('دمنوش');
  await field.press('Enter');
  await page.getByRole('link', { name: /دمنوش بابونه/ }).click();
  await expect(title(page, 'دمنوش بابونه')).toBeVisible();
  await button(page, 'بازگشت').click();
  await expect(page).toHaveURL(/\/product-search/);
  await button(page, 'بازگشت').click();
  await expect(title(page, 'شامپو بابونه')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/\/shop$/);
});

test('her word counts', async ({ expectRequest, gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle' });
  await page.goto(`/product/${PRODUCT}`);
  await expect(text('(از 45 نظر)')).toBeVisible();
  const cards = page.getByRole('list').last().getByRole('listitem');
  await page.mouse.move(195, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(cards.last()).toHaveAttribute('aria-posinset', '45', { timeout: 300 });
  }).toPass();
  expect((await gateway.getRequests('GET', REVIEWS)).map(({ query }) => query.offset)).toEqual(['0', '40']);

  await button(page, 'امتیاز شما به این کالا چیه؟').click();
  const { body } = await expectRequest('POST', '/api/survey/v1/product/start/');
  expect(body).toEqual({
    integration_meta: {
      order_code: 'SH-1078',
      product_id: PRODUCT,
      variant_id: toGlobalId('ProductVariant:125'),
    },
  });
  const survey = page.getByRole('dialog');
  await expect(survey.getByText('لاک ناخن گیاهی')).toBeVisible();
  await expect(survey.getByText('نیل‌دانه')).toBeVisible();
  await survey.getByTestId('filledStar').nth(3).click();
  await button(survey, 'بعدی').click();
  await survey.getByRole('textbox').fill('رنگش همان است که می‌خواستم.');
  await expect(survey.getByText('لاک ناخن گیاهی')).toBeVisible();
  await button(survey, 'بعدی').click();
  await expect(survey.getByText('ممنون که نظرت را گفتی')).toBeVisible();
  await button(survey, 'بستن').first().click();

  await expect(text('(از 46 نظر)')).toBeVisible();
  await expect(button(page, 'امتیاز شما به این کالا چیه؟')).toHaveCount(0);
  await expect(cards.first()).toContainText('رنگش همان است که می‌خواستم.');
});
