/*
 * Browser tests for recording, changing and removing period days, starting from the home screen or
 * from the calendar editor. The tests sign in with a seeded account, tick or untick day
 * checkboxes, and compare the days that the app sends as added and deleted; the last one checks
 * accessibility. The screens mostly show Persian dates while requests carry Gregorian ones, so the
 * expectations depend on 1 دی being 2025-12-22. Gateway overrides make a response slow, lost or
 * rejected, and have to be set before the click or refetch that they should affect.
 */
import type { Page } from '@playwright/test';
import { button, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const PERIOD_PATH = '/api/v2/period/';
const PREGNANCY_PATH = '/api/v1/users/me/pregnancy/';

/** The checkbox of a day in the visible month, such as "28 آذر". */
const dayCheckbox = (page: Page, day: string) => page.getByRole('checkbox', { name: new RegExp(` ${day}`) });

test('starting a late period selects five days from today', async ({
  expectRequest,
  setClock,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  // 24 December is 3 دی, so five days from today are 3 to 7 دی, which the request must contain as
  // 24 to 28 December.
  await setClock('2025-12-24T12:00:00+03:30');
  await page.goto('/home');
  await button(page, 'شروع پریود').click();
  for (const date of [3, 4, 5, 6, 7]) await expect(dayCheckbox(page, `${date} دی`)).toBeChecked();
  // Shows that the selection ends after five days. The space that dayCheckbox puts before the day
  // is needed here: without it, "8 دی" would also match 18 and 28 دی, and the locator would be
  // ambiguous.
  await expect(dayCheckbox(page, '8 دی')).not.toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', PERIOD_PATH, {
    added: ['2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27', '2025-12-28'],
    deleted: [],
  });
  await expect(page).toHaveURL(/\/home$/);
  await expect(text('روز اول پریود')).toBeVisible();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '1');
});

test('a new period starts today, even if the home screen still shows data from yesterday', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await button(page, 'شروع پریود').waitFor();
  // Set after the first load, so that the delay hits the refetch that follows the return to the
  // tab. For two seconds the home screen then still has yesterday's data, which is when the button
  // is clicked.
  await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, delay: 2000 });
  await returnToTab('2025-12-23T08:00:00+03:30');
  await button(page, 'شروع پریود').click();
  // The name of 2 دی (23 December) must contain the word for "today", so the editor has to follow
  // the clock and not the old data.
  await expect(dayCheckbox(page, '2 دی')).toHaveAccessibleName(/امروز/);
  await button(page, 'ثبت').click();
  await expectRequest('POST', PERIOD_PATH, {
    added: ['2025-12-23', '2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27'],
    deleted: [],
  });
});

test("the first day of a period is saved even if the phone's date is ahead of the server's", async ({
  expectRequest,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  // This changes the clock of the page, not that of the gateway. At 00:10 in Iran it is still
  // 20:40 UTC on 22 December, so a date derived from UTC would put the first day one day too
  // early.
  await page.clock.setFixedTime('2025-12-23T00:10:00+03:30');
  await page.goto('/home');
  await button(page, 'شروع پریود').click();
  await expect(dayCheckbox(page, '2 دی')).toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', PERIOD_PATH, {
    added: ['2025-12-23', '2025-12-24', '2025-12-25', '2025-12-26', '2025-12-27'],
    deleted: [],
  });
});

test('if the period length is unknown, five days are selected', async ({ expectRequest, page, signIn }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/edit-calendar/true');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(5);
  await button(page, 'ثبت').click();
  // No expected body is passed, so the request is returned and just the number of added days is
  // compared below.
  const { body } = await expectRequest('POST', PERIOD_PATH);
  expect(body.added).toHaveLength(5);
});

test('a day can be removed again after the response to saving it was lost', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  await dayCheckbox(page, '1 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: PERIOD_PATH, lostPart: 'response' });
  // The server has saved the day, but the app only finds out when this slow refetch ends.
  await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, delay: 1500 });
  await button(page, 'ثبت').click();
  // Wait for the message about the failed save. Otherwise the next click could happen while the
  // first save is still running.
  await expect(page.getByRole('status')).not.toBeEmpty();
  await dayCheckbox(page, '1 دی').click();
  await button(page, 'ثبت').click();
  // The first save did reach the server, so 22 December must be sent as deleted. If the editor
  // compared the selection with the data from before that save, selecting and deselecting would
  // cancel each other out and there would be nothing to send.
  await expectRequest('POST', PERIOD_PATH, { added: [], deleted: ['2025-12-22'] });
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(page.getByRole('button', { name: / 1 دی/ })).not.toHaveAccessibleName(/پریود/);
});

