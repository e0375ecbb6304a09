import type { Page } from '@playwright/test';
import { button, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { addToBasketButton, getShopOperations, toGlobalId } from '../shop.ts';

const LAYOUT = '/api/shop/v1/dynamic-page/layout/homepage/';
const rowsOf = (name: string) => `/api/shop/v1/blocks/${name}/`;
const SEARCH = '/api/shop/v1/search/products/';
const CLICK = `${SEARCH}click/`;
const SEED = { seed: 'cycle', now: NOW };

const link = (page: Page, name: string) =>
  page.getByRole('link', { name: createTextPattern(name, { exact: false }) });

/** How often each address was read. */
async function counts(gateway: Gateway, part: RegExp) {
  const paths = (await gateway.getRequests('GET')).map(({ path }) => path).filter((path) => part.test(path));
  return Object.fromEntries(paths.map((path) => [path, paths.filter((other) => other === path).length]));
}

test('a row that fails costs one press, and the basket counts its lines', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  await gateway.overrideResponse({ path: rowsOf('newest'), status: 500, times: 10 });
  await page.goto('/shop');
  await expect(text('تازه‌رسیده‌ها')).toBeVisible();
  const again = button(page, 'تلاش مجدد');
  await expect(again).toHaveCount(1);
  await expect(link(page, 'کیسه آب گرم')).toBeVisible();
  await expect(button(page, 'سبد خرید')).toBeVisible();
  // A read that fails is retried before she hears of it.
  const read = async () => {
    const { [rowsOf('newest')]: _, ...others } = await counts(gateway, /dynamic-page|blocks/);
    return Object.values(others);
  };
  await expect.poll(read).toEqual(Array(8).fill(1));
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutCreate', 'LastCheckout']);

  await gateway.clearOverrides();
  await again.click();
  await expect(link(page, 'صابون گل محمدی')).toBeVisible();
  await expect(again).toHaveCount(0);

  // Eight of twelve, and the ninth cell leads on.
  await expect(link(page, 'دمنوش').last()).toBeVisible();
  await expect(link(page, 'لباس زیر')).toHaveCount(0);

  await addToBasketButton(page, 'کیسه آب گرم').first().click();
  const bottle = page.getByRole('group', { name: createTextPattern('کیسه آب گرم', { exact: false }) });
  const more = bottle.getByRole('button', { name: 'یکی بیشتر' });
  await more.click();
  await expect(bottle).toHaveText(createTextPattern('2'));
  await more.click();
  await expect(bottle).toHaveText(createTextPattern('3'));
  // The fourth card comes when she comes near it.
  await expect(addToBasketButton(page, 'کاپ قاعدگی').first()).toHaveCount(0);
  await bottle.hover();
  await page.mouse.wheel(-500, 0);
  await addToBasketButton(page, 'کاپ قاعدگی').first().click();
  await expect(button(page, 'سبد خرید، 2 کالا')).toHaveText(createTextPattern('2'));
  await checkAccessibility('[data-testid=originalBadge]');

  // Page and row stand where she left them.
  const cup = link(page, 'کاپ قاعدگی').first();
  const place = await cup.boundingBox();
  await cup.click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:14')}`));
  await page.goBack();
  await expect.poll(() => cup.boundingBox()).toEqual(place);

  await link(page, 'همه دسته‌ها').click();
  await expect(page).toHaveURL(/product-categories$/);
});

test('a typing error is no dead end', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn(SEED);
  await page.goto('/shop');
  await button(page, 'جست‌و‌جوی کالا').click();
  const field = page.getByRole('dialog').getByRole('searchbox');
  await expect(field).toBeFocused();
  await expect(text('جستجوهای پرتکرار در میرولا')).toBeVisible();
  await checkAccessibility();
  await field.fill('ققق');
  await expect(text('محصولی را برایتان پیدا نکردیم!')).toBeVisible();
  await expect(link(page, 'پیشنهاد')).toHaveCount(2);
  await checkAccessibility();
  await field.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await expect(page).toHaveURL(/shop$/);

  // The keyboard writes Arabic letters.
  await field.fill('كيسه آب');
  await field.press('Enter');
  await expect(page).toHaveURL(/product-search/);
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await expect(link(page, 'کیسه آب گرم')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect((await gateway.getQueryParams(SEARCH)).at(-1)).toEqual({ limit: '40', offset: '0', q: 'كيسه آب' });

  // The field opens with what was searched, and what she looked for is remembered.
  await button(page, 'كيسه آب').click();
  await expect(field).toHaveValue('كيسه آب');
  await field.fill('');
  await button(page, 'كيسه آب').last().click();
  await expect(link(page, 'در دسته مراقبت روزانه')).toBeVisible();
});

