/*
 * Drives the medicine reminder pages in a browser and checks both what the user sees and which
 * requests reach the server. A shared hook signs in before each test with the same seed and clock,
 * and keeps the access token so that a test can read or change a reminder without going through
 * the page. The small locator functions find elements by their Persian accessible names, so a
 * changed label breaks them. Several tests delay, drop or replace responses to create awkward
 * timing. They then compare the page with the request log of `gateway`.
 */
import type { Page } from '@playwright/test';
import {
  clickButton,
  createTextPattern,
  delayResponses,
  expect,
  forEachTheme,
  NOW,
  signOut,
  test,
} from '../fixtures.ts';
import { trackScripts } from '../scripts.ts';

const REMINDERS_PATH = '/api/v2/period/non-oc-reminder/';
/**
 * The seed holds two reminders, iron as 1 and syrup as 2. The tests that add a medicine rely on
 * this, because they expect the new one to get the id 3.
 */
const IRON_REMINDER_PATH = `${REMINDERS_PATH}1/`;
const SYRUP_REMINDER_PATH = `${REMINDERS_PATH}2/`;

/** The reminder for iron after the user has changed it on another device. */
const IRON_REMINDER_FROM_OTHER_DEVICE = {
  pill_name: 'آهن',
  days: [1],
  times: ['10:00Z'],
  number_of_intakes: 1,
};

/**
 * Holds the token of the current test only. The hook below replaces it before each test, and a
 * Playwright worker runs one test at a time, so tests don't overwrite each other's token.
 */
let accessToken: string;
test.beforeEach(async ({ signIn }) => {
  ({ access: accessToken } = await signIn({ seed: 'cycle', now: NOW }));
});

/**
 * Without `exact`, Playwright would also accept longer button names that contain this word.
 */
const saveButton = (page: Page) => page.getByRole('button', { name: 'ذخیره', exact: true });
const nameField = (page: Page) => page.getByRole('textbox', { name: 'نام دارو' });
const messageField = (page: Page) => page.getByRole('textbox', { name: 'متن یادآوری' });
/**
 * Each listed medicine has one such button, so its count is used as the number of reminders in the
 * list.
 */
const editButtons = (page: Page) => page.getByRole('button', { name: /^ویرایش/ });
/**
 * The medicine is part of the name, so an open dialog for another medicine doesn't match.
 */
const deleteDialog = (page: Page, medicine: string) =>
  page.getByRole('dialog', { name: createTextPattern(`یادآورِ دارو ${medicine} حذف شود؟`) });
const endDateSwitch = (page: Page) => page.getByRole('switch', { name: 'تاریخ پایان مصرف' });
const endDateButton = (page: Page, day: string) => page.getByRole('button', { name: createTextPattern(day) });
const selectDay = (page: Page, day: string) =>
  page.getByRole('radio', { name: createTextPattern(day) }).click();

/** Scrolls a wheel picker to a row. Each row is 58 px high. */
const scrollWheelPicker = (page: Page, wheelName: string, rowIndex: number) =>
  page.getByRole('slider', { name: wheelName }).evaluate((element, index) => {
    // Row 21 becomes a scroll offset of 21 * 58 = 1218 px. The function runs in the browser, where
    // it can't see the variables of the test, so the row is passed in as an argument.
    element.scrollTop = index * 58;
  }, rowIndex);

