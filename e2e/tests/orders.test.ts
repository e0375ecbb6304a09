/*
 * Follows a customer through the order list, the details of an order and the rating of products,
 * both from an order and from a separate rating page. The tests act through roles and labels, then
 * check the page as well as the requests that reached the gateway. The first test is one long
 * chain: later steps rely on the filter, the opened order and the rating left by earlier ones.
 * Clearing the recorded requests marks the point from which the next check counts.
 */
import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { getOperationVariables, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SEED_OPTIONS = { seed: 'cycle', now: NOW };

const filterTag = (page: Page, name: string) => page.getByRole('checkbox', { name: createTextPattern(name) });
const orderedProduct = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

test('orders can be filtered, opened and rated', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/my-orders');
  const orderCards = page.getByRole('listitem');
  await expect(orderCards.first()).toContainText(createTextPattern('3 دی 1404', { exact: false }));
  await expect(orderCards.nth(1)).toContainText(
    createTextPattern('سفارش شما تا پایان هفته می‌رسد.', { exact: false }),
  );
  // The total is read from the attribute because the number of rendered cards can be smaller. It
  // is compared again once the filter has been reset.
  const orderCount = (await orderCards.first().getAttribute('aria-setsize')) ?? '';
  await expect(page.getByRole('link', { name: 'تماس با پشتیبانی، 0 2 1 9 1 0 0 9 1 0 0' })).toBeVisible();
  await checkAccessibility('[aria-checked=true]');

  // Shop operations share one path, so the operation name restricts the failure to the order list.
  // The filter then shows an error first, and the retry loads the single cancelled order.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'MyOrders', status: 400 });
  await filterTag(page, 'لغو شده').click();
  await clickButton(page, 'تلاش مجدد');
  await expect(orderCards).toHaveCount(1);
  await expect(orderCards).toContainText(createTextPattern('سفارش SH-1075', { exact: false }));
  await gateway.clearRequests();
  await filterTag(page, 'همه سفارش‌ها').click();
  await expect(orderCards.first()).toHaveAttribute('aria-setsize', orderCount);
  // A second click on the active filter must leave it selected instead of switching it off.
  await filterTag(page, 'همه سفارش‌ها').click();
  await expect(filterTag(page, 'همه سفارش‌ها')).toBeChecked();
  // Nothing was requested since the requests were cleared, so going back to all orders reused the
  // list that was already loaded.
  expect(await getOperationVariables(gateway, 'MyOrders')).toEqual([]);

  // The list renders only orders near the visible part of the page, so scroll down to order SH-1077.
  await orderCards.first().hover();
  await page.mouse.wheel(0, 800);
  await page.getByRole('link', { name: createTextPattern('سفارش SH-1077', { exact: false }) }).click();
  await expect(page).toHaveURL(/order-details\/SH-1077$/);
  await expect(
    text('قسمتی از سفارش شما به دلیل عدم موجودی لغو و هزینه آن به کیف پول شما در میرولا برگشت داده شد.'),
  ).toBeVisible();
  await expect(text('ارسال کالا لغو شده')).toHaveCount(1);
  await expect(text('ارسال 2 کالا از 3 کالا لغو شده')).toHaveCount(1);
  const refundedProduct = page.getByTestId('returnedProduct');
  await expect(refundedProduct).toHaveCount(1);
  await expect(refundedProduct).toHaveCSS('opacity', '0.4');
  // There are three products, but the fully refunded one can't be rated.
  const rateButtons = page.getByRole('button', {
    name: createTextPattern('به این کالا امتیاز دهید.', { exact: false }),
  });
  await expect(rateButtons).toHaveCount(2);
  await clickButton(page, 'جزئیات سفارش');
  await clickButton(page, 'اطلاعات گیرنده');
  await clickButton(page, 'جزئیات مبلغ');
  // The amounts belong together: 1,282,000 - 10,000 + 45,000 = 1,317,000.
  for (const amount of ['1,282,000', '10,000', '45,000', '1,317,000'])
    await expect(text(amount)).toBeVisible();
  // Persian is read from right to left. Without the right-to-left mark, the hours would appear in the wrong order.
  await expect(page.getByText(/^9\u200f-12$/)).toBeVisible();
  await checkAccessibility('[data-testid=returnedProduct]');

  await rateButtons.first().click();
  await expectRequest('POST', '/api/survey/v1/product/start/', {
    integration_meta: {
      order_code: 'SH-1077',
      product_id: toGlobalId('Product:106'),
      variant_id: toGlobalId('ProductVariant:1061'),
    },
  });
  const surveyDialog = page.getByRole('dialog');
  await expect(surveyDialog.getByText('روغن ماساژ بابونه')).toBeVisible();
  // Index 4 is the fifth star, hence the rating 5 that the order shows at the end.
  await surveyDialog.getByTestId('filledStar').nth(4).click();
  await clickButton(page, 'بعدی');
  await expect(surveyDialog.getByRole('textbox')).toBeVisible();
  // Cleared right before the last step of the survey, so that the check below sees only the reload
  // of the order that follows the answer.
  await gateway.clearRequests();
  await clickButton(page, 'بعدی');
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await expect.poll(() => getOperationVariables(gateway, 'OrderDetails')).toEqual([{ code: 'SH-1077' }]);
  await surveyDialog.getByRole('button', { name: 'بستن' }).first().click();
  await expect(surveyDialog).toHaveCount(0);
  await expect(text('امتیاز شما به این کالا:')).toBeVisible();
  await expect(page.getByText(createTextPattern('5'))).toBeVisible();
  // The rated product has lost its button, which leaves one of the two.
  await expect(rateButtons).toHaveCount(1);

  await orderedProduct(page, 'ژل حمام بابونه').getByRole('link').click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:107')}`));
});

