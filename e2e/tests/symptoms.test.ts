import type { Page } from '@playwright/test';
import { clickButton, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const HOME = '/api/v2/period/';
const SYMPTOMS = `${HOME}symptom/`;
const SETTINGS = `${SYMPTOMS}settings/`;
const DAY = '2025-12-16';

test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

const choice = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const submit = (page: Page) => page.getByRole('button', { name: 'ثبت علائم', exact: true });
const dayOfAzar = (page: Page) => page.getByRole('button', { name: /25 آذر/ });

/** From the calendar to the entry of the 25th of last month. */
async function open(page: Page) {
  await page.goto('/calendar');
  await page.getByRole('button', { name: 'ماه قبل' }).click();
  await dayOfAzar(page).click();
  await submit(page).click();
  await expect(page).toHaveURL(/\/add-symptoms\/1404-09-25$/);
}

test('she logs how a day felt', async ({ expectRequest, gateway, page, text }) => {
  await open(page);
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 25 آذر' })).toBeVisible();
  await expect(submit(page)).toBeDisabled();

  // The catalogue begins with groups that aren't shown here.
  await page.getByRole('button', { name: 'درباره‌ی حال و احوال' }).click();
  const info = page.getByRole('dialog');
  await expect(info.getByRole('heading')).toHaveText('حال و احوال');
  await expect(info.locator(text('روزی که خیالت راحت است', { exact: false }))).toBeVisible();
  await info.getByRole('button', { name: 'متوجه شدم' }).click();
  await expect(info).toHaveCount(0);

  await choice(page, 'خوشحال').click();
  await choice(page, 'آرام').click();
  await page.getByRole('radio', { name: '25 آذر' }).click();
  await choice(page, 'خوب').click();
  await choice(page, 'کم‌خوابی').click();
  await expect(choice(page, 'خوب')).not.toBeChecked();

  const note = 'با دوستم قدم زدم.';
  await page.getByRole('button', { name: 'یادداشت جدید' }).click();
  await page.getByRole('textbox').fill(note);
  await gateway.clearRequests();
  await page.getByRole('button', { name: 'ثبت', exact: true }).click();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [2, 1], sleep_condition: [2], note: [note] } });

  await expect(page).toHaveURL(/\/calendar$/);
  await expect(dayOfAzar(page)).toHaveAccessibleName(/علائم/);
  await dayOfAzar(page).click();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByRole('button', { name: 'ویرایش علائم' })).toBeVisible();
  await expect(sheet).toContainText(new RegExp(`${note}.*خوشحال.*آرام`, 's'));
  // Read once, for what the day held when she saved.
  expect(await gateway.getRequests('GET', HOME)).toHaveLength(1);

  const events = await gateway.getTelemetryRecords<{ name?: string; properties?: object }>('analytics');
  const finished = events.filter(({ name }) => name === 'add_symptom_finish');
  expect(finished.length).toBeGreaterThan(0);
  expect(JSON.stringify(finished)).not.toContain(note);
});

test('an address that names a day to come, or none, leads to today', async ({ page }) => {
  for (const day of ['2025-12-24', '']) {
    await page.goto(`/add-symptoms/${day}`);
    await expect(page.getByRole('radio', { checked: true })).toHaveAccessibleName(/دوشنبه/);
  }
});

test('the way back closes the note before it leaves the day', async ({ page }) => {
  await open(page);
  await choice(page, 'آرام').click();
  await page.getByRole('button', { name: 'یادداشت جدید' }).click();
  await page.getByRole('textbox').fill('…');
  // It answers only when a page has been left.
  page.goBack().catch(() => undefined);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(submit(page)).toBeEnabled();
  await page.goBack();
  await expect(page).toHaveURL(/\/calendar$/);
});

test('what she chooses while a day is being saved keeps it open', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await open(page);
  await choice(page, 'خوشحال').click();
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS, delay: 1500 });
  await submit(page).click();
  await choice(page, 'غمگین').click();
  // The strip of days rests meanwhile: her symptoms would come to stand on another day.
  await page.getByRole('radio', { name: '24 آذر' }).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [2] } });
  await expect(submit(page)).toHaveAttribute('aria-busy', 'false');
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 25 آذر' })).toBeVisible();
  await expect(choice(page, 'غمگین')).toBeChecked();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [2, 4] } });
  await expect(page).toHaveURL(/\/calendar$/);
});

