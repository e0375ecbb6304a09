/*
 * Browser tests of the pages that list products: category, collection and brand lists, the
 * category overview and the wish list. They check what the user sees and also which GraphQL
 * operations the page sent, as recorded by the gateway. That record grows during a test, so it is
 * cleared wherever a later check must see only new requests. The checks read it after something
 * visible has proved that the request was made, or poll it.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, expectEndOfList, NOW, test } from '../fixtures.ts';
import { getOperationVariables, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SEED_OPTIONS = { seed: 'cycle', now: NOW };
const getProductListPath = (type: string, id: string) => `/products/${type}/${toGlobalId(id)}`;
/** Accessibility checks skip this badge: its brand colours have too little contrast, but must not change. */
const LOW_CONTRAST_BADGE = '[data-testid=originalBadge]';

const findLink = (page: Page, name: string) =>
  page.getByRole('link', { name: createTextPattern(name), exact: true });

test('product lists can be sorted and load more products while the user scrolls', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  // Triples the time limit, because this test visits many lists and scrolls through a long one.
  test.slow();
  await signIn(SEED_OPTIONS);
  await page.goto(getProductListPath('category', 'Category:20'));
  const rows = page.getByRole('listitem');
  const firstPageVariables = { first: 40, after: '', categoryId: toGlobalId('Category:20'), channel: 'irr' };
  await expect(rows.first()).toBeVisible();
  await expect(page.getByRole('navigation')).toHaveText(
    createTextPattern('فروشگاهآرایشی و بهداشتیمراقبت روزانهمراقبت از پوست و مو'),
  );
  // The visible first row means that its query has already been sent, so the record can be read
  // without polling. Comparing the whole array also proves that the page was requested once.
  expect(await getOperationVariables(gateway, 'PLPCategory')).toEqual([firstPageVariables]);
  await checkAccessibility(LOW_CONTRAST_BADGE);

  await button(page, 'پیش‌فرض').click();
  await page.getByRole('radio', { name: createTextPattern('ارزان‌ترین') }).click();
  const variablesWithSortOrder = { ...firstPageVariables, order: { direction: 'ASC', field: 'PRICE' } };
  // The query is sent some time after the click, so the last recorded variables are polled until
  // they contain the new order.
  await expect
    .poll(async () => (await getOperationVariables(gateway, 'PLPCategory')).at(-1))
    .toEqual(variablesWithSortOrder);
  await expect(button(page, 'ارزان‌ترین')).toBeVisible();
  await expect(rows.first()).toContainText(createTextPattern('50,000', { exact: false }));

  // The record now starts at the reload. The first query after it must already carry the chosen
  // order, which shows that the choice survives a reload.
  await gateway.clearRequests();
  await page.reload();
  await expect(button(page, 'ارزان‌ترین')).toBeVisible();
  await expect(rows.first()).toHaveAttribute('aria-posinset', '1');
  // Wheel events go to whatever is under the mouse pointer, so it must be above the list before
  // scrolling.
  await page.mouse.move(195, 500);
  let maxRowCount = 0;
  // Each attempt scrolls further and may fail at its last line until the end is reached. The row
  // count is therefore taken before that line, and its maximum is kept outside the callback.
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    maxRowCount = Math.max(maxRowCount, await rows.count());
    await expectEndOfList(rows, 80);
  }).toPass();
  // Leaves the end of the list and returns to it. If that loaded yet another page, the comparison
  // below would find a fourth query.
  await page.mouse.wheel(0, -300);
  await page.mouse.wheel(0, 3000);
  // The list has to remove rows that are far from the visible part: two pages of 40 would
  // otherwise leave 80 rows in the document, which is above the limit of 60.
  expect(maxRowCount).toBeLessThanOrEqual(60);
  // The first query has an empty cursor, the later ones any non-empty cursor. The sort order must
  // be repeated with every page.
  expect(await getOperationVariables(gateway, 'PLPCategory')).toEqual([
    variablesWithSortOrder,
    { ...variablesWithSortOrder, after: expect.stringMatching(/./) },
    { ...variablesWithSortOrder, after: expect.stringMatching(/./) },
  ]);

  // A breadcrumb opens its category on the same screen and resets the sort order.
  await page.mouse.wheel(0, -99_999);
  await button(page, 'مراقبت روزانه').click();
  await expect(page).toHaveURL(new RegExp(`${getProductListPath('category', 'Category:2')}$`));
  await expect(button(page, 'پیش‌فرض')).toBeVisible();
  await expect(rows.first()).toContainText('کیسه آب گرم');
  // A link to a subcategory opens a new screen, so Back must return to the parent category.
  await findLink(page, 'مراقبت از پوست و مو').click();
  await expect(rows.first()).toContainText('شامپو بابونه');
  await page.goBack();
  await expect(rows.first()).toContainText('کیسه آب گرم');

  await page.goto(getProductListPath('collection', 'Collection:5'));
  await expect(rows.first()).toBeVisible();
  const [collectionVariables] = await getOperationVariables(gateway, 'PLPCollection');
  expect(collectionVariables.order).toEqual({ direction: 'ASC', field: 'COLLECTION', label: 'default' });
  await expect(button(page, 'پیش‌فرض')).toBeVisible();
  await page.goto(getProductListPath('brand', 'Brand:3'));
  await expect(rows.first()).toBeVisible();
  expect((await getOperationVariables(gateway, 'PLPBrand'))[0]).not.toHaveProperty('order');

  // Clears the queries of the lists above, so that the empty result below can only mean that the
  // unknown list type "shelf" sent no list query. Other shop operations are allowed and are
  // filtered out.
  await gateway.clearRequests();
  await page.goto(getProductListPath('shelf', 'Brand:3'));
  await expect(text('محصولی یافت نشد')).toBeVisible();
  expect(
    (await gateway.getRequests('POST', SHOP_API_PATH)).filter(({ operation }) =>
      operation?.startsWith('PLP'),
    ),
  ).toEqual([]);
});