test("a cancelled order can't be rated, and an unknown order shows an error", async ({
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/order-details/SH-1075');
  // Wait for the product first. The count of 0 below would also be true on a page that hasn't
  // rendered the order yet.
  await expect(orderedProduct(page, 'ماسک مو بابونه')).toBeVisible();
  await expect(text('به این کالا امتیاز دهید.')).toHaveCount(0);
  await page.goto('/order-details/SH-1');
  await expect(page.getByRole('alert')).toHaveText(createTextPattern('سفارشی یافت نشد'));
});

test('a product can be rated again after an error, without writing the review again', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const reviewPath = '/api/shop/v1/review/orders/SH-1078/reviews/';
  await signIn(SEED_OPTIONS);
  await page.goto('/kit/rating');
  await expect(page.getByTestId('rating')).toHaveText('0');
  await clickButton(page, 'ثبت امتیاز و نظر');
  // The exact name is needed because the label of the button that opens the form begins with the
  // same word.
  const submitButton = page.getByRole('button', { name: 'ثبت', exact: true });
  await expect(submitButton).toBeDisabled();
  // Index 3 is the fourth radio button, so the request carries the rating 4 and the page changes
  // from 0 to 4.
  await page.getByRole('radio').nth(3).click();
  await page.getByRole('textbox').fill('خوب بود');
  await checkAccessibility();
  await gateway.overrideResponse({ path: reviewPath, status: 500 });
  await submitButton.click();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('خوب بود');
  // Submits again without touching the form. The request checked below must therefore contain the
  // rating and the text kept from the failed attempt.
  await submitButton.click();
  await expect(text('نظر شما با موفقیت ثبت شد.')).toBeVisible();
  await expectRequest('POST', reviewPath, {
    rating: 4,
    review: 'خوب بود',
    product_id: toGlobalId('Product:12'),
    variant_id: toGlobalId('ProductVariant:125'),
  });
  await expect(page.getByTestId('rating')).toHaveText('4');
});
