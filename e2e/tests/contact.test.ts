/*
 * Drives the profile page in a browser to check how the contact details of an account change:
 * adding an email address with a verification code, then removing the phone number. The first test
 * is one long chain in which the email that is verified halfway unlocks the removal at the end, so
 * its blocks can't be reordered. The second test opens the verification page directly and covers
 * sending the code again. Both take the current code from the gateway and compare the PATCH bodies
 * that the app sends.
 */
import type { Page } from '@playwright/test';
import { expect, NOW, test, verificationCodeField } from '../fixtures.ts';

const ACCOUNT_PATH = '/api/v1/accounts/';
const EMAIL = 'someone@example.com';
const PHONE_NUMBER = '09123456789';

/**
 * The name must match as a whole. Playwright otherwise accepts substrings, and a click fails if
 * its locator finds several elements.
 */
const pressButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Finds the row for the phone number ("شماره موبایل") or the email ("ایمیل"). An open dialog hides the row from screen
 * readers. `includeHidden` finds it nevertheless.
 */
const contactRow = (page: Page, title: string) =>
  page.getByRole('button', { name: `${title}:`, includeHidden: true });

test('the phone number can only be removed after an email address was added', async ({
  gateway,
  page,
  signIn,
  text,
  expectRequest,
  checkAccessibility,
  takeScreenshots,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-profile');
  const [phoneRow, emailRow] = [contactRow(page, 'شماره موبایل'), contactRow(page, 'ایمیل')];
  const modal = page.getByRole('dialog');
  const closeModal = () => modal.getByRole('button', { name: 'بستن' }).click();
  await expect(phoneRow).toContainText(PHONE_NUMBER);

  await phoneRow.click();
  const removalHint = 'حذف شماره تلفن تا زمانی که ایمیل خود را ثبت نکرده‌اید امکان‌پذیر نیست.';
  await expect(text(removalHint)).toBeVisible();
  await expect(modal.getByRole('textbox')).toHaveValue(PHONE_NUMBER);
  await expect(modal.getByRole('textbox')).not.toBeEditable();
  // The single button is the close button that `closeModal` presses, so the dialog offers no way
  // to remove the number yet.
  await expect(modal.getByRole('button')).toHaveCount(1);
  await checkAccessibility();
  await takeScreenshots('view');
  await closeModal();

  await emailRow.click();
  await modal.getByRole('textbox').fill(EMAIL);
  await checkAccessibility();
  await takeScreenshots('add');
  await closeModal();
  await expect(modal).toBeHidden();
  // Closing the dialog must not discard the typed address, so it is opened again before a code is
  // requested.
  await emailRow.click();
  await expect(modal.getByRole('textbox')).toHaveValue(EMAIL);
  await pressButton(page, 'دریافت کد تایید');
  await expectRequest('PATCH', ACCOUNT_PATH, { email: EMAIL });
  await expect(verificationCodeField(page)).toBeFocused();
  const firstCode = await gateway.getVerificationCode();
  // Always differs from the real code: '1111' becomes '2222', and every other code, such as
  // '4071', becomes '1111'.
  const wrongCode = firstCode === '1111' ? '2222' : '1111';
  await verificationCodeField(page).fill(wrongCode);
  // The error appears below the code field and in a toast.
  await expect(text('کد تایید درست نیست.')).toHaveCount(2);
  await page.goBack();
  await expect(modal.getByRole('textbox')).toHaveValue(EMAIL);
  // An address that was typed but not verified must not show up in the profile.
  await expect(emailRow).not.toContainText(EMAIL);

  await pressButton(page, 'دریافت کد تایید');
  await expect(verificationCodeField(page)).toBeVisible();
  // Waits until the second code has replaced the first. Without this, the next line could still
  // read the old code.
  await expect.poll(() => gateway.getVerificationCode()).not.toBe(firstCode);
  const code = await gateway.getVerificationCode();
  // Types the code in Persian digits, for example '۴۰۷۱' for '4071'. The request below must
  // nevertheless contain the Latin digits.
  await verificationCodeField(page).fill(code.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)] ?? ''));
  await expectRequest('PATCH', ACCOUNT_PATH, { otp_code: code, email: EMAIL });
  await expect(text('آدرس ایمیل شما با موفقیت افزوده شد.')).toBeVisible();
  await expect(modal).toBeHidden();
  await expect(emailRow).toContainText(EMAIL);

  await phoneRow.click();
  await pressButton(page, 'حذف شماره موبایل');
  await expect(text('آیا از حذف شماره موبایل خود اطمینان دارید؟')).toBeVisible();
  await checkAccessibility();
  await takeScreenshots('remove');
  await pressButton(page, 'بله');
  // Removal takes two requests with `delete: true`. This one has no code yet, and the second one
  // repeats the number together with the code.
  await expectRequest('PATCH', ACCOUNT_PATH, { phone: PHONE_NUMBER, otp_reader_sign: '', delete: true });
  await expect(verificationCodeField(page)).toBeFocused();
  await expect(text('ویرایش شماره موبایل')).toBeHidden();
  const removalCode = await gateway.getVerificationCode();
  await verificationCodeField(page).fill(removalCode);
  await expectRequest('PATCH', ACCOUNT_PATH, { otp_code: removalCode, phone: PHONE_NUMBER, delete: true });
  await expect(text('شماره موبایل شما با موفقیت حذف شد.')).toBeVisible();
  await expect(phoneRow).not.toContainText(PHONE_NUMBER);
});

test('requesting a new code while adding an email shows a message and restarts the countdown', async ({
  page,
  signIn,
  text,
  setClock,
  expectRequest,
  gateway,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // Encoding turns the "@" into "%40", so that the address fits into one segment of the path.
  await page.goto(`/verify/${encodeURIComponent(EMAIL)}/email/add`);
  await expect(text(EMAIL)).toBeVisible();
  await setClock('2025-12-22T12:02:00+03:30');
  await pressButton(page, 'ارسال مجدد');
  await expectRequest('PATCH', ACCOUNT_PATH, { email: EMAIL, device_token: '' });
  await expect(text('کد تایید مجددا به آدرس ایمیل شما ارسال شد.')).toBeVisible();
  // The full two minutes are shown again, which proves that the countdown restarted.
  await expect(page.getByRole('timer')).toHaveText('02:00');
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  await expect(contactRow(page, 'ایمیل')).toContainText(EMAIL);
  await expect(page).toHaveURL(/\/edit-profile$/);
});