test('saving keeps the days that another device has saved in the meantime', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  await expect(dayCheckbox(page, '1 دی')).not.toBeChecked();
  await expect(button(page, 'ثبت')).toBeDisabled();

  // Plays the part of the other device: it saves 23 October, which is 1 آبان, with the same
  // account but without the page knowing.
  await gateway.sendRequest(accessToken, PERIOD_PATH, { added: ['2025-10-23'], deleted: [] });
  await button(page, 'ماه قبل').click();
  await expect(dayCheckbox(page, '28 آذر')).not.toBeChecked();
  await button(page, 'ماه قبل').click();
  // The day is on the server already, but the editor still shows what it loaded earlier. This
  // makes sure that the check after returning to the tab really tests the refetch.
  await expect(dayCheckbox(page, '1 آبان')).not.toBeChecked();
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(dayCheckbox(page, '1 آبان')).toBeChecked();
  // The day from the other device is not a change made by this user, so there must still be
  // nothing to save.
  await expect(button(page, 'ثبت')).toBeDisabled();

  await button(page, 'ماه بعد').click();
  await dayCheckbox(page, '28 آذر').click();
  await expect(dayCheckbox(page, '28 آذر')).toBeChecked();
  // Rejects the first save. The second click below gets the normal response, and the selection has
  // to survive in between so that the user can simply try again.
  await gateway.overrideResponse({
    method: 'POST',
    path: PERIOD_PATH,
    status: 400,
    body: { errors: { fa: 'ثبت نشد.' } },
  });
  await button(page, 'ثبت').click();
  await expect(page.getByText('ثبت نشد.')).toBeVisible();
  await expect(dayCheckbox(page, '28 آذر')).toBeChecked();

  // The error message covers the button, but must let clicks through.
  await button(page, 'ثبت').click({ timeout: 1500 });
  // 28 آذر is 19 December. The request must not repeat 23 October, because that day is already
  // part of the saved data.
  await expectRequest('POST', PERIOD_PATH, { added: ['2025-12-19'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('a day that is deselected in the Gregorian calendar is also deselected in the Persian calendar', async ({
  expectRequest,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await page.getByRole('radio', { name: 'تقویم میلادی' }).click();
  // Wait until the calendar has switched, because the editor gets the calendar type through its
  // URL when it is opened.
  await expect(page.getByRole('button', { name: / 16 / })).toHaveAccessibleName(/Dec/);
  await button(page, 'ویرایش پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/false\/gregory\?/);
  await page.getByRole('checkbox', { name: /\b16\b/ }).click();
  await page.getByRole('radio', { name: 'تقویم شمسی' }).click();
  await expect(dayCheckbox(page, '1 دی')).toBeVisible();
  await button(page, 'ماه قبل').click();
  // 16 December is six days before 1 دی, and آذر has 30 days this year, so it is 25 آذر. The day
  // before it must stay selected.
  await expect(dayCheckbox(page, '25 آذر')).not.toBeChecked();
  await expect(dayCheckbox(page, '24 آذر')).toBeChecked();
  await button(page, 'ثبت').click();
  await expectRequest('POST', PERIOD_PATH, { added: [], deleted: ['2025-12-16'] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('the editor stays open if the user selects another day while saving', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await button(page, 'ویرایش پریود').click();
  await dayCheckbox(page, '1 دی').click();
  // Keeps the first save running long enough to select 2 دی before its response arrives.
  await gateway.overrideResponse({ method: 'POST', path: PERIOD_PATH, delay: 1000 });
  await button(page, 'ثبت').click();
  await dayCheckbox(page, '2 دی').click();
  await expectRequest('POST', PERIOD_PATH, { added: ['2025-12-22'], deleted: [] });
  // Wait for the end of the first save. If it closed the editor or reset the selection, the next
  // checks would fail.
  await expect(button(page, 'ثبت')).toHaveAttribute('aria-busy', 'false');
  await expect(dayCheckbox(page, '2 دی')).toBeChecked();
  await button(page, 'ثبت').click();
  // 22 December was saved by the first request, so the second one may contain just the day that
  // was selected meanwhile.
  await expectRequest('POST', PERIOD_PATH, { added: ['2025-12-23'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('pregnancy mode ends when the user records a period or returns to the last cycle', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'pregnant', now: NOW });
  await page.goto('/edit-calendar/true');
  await button(page, 'ثبت').click();
  await button(page, 'مطمئنم').click();
  await expectRequest('POST', PERIOD_PATH);
  // The editor was opened by its URL, so there is no previous page. Saving must open the home screen.
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '1');
  // Saving a period must be enough to end the pregnancy, without a separate request for it.
  expect(await gateway.getRequests('PUT', PREGNANCY_PATH)).toEqual([]);

  // The first half has ended the pregnancy, so the second half needs a new sign-in with the same
  // seed.
  await signIn({ seed: 'pregnant', now: NOW });
  await page.goto('/calendar');
  await button(page, 'ویرایش پریود').click();
  await button(page, 'برگشت به آخرین سیکل').click();
  await expectRequest('PUT', PREGNANCY_PATH, { pregnant: false });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('the calendar and its editor are accessible in both themes', async ({
  checkAccessibility,
  page,
  signIn,
}) => {
  await signIn({ seed: 'pregnant', now: NOW });
  await forEachTheme(page, async () => {
    await page.goto('/calendar');
    await expect(page.getByRole('button', { name: / 1 دی/ })).toBeVisible();
    await checkAccessibility();
    await page.goto('/edit-calendar/true');
    await expect(dayCheckbox(page, '1 دی')).toBeChecked();
    await checkAccessibility();
    await button(page, 'ثبت').click();
    // The question is opened but not confirmed. Confirming it would end the pregnancy, and the
    // question would then be missing when this callback runs for the next theme.
    await button(page, 'مطمئنم').waitFor();
    await checkAccessibility();
  });
});