test('a new medicine can be added with its days, times and end date', async ({ expectRequest, page }) => {
  await page.goto('/reminders');
  // Waits for the two reminders of the seed, so that the later count of 3 proves that one was
  // added.
  await expect(editButtons(page)).toHaveCount(2);
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(saveButton(page)).toBeDisabled();
  await nameField(page).fill('ویتامین');
  // All days start selected, so this click removes Friday. That is why the request below has the
  // days 0 to 5, but not 6.
  await page.getByRole('checkbox', { name: 'جمعه', exact: true }).click();
  await clickButton(page, 'یکی بیشتر');

  const firstTimeButton = page.getByRole('button', {
    name: createTextPattern('زمان یادآوری 1', { exact: false }),
  });
  await firstTimeButton.click();
  await scrollWheelPicker(page, 'ساعت', 21);
  await scrollWheelPicker(page, 'دقیقه', 15);
  // The wheels report a new value only after they have handled the scrolling. Closing the dialog
  // before that could lose the chosen row.
  await expect(page.getByRole('slider', { name: 'دقیقه' })).toHaveAttribute('aria-valuetext', '15');
  await expect(page.getByRole('slider', { name: 'ساعت' })).toHaveAttribute('aria-valuetext', '21');
  // A click outside closes the dialog without changing the time. When it opens again, the wheels must still show 21:15.
  await page.mouse.click(5, 400);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(firstTimeButton).toHaveAccessibleName(/00:00/);
  await firstTimeButton.click();
  // The form has a save button too, so the search is limited to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(firstTimeButton).toHaveAccessibleName(/21:15/);

  await page.getByRole('radio', { name: 'شربت' }).click();
  await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  // No day must look selected yet: if the user saved the dialog now, the medicine would get no end date.
  await expect(page.getByRole('radio', { name: /امروز/ })).not.toBeChecked();
  // The calendar moves from Dey to Bahman. 29 Dey is 2026-01-19 and Dey has 30 days, so 10 Bahman
  // is 2026-01-30, the end date in the request below.
  await clickButton(page, 'ماه بعد');
  await selectDay(page, 'جمعه 10 بهمن');
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(endDateSwitch(page)).toBeChecked();

  await saveButton(page).click();
  // The times keep the order of the form, 21:15 before 00:00, and are not sorted. The chosen
  // digits are sent as they are with a Z, without a conversion from local time. An empty message
  // is sent as null.
  await expectRequest('POST', REMINDERS_PATH, {
    end_date: '2026-01-30',
    pill_name: 'ویتامین',
    text: null,
    number_of_intakes: 2,
    times: ['21:15Z', '00:00Z'],
    icon: 'Syrup',
    days: [0, 1, 2, 3, 4, 5],
  });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(editButtons(page)).toHaveCount(3);
  await expect(page.getByRole('button', { name: createTextPattern('ویتامین 21:15/00:00') })).toBeVisible();
});

test.describe('on a touch screen', () => {
  // Playwright rejects `tap()` in a context without touch support.
  test.use({ hasTouch: true });

  test('saving a time while its wheel still spins saves the visible time', async ({ page }) => {
    await page.goto('/reminder-details/1');
    const timeButton = page.getByRole('button', {
      name: createTextPattern('زمان یادآوری 1', { exact: false }),
    });
    await timeButton.click();
    const wheel = page.getByRole('slider', { name: 'ساعت' });
    // Waits until the wheel rests on row 8, the saved hour, which is a scroll offset of 8 * 58 =
    // 464 px. A swipe that began earlier could be mixed up with this first positioning.
    await expect.poll(() => wheel.evaluate(({ scrollTop }) => Math.round(scrollTop / 58))).toBe(8);
    const { x, y } = (await wheel.boundingBox()) ?? { x: 0, y: 0 };
    // Playwright's own touchscreen is used for taps, so the swipe is sent as raw touch events.
    // Such a session exists only in Chromium-based browsers.
    const devTools = await page.context().newCDPSession(page);
    // Offsets count from the top of the wheel. The protocol wants an empty list of points when the
    // finger is lifted, so `touchEnd` is sent without an offset.
    const sendTouchEvent = (type: 'touchStart' | 'touchMove' | 'touchEnd', offsetY?: number) =>
      devTools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: offsetY === undefined ? [] : [{ x: x + 30, y: y + offsetY }],
      });
    await sendTouchEvent('touchStart', 150);
    // The finger moves up from 150 to 30 in steps of 10. These 120 px are slightly more than two
    // rows of 58 px, and lifting the finger without a pause lets the wheel spin on.
    for (let offsetY = 140; offsetY >= 30; offsetY -= 10) await sendTouchEvent('touchMove', offsetY);
    await sendTouchEvent('touchEnd');
    // There must be no wait before this tap, because the wheel has to be still moving when the
    // time is saved.
    await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).tap();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Where the wheel stops depends on its speed, so no exact hour is expected. The minutes must
    // still be 30, and the hour must have left 08.
    await expect(timeButton).toHaveAccessibleName(/:30/);
    await expect(timeButton).not.toHaveAccessibleName(/08:30/);
  });
});

