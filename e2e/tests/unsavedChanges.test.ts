/*
 * Drives the app in a browser against a test gateway and checks what becomes of form input whose
 * save never ran, failed or had an unknown result. The tests sign in with seeded data at a fixed
 * time, change a form, disturb the session or the save, and then look at the form again. A
 * disturbance is set up on the gateway before the click or sign-in that causes the affected
 * request. Between making a change and looking for it, the tests move with clicks, history steps
 * or `openWithoutReload`, because `page.goto` would load a fresh page and lose the input.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const PROFILE_PATH = '/api/v1/accounts/profiles/';
const REMINDERS_PATH = '/api/v2/period/non-oc-reminder/';
const QUESTION_PATH = '/api/v2/community/questions/101/';
const PERIOD_PATH = '/api/v2/period/';
const SYMPTOMS_PATH = `${PERIOD_PATH}symptom/`;
const ANSWERS_PATH = '/api/v2/health/question/answer/';

const textField = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
/**
 * Playwright matches a string name as a substring unless `exact` is set, so without it a symptom
 * could also match a longer name that contains it.
 */
const symptomCheckbox = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
/**
 * The space before the day keeps a short number from matching the end of a longer one: ' 1 دی'
 * does not occur in ' 11 دی' or ' 21 دی'. The accessible name of a day therefore needs some text
 * in front of the day number.
 */
const dayCheckbox = (page: Page, day: string) => page.getByRole('checkbox', { name: new RegExp(` ${day}`) });
const TWO_MINUTES_AFTER_NOW = '2025-12-22T12:02:00+03:30';

const MEDICINE_NAME_LABEL = 'نام دارو';
const enterNewMedicine = async (page: Page) => {
  await page.goto('/reminder-details');
  await textField(page, MEDICINE_NAME_LABEL).fill('ویتامین');
};

