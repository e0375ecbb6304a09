import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** Presses by keyboard what has this name. */
const enter = (page: Page, name: string | RegExp) => button(page, name).first().press('Enter');
const focused = (page: Page) => page.locator(':focus');

test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

test('the keyboard goes on where a product was added or taken away', async ({ page }) => {
  const bottle = 'کیسه آب گرم';
  await page.goto('/shop');
  await enter(page, `افزودن ${bottle} به سبد خرید`);
  // Not the button beside it: a second Enter would take the product away again.
  await expect(focused(page)).toHaveAccessibleName('یکی بیشتر');
  await page.keyboard.press('Tab');
  await expect(focused(page)).toHaveAccessibleName('حذف');
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveAccessibleName(`افزودن ${bottle} به سبد خرید`);

  await page.goto(`/product/${toGlobalId('Product:14')}`);
  // It waits until the basket has been read.
  await expect(button(page, 'افزودن')).not.toHaveAttribute('aria-busy', 'true');
  await enter(page, 'افزودن');
  await clickButton(page, 'بستن');
  await expect(focused(page)).toHaveAccessibleName('یکی بیشتر');
});

test('the last product that leaves the basket hands the keyboard to the words that say so', async ({
  gateway,
  page,
}) => {
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket');
  await enter(page, 'حذف');
  await expect(focused(page)).toHaveText('سبد خرید شما خالی است');
});

test('the keyboard goes on from a colour that was put into the basket', async ({ page }) => {
  const polish = 'لاک ناخن گیاهی';
  await page.goto('/shop');
  await enter(page, `افزودن ${polish} به سبد خرید`);
  await page.getByRole('radio').nth(2).click();
  await enter(page, 'افزودن');
  await expect(focused(page)).toHaveAccessibleName('یکی بیشتر');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName(createTextPattern(`${polish}، 1 عدد در سبد خرید`));
});

test('the keyboard goes on from a discount code', async ({ page }) => {
  await page.goto('/clinic-checkout/R2');
  await enter(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).press(' ');
  await enter(page, 'اعمال کد');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName('انتخاب یا وارد کردن کد تخفیف');
});

test('the keyboard goes on from a medicine that was deleted, to the next one', async ({ page }) => {
  await page.goto('/reminders');
  await enter(page, 'حذف قرص آهن');
  await enter(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName(/^شربت/);
  await enter(page, 'حذف شربت');
  await enter(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName('اضافه کردن یادآورِ دارو');
});

test('the keyboard goes on from one story to the next, which tells its title', async ({ page }) => {
  await page.goto('/story/2');
  const told = page.getByRole('dialog').locator('[aria-live]');
  await expect(told).toHaveText('خواب آرام');
  const next = button(page, 'بعدی');
  await expect(async () => {
    await next.press('Enter', { timeout: 1000 });
    await expect(told).toHaveText('تغذیه', { timeout: 1000 });
  }).toPass();
  await expect(focused(page)).toHaveAccessibleName('بعدی');
  await expect(page.getByTestId('story').locator(':focus')).toHaveCount(1);
});

test('the keyboard stays on a button that can do no more', async ({ page }) => {
  await page.goto('/reminder-details/2');
  const fewer = button(page, 'یکی کمتر');
  await fewer.press('Enter');
  await expect(fewer).toBeDisabled();
  await expect(fewer).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(focused(page)).toHaveAccessibleName('یکی بیشتر');
});

test('what the keyboard comes to in a row comes into sight whole', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  await button(page, 'نمایش همه').focus();
  for (const card of [/درد پریودم/, /کمردرد بارداری/, /ریزش مو/]) {
    await page.keyboard.press('Tab');
    await expect(focused(page)).toHaveText(card);
    await expect(focused(page)).toBeInViewport({ ratio: 0.99 });
  }
});

test('the keyboard goes back to the button of the support chat', async ({ page }) => {
  await page.goto('/home');
  await enter(page, 'اینجاییم!');
  await expect(page.frameLocator('iframe').getByRole('textbox')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName('اینجاییم!');
});

test('the keyboard goes back to what opened a screen', async ({ page }) => {
  await page.goto('/reminders');
  for (const goBack of [() => enter(page, 'بازگشت'), () => page.goBack()]) {
    await enter(page, 'ویرایش شربت');
    await expect(button(page, 'ذخیره')).toBeVisible();
    await goBack();
    await expect(focused(page)).toHaveAccessibleName('ویرایش شربت');
  }
});

test('a screen that opens is told of, and shows no ring to who has pressed', async ({ page }) => {
  await page.goto('/home');
  await clickButton(page, /^پروفایل/);
  await expect(focused(page)).toHaveRole('heading');
  await expect(focused(page)).toHaveText('حساب کاربری');
  await expect(page.locator(':focus-visible')).toHaveCount(0);
  await page.goBack();
  await expect(focused(page)).toHaveAccessibleName(/^پروفایل/);
  await expect(page.locator(':focus-visible')).toHaveCount(0);
  // This one has no heading of its own.
  await clickButton(page, 'تقویم');
  await expect(page.locator('[aria-live]', { hasText: /^میرولا \| تقویم$/ })).toHaveCount(1);
  // A product's name comes with the product.
  await page.goto('/shop');
  await page.getByRole('link', { name: 'کیسه آب گرم' }).first().click();
  await expect(page).toHaveURL(/\/product\//);
  await expect(focused(page)).toHaveRole('heading');
  await expect(focused(page)).toHaveText('کیسه آب گرم');
});

test('a finger that takes something away opens no keyboard and sees no ring', async ({ page }) => {
  await page.goto('/reminders');
  await clickButton(page, 'حذف قرص آهن');
  await clickButton(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focused(page)).toHaveAccessibleName(/^شربت/);
  await expect(page.locator(':focus-visible')).toHaveCount(0);
});
