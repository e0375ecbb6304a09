import type { Page } from '@playwright/test';
import { button, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const HOME = '/api/v2/period/';
const PREGNANCY = '/api/v1/users/me/pregnancy/';

/** A day of the month in sight, as "28 آذر". */
const day = (page: Page, name: string) => page.getByRole('checkbox', { name: new RegExp(` ${name}`) });

test('a late period begins', async ({ expectRequest, setClock, page, signIn, text }) => {
  await signIn({ seed: 'late', now: NOW });
  await setClock('2025-12-24T12:00:00+03:30');
  await page.goto('/home');
  await button(page, 'شروع پریود').click();
  for (const date of [3, 4, 5, 6, 7]) await expect(day(page, `${date} دی`)).toBeChecked();
  await expect(day(page, '8 دی')).not.toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, {
    added: ['2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27', '2025-12-28'],
    deleted: [],
  });
  await expect(page).toHaveURL(/\/home$/);
  await expect(text('روز اول پریود')).toBeVisible();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '1');
});

test('a period begins on a morning that still shows what yesterday expected', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await button(page, 'شروع پریود').waitFor();
  await gateway.overrideResponse({ method: 'GET', path: HOME, delay: 2000 });
  await returnToTab('2025-12-23T08:00:00+03:30');
  await button(page, 'شروع پریود').click();
  await expect(day(page, '2 دی')).toHaveAccessibleName(/امروز/);
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, {
    added: ['2025-12-23', '2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27'],
    deleted: [],
  });
});

test('a phone whose date is ahead of the server keeps the first day', async ({
  expectRequest,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.clock.setFixedTime('2025-12-23T00:10:00+03:30');
  await page.goto('/home');
  await button(page, 'شروع پریود').click();
  await expect(day(page, '2 دی')).toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, {
    added: ['2025-12-23', '2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27'],
    deleted: [],
  });
});

test('a period of unknown length is proposed with five days', async ({ expectRequest, page, signIn }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/edit-calendar/true');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(5);
  await button(page, 'ثبت').click();
  const { body } = await expectRequest('POST', HOME);
  expect(body.added).toHaveLength(5);
});

test('a correction after a lost answer reaches the server', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  await day(page, '1 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: HOME, drop: 'after' });
  // The server holds her day, and the phone doesn't know yet.
  await gateway.overrideResponse({ method: 'GET', path: HOME, delay: 1500 });
  await button(page, 'ثبت').click();
  await expect(page.getByRole('status')).not.toBeEmpty();
  await day(page, '1 دی').click();
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, { added: [], deleted: ['2025-12-22'] });
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(page.getByRole('button', { name: / 1 دی/ })).not.toHaveAccessibleName(/پریود/);
});

test('days that another device logged meanwhile stay as they are', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  await expect(day(page, '1 دی')).not.toBeChecked();
  await expect(button(page, 'ثبت')).toBeDisabled();

  await gateway.sendRequest(access, HOME, { added: ['2025-10-23'], deleted: [] });
  await button(page, 'ماه قبل').click();
  await expect(day(page, '28 آذر')).not.toBeChecked();
  await button(page, 'ماه قبل').click();
  await expect(day(page, '1 آبان')).not.toBeChecked();
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(day(page, '1 آبان')).toBeChecked();
  await expect(button(page, 'ثبت')).toBeDisabled();

  await button(page, 'ماه بعد').click();
  await day(page, '28 آذر').click();
  await expect(day(page, '28 آذر')).toBeChecked();
  await gateway.overrideResponse({
    method: 'POST',
    path: HOME,
    status: 400,
    body: { errors: { fa: 'ثبت نشد.' } },
  });
  await button(page, 'ثبت').click();
  await expect(page.getByText('ثبت نشد.')).toBeVisible();
  await expect(day(page, '28 آذر')).toBeChecked();

  // The message lies over the button and lets presses through.
  await button(page, 'ثبت').click({ timeout: 1500 });
  await expectRequest('POST', HOME, { added: ['2025-12-19'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('ticks belong to days, whichever calendar shows them', async ({ expectRequest, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await page.getByRole('radio', { name: 'تقویم میلادی' }).click();
  await expect(page.getByRole('button', { name: / 16 / })).toHaveAccessibleName(/Dec/);
  await button(page, 'ویرایش پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/false\/gregory\?/);
  await page.getByRole('checkbox', { name: /\b16\b/ }).click();
  await page.getByRole('radio', { name: 'تقویم شمسی' }).click();
  await expect(day(page, '1 دی')).toBeVisible();
  await button(page, 'ماه قبل').click();
  await expect(day(page, '25 آذر')).not.toBeChecked();
  await expect(day(page, '24 آذر')).toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, { added: [], deleted: ['2025-12-16'] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('what she ticks while a save is under way keeps the editor open', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await button(page, 'ویرایش پریود').click();
  await day(page, '1 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: HOME, delay: 1000 });
  await button(page, 'ثبت').click();
  await day(page, '2 دی').click();
  await expectRequest('POST', HOME, { added: ['2025-12-22'], deleted: [] });
  await expect(button(page, 'ثبت')).toHaveAttribute('aria-busy', 'false');
  await expect(day(page, '2 دی')).toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', HOME, { added: ['2025-12-23'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('a new period ends pregnancy mode, and so does the way back', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'pregnant', now: NOW });
  await page.goto('/edit-calendar/true');
  await button(page, 'ثبت').click();
  await button(page, 'مطمئنم').click();
  await expectRequest('POST', HOME);
  // Opened by its address, it leads on to the tabs.
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '1');
  expect(await gateway.getRequests('PUT', PREGNANCY)).toEqual([]);

  await signIn({ seed: 'pregnant', now: NOW });
  await page.goto('/calendar');
  await button(page, 'ویرایش پریود').click();
  await button(page, 'برگشت به آخرین سیکل').click();
  await expectRequest('PUT', PREGNANCY, { pregnant: false });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('everyone can use her calendar, in both themes', async ({ checkAccessibility, page, signIn }) => {
  await signIn({ seed: 'pregnant', now: NOW });
  await forEachTheme(page, async () => {
    await page.goto('/calendar');
    await expect(page.getByRole('button', { name: / 1 دی/ })).toBeVisible();
    await checkAccessibility();
    await page.goto('/edit-calendar/true');
    await expect(day(page, '1 دی')).toBeChecked();
    await checkAccessibility();
    await button(page, 'ثبت').click();
    await button(page, 'مطمئنم').waitFor();
    await checkAccessibility();
  });
});
