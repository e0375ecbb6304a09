import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { getOperationVariables, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SEED = { seed: 'cycle', now: NOW };

const tag = (page: Page, name: string) => page.getByRole('checkbox', { name: createTextPattern(name) });
const product = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

test('what became of her order, and what she thinks of it', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  await page.goto('/my-orders');
  const cards = page.getByRole('listitem');
  await expect(cards.first()).toHaveAttribute('aria-setsize', '8');
  await expect(cards.first()).toContainText(createTextPattern('3 دی 1404', { exact: false }));
  await expect(cards.nth(1)).toContainText(
    createTextPattern('سفارش شما تا پایان هفته می‌رسد.', { exact: false }),
  );
  await expect(page.getByRole('link', { name: 'تماس با پشتیبانی، 0 2 1 9 1 0 0 9 1 0 0' })).toBeVisible();
  await checkAccessibility('[aria-checked=true]');

  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'MyOrders', status: 400 });
  await tag(page, 'لغو شده').click();
  await clickButton(page, 'تلاش مجدد');
  await expect(cards).toHaveCount(1);
  await expect(cards).toContainText(createTextPattern('سفارش SH-1075', { exact: false }));
  await gateway.clearRequests();
  await tag(page, 'همه سفارش‌ها').click();
  await expect(cards.first()).toHaveAttribute('aria-setsize', '8');
  await tag(page, 'همه سفارش‌ها').click();
  await expect(tag(page, 'همه سفارش‌ها')).toBeChecked();
  expect(await getOperationVariables(gateway, 'MyOrders')).toEqual([]);

  // Only those near the screen are drawn.
  await cards.first().hover();
  await page.mouse.wheel(0, 800);
  await page.getByRole('link', { name: createTextPattern('سفارش SH-1077', { exact: false }) }).click();
  await expect(page).toHaveURL(/order-details\/SH-1077$/);
  await expect(
    text('قسمتی از سفارش شما به دلیل عدم موجودی لغو و هزینه آن به کیف پول شما در میرولا برگشت داده شد.'),
  ).toBeVisible();
  await expect(text('ارسال کالا لغو شده')).toHaveCount(1);
  await expect(text('ارسال 2 کالا از 3 کالا لغو شده')).toHaveCount(1);
  const pale = page.getByTestId('returnedProduct');
  await expect(pale).toHaveCount(1);
  await expect(pale).toHaveCSS('opacity', '0.4');
  // Of three products one can't be rated.
  const rate = page.getByRole('button', {
    name: createTextPattern('به این کالا امتیاز دهید.', { exact: false }),
  });
  await expect(rate).toHaveCount(2);
  await clickButton(page, 'جزئیات سفارش');
  await clickButton(page, 'اطلاعات گیرنده');
  await clickButton(page, 'جزئیات مبلغ');
  for (const amount of ['1,282,000', '10,000', '45,000', '1,317,000'])
    await expect(text(amount)).toBeVisible();
  // The first hour stands where the line begins.
  await expect(page.getByText(/^9\u200f-12$/)).toBeVisible();
  await checkAccessibility('[data-testid=returnedProduct]');

  await rate.first().click();
  await expectRequest('POST', '/api/survey/v1/product/start/', {
    integration_meta: {
      order_code: 'SH-1077',
      product_id: toGlobalId('Product:106'),
      variant_id: toGlobalId('ProductVariant:1061'),
    },
  });
  const survey = page.getByRole('dialog');
  await expect(survey.getByText('روغن ماساژ بابونه')).toBeVisible();
  await survey.getByTestId('filledStar').nth(4).click();
  await clickButton(page, 'بعدی');
  await expect(survey.getByRole('textbox')).toBeVisible();
  await gateway.clearRequests();
  await clickButton(page, 'بعدی');
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await expect.poll(() => getOperationVariables(gateway, 'OrderDetails')).toEqual([{ code: 'SH-1077' }]);
  await survey.getByRole('button', { name: 'بستن' }).first().click();
  await expect(survey).toHaveCount(0);
  await expect(text('امتیاز شما به این کالا:')).toBeVisible();
  await expect(page.getByText(createTextPattern('5'))).toBeVisible();
  await expect(rate).toHaveCount(1);

  await product(page, 'ژل حمام بابونه').getByRole('link').click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:107')}`));
});

test('an order that is called off, and one that nobody knows', async ({ page, signIn, text }) => {
  await signIn(SEED);
  await page.goto('/order-details/SH-1075');
  await expect(product(page, 'ماسک مو بابونه')).toBeVisible();
  await expect(text('به این کالا امتیاز دهید.')).toHaveCount(0);
  await page.goto('/order-details/SH-1');
  await expect(page.getByRole('alert')).toHaveText(createTextPattern('سفارشی یافت نشد'));
});

test('her stars go to the order, and a failure takes none of her words', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const path = '/api/shop/v1/review/orders/SH-1078/reviews/';
  await signIn(SEED);
  await page.goto('/kit/rating');
  await expect(page.getByTestId('rating')).toHaveText('0');
  await clickButton(page, 'ثبت امتیاز و نظر');
  const send = page.getByRole('button', { name: 'ثبت', exact: true });
  await expect(send).toBeDisabled();
  await page.getByRole('radio').nth(3).click();
  await page.getByRole('textbox').fill('خوب بود');
  await checkAccessibility();
  await gateway.overrideResponse({ path, status: 500 });
  await send.click();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('خوب بود');
  await send.click();
  await expect(text('نظر شما با موفقیت ثبت شد.')).toBeVisible();
  await expectRequest('POST', path, {
    rating: 4,
    review: 'خوب بود',
    product_id: toGlobalId('Product:12'),
    variant_id: toGlobalId('ProductVariant:125'),
  });
  await expect(page.getByTestId('rating')).toHaveText('4');
});