test('a new medicine is saved only once if the response to the first attempt is lost', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  /** Saves a medicine, but drops either the request before it reaches the server, or the server's response. */
  const saveWithLostConnection = async (medicine: string, lostPart: 'request' | 'response') => {
    // Starts to listen before the click, since the request could fail before a later listener is
    // ready.
    const failedRequest = page.waitForEvent(
      'requestfailed',
      (request) => request.method() === 'POST' && request.url().endsWith(REMINDERS_PATH),
    );
    // The pattern ends with the path of the list, so requests for a single reminder, such as `3/`,
    // are not caught.
    await page.route(`**${REMINDERS_PATH}`, async (route) => {
      if (route.request().method() !== 'POST') return route.fallback();
      // Sends the request on, so the server stores the medicine. The `abort` below then keeps the
      // answer from the page.
      if (lostPart === 'response') await route.fetch();
      return route.abort();
    });
    await nameField(page).fill(medicine);
    await saveButton(page).click();
    await failedRequest;
    // Each call adds a handler with its own `lostPart`, so the old one has to go before the next
    // attempt.
    await page.unroute(`**${REMINDERS_PATH}`);
    await expect(saveButton(page)).toBeEnabled();
  };
  // The server never sees the first attempt. It stores the second one as reminder 3, but the page
  // gets no answer. The third attempt must therefore update reminder 3 instead of creating another
  // one.
  await saveWithLostConnection('ویتامین', 'request');
  await saveWithLostConnection('ویتامین دی', 'response');
  await nameField(page).fill('ویتامین ث');
  await saveButton(page).click();
  await expectRequest('PUT', `${REMINDERS_PATH}3/`);
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(page.getByRole('button', { name: 'ویرایش ویتامین ث' })).toBeVisible();
  await expect(editButtons(page)).toHaveCount(3);
  // The POST that was dropped in the browser is not in this log, so just the one with the lost
  // response counts.
  expect(await gateway.getRequests('POST', REMINDERS_PATH)).toHaveLength(1);
});

test('removing the end date changes no other field of the reminder', async ({ expectRequest, page }) => {
  // Asks the server directly, so the comparison doesn't depend on what the page has in memory.
  const getReminder = () =>
    page.request
      .get(SYRUP_REMINDER_PATH, { headers: { authorization: `Bearer ${accessToken}` } })
      .then((response) => response.json());
  const previousReminder = await getReminder();
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش شربت');
  await endDateSwitch(page).click();
  await saveButton(page).click();
  await expectRequest('PUT', SYRUP_REMINDER_PATH);
  // The page returns to the list after the save, so the reminder is read again only after this.
  await expect(page).toHaveURL(/\/reminders$/);
  // Proves that there was an end date to remove. Otherwise the last check could pass without any
  // change.
  expect(previousReminder.end_date).toBe('2026-01-19');
  expect(await getReminder()).toEqual({ ...previousReminder, end_date: null });
});

test('cancelling the date picker restores the first end date', async ({ page }) => {
  await page.goto('/reminder-details/2');
  const initialDateButton = endDateButton(page, '29 دی');
  await expect(initialDateButton).toBeVisible();
  // Tracking starts once the form is visible, so the scripts of the page itself are not counted. A
  // count above zero shows that the date picker is loaded on demand.
  const scripts = trackScripts(page);
  await initialDateButton.click();
  const picker = page.getByRole('dialog');
  await selectDay(page, 'جمعه 5 دی');
  expect(scripts.size, 'scripts that load with the date picker').toBeGreaterThan(0);
  await page.keyboard.press('Escape');
  await expect(picker).toHaveCount(0);
  // Escape closes the picker but keeps the day that was just selected, unlike the cancel button
  // below.
  await expect(endDateButton(page, '5 دی')).toBeVisible();
  await endDateSwitch(page).click();
  await expect(endDateSwitch(page)).not.toBeChecked();

  await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  await picker.getByRole('button', { name: 'انصراف' }).click();
  await expect(picker).toHaveCount(0);
  await expect(endDateSwitch(page)).toBeChecked();
  // Cancelling brings back 29 Dey, the date the page was opened with, and not 5 Dey, which was
  // selected in between.
  await expect(initialDateButton).toBeVisible();
});

test('an end date in the past can be moved to the future', async ({ setClock, page }) => {
  // This day is 10 Esfand, so the saved end date, 29 Dey, has passed. The picker still opens in
  // the month of that date, and two steps lead from Dey over Bahman to Esfand.
  await setClock('2026-03-01T12:00:00+03:30');
  await page.goto('/reminder-details/2');
  await endDateButton(page, '29 دی').click();
  await clickButton(page, 'ماه بعد');
  await clickButton(page, 'ماه بعد');
  await selectDay(page, 'جمعه 15 اسفند');
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(endDateButton(page, '15 اسفند')).toBeVisible();
});

