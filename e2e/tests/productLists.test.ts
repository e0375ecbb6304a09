import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { getOperationVariables, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SEED = { seed: 'cycle', now: NOW };
const listOf = (type: string, id: string) => `/products/${type}/${toGlobalId(id)}`;
/** A phase colour and the brand's purple, whatever their ground. */
const COLOURS = '[data-testid=originalBadge]';

const link = (page: Page, name: string) =>
  page.getByRole('link', { name: createTextPattern(name), exact: true });

test('a shelf, sorted', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  test.slow();
  await signIn(SEED);
  await page.goto(listOf('category', 'Category:20'));
  const rows = page.getByRole('listitem');
  const all = { first: 40, after: '', categoryId: toGlobalId('Category:20'), channel: 'irr' };
  await expect(rows.first()).toContainText('شامپو بابونه');
  await expect(page.getByRole('navigation')).toHaveText(
    createTextPattern('فروشگاهآرایشی و بهداشتیمراقبت روزانهمراقبت از پوست و مو'),
  );
  expect(await getOperationVariables(gateway, 'PLPCategory')).toEqual([all]);
  await checkAccessibility(COLOURS);

  await button(page, 'پیش‌فرض').click();
  await page.getByRole('radio', { name: createTextPattern('ارزان‌ترین') }).click();
  const cheapest = { ...all, order: { direction: 'ASC', field: 'PRICE' } };
  await expect
    .poll(async () => (await getOperationVariables(gateway, 'PLPCategory')).at(-1))
    .toEqual(cheapest);
  await expect(button(page, 'ارزان‌ترین')).toBeVisible();
  await expect(rows.first()).toContainText(createTextPattern('50,000', { exact: false }));

  await gateway.clearRequests();
  await page.reload();
  await expect(button(page, 'ارزان‌ترین')).toBeVisible();
  await expect(rows.first()).toHaveAttribute('aria-posinset', '1');
  await page.mouse.move(195, 500);
  let most = 0;
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    most = Math.max(most, await rows.count());
    await expect(rows.last()).toHaveAttribute('aria-posinset', '95', { timeout: 300 });
  }).toPass();
  await page.mouse.wheel(0, -300);
  await page.mouse.wheel(0, 3000);
  expect(most).toBeLessThanOrEqual(60);
  expect(await getOperationVariables(gateway, 'PLPCategory')).toEqual([
    cheapest,
    { ...cheapest, after: expect.stringMatching(/./) },
    { ...cheapest, after: expect.stringMatching(/./) },
  ]);

  // A crumb stays on this screen, and begins in the shop's own order.
  await page.mouse.wheel(0, -99_999);
  await button(page, 'مراقبت روزانه').click();
  await expect(page).toHaveURL(new RegExp(`${listOf('category', 'Category:2')}$`));
  await expect(button(page, 'پیش‌فرض')).toBeVisible();
  await expect(rows.first()).toContainText('کیسه آب گرم');
  // A tile opens another one, from which she comes back.
  await link(page, 'مراقبت از پوست و مو').click();
  await expect(rows.first()).toContainText('شامپو بابونه');
  await page.goBack();
  await expect(rows.first()).toContainText('کیسه آب گرم');

  await page.goto(listOf('collection', 'Collection:5'));
  await expect(rows.first()).toBeVisible();
  const [collection] = await getOperationVariables(gateway, 'PLPCollection');
  expect(collection.order).toEqual({ direction: 'ASC', field: 'COLLECTION', label: 'default' });
  await expect(button(page, 'پیش‌فرض')).toBeVisible();
  await page.goto(listOf('brand', 'Brand:3'));
  await expect(rows.first()).toBeVisible();
  expect((await getOperationVariables(gateway, 'PLPBrand'))[0]).not.toHaveProperty('order');

  await gateway.clearRequests();
  await page.goto(listOf('shelf', 'Brand:3'));
  await expect(text('محصولی یافت نشد')).toBeVisible();
  expect(
    (await gateway.getRequests('POST', SHOP_API_PATH)).filter(({ operation }) =>
      operation?.startsWith('PLP'),
    ),
  ).toEqual([]);
});

test('down the tree', async ({ checkAccessibility, gateway, page, signIn }) => {
  await signIn(SEED);
  await page.goto('/product-categories');
  await expect(page.getByRole('main').getByRole('link')).toHaveCount(3);
  await checkAccessibility();
  await link(page, 'آرایشی و بهداشتی').click();
  const second = button(page, 'مراقبت روزانه');
  await expect(second).toBeVisible();
  await checkAccessibility();
  await gateway.clearRequests();
  await second.click();
  await expect(link(page, 'مراقبت از پوست و مو')).toBeVisible();
  await button(page, 'آرایش صورت').click();
  await expect(link(page, 'رژ لب')).toBeVisible();
  await expect(second).toHaveAttribute('aria-expanded', 'false');
  await expect(link(page, 'مراقبت از پوست و مو')).toBeHidden();
  expect(await gateway.getRequests()).toEqual([]);
  await link(page, 'همه محصولات آرایش صورت').click();
  await expect(page).toHaveURL(new RegExp(`${listOf('category', 'Category:3')}$`));
});

test('she changed her mind', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn(SEED);
  await page.goto('/shop-saved/?type=WishList');
  const rows = page.getByRole('listitem');
  await expect(rows).toHaveCount(2);
  expect(await getOperationVariables(gateway, 'UserWishList')).toHaveLength(1);
  expect(await getOperationVariables(gateway, 'UserWaitList')).toEqual([]);
  await checkAccessibility(COLOURS);

  await button(page, 'حذف لاک ناخن گیاهی').click();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'UserWishList', delay: 5000 });
  const isReading = (body: string | null) => Boolean(body?.includes('query UserWishList'));
  const invalidateList = page.waitForResponse((response) => isReading(response.request().postData()));
  await clickButton(page, 'بله، حذفش کن');
  await expect(rows).toHaveCount(1, { timeout: 4500 });
  await expect(text('کالا از لیست علاقه‌مندی‌های شما حذف شد.')).toBeVisible();
  await invalidateList;
  await expect(rows).toHaveCount(1);

  await link(page, 'شامپو بابونه').click();
  await expect(page).toHaveURL(/\/product\//);
  await gateway.clearRequests();
  const failure = { data: null, errors: [{ message: 'Internal Server Error' }] };
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'UserWishList', body: failure });
  await page.goBack();
  await expect.poll(() => getOperationVariables(gateway, 'UserWishList')).toHaveLength(1);
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await button(page, 'حذف شامپو بابونه').click();
  await clickButton(page, 'بله، حذفش کن');
  await expect(text('محصولی یافت نشد')).toBeVisible();
});