test.describe('if the session expires, unsaved changes are restored after signing in again', () => {
  type Step = (page: Page) => Promise<unknown>;
  // `makeChange` must end on the form, because the test stores the URL right after it.
  // `expectChange` runs after the second sign-in and must not navigate by URL, or it would look at
  // a newly loaded page.
  const forms: [formName: string, makeChange: Step, expectChange: Step][] = [
    [
      'a new medicine',
      enterNewMedicine,
      (page) => expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('ویتامین'),
    ],
    [
      'an existing medicine',
      async (page) => {
        await page.goto('/reminders');
        await clickButton(page, 'ویرایش قرص آهن');
        await textField(page, MEDICINE_NAME_LABEL).fill('آهن و روی');
      },
      (page) => expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('آهن و روی'),
    ],
    [
      'symptoms and a note',
      async (page) => {
        await page.goto('/add-symptoms/2025-12-16');
        // The form opens at 16 December, which is 25 آذر. Choosing the day before makes the
        // selected day part of the input, so a form that merely falls back to the date it was
        // opened with fails the check.
        await page.getByRole('radio', { name: '24 آذر' }).click();
        await symptomCheckbox(page, 'آرام').click();
        await clickButton(page, 'یادداشت جدید');
        await page.getByRole('textbox').fill('قدم زدم.');
      },
      async (page) => {
        await expect(page.getByRole('radio', { name: '24 آذر' })).toBeChecked();
        await expect(symptomCheckbox(page, 'آرام')).toBeChecked();
        // The text field of the note is not open after the restore, so the same button has to open
        // it before its value can be read.
        await clickButton(page, 'یادداشت جدید');
        await expect(page.getByRole('textbox')).toHaveValue('قدم زدم.');
      },
    ],
    [
      'period days',
      async (page) => {
        await page.goto('/edit-calendar');
        await dayCheckbox(page, '1 دی').click();
      },
      (page) => expect(dayCheckbox(page, '1 دی')).toBeChecked(),
    ],
    [
      'a comment on an article',
      async (page) => {
        await page.goto('/add-article-comment/1');
        await page.getByRole('textbox').fill('ممنون');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('ممنون'),
    ],
    [
      'a message to support',
      async (page) => {
        await page.goto('/support');
        await textField(page, 'متن پیام').fill('سلام');
      },
      (page) => expect(textField(page, 'متن پیام')).toHaveValue('سلام'),
    ],
    [
      'a message to a doctor',
      async (page) => {
        await page.goto('/chat/R101');
        await page.getByRole('textbox').fill('از دیروز');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('از دیروز'),
    ],
    [
      'a comment in the community',
      async (page) => {
        await page.goto('/community-post/101');
        await page.getByRole('textbox').fill('من هم');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('من هم'),
    ],
  ];
  for (const [formName, makeChange, expectChange] of forms)
    test(formName, async ({ returnToTab, gateway, page, signIn, signInByHand }) => {
      await signIn({ seed: 'cycle', now: NOW });
      await makeChange(page);
      // Read after the change because a step may navigate: the existing medicine starts at
      // /reminders and ends on its details page.
      const formUrl = page.url();
      // The session ends on the gateway while the page still shows the form. The app is expected
      // to notice this when the user returns to the tab, and to show the sign-in page instead.
      await gateway.callControlApi('POST', 'session', { end: true });
      await returnToTab(TWO_MINUTES_AFTER_NOW);
      await expect(page).toHaveURL(/\/join$/);
      await signInByHand();
      // Signing in has to lead back to the form by itself. The test does not navigate there, so
      // `expectChange` can rely on being on the right page.
      await expect(page).toHaveURL(formUrl);
      await expectChange(page);
    });
});

test('an unsaved comment is restored even if the page first fails to load after signing in', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  signInByHand,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/community-post/101');
  await page.getByRole('textbox').fill('من هم');
  await gateway.callControlApi('POST', 'session', { end: true });
  await returnToTab(TWO_MINUTES_AFTER_NOW);
  await expect(page).toHaveURL(/\/join$/);
  // This must be set before signing in, because signing in makes the app load the question again.
  // The override is expected to affect one request, so the retry button gets the real question.
  // The comment thus has to outlive the error page in between.
  await gateway.overrideResponse({ method: 'GET', path: QUESTION_PATH, status: 400, delay: 500 });
  await signInByHand();
  await clickButton(page, 'تلاش مجدد');
  await expect(page.getByRole('textbox')).toHaveValue('من هم');
});

/**
 * Signs in with a phone number of its own, so the gateway sees a different account. It first waits
 * for the sign-in page, so callers can use it directly after `returnToTab`. The code is fetched
 * once its field is visible, which shows that the phone number has been submitted.
 */
async function signInAsOtherUser(page: Page, gateway: Gateway) {
  await expect(page).toHaveURL(/\/join$/);
  await textField(page, 'شماره موبایل').fill('09350000000');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(verificationCodeField(page)).toBeVisible();
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
}

/** Opens a URL without reloading the page. A reload would delete unsaved changes, which are only kept in memory. */
const openWithoutReload = (page: Page, path: string) =>
  page.evaluate((newPath) => {
    history.pushState({}, '', newPath);
    // `pushState` changes the address without firing `popstate`. The event is dispatched by hand
    // so that the app's router notices the new path and renders it.
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  }, path);

/** Opens the form for a new medicine, starting on the profile page. */
async function openMedicineForm(page: Page) {
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
}

test('unsaved changes are only restored for the user who made them', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  signInByHand,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await enterNewMedicine(page);
  await gateway.callControlApi('POST', 'session', { end: true });
  await returnToTab(TWO_MINUTES_AFTER_NOW);
  await signInAsOtherUser(page, gateway);
  // The other user lands on the same form, so an empty field shows that the input was held back
  // and not that another page was opened.
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('');

  // The second half shows that the input was hidden and not deleted: it has to survive the whole
  // session of the other user and come back for its owner.
  await gateway.callControlApi('POST', 'session', { end: true });
  await returnToTab('2025-12-22T12:04:00+03:30');
  await expect(page).toHaveURL(/\/join$/);
  await signInByHand();
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('ویتامین');
});

test('signing out deletes unsaved changes', async ({ gateway, page, signIn, signInByHand }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await openMedicineForm(page);
  await textField(page, MEDICINE_NAME_LABEL).fill('ویتامین');
  // A rejected save leaves the input unsaved while the session stays valid, so the user can still
  // sign out in the normal way.
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS_PATH, status: 400 });
  await clickButton(page, 'ذخیره');
  // Waits for the error message. Going back earlier could close the form while the save is still
  // running.
  await expect(page.getByRole('status')).not.toBeEmpty();
  await page.goBack();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  // Proves that the input is kept while the user is signed in. Without this check, the empty field
  // at the end would say nothing about signing out.
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('ویتامین');
  // Two steps back undo the two clicks of `openMedicineForm`: from the form to the list, and from
  // the list to the profile page, where `signOut` starts.
  await page.goBack();
  await page.goBack();
  await signOut(page);
  await signInByHand();
  // Reaches the profile page with a click, because `page.goto` would empty the memory itself and
  // the last check would pass even if signing out kept the input.
  await page.getByRole('button', { name: /^پروفایل/ }).click();
  await openMedicineForm(page);
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('');
});

