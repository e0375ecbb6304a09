/*
 * Runs the symptom form, its settings and the compact symptom row in a browser, and checks that
 * logged symptoms survive late, lost or incomplete responses and changes from a second device. The
 * tests act through the locators below and use `gateway` to delay, replace or count requests and
 * to write to the server behind the page's back. They then compare the body that the app sends. A
 * save replaces the whole record of a day, so a symptom that is missing from the body is removed
 * on the server. That is why the expected bodies also list symptoms that the test didn't select
 * itself.
 */
import type { Page } from '@playwright/test';
import { clickButton, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const PERIOD_PATH = '/api/v2/period/';
const SYMPTOMS_PATH = `${PERIOD_PATH}symptom/`;
const SETTINGS_PATH = `${SYMPTOMS_PATH}settings/`;
/** 25 Azar in the Persian calendar. At the time `NOW`, it is in the previous month, but in the current cycle. */
const AZAR_25_DATE = '2025-12-16';

// The fixed time makes Monday, 2025-12-22 (1 Dey) today. The URLs, weekday and disabled days
// expected below depend on it. Tests that need an access token or another seed sign in again.
test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

/**
 * Without `exact`, Playwright also accepts names that only contain the text, and a click fails if
 * several elements match.
 */
const symptomCheckbox = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
/**
 * Both the calendar and the form have a button with this name. On the calendar it opens the form,
 * on the form it saves, so check the URL before relying on it.
 */
const submitButton = (page: Page) => page.getByRole('button', { name: 'ثبت علائم', exact: true });
/**
 * A pattern, because the button's name contains more than the date. After a save, for example, it
 * also mentions symptoms.
 */
const azar25Button = (page: Page) => page.getByRole('button', { name: /25 آذر/ });

/** Opens the calendar, selects 25 Azar in the previous month and opens the form for its symptoms. */
async function openSymptomForm(page: Page) {
  await page.goto('/calendar');
  await page.getByRole('button', { name: 'ماه قبل' }).click();
  await azar25Button(page).click();
  await submitButton(page).click();
  // The calendar links to the form with the Persian date, 1404-09-25. Other tests open the same
  // day with the Gregorian date 2025-12-16, so the route must accept both.
  await expect(page).toHaveURL(/\/add-symptoms\/1404-09-25$/);
}

test('the symptoms and the note of a day are saved and appear in the calendar', async ({
  expectRequest,
  gateway,
  page,
  text,
}) => {
  await openSymptomForm(page);
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 25 آذر' })).toBeVisible();
  // There is nothing to save until the form differs from the stored record.
  await expect(submitButton(page)).toBeDisabled();

  // The server's list begins with groups that this form hides. The dialog must still describe the tapped group.
  await page.getByRole('button', { name: 'درباره‌ی حال و احوال' }).click();
  const descriptionDialog = page.getByRole('dialog');
  await expect(descriptionDialog.getByRole('heading')).toHaveText('حال و احوال');
  await expect(descriptionDialog.locator(text('روزی که خیالت راحت است', { exact: false }))).toBeVisible();
  await descriptionDialog.getByRole('button', { name: 'متوجه شدم' }).click();
  await expect(descriptionDialog).toHaveCount(0);

  await symptomCheckbox(page, 'خوشحال').click();
  await symptomCheckbox(page, 'آرام').click();
  // This day is already open. Tapping it again must not clear the two moods, which the request
  // below still contains.
  await page.getByRole('radio', { name: '25 آذر' }).click();
  await symptomCheckbox(page, 'خوب').click();
  // Only one sleep condition can be selected: choice 2 replaces choice 1, so the request contains
  // `[2]` and not `[1, 2]`. Moods can be combined.
  await symptomCheckbox(page, 'کم‌خوابی').click();
  await expect(symptomCheckbox(page, 'خوب')).not.toBeChecked();

  const note = 'با دوستم قدم زدم.';
  await page.getByRole('button', { name: 'یادداشت جدید' }).click();
  await page.getByRole('textbox').fill(note);
  // Forget the loads made so far, so that the count of GET requests after the save covers only the
  // save itself.
  await gateway.clearRequests();
  // `exact` is needed because the name of the form's own submit button begins with the same word.
  await page.getByRole('button', { name: 'ثبت', exact: true }).click();
  await submitButton(page).click();
  // The moods are in the order in which they were tapped: 2, then 1. The note is sent as a list
  // with one text.
  await expectRequest('POST', SYMPTOMS_PATH, {
    [AZAR_25_DATE]: { mood: [2, 1], sleep_condition: [2], note: [note] },
  });

  await expect(page).toHaveURL(/\/calendar$/);
  await expect(azar25Button(page)).toHaveAccessibleName(/علائم/);
  await azar25Button(page).click();
  const daySheet = page.getByRole('dialog');
  await expect(daySheet.getByRole('button', { name: 'ویرایش علائم' })).toBeVisible();
  // The flag `s` lets `.*` also match line breaks between the note and the moods.
  await expect(daySheet).toContainText(new RegExp(`${note}.*خوشحال.*آرام`, 's'));
  // Before saving, the app loads the latest record of the day once, to keep changes from other devices. After saving,
  // it must not load the record again.
  expect(await gateway.getRequests('GET', PERIOD_PATH)).toHaveLength(1);

  const events = await gateway.getTelemetryRecords<{ name?: string; properties?: object }>('analytics');
  const saveEvents = events.filter(({ name }) => name === 'add_symptom_finish');
  // Without this check, the next one would also pass if no event had been recorded at all.
  expect(saveEvents.length).toBeGreaterThan(0);
  expect(JSON.stringify(saveEvents)).not.toContain(note);
});

test('the symptom form opens today if its URL contains a future date or none', async ({ page }) => {
  // The first date is two days after today. The second one leaves the URL without a date.
  for (const day of ['2025-12-24', '']) {
    await page.goto(`/add-symptoms/${day}`);
    await expect(page.getByRole('radio', { checked: true })).toHaveAccessibleName(/دوشنبه/);
  }
});

test('Back closes the note first, and only then the symptom form', async ({ page }) => {
  await openSymptomForm(page);
  // This selection is what enables the submit button. If Back closed the form together with the
  // note, or reset it, the check after Back would fail.
  await symptomCheckbox(page, 'آرام').click();
  await page.getByRole('button', { name: 'یادداشت جدید' }).click();
  await page.getByRole('textbox').fill('…');
  // Don't wait for `goBack`: it resolves only after a navigation, but here Back only closes the dialog.
  page.goBack().catch(() => undefined);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(submitButton(page)).toBeEnabled();
  await page.goBack();
  await expect(page).toHaveURL(/\/calendar$/);
});

test('selecting a symptom during a save keeps the form open', async ({ expectRequest, gateway, page }) => {
  await openSymptomForm(page);
  await symptomCheckbox(page, 'خوشحال').click();
  // Keeps the save running for 1.5 seconds, so that the next two clicks happen before it ends.
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS_PATH, delay: 1500 });
  await submitButton(page).click();
  await symptomCheckbox(page, 'غمگین').click();
  // Other days can't be selected during a save. Otherwise the new symptom would be added to the wrong day.
  await page.getByRole('radio', { name: '24 آذر' }).click();
  // Mood 4 was tapped after the save had started, so the first body contains only mood 2.
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [2] } });
  await expect(submitButton(page)).toHaveAttribute('aria-busy', 'false');
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 25 آذر' })).toBeVisible();
  await expect(symptomCheckbox(page, 'غمگین')).toBeChecked();
  // The second save must send the complete list `[2, 4]`. With `[4]` alone, it would delete the
  // mood saved before.
  await submitButton(page).click();
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [2, 4] } });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('a response that was requested before a save does not remove the saved symptoms', async ({
  returnToTab,
  gateway,
  page,
}) => {
  await page.goto('/add-symptoms');
  await symptomCheckbox(page, 'خوشحال').click();
  await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, delay: 1500 });
  // Start waiting before the tab is shown again. The request could otherwise be sent before
  // anything listens for it.
  const periodRequest = page.waitForRequest(
    (request) => request.method() === 'GET' && request.url().endsWith(PERIOD_PATH),
  );
  await returnToTab('2025-12-22T12:02:00+03:30');
  // Keep the promise without awaiting it. Awaiting the delayed response here would move the save
  // after it, and the two would no longer overlap.
  const periodResponse = (await periodRequest).response();
  await submitButton(page).click();
  // This form was opened directly by its URL, so the save leads to the home page and not back to
  // the calendar.
  await expect(page).toHaveURL(/\/home$/);
  // Wait until the old response has arrived completely. Before that, the check below would prove
  // nothing.
  await (await periodResponse)?.finished();
  await page.getByText('ویرایش علائم امروز').click();
  await expect(symptomCheckbox(page, 'خوشحال')).toBeChecked();
});