test("a reminder that can't be loaded can't be overwritten", async ({ gateway, page }) => {
  // Nine failures make sure that repeated attempts to load the reminder fail as well. The id 999
  // needs no override, because the seed has no such reminder.
  await gateway.overrideResponse({ method: 'GET', path: IRON_REMINDER_PATH, status: 500, times: 9 });
  for (const path of ['/reminder-details/1', '/reminder-details/999']) {
    await page.goto(path);
    // The long timeout leaves room for repeated attempts before the error appears.
    await expect(page.getByRole('alert')).toBeVisible({ timeout: 15_000 });
    await expect(saveButton(page)).toHaveCount(0);
  }
  const requests = await gateway.getRequests();
  expect(requests.filter(({ path, method }) => path.startsWith(REMINDERS_PATH) && method !== 'GET')).toEqual(
    [],
  );
  // An id that is not a number shows the form instead of an error.
  await page.goto('/reminder-details/abc');
  await expect(saveButton(page)).toBeVisible();
});

test('an error or an HTML page with status 200 does not count as a successful save', async ({
  gateway,
  page,
  text,
}) => {
  await page.goto('/reminder-details/1');
  await messageField(page).fill('با آب فراوان');
  const errorMessage = 'این یادآور بسته است.';
  for (const [body, expectedMessage] of [
    [{ errors: { fa: errorMessage } }, errorMessage],
    ['<!doctype html><html>Sign in to this network</html>', 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
  ]) {
    // The override is used up by one save. The first round must show the server's own message, and
    // the second, whose body is not JSON, a general one.
    await gateway.overrideResponse({ method: 'PUT', path: IRON_REMINDER_PATH, body });
    await saveButton(page).click();
    await expect(text(expectedMessage as string)).toBeVisible();
    await expect(messageField(page)).toHaveValue('با آب فراوان');
  }
  // No override is left, so this save succeeds with the text that survived both failures.
  await saveButton(page).click();
  await expect(page).not.toHaveURL(/reminder-details/);
});

test('the reminder form keeps its text while the reminder is fetched again', async ({
  returnToTab,
  gateway,
  page,
}) => {
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش قرص آهن');
  await messageField(page).fill('با آب فراوان');
  // The delay keeps the old answer away for a while, so the reopened form has to show the text
  // that was just saved.
  await gateway.overrideResponse({ method: 'GET', path: IRON_REMINDER_PATH, delay: 3000 });
  await saveButton(page).click();
  await expect(page).toHaveURL(/\/reminders$/);
  await clickButton(page, 'ویرایش قرص آهن');
  await expect(messageField(page)).toHaveValue('با آب فراوان');

  await nameField(page).fill('آهن و روی');
  // Changes the reminder on the server while the form holds an unsaved name. The next fetch
  // therefore brings a name that differs from the typed one.
  await gateway.sendRequest(
    accessToken,
    IRON_REMINDER_PATH,
    { ...IRON_REMINDER_FROM_OTHER_DEVICE, text: 'با آب فراوان' },
    'PUT',
  );
  const previousRequestCount = (await gateway.getRequests('GET', IRON_REMINDER_PATH)).length;
  // Has to be set up before the return to the tab, or a quick response could be missed.
  const reminderResponse = page.waitForResponse((response) => response.url().endsWith(IRON_REMINDER_PATH));
  await returnToTab('2025-12-22T12:02:00+03:30');
  await (await reminderResponse).finished();
  // Without a new fetch, the typed name would survive anyway and the checks below would prove
  // nothing.
  expect((await gateway.getRequests('GET', IRON_REMINDER_PATH)).length).toBeGreaterThan(previousRequestCount);
  await expect(nameField(page)).toHaveValue('آهن و روی');
  await expect(messageField(page)).toHaveValue('با آب فراوان');
});

test('changing the name keeps a time that was changed on another device', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminder-details/1');
  await nameField(page).fill('آهن و روی');
  await gateway.sendRequest(accessToken, IRON_REMINDER_PATH, IRON_REMINDER_FROM_OTHER_DEVICE, 'PUT');
  await saveButton(page).click();
  await expect(page).toHaveURL(/\/reminders$/);
  const { body } = await expectRequest('PUT', IRON_REMINDER_PATH);
  // The name comes from this form, but the time and day come from the other device, although the
  // form was opened before that change. The server returns `10:00Z` with seconds, hence
  // `10:00:00Z`.
  expect(body).toMatchObject({ pill_name: 'آهن و روی', times: ['10:00:00Z'], days: [1] });
});

