/*
 * Checks that the app stays usable when the server answers with broken data: wrong field types, a
 * missing calendar, null lists or an empty object. Each test signs in, replaces chosen responses,
 * drives the page as a user would and then checks what is still visible, ticked, filled in or
 * saved. The place where a response is replaced matters: done before the navigation, it spoils the
 * first load, and done later, it spoils only the fetches that follow.
 */
import type { Locator } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

const SYMPTOMS_PATH = '/api/v2/period/symptom/';

test('a malformed story or article hides neither the other ones nor the cycle', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  const malformedItem = { id: 1, title: { fa: 'عنوان' }, image: 5, cover: 5 };
  for (const path of ['v2/insights/suggestions/', 'v2/media/story/'])
    await gateway.overrideResponse({ path, body: [malformedItem, { id: 2, title: 'خواب خوب' }] });
  await page.goto('/home');
  // The valid item is in both replaced lists, so a count of 2 shows that each list dropped only
  // its malformed neighbour.
  await expect(button(page, 'خواب خوب')).toHaveCount(2);
  await expect(page.getByTestId('dial')).toBeVisible();
});

for (const [cycleProblem, override] of [
  ['has no calendar', { body: { homepage: {}, calendar: null } }],
  ["can't be loaded", { status: 500 }],
] as const)
  test(`symptoms can be saved while the cycle ${cycleProblem}`, async ({
    expectRequest,
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/add-symptoms');
    const firstSymptom = page.getByRole('checkbox').first();
    await firstSymptom.click();
    // Replaced only now, so the page has loaded with good data and the symptom is already ticked.
    // Several repeats are allowed so that a refetch doesn't bring the good cycle back.
    await gateway.overrideResponse({ path: 'v2/period/', method: 'GET', times: 9, ...override });
    await clickButton(page, 'ثبت علائم');
    await expectRequest('POST', SYMPTOMS_PATH);
  });

test('symptoms can be selected and explained although the server left out choices and descriptions', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  // Saves a choice of the `mood` group, whose list of choices becomes null below. The app then
  // holds a logged symptom without a matching choice.
  await gateway.sendRequest(access, SYMPTOMS_PATH, { '2025-12-22': { mood: [2] } });
  await page.route('**/api/v2/period/', async (route) => {
    const response = await route.fetch();
    const home = await response.json();
    for (const group of home.homepage.symptoms)
      group.choices =
        group.key === 'mood' ? null : group.choices.map((choice: object) => ({ ...choice, info: null }));
    await route.fulfill({ response, json: home });
  });
  await page.goto('/home');
  await clickButton(page, 'ویرایش علائم امروز');
  const symptom = page.getByRole('checkbox').first();
  await symptom.click();
  await button(page, /^درباره‌ی/)
    .nth(1)
    .click();
  await clickButton(page.getByRole('dialog'), 'متوجه شدم');
  await expect(symptom).toBeChecked();
});

test('a response without a list shows an error with a retry button', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  for (const [pagePath, path, body] of [
    ['/reminders', 'v2/period/non-oc-reminder/', {}],
    ['/notifications', 'v1/notification/', { count: 3, results: {} }],
  ] as const) {
    await gateway.overrideResponse({ path, body });
    await page.goto(pagePath);
    await clickButton(page, 'تلاش مجدد');
    // The retry has to receive the normal list, since the button disappears only when loading
    // succeeds.
    await expect(text('تلاش مجدد')).toHaveCount(0);
  }
});

for (const [pagePath, path, fieldNames, submitLabel] of [
  ['/reminder-details/1', '/api/v2/period/non-oc-reminder/1/', ['متن یادآوری', 'نام دارو'], 'ذخیره'],
  ['/address-detail/1', '/api/shop/v1/address/1/', ['پلاک', 'واحد'], 'ثبت آدرس'],
] as const)
  test(`an empty response neither clears the form at ${pagePath} nor is saved`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto(pagePath);
    const [editedField, untouchedField] = fieldNames.map((name) =>
      page.getByRole('textbox', { name, exact: true }),
    );
    await editedField?.fill('77');
    const untouchedValue = (await untouchedField?.inputValue()) ?? '';
    // If this field were empty from the start, the later comparison would also pass for a cleared
    // form.
    expect(untouchedValue).not.toBe('');
    await gateway.clearRequests();
    // Two empty answers cover the fetch before the save and the one after its failure, so the
    // second submit works with the real record.
    await gateway.overrideResponse({ method: 'GET', path, body: {}, times: 2 });
    await clickButton(page, submitLabel);
    // The app fetches the latest record before it saves. The empty response makes the save fail, and then the app
    // fetches the record again.
    await expect.poll(() => gateway.getRequests('GET', path)).toHaveLength(2);
    await expect(button(page, submitLabel)).toBeEnabled();
    await expect(editedField as Locator).toHaveValue('77');
    await expect(untouchedField as Locator).toHaveValue(untouchedValue);
    await clickButton(page, submitLabel);
    await expect(page).not.toHaveURL(new RegExp(pagePath));
    // Counted over both submits: the first must send no PUT, the second exactly one.
    expect(await gateway.getRequests('PUT')).toHaveLength(1);
  });