test('a save keeps what another device logged for the day', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // Writes to the server without the page, so the page learns of the change only when it loads the
  // record again.
  const saveMoodOnOtherDevice = (mood: number[]) =>
    gateway.sendRequest(accessToken, SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood } });
  await page.goto(`/add-symptoms/${AZAR_25_DATE}`);
  await expect(symptomCheckbox(page, 'غمگین')).not.toBeChecked();

  await saveMoodOnOtherDevice([4]);
  await returnToTab('2025-12-22T12:02:00+03:30');
  // The form has no changes of its own yet, so it takes over the server's record. As both are then
  // equal, there is still nothing to save.
  await expect(symptomCheckbox(page, 'غمگین')).toBeChecked();
  await expect(submitButton(page)).toBeDisabled();

  // The form now has mood 1 in addition to the loaded `[4]`. When the server's record changes to
  // `[5]`, the result must be `[5, 1]`: mood 4 goes, because the other device removed it, and the
  // user's own mood 1 stays.
  await symptomCheckbox(page, 'آرام').click();
  await saveMoodOnOtherDevice([5]);
  // Count before returning to the tab, so that a higher number proves that the return caused a new
  // load.
  const previousRequestCount = (await gateway.getRequests('GET', PERIOD_PATH)).length;
  await returnToTab('2025-12-22T12:04:00+03:30');
  await expect
    .poll(async () => (await gateway.getRequests('GET', PERIOD_PATH)).length)
    .toBeGreaterThan(previousRequestCount);
  await expect(symptomCheckbox(page, 'عصبانی')).toBeChecked();
  await expect(symptomCheckbox(page, 'غمگین')).not.toBeChecked();
  await expect(symptomCheckbox(page, 'آرام')).toBeChecked();
  // The page doesn't load this change from another device. Saving must fetch the latest record and keep the change.
  await saveMoodOnOtherDevice([5, 6]);
  await submitButton(page).click();
  // The moods of the latest server record come first, followed by the one added in this form.
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [5, 6, 1] } });
});