test('if a save fails after its form was closed, the error message opens the form with the unsaved changes', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش قرص آهن');
  await textField(page, MEDICINE_NAME_LABEL).fill('آهن و روی');
  // The delay of 1.5 seconds leaves time to close the form before the error arrives. The text in
  // the body identifies the right message among the status elements.
  const errorResponse = { status: 400, body: { errors: { fa: 'ذخیره نشد.' } }, delay: 1500 };
  await gateway.overrideResponse({ method: 'PUT', path: `${REMINDERS_PATH}1/`, ...errorResponse });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  const errorToast = page.getByRole('status').filter({ hasText: 'ذخیره نشد.' });
  // The message itself offers a button that leads to the form, here for the medicine with ID 1,
  // whose save was rejected.
  await clickButton(errorToast, 'جزئیات یادآور دارو');
  await expect(page).toHaveURL(/\/reminder-details\/1$/);
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('آهن و روی');

  // The unsaved change also appears when the form is opened from the list, but not in the form of another medicine.
  await page.goBack();
  await clickButton(page, 'ویرایش شربت');
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('شربت');
  await page.goBack();
  await clickButton(page, 'ویرایش قرص آهن');
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('آهن و روی');
  // The override was used up by the first save, so this one reaches the server. The list then
  // shows the new name, which confirms that the restored input can still be saved.
  await clickButton(page, 'ذخیره');
  await expectRequest('PUT', `${REMINDERS_PATH}1/`);
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(button(page, 'ویرایش آهن و روی')).toBeVisible();
});