test('an answer from before a save takes nothing off the day', async ({ returnToTab, gateway, page }) => {
  await page.goto('/add-symptoms');
  await choice(page, 'خوشحال').click();
  await gateway.overrideResponse({ method: 'GET', path: HOME, delay: 1500 });
  const asked = page.waitForRequest((request) => request.method() === 'GET' && request.url().endsWith(HOME));
  await returnToTab('2025-12-22T12:02:00+03:30');
  const answer = (await asked).response();
  await submit(page).click();
  await expect(page).toHaveURL(/\/home$/);
  await (await answer)?.finished();
  await page.getByText('ویرایش علائم امروز').click();
  await expect(choice(page, 'خوشحال')).toBeChecked();
});

test('a save keeps what another device logged for the day', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  const logElsewhere = (mood: number[]) => gateway.sendRequest(access, SYMPTOMS, { [DAY]: { mood } });
  await page.goto(`/add-symptoms/${DAY}`);
  await expect(choice(page, 'غمگین')).not.toBeChecked();

  await logElsewhere([4]);
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(choice(page, 'غمگین')).toBeChecked();
  await expect(submit(page)).toBeDisabled();

  await choice(page, 'آرام').click();
  await logElsewhere([5]);
  const before = (await gateway.getRequests('GET', HOME)).length;
  await returnToTab('2025-12-22T12:04:00+03:30');
  await expect.poll(async () => (await gateway.getRequests('GET', HOME)).length).toBeGreaterThan(before);
  await expect(choice(page, 'عصبانی')).toBeChecked();
  await expect(choice(page, 'غمگین')).not.toBeChecked();
  await expect(choice(page, 'آرام')).toBeChecked();
  // Nobody has told this page of the last one.
  await logElsewhere([5, 6]);
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [5, 6, 1] } });
});

for (const body of [{}, { homepage: {}, calendar: null }])
  test(`an answer of ${JSON.stringify(body)} takes nothing off the screen or the day`, async ({
    expectRequest,
    returnToTab,
    gateway,
    page,
    signIn,
  }) => {
    const { access } = await signIn({ seed: 'cycle', now: NOW });
    await gateway.sendRequest(access, SYMPTOMS, { [DAY]: { mood: [5], sleep_condition: [2] } });
    await page.goto(`/add-symptoms/${DAY}`);
    await choice(page, 'آرام').click();
    await gateway.clearRequests();
    await gateway.overrideResponse({ method: 'GET', path: HOME, body });
    await returnToTab('2025-12-22T12:02:00+03:30');
    await expect.poll(() => gateway.getRequests('GET', HOME)).toHaveLength(1);
    await gateway.overrideResponse({ method: 'GET', path: HOME, body });
    await submit(page).click();
    await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [5, 1], sleep_condition: [2] } });
  });

test('a day that she logs while no other is known takes nothing off them', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  // Days of this cycle are also known without a calendar.
  const dayBefore = '2025-12-12';
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await gateway.sendRequest(access, SYMPTOMS, { [dayBefore]: { mood: [5] } });
  let hasCalendar = false;
  await page.route(`**${HOME}`, async (route) => {
    const response = await route.fetch();
    const { homepage, calendar } = await response.json();
    await route.fulfill({ response, json: { homepage, calendar: hasCalendar ? calendar : null } });
  });
  await page.goto('/add-symptoms');
  await choice(page, 'آرام').click();
  hasCalendar = true;
  await submit(page).click();
  await page.getByText('ویرایش علائم امروز').click();
  hasCalendar = false;
  await page.getByRole('radio', { name: '21 آذر' }).click();
  await choice(page, 'آرام').click();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [dayBefore]: { mood: [5, 1] } });
});

const leaveOutCalendar = (page: Page) =>
  page.route(`**${HOME}`, async (route) => {
    const response = await route.fetch();
    const { homepage } = await response.json();
    await route.fulfill({ response, json: { homepage, calendar: null } });
  });

test('while her calendar is missing, a day before this cycle keeps its record', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await gateway.sendRequest(access, SYMPTOMS, { [DAY]: { mood: [5] } });
  await leaveOutCalendar(page);
  await page.goto(`/add-symptoms/${DAY}`);
  await choice(page, 'آرام').click();
  await submit(page).click();
  const { body } = await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [5, 1] } });
  await page.getByText('ثبت علائم امروز').click();
  await page.getByRole('radio', { name: '21 آذر' }).click();
  await choice(page, 'آرام').click();
  await submit(page).click();
  await expect(page.getByRole('status')).not.toBeEmpty();
  await expectRequest('POST', SYMPTOMS, body);
});