// Neither body contains a record of any day. The app must read this as "unknown" and not as "no
// symptoms".
for (const body of [{}, { homepage: {}, calendar: null }])
  test(`the saved symptoms of a day are kept if the server responds with ${JSON.stringify(body)}`, async ({
    expectRequest,
    returnToTab,
    gateway,
    page,
    signIn,
  }) => {
    const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
    await gateway.sendRequest(accessToken, SYMPTOMS_PATH, {
      [AZAR_25_DATE]: { mood: [5], sleep_condition: [2] },
    });
    await page.goto(`/add-symptoms/${AZAR_25_DATE}`);
    await symptomCheckbox(page, 'آرام').click();
    // Forget the loads from opening the page, so that exactly one request is left to expect after
    // the return to the tab.
    await gateway.clearRequests();
    await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, body });
    await returnToTab('2025-12-22T12:02:00+03:30');
    await expect.poll(() => gateway.getRequests('GET', PERIOD_PATH)).toHaveLength(1);
    // The save loads the record once more, and this load must get the incomplete body too.
    await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, body });
    await submitButton(page).click();
    // Mood 5 and the sleep condition come from the record loaded when the form opened. If the app
    // had taken the incomplete body for an empty day, it would send only `mood: [1]` and delete
    // them.
    await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [5, 1], sleep_condition: [2] } });
  });

test('saving a day while the calendar is missing keeps the symptoms of other days', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  // The days of the current cycle are also in `homepage`, so the app knows them even without `calendar`. Choose a day
  // before the current cycle, which only `calendar` contains.
  const lastDayOfPreviousCycle = '2025-12-12';
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await gateway.sendRequest(accessToken, SYMPTOMS_PATH, { [lastDayOfPreviousCycle]: { mood: [5] } });
  // The route handler reads this variable at each request, so the test can add or remove the
  // calendar without a new route.
  let isCalendarInResponse = false;
  await page.route(`**${PERIOD_PATH}`, async (route) => {
    // The request still reaches the server. Only the copy of the answer that the page receives is
    // changed.
    const response = await route.fetch();
    const { homepage, calendar } = await response.json();
    await route.fulfill({ response, json: { homepage, calendar: isCalendarInResponse ? calendar : null } });
  });
  await page.goto('/add-symptoms');
  await symptomCheckbox(page, 'آرام').click();
  // The load that belongs to this save brings the calendar, and with it the record of 21 Azar.
  isCalendarInResponse = true;
  await submitButton(page).click();
  await page.getByText('ویرایش علائم امروز').click();
  // The calendar is missing again when 21 Azar is saved, so the app must use the record it
  // received before.
  isCalendarInResponse = false;
  await page.getByRole('radio', { name: '21 آذر' }).click();
  await symptomCheckbox(page, 'آرام').click();
  await submitButton(page).click();
  // Mood 5 was never selected in this form. A body with `[1]` would mean that the app forgot the
  // calendar it had already loaded.
  await expectRequest('POST', SYMPTOMS_PATH, { [lastDayOfPreviousCycle]: { mood: [5, 1] } });
});