test('period days stay selected if saving them fails after the form was closed', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await clickButton(page, 'ویرایش پریود');
  await dayCheckbox(page, '1 دی').click();
  // The delay lets the form close before the error arrives, so the selection has to be kept
  // outside the form.
  await gateway.overrideResponse({ method: 'POST', path: PERIOD_PATH, status: 500, delay: 1000 });
  await clickButton(page, 'ثبت');
  await page.goBack();
  await clickButton(page.getByRole('status'), 'ویرایش پریود');
  await expect(dayCheckbox(page, '1 دی')).toBeChecked();
  await clickButton(page, 'ثبت');
  // 1 دی is 22 December 2025. The second save has to send the same added day again, because the
  // server never stored it.
  await expectRequest('POST', PERIOD_PATH, { added: ['2025-12-22'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
  await clickButton(page, 'ویرایش پریود');
  // After the successful save nothing differs from the server's data, so there is nothing to
  // submit. An enabled button would mean that the old selection still counts as unsaved.
  await expect(button(page, 'ثبت')).toBeDisabled();
});

test('a period start that could not be saved is restored until its days are over, but not for the next period', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await clickButton(page, 'شروع پریود');
  // The form opens with a suggested period that starts today, on 1 دی. This click removes its
  // second day, which makes the input recognisable later: 1 دی selected and 2 دی not.
  await dayCheckbox(page, '2 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: PERIOD_PATH, status: 400 });
  await clickButton(page, 'ثبت');
  await expect(page.getByRole('status')).not.toBeEmpty();
  await page.goBack();
  await clickButton(page, 'شروع پریود');
  await expect(dayCheckbox(page, '1 دی')).toBeChecked();
  await expect(dayCheckbox(page, '2 دی')).not.toBeChecked();
  await page.goBack();

  // These times are 2 دی and 5 دی. A new suggestion would start on the current day, so seeing 1 دی
  // selected and 2 دی empty shows that the old input is used. The check of 6 دی makes sure that
  // the period was not moved or extended as time passed.
  for (const time of ['2025-12-23T08:00:00+03:30', '2025-12-26T08:00:00+03:30']) {
    await returnToTab(time);
    await openWithoutReload(page, '/edit-calendar/true');
    await expect(dayCheckbox(page, '1 دی')).toBeChecked();
    await expect(dayCheckbox(page, '2 دی')).not.toBeChecked();
    await expect(dayCheckbox(page, '6 دی')).not.toBeChecked();
    await page.goBack();
  }

  // 21 January is 1 بهمن, 30 days after the start that could not be saved. The form has to suggest
  // a new period from this day, and the old start must be gone from the previous month too.
  await returnToTab('2026-01-21T12:00:00+03:30');
  await openWithoutReload(page, '/edit-calendar/true');
  await expect(dayCheckbox(page, '1 بهمن')).toBeChecked();
  await clickButton(page, 'ماه قبل');
  await expect(dayCheckbox(page, '1 دی')).not.toBeChecked();
});

test('a change that was saved although its response was lost no longer counts as unsaved', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'ویرایش اطلاعات');
  const pictureRadio = page.getByRole('radio').nth(2);
  await pictureRadio.click();
  // With `lostPart: 'response'` the server carries out the change but the app gets no answer, so
  // from the app's side it looks like a failed save. The delay leaves time to close the form
  // first.
  await gateway.overrideResponse({ method: 'PATCH', path: PROFILE_PATH, lostPart: 'response', delay: 1000 });
  await clickButton(page, 'ثبت');
  await page.goBack();
  await expectRequest('PATCH', PROFILE_PATH);
  await clickButton(page.getByRole('status'), 'اطلاعات حساب کاربری');
  await expect(pictureRadio).toBeChecked();
  // The picture is selected and yet cannot be submitted, because the server already has it.
  // Choosing another one below enables the button again, so the form compares with the saved
  // picture and is not simply locked.
  await expect(button(page, 'ثبت')).toBeDisabled();
  await page.getByRole('radio').nth(1).click();
  await expect(button(page, 'ثبت')).toBeEnabled();

  // This navigation reloads the page, so the second half starts without anything left over from
  // the profile form.
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await textField(page, MEDICINE_NAME_LABEL).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS_PATH, lostPart: 'response', delay: 1000 });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  // The button appears once the list contains the medicine from the server. The form for a new
  // medicine must then be empty, or saving it again would create a duplicate.
  await expect(button(page, 'ویرایش ویتامین')).toBeVisible();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('');
});