test('opening a product category closes the other ones and sends no request', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/product-categories');
  await expect(page.getByRole('main').getByRole('link')).toHaveCount(3);
  await checkAccessibility();
  await findLink(page, 'آرایشی و بهداشتی').click();
  const dailyCareButton = button(page, 'مراقبت روزانه');
  await expect(dailyCareButton).toBeVisible();
  await checkAccessibility();
  // Cleared only after the category page has loaded. From here to the check below, opening and
  // closing categories must work with data that is already there.
  await gateway.clearRequests();
  await dailyCareButton.click();
  await expect(findLink(page, 'مراقبت از پوست و مو')).toBeVisible();
  await button(page, 'آرایش صورت').click();
  await expect(findLink(page, 'رژ لب')).toBeVisible();
  await expect(dailyCareButton).toHaveAttribute('aria-expanded', 'false');
  await expect(findLink(page, 'مراقبت از پوست و مو')).toBeHidden();
  expect(await gateway.getRequests()).toEqual([]);
  await findLink(page, 'همه محصولات آرایش صورت').click();
  await expect(page).toHaveURL(new RegExp(`${getProductListPath('category', 'Category:3')}$`));
});

test('products can be removed from the wish list, even if the list is outdated', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/shop-saved/?type=WishList');
  const rows = page.getByRole('listitem');
  await expect(rows).toHaveCount(2);
  expect(await getOperationVariables(gateway, 'UserWishList')).toHaveLength(1);
  // The type in the address selects the list, so the wait list must not be queried as well.
  expect(await getOperationVariables(gateway, 'UserWaitList')).toEqual([]);
  await checkAccessibility(LOW_CONTRAST_BADGE);

  await button(page, 'حذف لاک ناخن گیاهی').click();
  // The refetch is held back for 5000 ms, but the row must be gone within 4500 ms. The list
  // therefore has to drop the product without waiting for the new answer.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'UserWishList', delay: 5000 });
  const isWishListQuery = (body: string | null) => Boolean(body?.includes('query UserWishList'));
  // Starts waiting before the click that causes the request, since a response that arrived earlier
  // would be missed.
  const refetchResponse = page.waitForResponse((response) => isWishListQuery(response.request().postData()));
  await clickButton(page, 'بله، حذفش کن');
  await expect(rows).toHaveCount(1, { timeout: 4500 });
  await expect(text('کالا از لیست علاقه‌مندی‌های شما حذف شد.')).toBeVisible();
  await refetchResponse;
  // Checked again because the refetched list replaces the shown one and must not bring the product
  // back.
  await expect(rows).toHaveCount(1);

  await findLink(page, 'شامپو بابونه').click();
  await expect(page).toHaveURL(/\/product\//);
  await gateway.clearRequests();
  const serverError = { data: null, errors: [{ message: 'Internal Server Error' }] };
  // The error is in the response body, as is usual for GraphQL. The refetch after Back fails, so
  // the page keeps showing the list from before.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'UserWishList', body: serverError });
  await page.goBack();
  // Makes sure that the failing refetch was really sent. The product is then removed from the old
  // list, which must still work and end with the empty message.
  await expect.poll(() => getOperationVariables(gateway, 'UserWishList')).toHaveLength(1);
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await button(page, 'حذف شامپو بابونه').click();
  await clickButton(page, 'بله، حذفش کن');
  await expect(text('محصولی یافت نشد')).toBeVisible();
});
