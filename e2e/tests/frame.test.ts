import type { Locator } from '@playwright/test';
import { expect, test } from '../journey.ts';

const middle = async (locator: Locator) => {
  const box = await locator.boundingBox();
  return box ? Math.round(box.x + box.width / 2) : undefined;
};

test('the tabs lead to their screens, and back to the top of the one that is open', async ({
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/kit/frame/home');
  const tab = (name: string) => page.getByRole('tab', { name });
  const mark = page.getByTestId('mark');
  await expect(tab('سیکل')).toHaveAttribute('aria-selected', 'true');
  expect(await middle(tab('سیکل'))).toBe(390 - 39);
  expect(await middle(mark)).toBe(390 - 39);
  await expect(tab('فروشگاه').locator(text('جدید'))).toBeVisible();

  await tab('فروشگاه').click();
  await expect(page).toHaveURL(/\/shop$/);
  await expect.poll(() => middle(mark)).toBe(390 - 3 * 39);
  const last = page.getByRole('main').locator(text('سطر 40'));
  await last.scrollIntoViewIfNeeded();
  await expect(last).toBeInViewport();
  await tab('فروشگاه').click();
  await expect(page.getByRole('heading', { name: 'ECommerce' })).toBeInViewport();
  await expect(page).toHaveURL(/\/shop$/);
});

test('the header counts what is new and always knows a way back', async ({ gateway, page, signIn }) => {
  await page.goto('/kit/frame/doctor-detail/3/7');
  await page.getByTestId('arrowForward').click();
  await expect(page).toHaveURL(/\/join$/);

  await signIn();
  await gateway.control('POST', 'account', { unread: 3 });
  await page.goto('/kit/frame/doctor-detail/3/7');
  await page.getByTestId('arrowForward').click();
  const avatar = page.getByRole('button', { name: 'پروفایل' });
  await expect(avatar).toHaveText('3');
  await avatar.click();
  await expect(page).toHaveURL(/\/profile$/);
  await page.getByTestId('arrowForward').filter({ visible: true }).click();
  await expect(avatar).toBeVisible();
});