test.describe('after a save whose response was lost, the form shows later changes from another device', () => {
  // Sent along with the new name so that the request from the other device contains a full
  // medicine. 08:30Z is 12:00 at the +03:30 offset that these tests use.
  const unchangedFields = { text: null, days: [0], times: ['08:30Z'], number_of_intakes: 1, end_date: null };
  // In each case the value from the other device differs from the one in the lost save, so the
  // form shows which of the two it uses. For the period days, the other device deletes the very
  // day that the lost save added.
  const forms = [
    {
      name: 'a medicine',
      path: '/reminder-details/1',
      makeChange: (page: Page) => textField(page, MEDICINE_NAME_LABEL).fill('آهن'),
      submitLabel: 'ذخیره',
      saveRequest: { method: 'PUT', path: `${REMINDERS_PATH}1/` },
      changeOnOtherDevice: { ...unchangedFields, pill_name: 'روی' },
      expectChangeFromOtherDevice: (page: Page) =>
        expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('روی'),
    },
    {
      name: 'symptoms',
      path: '/add-symptoms/2025-12-16',
      makeChange: (page: Page) => symptomCheckbox(page, 'آرام').click(),
      submitLabel: 'ثبت علائم',
      saveRequest: { method: 'POST', path: SYMPTOMS_PATH },
      changeOnOtherDevice: { '2025-12-16': { mood: [2] } },
      async expectChangeFromOtherDevice(page: Page) {
        // The other device replaces the mood of that day, so its symptom has to be selected and
        // the one from the lost save has to be gone. Checking just the first would miss a form
        // that merges both.
        await expect(symptomCheckbox(page, 'خوشحال')).toBeChecked();
        await expect(symptomCheckbox(page, 'آرام')).not.toBeChecked();
      },
    },
    {
      name: 'period days',
      path: '/edit-calendar',
      makeChange: (page: Page) => dayCheckbox(page, '1 دی').click(),
      submitLabel: 'ثبت',
      saveRequest: { method: 'POST', path: PERIOD_PATH },
      changeOnOtherDevice: { added: [], deleted: ['2025-12-22'] },
      expectChangeFromOtherDevice: (page: Page) => expect(dayCheckbox(page, '1 دی')).not.toBeChecked(),
    },
    {
      name: 'the name of the user',
      path: '/edit-profile',
      async makeChange(page: Page) {
        await clickButton(page, /^نام و نام خانوادگی/);
        await textField(page, 'نام و نام خانوادگی').fill('مریم ');
        // Confirms the name in its own input step. The change is sent later, by the submit button
        // of the whole form.
        await clickButton(page, 'تایید');
      },
      submitLabel: 'ثبت',
      saveRequest: { method: 'PATCH', path: PROFILE_PATH },
      changeOnOtherDevice: { first_name: 'نرگس', last_name: 'کریمی' },
      expectChangeFromOtherDevice: (page: Page) =>
        expect(button(page, /^نام و نام خانوادگی/)).toContainText('نرگس کریمی'),
    },
    {
      name: 'the cycle length',
      path: '/edit-cycle-info',
      async makeChange(page: Page) {
        await clickButton(page, /تعداد روز سیکل/);
        await page.getByRole('slider').press('ArrowUp');
        await clickButton(page, 'ذخیره');
      },
      submitLabel: 'ثبت',
      saveRequest: { method: 'POST', path: ANSWERS_PATH },
      changeOnOtherDevice: [{ model_key: 'onboard_average_cycle_length', answer: 31 }],
      expectChangeFromOtherDevice: (page: Page) => expect(button(page, /تعداد روز سیکل/)).toContainText('31'),
    },
  ];
  for (const {
    name,
    path,
    makeChange,
    submitLabel,
    saveRequest,
    changeOnOtherDevice,
    expectChangeFromOtherDevice,
  } of forms)
    test(name, async ({ returnToTab, gateway, page, signIn }) => {
      // The token lets the test send requests as the same user without the page, which is how it
      // plays the other device.
      const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
      // Gives the history a page to return to, since the form is opened and closed several times
      // below. It is also the last full page load of the test.
      await page.goto('/profile');
      const openForm = () => openWithoutReload(page, path);
      await openForm();
      await makeChange(page);
      await gateway.overrideResponse({ ...saveRequest, lostPart: 'response' });
      await clickButton(page, submitLabel);
      await expect(page.getByRole('status')).not.toBeEmpty();
      await page.goBack();
      // The response was lost, so the app doesn't know that the change was saved. When the form opens, the app compares
      // the change with the server's data and finds out.
      await openForm();
      await page.goBack();
      // This has to come after the form was opened once more. Otherwise the app would compare its
      // change with the newer data, find a difference and still treat the change as unsaved.
      await gateway.sendRequest(accessToken, saveRequest.path, changeOnOtherDevice, saveRequest.method);
      await returnToTab(TWO_MINUTES_AFTER_NOW);
      await openForm();
      await expectChangeFromOtherDevice(page);
    });
});