test('who has no calendar yet logs how her days felt', async ({ expectRequest, page, signIn }) => {
  await signIn({ seed: 'new', now: NOW });
  await leaveOutCalendar(page);
  await open(page);
  await choice(page, 'آرام').click();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [1] } });
  await dayOfAzar(page).click();
  await clickButton(page, 'ویرایش علائم');
  await expect(choice(page, 'آرام')).toBeChecked();
  await choice(page, 'خوب').click();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: { mood: [1], sleep_condition: [1] } });
});

test('what she takes back after a lost answer is taken back on the server', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto(`/add-symptoms/${DAY}`);
  await choice(page, 'آرام').click();
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS, drop: 'after' });
  // The second reading follows the failure.
  await gateway.overrideResponse({ method: 'GET', path: HOME, delay: 1500, times: 2 });
  await submit(page).click();
  await expect(page.getByRole('status')).not.toBeEmpty();
  await choice(page, 'آرام').click();
  await submit(page).click();
  await expectRequest('POST', SYMPTOMS, { [DAY]: {} });
});

test('a screen left open overnight takes the new day', async ({ returnToTab, page }) => {
  await page.goto('/add-symptoms');
  const tomorrow = page.getByRole('radio', { name: '2 دی' });
  await expect(tomorrow).toBeDisabled();
  await returnToTab('2025-12-23T08:00:00+03:30');
  await tomorrow.click();
  await expect(page.getByRole('heading', { name: 'ثبت علائم برای 2 دی' })).toBeVisible();
});

test('she chooses what she is asked about', async ({ expectRequest, page, text }) => {
  await page.goto('/symptom-setting');
  const accept = page.getByRole('button', { name: 'تایید' });
  const group = (name: string) => page.getByRole('switch', { name });
  await expect(text('9 از 12 علامت فعال است')).toBeVisible();

  await group('گوارش').click();
  await expect(text('8 از 12 علامت فعال است')).toBeVisible();
  await expect(accept).toBeEnabled();
  await group('گوارش').click();
  await expect(accept).toBeDisabled();

  await group('یادداشت').click();
  await group('پوست').click();
  await accept.click();
  const { body } = await expectRequest('POST', SETTINGS);
  expect(body.inactive_symptoms).toHaveLength(5);
  expect(body.inactive_symptoms).toEqual(expect.arrayContaining([2, 6]));

  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
  await expect(page.getByRole('heading', { name: 'حال و احوال' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'پوست' })).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'یادداشت' })).toHaveCount(0);
});

test('switching a group keeps what she has switched elsewhere and meanwhile', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/symptom-setting');
  const accept = page.getByRole('button', { name: 'تایید' });
  const group = (name: string) => page.getByRole('switch', { name });
  await group('گوارش').click();
  // Skin is the sixth.
  await gateway.sendRequest(access, SETTINGS, { inactive_symptoms: [6] });
  await gateway.overrideResponse({ method: 'POST', path: SETTINGS, delay: 1000 });
  await accept.click();
  await group('خواب').click();
  const first = await expectRequest('POST', SETTINGS);
  await expect(accept).toHaveAttribute('aria-busy', 'false');
  await expect(group('خواب')).not.toBeChecked();
  await accept.click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
  const { body } = await expectRequest('POST', SETTINGS);
  expect(first.body.inactive_symptoms).toContain(6);
  expect(body.inactive_symptoms).toHaveLength(3);
  expect(body.inactive_symptoms).toContain(6);
});

test('a row of choices takes them up and away', async ({ page }) => {
  await page.goto('/kit/symptomRow');
  const record = page.getByTestId('record');
  await choice(page, 'خوب').click();
  await expect(record).toHaveText('{}');
  for (const name of ['بی‌خوابی', 'کم‌خوابی', 'خوشحال', 'آرام']) await choice(page, name).click();
  await expect(record).toHaveText('{"sleepCondition":[2],"mood":[2,1]}');
});

test('everyone can use these screens, in both themes', async ({ checkAccessibility, page }) => {
  await forEachTheme(page, async () => {
    await page.goto('/add-symptoms');
    await choice(page, 'خوشحال').click();
    await checkAccessibility();
    await page.getByRole('button', { name: 'درباره‌ی خواب' }).click();
    await page.getByRole('button', { name: 'متوجه شدم' }).waitFor();
    await checkAccessibility();
    await page.goto('/symptom-setting');
    await page.getByRole('switch').first().waitFor();
    await checkAccessibility();
  });
});