/** Simulates a server that sends the current cycle without the calendar. */
const removeCalendarFromResponses = (page: Page) =>
  page.route(`**${PERIOD_PATH}`, async (route) => {
    const response = await route.fetch();
    const { homepage } = await response.json();
    // Passing `response` keeps the status and headers of the real answer, while `json` replaces
    // its body.
    await route.fulfill({ response, json: { homepage, calendar: null } });
  });

test('while the calendar is missing, only days of the current cycle can be saved', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // This day belongs to the current cycle, so its mood 5 arrives in `homepage` and the save can
  // send `[5, 1]`.
  await gateway.sendRequest(accessToken, SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [5] } });
  await removeCalendarFromResponses(page);
  await page.goto(`/add-symptoms/${AZAR_25_DATE}`);
  await symptomCheckbox(page, 'آرام').click();
  await submitButton(page).click();
  // Keep this body. After the refused save, the request found must still be this one.
  const { body: firstRequestBody } = await expectRequest('POST', SYMPTOMS_PATH, {
    [AZAR_25_DATE]: { mood: [5, 1] },
  });
  // The current record of 21 Azar is unknown, and saving would overwrite it. So the app must send nothing.
  await page.getByText('ثبت علائم امروز').click();
  await page.getByRole('radio', { name: '21 آذر' }).click();
  await symptomCheckbox(page, 'آرام').click();
  await submitButton(page).click();
  // The user must be told that the day wasn't saved. This also makes the test wait for the outcome
  // before it looks at the requests.
  await expect(page.getByRole('status')).not.toBeEmpty();
  await expectRequest('POST', SYMPTOMS_PATH, firstRequestBody);
});

test('a new user without a calendar can save symptoms', async ({ expectRequest, page, signIn }) => {
  // This seed replaces the one from `beforeEach`. Unlike in the test above, the missing calendar
  // must not block the save.
  await signIn({ seed: 'new', now: NOW });
  await removeCalendarFromResponses(page);
  await openSymptomForm(page);
  await symptomCheckbox(page, 'آرام').click();
  await submitButton(page).click();
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [1] } });
  // The responses still contain no calendar, but the day that was just saved must appear with its
  // symptom.
  await azar25Button(page).click();
  await clickButton(page, 'ویرایش علائم');
  await expect(symptomCheckbox(page, 'آرام')).toBeChecked();
  await symptomCheckbox(page, 'خوب').click();
  await submitButton(page).click();
  // The second save repeats mood 1 from the first one and adds the sleep condition.
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: { mood: [1], sleep_condition: [1] } });
});

test('deselecting a symptom after its save response was lost removes it from the server', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto(`/add-symptoms/${AZAR_25_DATE}`);
  await symptomCheckbox(page, 'آرام').click();
  // The server stores the symptom, but the app sees only a failed request.
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS_PATH, lostPart: 'response' });
  // The app loads the record before it saves, and again after the error. Delay both responses, so that the symptom is
  // deselected before the app knows that it was saved.
  await gateway.overrideResponse({ method: 'GET', path: PERIOD_PATH, delay: 1500, times: 2 });
  await submitButton(page).click();
  await expect(page.getByRole('status')).not.toBeEmpty();
  await symptomCheckbox(page, 'آرام').click();
  await submitButton(page).click();
  // The empty record removes the symptom. If the app compared the form only with the record from
  // before the first save, it would find no difference and leave the symptom on the server.
  await expectRequest('POST', SYMPTOMS_PATH, { [AZAR_25_DATE]: {} });
});

test('a symptom form that stays open overnight lets the user select the new day', async ({
  returnToTab,
  page,
}) => {
  await page.goto('/add-symptoms');
  const nextDayRadio = page.getByRole('radio', { name: '2 دی' });
  await expect(nextDayRadio).toBeDisabled();
  // The date changes while the page stays open. Nothing is reloaded by the test, so the form
  // itself must notice the new day.
  await returnToTab('2025-12-23T08:00:00+03:30');
  await nextDayRadio.click();
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 2 دی' })).toBeVisible();
});

