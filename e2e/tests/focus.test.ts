import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** Focuses the first button with this name and presses Enter. */
const pressEnterOn = (page: Page, name: string | RegExp) => button(page, name).first().press('Enter');
const focusedElement = (page: Page) => page.locator(':focus');

test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

test('after adding or removing a product, the focus moves to the control that replaces the button', async ({
  page,
}) => {
  const productName = 'کیسه آب گرم';
  await page.goto('/shop');
  await pressEnterOn(page, `افزودن ${productName} به سبد خرید`);
  // The focus must not move to the remove button: pressing Enter twice would then remove the product again.
  await expect(focusedElement(page)).toHaveAccessibleName('یکی بیشتر');
  await page.keyboard.press('Tab');
  await expect(focusedElement(page)).toHaveAccessibleName('حذف');
  await page.keyboard.press('Enter');
  await expect(focusedElement(page)).toHaveAccessibleName(`افزودن ${productName} به سبد خرید`);

  await page.goto(`/product/${toGlobalId('Product:14')}`);
  // The button is busy until the basket has loaded.
  await expect(button(page, 'افزودن')).not.toHaveAttribute('aria-busy', 'true');
  await pressEnterOn(page, 'افزودن');
  await clickButton(page, 'بستن');
  await expect(focusedElement(page)).toHaveAccessibleName('یکی بیشتر');
});

test('after the last product is removed, the focus moves to the text that says that the basket is empty', async ({
  gateway,
  page,
}) => {
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket');
  await pressEnterOn(page, 'حذف');
  await expect(focusedElement(page)).toHaveText('سبد خرید شما خالی است');
});

test('after a colour is added to the basket, the focus moves to its quantity and then back to the product', async ({
  page,
}) => {
  const productName = 'لاک ناخن گیاهی';
  await page.goto('/shop');
  await pressEnterOn(page, `افزودن ${productName} به سبد خرید`);
  await page.getByRole('radio').nth(2).click();
  await pressEnterOn(page, 'افزودن');
  await expect(focusedElement(page)).toHaveAccessibleName('یکی بیشتر');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName(
    createTextPattern(`${productName}، 1 عدد در سبد خرید`),
  );
});

test('after a discount code is applied, the focus returns to the button that opened the sheet', async ({
  page,
}) => {
  await page.goto('/clinic-checkout/R2');
  await pressEnterOn(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).press(' ');
  await pressEnterOn(page, 'اعمال کد');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName('انتخاب یا وارد کردن کد تخفیف');
});

test('after a medicine is deleted, the focus moves to the next one or to the add button', async ({
  page,
}) => {
  await page.goto('/reminders');
  await pressEnterOn(page, 'حذف قرص آهن');
  await pressEnterOn(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName(/^شربت/);
  await pressEnterOn(page, 'حذف شربت');
  await pressEnterOn(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName('اضافه کردن یادآورِ دارو');
});

test('the next story announces its title, and the focus stays on the next button', async ({ page }) => {
  await page.goto('/story/2');
  const announcement = page.getByRole('dialog').locator('[aria-live]');
  await expect(announcement).toHaveText('خواب آرام');
  const nextButton = button(page, 'بعدی');
  await expect(async () => {
    await nextButton.press('Enter', { timeout: 1000 });
    await expect(announcement).toHaveText('تغذیه', { timeout: 1000 });
  }).toPass();
  await expect(focusedElement(page)).toHaveAccessibleName('بعدی');
  await expect(page.getByTestId('story').locator(':focus')).toHaveCount(1);
});

test('a button that gets disabled by its own press keeps the focus', async ({ page }) => {
  await page.goto('/reminder-details/2');
  const decreaseButton = button(page, 'یکی کمتر');
  await decreaseButton.press('Enter');
  await expect(decreaseButton).toBeDisabled();
  await expect(decreaseButton).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(focusedElement(page)).toHaveAccessibleName('یکی بیشتر');
});

test('moving the focus through a horizontal list scrolls each card fully into view', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  await button(page, 'نمایش همه').focus();
  for (const card of [/درد پریودم/, /کمردرد بارداری/, /ریزش مو/]) {
    await page.keyboard.press('Tab');
    await expect(focusedElement(page)).toHaveText(card);
    await expect(focusedElement(page)).toBeInViewport({ ratio: 0.99 });
  }
});

test('after the support chat closes, the focus returns to its button', async ({ page }) => {
  await page.goto('/home');
  await pressEnterOn(page, 'اینجاییم!');
  await expect(page.frameLocator('iframe').getByRole('textbox')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName('اینجاییم!');
});

test('going back returns the focus to the button that opened the screen', async ({ page }) => {
  await page.goto('/reminders');
  for (const goBack of [() => pressEnterOn(page, 'بازگشت'), () => page.goBack()]) {
    await pressEnterOn(page, 'ویرایش شربت');
    await expect(button(page, 'ذخیره')).toBeVisible();
    await goBack();
    await expect(focusedElement(page)).toHaveAccessibleName('ویرایش شربت');
  }
});

test('an opened screen is announced, and shows no focus ring after a click', async ({ page }) => {
  await page.goto('/home');
  await clickButton(page, /^پروفایل/);
  await expect(focusedElement(page)).toHaveRole('heading');
  await expect(focusedElement(page)).toHaveText('حساب کاربری');
  await expect(page.locator(':focus-visible')).toHaveCount(0);
  await page.goBack();
  await expect(focusedElement(page)).toHaveAccessibleName(/^پروفایل/);
  await expect(page.locator(':focus-visible')).toHaveCount(0);
  // The calendar has no heading that could get the focus, so a live region must announce its title.
  await clickButton(page, 'تقویم');
  await expect(page.locator('[aria-live]', { hasText: /^میرولا \| تقویم$/ })).toHaveCount(1);
  // The heading of a product page appears only after the product has loaded. It must still get the focus.
  await page.goto('/shop');
  await page.getByRole('link', { name: 'کیسه آب گرم' }).first().click();
  await expect(page).toHaveURL(/\/product\//);
  await expect(focusedElement(page)).toHaveRole('heading');
  await expect(focusedElement(page)).toHaveText('کیسه آب گرم');
});

test('deleting a medicine with a click moves the focus without showing a focus ring', async ({ page }) => {
  await page.goto('/reminders');
  await clickButton(page, 'حذف قرص آهن');
  await clickButton(page, 'بله، مطمئنم');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(focusedElement(page)).toHaveAccessibleName(/^شربت/);
  await expect(page.locator(':focus-visible')).toHaveCount(0);
});