test('after a lost response, later symptoms from another device also appear for a day that is not selected', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/add-symptoms/2025-12-16');
  await symptomCheckbox(page, 'آرام').click();
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS_PATH, lostPart: 'response' });
  await clickButton(page, 'ثبت علائم');
  // The button is disabled again when the app has reloaded the day and found that the symptoms were saved.
  await expect(button(page, 'ثبت علائم')).toHaveAttribute('aria-busy', 'false');
  await expect(button(page, 'ثبت علائم')).toBeDisabled();
  // Leaves the day before the other device changes it, so the new data arrives while 24 آذر is
  // shown. The check below confirms that the saved symptom belongs to the other day.
  await page.getByRole('radio', { name: '24 آذر' }).click();
  await expect(symptomCheckbox(page, 'آرام')).not.toBeChecked();
  await gateway.sendRequest(accessToken, SYMPTOMS_PATH, { '2025-12-16': { mood: [2] } });
  await returnToTab(TWO_MINUTES_AFTER_NOW);
  // 25 آذر is 16 December, the day that was changed. The form must not bring back the symptom it
  // had when the user left that day.
  await page.getByRole('radio', { name: '25 آذر' }).click();
  await expect(symptomCheckbox(page, 'خوشحال')).toBeChecked();
  await expect(symptomCheckbox(page, 'آرام')).not.toBeChecked();
});

test.describe('a picture that could not be saved is still selected when its form is opened again', () => {
  for (const { name, startPath, openLabel, pictureRadio, submitLabel, saveRequest } of [
    {
      name: 'the profile picture',
      startPath: '/profile',
      openLabel: 'ویرایش اطلاعات',
      pictureRadio: (page: Page) => page.getByRole('radio').nth(2),
      submitLabel: 'ثبت',
      saveRequest: { method: 'PATCH', path: PROFILE_PATH },
    },
    {
      name: 'the picture of a medicine',
      startPath: '/reminders',
      openLabel: 'ویرایش قرص آهن',
      pictureRadio: (page: Page) => page.getByRole('radio', { name: 'شربت' }),
      submitLabel: 'ذخیره',
      saveRequest: { method: 'PUT', path: `${REMINDERS_PATH}1/` },
    },
  ])
    test(name, async ({ gateway, page, signIn }) => {
      await signIn({ seed: 'cycle', now: NOW });
      await page.goto(startPath);
      await clickButton(page, openLabel);
      await pictureRadio(page).click();
      // The server rejects the save and keeps the old picture, so a selected new one can only come
      // from the kept input.
      await gateway.overrideResponse({ ...saveRequest, status: 400 });
      await clickButton(page, submitLabel);
      await expect(page.getByRole('status')).not.toBeEmpty();
      await page.goBack();
      await clickButton(page, openLabel);
      await expect(pictureRadio(page)).toBeChecked();
    });
});

test('a new medicine is created only once if a response is lost, and keeps its edits if the next save fails', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS_PATH, lostPart: 'response' });
  // The first save creates the medicine on the server, where it gets ID 3, but its response is
  // lost. The second save must therefore be an update of that ID, which this override rejects. A
  // second POST would miss the override and create another medicine.
  await gateway.overrideResponse({ method: 'PUT', path: `${REMINDERS_PATH}3/`, status: 400 });
  for (const name of ['ویتامین', 'ویتامین د']) {
    await textField(page, MEDICINE_NAME_LABEL).fill(name);
    await clickButton(page, 'ذخیره');
    // Waits until the save has ended. Otherwise the next name could be typed and submitted while
    // the first request is still running.
    await expect(button(page, 'ذخیره')).toHaveAttribute('aria-busy', 'false');
  }
  await page.goBack();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('ویتامین د');
  await clickButton(page, 'ذخیره');
  await expect(button(page, 'ویرایش ویتامین د')).toBeVisible();
  // This needs `button` to match whole names, as the label of the remaining medicine begins with
  // the same words.
  await expect(button(page, 'ویرایش ویتامین')).toHaveCount(0);
});

