import type { Page } from '@playwright/test';
import { expect, NOW, test, verificationCodeField } from '../fixtures.ts';

const CHANGE = '/api/v1/accounts/';
const ADDRESS = 'someone@example.com';
const PHONE = '09123456789';

const open = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/** What is known of her, by its title: "شماره موبایل" or "ایمیل". */
const row = (page: Page, title: string) =>
  page.getByRole('button', { name: `${title}:`, includeHidden: true });

test('an address is added, then the phone number can go', async ({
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
  const [phone, email] = [row(page, 'شماره موبایل'), row(page, 'ایمیل')];
  const modal = page.getByRole('dialog');
  const close = () => modal.getByRole('button', { name: 'بستن' }).click();
  await expect(phone).toContainText(PHONE);

  await phone.click();
  const kept = 'حذف شماره تلفن تا زمانی که ایمیل خود را ثبت نکرده‌اید امکان‌پذیر نیست.';
  await expect(text(kept)).toBeVisible();
  await expect(modal.getByRole('textbox')).toHaveValue(PHONE);
  await expect(modal.getByRole('textbox')).not.toBeEditable();
  await expect(modal.getByRole('button')).toHaveCount(1);
  await checkAccessibility();
  await takeScreenshots('view');
  await close();

  await email.click();
  await modal.getByRole('textbox').fill(ADDRESS);
  await checkAccessibility();
  await takeScreenshots('add');
  await close();
  await expect(modal).toBeHidden();
  await email.click();
  await expect(modal.getByRole('textbox')).toHaveValue(ADDRESS);
  await open(page, 'دریافت کد تایید');
  await expectRequest('PATCH', CHANGE, { email: ADDRESS });
  await expect(verificationCodeField(page)).toBeFocused();
  const sent = await gateway.getVerificationCode();
  const wrong = sent === '1111' ? '2222' : '1111';
  await verificationCodeField(page).fill(wrong);
  // Under the cells, and as a toast.
  await expect(text('کد تایید درست نیست.')).toHaveCount(2);
  await page.goBack();
  await expect(modal.getByRole('textbox')).toHaveValue(ADDRESS);
  await expect(email).not.toContainText(ADDRESS);

  await open(page, 'دریافت کد تایید');
  await expect(verificationCodeField(page)).toBeVisible();
  await expect.poll(() => gateway.getVerificationCode()).not.toBe(sent);
  const code = await gateway.getVerificationCode();
  await verificationCodeField(page).fill(code.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)] ?? ''));
  await expectRequest('PATCH', CHANGE, { otp_code: code, email: ADDRESS });
  await expect(text('آدرس ایمیل شما با موفقیت افزوده شد.')).toBeVisible();
  await expect(modal).toBeHidden();
  await expect(email).toContainText(ADDRESS);

  await phone.click();
  await open(page, 'حذف شماره موبایل');
  await expect(text('آیا از حذف شماره موبایل خود اطمینان دارید؟')).toBeVisible();
  await checkAccessibility();
  await takeScreenshots('remove');
  await open(page, 'بله');
  await expectRequest('PATCH', CHANGE, { phone: PHONE, otp_reader_sign: '', delete: true });
  await expect(verificationCodeField(page)).toBeFocused();
  await expect(text('ویرایش شماره موبایل')).toBeHidden();
  const last = await gateway.getVerificationCode();
  await verificationCodeField(page).fill(last);
  await expectRequest('PATCH', CHANGE, { otp_code: last, phone: PHONE, delete: true });
  await expect(text('شماره موبایل شما با موفقیت حذف شد.')).toBeVisible();
  await expect(phone).not.toContainText(PHONE);
});

test('another code for a change only says so', async ({
  page,
  signIn,
  text,
  setClock,
  expectRequest,
  gateway,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto(`/verify/${encodeURIComponent(ADDRESS)}/email/add`);
  await expect(text(ADDRESS)).toBeVisible();
  await setClock('2025-12-22T12:02:00+03:30');
  await open(page, 'ارسال مجدد');
  await expectRequest('PATCH', CHANGE, { email: ADDRESS, device_token: '' });
  await expect(text('کد تایید مجددا به آدرس ایمیل شما ارسال شد.')).toBeVisible();
  await expect(page.getByRole('timer')).toHaveText('02:00');
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  await expect(row(page, 'ایمیل')).toContainText(ADDRESS);
  await expect(page).toHaveURL(/\/edit-profile$/);
});