test('signing out cancels a save that has not been sent yet', async ({ gateway, page, signInByHand }) => {
  await page.goto('/profile');
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'ویرایش قرص آهن');
  await nameField(page).fill('آهن و روی');
  // Not awaited yet, because the request to hold back follows only after the click on the save
  // button.
  const responsesDelayed = delayResponses(page, new RegExp(IRON_REMINDER_PATH));
  await saveButton(page).click();
  const releaseResponses = await responsesDelayed;
  // Two steps back lead from the form over the list to the profile, where the test signs out.
  await page.goBack();
  await page.goBack();
  await signOut(page);
  await expect(page).toHaveURL(/\/join$/);
  releaseResponses();
  // The change must not be saved with the session of the next user either.
  await signInByHand();
  await expect(page).toHaveURL(/\/home$/);
  // The log covers all paths, so a late save would show up here whichever session it used.
  expect(await gateway.getRequests('PUT')).toEqual([]);
  await expect(page.getByTestId('Toast')).toBeEmpty();
});

test('a time that is added while a new medicine is being saved can be saved afterwards', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await nameField(page).fill('ویتامین');
  // Keeps the first save running for 1.5 seconds, long enough to add a time in the meantime.
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS_PATH, delay: 1500 });
  await saveButton(page).click();
  await clickButton(page, 'یکی بیشتر');
  await expectRequest('POST', REMINDERS_PATH);
  // The second save must wait for the first one to end. Only then does the form know the id 3,
  // which turns the next save into a PUT.
  await expect(saveButton(page)).toHaveAttribute('aria-busy', 'false');
  await saveButton(page).click();
  const { body } = await expectRequest('PUT', `${REMINDERS_PATH}3/`);
  expect(body).toMatchObject({ pill_name: 'ویتامین', number_of_intakes: 2 });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(editButtons(page)).toHaveCount(3);
});

test('deleting a medicine does not close the dialog for another one', async ({ gateway, page }) => {
  await page.goto('/reminders');
  const responsesDelayed = delayResponses(page, new RegExp(IRON_REMINDER_PATH));
  await clickButton(page, 'حذف قرص آهن');
  await clickButton(page, 'بله، مطمئنم');
  const releaseResponses = await responsesDelayed;
  // Closes the dialog while the deletion of iron is still waiting for its response.
  await clickButton(page, 'خیر');
  await expect(deleteDialog(page, 'قرص آهن')).toHaveCount(0);
  await clickButton(page, 'حذف شربت');
  await expect(deleteDialog(page, 'شربت')).toBeVisible();
  releaseResponses();
  // The open dialog hides the page behind it from `getByRole`, so find the buttons by their test id.
  const remainingEditButtons = page.getByTestId('edit');
  await expect(remainingEditButtons).toHaveCount(1);
  await expect(remainingEditButtons).toHaveAttribute('aria-label', 'ویرایش شربت');
  await expect(deleteDialog(page, 'شربت')).toBeVisible();
  // The list was fetched once, so the row of iron disappeared without loading the list again.
  expect(await gateway.getRequests('GET', REMINDERS_PATH)).toHaveLength(1);

  // Now the deletion itself fails. The dialog must stay open and the medicine must stay in the
  // list.
  await gateway.overrideResponse({ method: 'PATCH', path: SYRUP_REMINDER_PATH, status: 500 });
  await clickButton(page, 'بله، مطمئنم');
  await expect(page.getByRole('status')).not.toBeEmpty();
  await expect(deleteDialog(page, 'شربت')).toBeVisible();
  await expect(remainingEditButtons).toHaveCount(1);
});

test('a medicine can be deleted on its own page, and a double click deletes it only once', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminder-details/1');
  // The name is changed but not saved. The dialog must use the text in the field, not the stored
  // name.
  await nameField(page).fill('آهن');
  await clickButton(page, 'حذف');
  await expect(deleteDialog(page, 'آهن')).toBeVisible();
  await page.getByRole('button', { name: 'بله، مطمئنم' }).dblclick();
  // The server keeps the reminder and only marks it as deleted, so this is a PATCH and not a
  // DELETE.
  await expectRequest('PATCH', IRON_REMINDER_PATH, { has_deleted: true });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(editButtons(page)).toHaveCount(1);
  expect(await gateway.getRequests('PATCH')).toHaveLength(1);
});

test('the reminder pages are accessible in both themes', async ({ checkAccessibility, page }) => {
  await forEachTheme(page, async () => {
    await page.goto('/reminders');
    // An accessibility check before the content appears would examine only the loading state.
    await editButtons(page).first().waitFor();
    await checkAccessibility();
    await page.goto('/reminder-details/2');
    await nameField(page).waitFor();
    await checkAccessibility();
    // Opens the time picker, so the last check includes its wheels.
    await page.getByRole('button', { name: createTextPattern('زمان یادآوری 2', { exact: false }) }).click();
    await page.getByRole('slider').first().waitFor();
    await checkAccessibility();
  });
});