test('after another user has signed in, a late save response does not show them the previous symptoms', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/add-symptoms/2025-12-22');
  await symptomCheckbox(page, 'آرام').click();
  // Six seconds leave enough time for the other user to sign in before the response arrives.
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS_PATH, delay: 6000 });
  // Starts waiting before the click so that the response cannot be missed. The promise is awaited
  // further down, after the change of user.
  const saveResponse = page.waitForResponse((response) => response.url().endsWith(SYMPTOMS_PATH));
  await clickButton(page, 'ثبت علائم');
  // The request must have reached the gateway before the session ends, or it might be refused and
  // there would be no late success to test.
  await expect.poll(() => gateway.getRequests('POST', SYMPTOMS_PATH)).toHaveLength(1);
  await gateway.callControlApi('POST', 'session', { end: true });
  await returnToTab(TWO_MINUTES_AFTER_NOW);
  await signInAsOtherUser(page, gateway);
  await expect(symptomCheckbox(page, 'آرام')).toBeVisible();
  // Runs when the form of the new user is visible, so that their first requests are not counted
  // together with those that the late response causes.
  await gateway.clearRequests();
  await saveResponse;
  // The late response makes the app load all data again, with the session of the new user.
  await expect.poll(() => gateway.getRequests('GET', PERIOD_PATH)).toHaveLength(1);
  await expect(symptomCheckbox(page, 'آرام')).not.toBeChecked();
});

test('a message to support is sent only once if its form is closed and opened again during the request', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControlApi('POST', 'account', { profile: { email: 'sara@example.org' } });
  await page.goto('/faq');
  const openSupportForm = () => clickButton(page, 'ارتباط با پشتیبانی');
  await openSupportForm();
  await clickButton(page, /موضوع/);
  await clickButton(page.getByRole('dialog'), 'سایر');
  await textField(page, 'متن پیام').fill('سلام');
  // Three seconds leave time to close the form and open it again while the request is still
  // running.
  await gateway.overrideResponse({ path: 'v1/feedback/', delay: 3000 });
  await clickButton(page, 'ثبت پیام');
  await page.goBack();
  await openSupportForm();
  await expect(textField(page, 'متن پیام')).toHaveValue('سلام');
  // The reopened form has to know about the request that the closed one started. If its button
  // were ready for use, the message could be sent twice.
  await expect(button(page, 'ثبت پیام')).toHaveAttribute('aria-busy', 'true');
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  await expect(page).toHaveURL(/\/faq$/);
  await openSupportForm();
  await expect(textField(page, 'متن پیام')).toHaveValue('');
  expect(await gateway.getRequests('POST', '/api/v1/feedback/')).toHaveLength(1);
});

test('a new medicine appears in the list only once while its save request is running', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await textField(page, MEDICINE_NAME_LABEL).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS_PATH, delay: 4000 });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(page.getByText('ویتامین')).toBeVisible();
  // While the request is running, the list shows the name without an edit button. The button that
  // appears after the reload thus marks the entry that came from the server.
  await expect(button(page, 'ویرایش ویتامین')).toHaveCount(0);
  // Reload the list before the save request gets its response. The server already returns the medicine, which must not
  // appear twice.
  await returnToTab(TWO_MINUTES_AFTER_NOW);
  await expect(button(page, 'ویرایش ویتامین')).toBeVisible();
  // Counts once, without retrying. `toHaveCount(1)` would wait and also pass if a duplicate were
  // visible for a moment and then disappeared.
  expect(await page.getByText('ویتامین').count()).toBe(1);
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(textField(page, MEDICINE_NAME_LABEL)).toHaveValue('');
});