test('a category narrows a search, and the next one begins anew', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  await page.goto('/shop');
  await button(page, 'جست‌و‌جوی کالا').click();
  const field = page.getByRole('dialog').getByRole('searchbox');
  const category = 'مراقبت از پوست و مو';
  // A category without a name is none to search in.
  const facet = { facet_name: 'category', records: [{ name: null }, { name: category }] };
  await gateway.overrideResponse({ path: `${SEARCH}facets/`, body: { facet } });
  await field.fill(category);
  await expect(link(page, `در دسته ${category}`)).toBeVisible();
  await expect(link(page, 'در دسته')).toHaveCount(1);
  await link(page, `در دسته ${category}`).click();
  const rows = page.getByRole('listitem');
  await expect(rows.first()).toBeVisible();
  await expect(
    page.getByRole('heading', { name: createTextPattern(`محصولات در دسته‌بندی ${category}`) }),
  ).toBeVisible();
  const narrowed = { limit: '40', offset: '0', q: category, facet_filter: `category:${category}` };
  expect(await gateway.getQueryParams(SEARCH)).toContainEqual(narrowed);
  await checkAccessibility('[data-testid=originalBadge]');

  await page.getByRole('heading').getByRole('link').press('Enter');
  await expect(page).toHaveURL(/products\/category\//);
  await page.goBack();

  const third = rows.nth(2).getByRole('link');
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 9000);
    expect(await gateway.getQueryParams(SEARCH)).toContainEqual({ ...narrowed, offset: '40' });
  }).toPass();
  await expect(async () => {
    await page.mouse.wheel(0, -9000);
    await expect(rows.first()).toHaveAttribute('aria-posinset', '1', { timeout: 300 });
  }).toPass();

  await gateway.overrideResponse({ path: CLICK, status: 500 });
  await third.click();
  const { body } = await expectRequest('POST', CLICK);
  expect(body).toEqual({
    query_id: expect.any(String),
    product_id: toGlobalId('Product:103'),
    search_position: 3,
  });
  await expect(page).toHaveURL(/\/product\//);
  await expect(page.getByRole('alert')).toHaveCount(0);
  await page.goBack();

  await button(page, category).click();
  await field.fill('شامپو');
  await field.press('Enter');
  await expect(rows.first()).toHaveAttribute('aria-setsize', '5');
  expect((await gateway.getQueryParams(SEARCH)).at(-1)).toEqual({ limit: '40', offset: '0', q: 'شامپو' });
  await page.goBack();
  await expect(page).toHaveURL(/shop$/);
});

test('a sale ends while she is away', async ({ setClock, gateway, page, signIn, text }) => {
  await signIn(SEED);
  await page.goto('/shop');
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText(createTextPattern('00روز:02ساعت:00دقیقه'));
  await setClock('2025-12-22T15:58:30+03:30');
  await page.reload();
  await expect(timer).toHaveText(createTextPattern('00روز:00ساعت:02دقیقه'));
  await expect(text('حراج شب یلدا شروع شد')).toBeVisible();
  const sale = addToBasketButton(page, 'ماسک مو آلوئه‌ورا').first();
  await expect(sale).toBeVisible();

  const tab = (name: string) => page.getByRole('tab', { name: createTextPattern(name, { exact: false }) });
  await tab('سیکل').click();
  await setClock('2025-12-22T16:00:30+03:30');
  await gateway.clearRequests();
  await tab('فروشگاه').click();
  await expect(timer).toHaveText(createTextPattern('00روز:00ساعت:00دقیقه'));
  expect(await counts(gateway, /dynamic-page|blocks/)).toEqual({});
  await expect(text('حراج شب یلدا تمام شد')).toBeVisible({ timeout: 10_000 });
  await expect(sale).toHaveCount(0);
  await expect(timer).toHaveCount(0);
  expect(await counts(gateway, /dynamic-page|blocks/)).toEqual({ [LAYOUT]: 1, [rowsOf('sale')]: 1 });
});

test('she is asked about her last order, until she has answered', async ({ page, signIn, text }) => {
  await signIn(SEED);
  await page.goto('/shop');
  await expect(page.getByRole('img', { name: 'لاک ناخن گیاهی' })).toBeVisible();
  await button(page, 'ثبت نظر').click();
  await expect(page).toHaveURL(/\/order-details\/SH-1078$/);

  // Once she has said it, the shop asks no more.
  await page
    .getByRole('button', { name: createTextPattern('به این کالا امتیاز دهید.', { exact: false }) })
    .first()
    .click();
  const survey = page.getByRole('dialog');
  await survey.getByTestId('filledStar').nth(4).click();
  await button(page, 'بعدی').click();
  await expect(survey.getByRole('textbox')).toBeVisible();
  await button(page, 'بعدی').click();
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await survey.getByRole('button', { name: 'بستن' }).first().click();
  await expect(survey).toHaveCount(0);
  await page.goBack();
  await expect(text('تازه‌رسیده‌ها')).toBeVisible();
  await expect(button(page, 'ثبت نظر')).toHaveCount(0);
});