test('the symptom settings hide groups from the symptom form', async ({ expectRequest, page, text }) => {
  await page.goto('/symptom-setting');
  const confirmButton = page.getByRole('button', { name: 'تایید' });
  const symptomGroupSwitch = (name: string) => page.getByRole('switch', { name });
  await expect(text('9 از 12 علامت فعال است')).toBeVisible();

  await symptomGroupSwitch('گوارش').click();
  await expect(text('8 از 12 علامت فعال است')).toBeVisible();
  await expect(confirmButton).toBeEnabled();
  // Switching the group back on restores the saved settings, so there is nothing left to confirm.
  await symptomGroupSwitch('گوارش').click();
  await expect(confirmButton).toBeDisabled();

  await symptomGroupSwitch('یادداشت').click();
  await symptomGroupSwitch('پوست').click();
  await confirmButton.click();
  const { body } = await expectRequest('POST', SETTINGS_PATH);
  // With 9 of 12 active, three groups were already off. The two switched off here make five, so
  // the request contains the full list and not just the changes.
  expect(body.inactive_symptoms).toHaveLength(5);
  expect(body.inactive_symptoms).toEqual(expect.arrayContaining([2, 6]));

  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
  // Wait for a group that is still shown. The two checks for zero headings would also pass on a
  // page that hasn't rendered yet.
  await expect(page.getByRole('heading', { name: 'حال و احوال' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'پوست' })).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'یادداشت' })).toHaveCount(0);
});

test('saving the symptom settings keeps changes from another device and changes made during the save', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/symptom-setting');
  const confirmButton = page.getByRole('button', { name: 'تایید' });
  const symptomGroupSwitch = (name: string) => page.getByRole('switch', { name });
  await symptomGroupSwitch('گوارش').click();
  // Another device switches off group 6 (skin). Saving on this page must not switch it on again.
  await gateway.sendRequest(accessToken, SETTINGS_PATH, { inactive_symptoms: [6] });
  await gateway.overrideResponse({ method: 'POST', path: SETTINGS_PATH, delay: 1000 });
  await confirmButton.click();
  // The first save is still running, so its body can't contain this change.
  await symptomGroupSwitch('خواب').click();
  // Read the first request before the second click, while it is still the latest one.
  const firstRequest = await expectRequest('POST', SETTINGS_PATH);
  await expect(confirmButton).toHaveAttribute('aria-busy', 'false');
  // The end of the first save must not reset the switch to the settings that were sent.
  await expect(symptomGroupSwitch('خواب')).not.toBeChecked();
  await confirmButton.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
  const { body } = await expectRequest('POST', SETTINGS_PATH);
  expect(firstRequest.body.inactive_symptoms).toContain(6);
  // The other device replaced the three inactive groups of the seed with `[6]`. The two groups
  // switched off on this page make three. A longer list would mean that the old groups were sent
  // again.
  expect(body.inactive_symptoms).toHaveLength(3);
  expect(body.inactive_symptoms).toContain(6);
});

test('the compact symptom row selects and deselects choices', async ({ page }) => {
  await page.goto('/kit/symptomRow');
  const record = page.getByTestId('record');
  // This choice is selected at the start, so the click deselects it. The record then has no key
  // for it, not even an empty list.
  await symptomCheckbox(page, 'خوب').click();
  await expect(record).toHaveText('{}');
  // The second sleep condition replaces the first, while the moods add up in the order of the
  // clicks.
  for (const name of ['بی‌خوابی', 'کم‌خوابی', 'خوشحال', 'آرام']) await symptomCheckbox(page, name).click();
  await expect(record).toHaveText('{"sleepCondition":[2],"mood":[2,1]}');
});

test('the symptom form and its settings are accessible in both themes', async ({
  checkAccessibility,
  page,
}) => {
  await forEachTheme(page, async () => {
    await page.goto('/add-symptoms');
    await symptomCheckbox(page, 'خوشحال').click();
    await checkAccessibility();
    await page.getByRole('button', { name: 'درباره‌ی خواب' }).click();
    // Wait for the dialog, or the check could run on the page before it opens.
    await page.getByRole('button', { name: 'متوجه شدم' }).waitFor();
    await checkAccessibility();
    await page.goto('/symptom-setting');
    await page.getByRole('switch').first().waitFor();
    await checkAccessibility();
  });
});
