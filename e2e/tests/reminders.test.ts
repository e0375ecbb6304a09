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

const LIST = '/api/v2/period/non-oc-reminder/';
const IRON = `${LIST}1/`;
const SYRUP = `${LIST}2/`;

/** The same medicine as another device leaves it. */
const ELSEWHERE = { pill_name: 'آهن', days: [1], times: ['10:00Z'], number_of_intakes: 1 };

let access: string;
test.beforeEach(async ({ signIn }) => {
  ({ access } = await signIn({ seed: 'cycle', now: NOW }));
});

const save = (page: Page) => page.getByRole('button', { name: 'ذخیره', exact: true });
const name = (page: Page) => page.getByRole('textbox', { name: 'نام دارو' });
const message = (page: Page) => page.getByRole('textbox', { name: 'متن یادآوری' });
const edits = (page: Page) => page.getByRole('button', { name: /^ویرایش/ });
const question = (page: Page, medicine: string) =>
  page.getByRole('dialog', { name: createTextPattern(`یادآورِ دارو ${medicine} حذف شود؟`) });
const endDate = (page: Page) => page.getByRole('switch', { name: 'تاریخ پایان مصرف' });
const shownDay = (page: Page, text: string) => page.getByRole('button', { name: createTextPattern(text) });
const pick = (page: Page, day: string) => page.getByRole('radio', { name: createTextPattern(day) }).click();

/** Turns a wheel to the row at a position. */
const turn = (page: Page, wheel: string, to: number) =>
  page.getByRole('slider', { name: wheel }).evaluate((element, row) => {
    element.scrollTop = row * 58;
  }, to);

test('she enters a new medicine', async ({ expectRequest, page }) => {
  await page.goto('/reminders');
  await expect(edits(page)).toHaveCount(2);
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(save(page)).toBeDisabled();
  await name(page).fill('ویتامین');
  await page.getByRole('checkbox', { name: 'جمعه', exact: true }).click();
  await clickButton(page, 'یکی بیشتر');

  const first = page.getByRole('button', { name: createTextPattern('زمان یادآوری 1', { exact: false }) });
  await first.click();
  await turn(page, 'ساعت', 21);
  await turn(page, 'دقیقه', 15);
  await expect(page.getByRole('slider', { name: 'دقیقه' })).toHaveAttribute('aria-valuetext', '15');
  await expect(page.getByRole('slider', { name: 'ساعت' })).toHaveAttribute('aria-valuetext', '21');
  // Beside the dialog: nothing is changed yet, and nothing is lost.
  await page.mouse.click(5, 400);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(first).toHaveAccessibleName(/00:00/);
  await first.click();
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(first).toHaveAccessibleName(/21:15/);

  await page.getByRole('radio', { name: 'شربت' }).click();
  await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  // What looks chosen would not be saved.
  await expect(page.getByRole('radio', { name: /امروز/ })).not.toBeChecked();
  await clickButton(page, 'ماه بعد');
  await pick(page, 'جمعه 10 بهمن');
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(endDate(page)).toBeChecked();

  await save(page).click();
  await expectRequest('POST', LIST, {
    end_date: '2026-01-30',
    pill_name: 'ویتامین',
    text: null,
    number_of_intakes: 2,
    times: ['21:15Z', '00:00Z'],
    icon: 'Syrup',
    days: [0, 1, 2, 3, 4, 5],
  });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(edits(page)).toHaveCount(3);
  await expect(page.getByRole('button', { name: createTextPattern('ویتامین 21:15/00:00') })).toBeVisible();
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('a time counts as she sees it, also while its wheel still rolls', async ({ page }) => {
    await page.goto('/reminder-details/1');
    const time = page.getByRole('button', { name: createTextPattern('زمان یادآوری 1', { exact: false }) });
    await time.click();
    const wheel = page.getByRole('slider', { name: 'ساعت' });
    await expect.poll(() => wheel.evaluate(({ scrollTop }) => Math.round(scrollTop / 58))).toBe(8);
    const { x, y } = (await wheel.boundingBox()) ?? { x: 0, y: 0 };
    const client = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', to?: number) =>
      client.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: to === undefined ? [] : [{ x: x + 30, y: y + to }],
      });
    await touch('touchStart', 150);
    for (let to = 140; to >= 30; to -= 10) await touch('touchMove', to);
    await touch('touchEnd');
    await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).tap();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(time).toHaveAccessibleName(/:30/);
    await expect(time).not.toHaveAccessibleName(/08:30/);
  });
});

test('a medicine whose answer was lost is entered once', async ({ expectRequest, gateway, page }) => {
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  /** Cuts the line before the next save gets there, or before its answer comes back. */
  const lose = async (medicine: string, part: 'request' | 'answer') => {
    const cut = page.waitForEvent(
      'requestfailed',
      (request) => request.method() === 'POST' && request.url().endsWith(LIST),
    );
    await page.route(`**${LIST}`, async (route) => {
      if (route.request().method() !== 'POST') return route.fallback();
      if (part === 'answer') await route.fetch();
      return route.abort();
    });
    await name(page).fill(medicine);
    await save(page).click();
    await cut;
    await page.unroute(`**${LIST}`);
    await expect(save(page)).toBeEnabled();
  };
  await lose('ویتامین', 'request');
  await lose('ویتامین دی', 'answer');
  await name(page).fill('ویتامین ث');
  await save(page).click();
  await expectRequest('PUT', `${LIST}3/`);
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(page.getByRole('button', { name: 'ویرایش ویتامین ث' })).toBeVisible();
  await expect(edits(page)).toHaveCount(3);
  expect(await gateway.getRequests('POST', LIST)).toHaveLength(1);
});

test('what she leaves alone stays as it was', async ({ expectRequest, page }) => {
  const record = () =>
    page.request.get(SYRUP, { headers: { authorization: `Bearer ${access}` } }).then((reply) => reply.json());
  const before = await record();
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش شربت');
  await endDate(page).click();
  await save(page).click();
  await expectRequest('PUT', SYRUP);
  await expect(page).toHaveURL(/\/reminders$/);
  expect(before.end_date).toBe('2026-01-19');
  expect(await record()).toEqual({ ...before, end_date: null });
});

test('the last day can be taken back to the first one', async ({ page }) => {
  await page.goto('/reminder-details/2');
  const shown = shownDay(page, '29 دی');
  await expect(shown).toBeVisible();
  const scripts = trackScripts(page);
  await shown.click();
  const picker = page.getByRole('dialog');
  await pick(page, 'جمعه 5 دی');
  expect(scripts.size, 'the calendar comes with the picker').toBeGreaterThan(0);
  await page.keyboard.press('Escape');
  await expect(picker).toHaveCount(0);
  await expect(shownDay(page, '5 دی')).toBeVisible();
  await endDate(page).click();
  await expect(endDate(page)).not.toBeChecked();

  await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  await picker.getByRole('button', { name: 'انصراف' }).click();
  await expect(picker).toHaveCount(0);
  await expect(endDate(page)).toBeChecked();
  await expect(shown).toBeVisible();
});

test('a last day that has passed leaves the way forward open', async ({ setClock, page }) => {
  await setClock('2026-03-01T12:00:00+03:30');
  await page.goto('/reminder-details/2');
  await shownDay(page, '29 دی').click();
  await clickButton(page, 'ماه بعد');
  await clickButton(page, 'ماه بعد');
  await pick(page, 'جمعه 15 اسفند');
  await page.getByRole('dialog').getByRole('button', { name: 'ذخیره' }).click();
  await expect(shownDay(page, '15 اسفند')).toBeVisible();
});

test('what cannot be read cannot be saved over', async ({ gateway, page }) => {
  await gateway.overrideResponse({ method: 'GET', path: IRON, status: 500, times: 9 });
  for (const address of ['/reminder-details/1', '/reminder-details/999']) {
    await page.goto(address);
    await expect(page.getByRole('alert')).toBeVisible({ timeout: 15_000 });
    await expect(save(page)).toHaveCount(0);
  }
  const sent = await gateway.getRequests();
  expect(sent.filter(({ path, method }) => path.startsWith(LIST) && method !== 'GET')).toEqual([]);
  await page.goto('/reminder-details/abc');
  await expect(save(page)).toBeVisible();
});

test('what a server refuses with status 200, or a page in its place, is not called saved', async ({
  gateway,
  page,
  text,
}) => {
  await page.goto('/reminder-details/1');
  await message(page).fill('با آب فراوان');
  const refusal = 'این یادآور بسته است.';
  for (const [body, told] of [
    [{ errors: { fa: refusal } }, refusal],
    ['<!doctype html><html>Sign in to this network</html>', 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
  ]) {
    await gateway.overrideResponse({ method: 'PUT', path: IRON, body });
    await save(page).click();
    await expect(text(told as string)).toBeVisible();
    await expect(message(page)).toHaveValue('با آب فراوان');
  }
  await save(page).click();
  await expect(page).not.toHaveURL(/reminder-details/);
});

test('her words stay', async ({ returnToTab, gateway, page }) => {
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش قرص آهن');
  await message(page).fill('با آب فراوان');
  await gateway.overrideResponse({ method: 'GET', path: IRON, delay: 3000 });
  await save(page).click();
  await expect(page).toHaveURL(/\/reminders$/);
  await clickButton(page, 'ویرایش قرص آهن');
  await expect(message(page)).toHaveValue('با آب فراوان');

  await name(page).fill('آهن و روی');
  await gateway.sendRequest(access, IRON, { ...ELSEWHERE, text: 'با آب فراوان' }, 'PUT');
  const before = (await gateway.getRequests('GET', IRON)).length;
  const answer = page.waitForResponse((response) => response.url().endsWith(IRON));
  await returnToTab('2025-12-22T12:02:00+03:30');
  await (await answer).finished();
  expect((await gateway.getRequests('GET', IRON)).length).toBeGreaterThan(before);
  await expect(name(page)).toHaveValue('آهن و روی');
  await expect(message(page)).toHaveValue('با آب فراوان');
});

test('a corrected name leaves the hour that she has set elsewhere', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminder-details/1');
  await name(page).fill('آهن و روی');
  await gateway.sendRequest(access, IRON, ELSEWHERE, 'PUT');
  await save(page).click();
  await expect(page).toHaveURL(/\/reminders$/);
  const { body } = await expectRequest('PUT', IRON);
  expect(body).toMatchObject({ pill_name: 'آهن و روی', times: ['10:00:00Z'], days: [1] });
});

test('who signs out before a save has gone out writes nothing more', async ({
  gateway,
  page,
  signInByHand,
}) => {
  await page.goto('/profile');
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'ویرایش قرص آهن');
  await name(page).fill('آهن و روی');
  const held = delayResponses(page, new RegExp(IRON));
  await save(page).click();
  const letGo = await held;
  await page.goBack();
  await page.goBack();
  await signOut(page);
  await expect(page).toHaveURL(/\/join$/);
  letGo();
  // Not in the name of whoever comes next either.
  await signInByHand();
  await expect(page).toHaveURL(/\/home$/);
  expect(await gateway.getRequests('PUT')).toEqual([]);
  await expect(page.getByTestId('Toast')).toBeEmpty();
});

test('a second time that she enters while a new medicine is saved counts', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await name(page).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: LIST, delay: 1500 });
  await save(page).click();
  await clickButton(page, 'یکی بیشتر');
  await expectRequest('POST', LIST);
  await expect(save(page)).toHaveAttribute('aria-busy', 'false');
  await save(page).click();
  const { body } = await expectRequest('PUT', `${LIST}3/`);
  expect(body).toMatchObject({ pill_name: 'ویتامین', number_of_intakes: 2 });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(edits(page)).toHaveCount(3);
});

test('each delete takes off its own medicine', async ({ gateway, page }) => {
  await page.goto('/reminders');
  const held = delayResponses(page, new RegExp(IRON));
  await clickButton(page, 'حذف قرص آهن');
  await clickButton(page, 'بله، مطمئنم');
  const letGo = await held;
  await clickButton(page, 'خیر');
  await expect(question(page, 'قرص آهن')).toHaveCount(0);
  await clickButton(page, 'حذف شربت');
  await expect(question(page, 'شربت')).toBeVisible();
  letGo();
  // What lies beneath the question can't be found by role.
  const left = page.getByTestId('edit');
  await expect(left).toHaveCount(1);
  await expect(left).toHaveAttribute('aria-label', 'ویرایش شربت');
  await expect(question(page, 'شربت')).toBeVisible();
  expect(await gateway.getRequests('GET', LIST)).toHaveLength(1);

  await gateway.overrideResponse({ method: 'PATCH', path: SYRUP, status: 500 });
  await clickButton(page, 'بله، مطمئنم');
  await expect(page.getByRole('status')).not.toBeEmpty();
  await expect(question(page, 'شربت')).toBeVisible();
  await expect(left).toHaveCount(1);
});

test('she deletes the medicine that she has open', async ({ expectRequest, gateway, page }) => {
  await page.goto('/reminder-details/1');
  await name(page).fill('آهن');
  await clickButton(page, 'حذف');
  await expect(question(page, 'آهن')).toBeVisible();
  await page.getByRole('button', { name: 'بله، مطمئنم' }).dblclick();
  await expectRequest('PATCH', IRON, { has_deleted: true });
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(edits(page)).toHaveCount(1);
  expect(await gateway.getRequests('PATCH')).toHaveLength(1);
});

test('everyone can use these screens, in both themes', async ({ checkAccessibility, page }) => {
  await forEachTheme(page, async () => {
    await page.goto('/reminders');
    await edits(page).first().waitFor();
    await checkAccessibility();
    await page.goto('/reminder-details/2');
    await name(page).waitFor();
    await checkAccessibility();
    await page.getByRole('button', { name: createTextPattern('زمان یادآوری 2', { exact: false }) }).click();
    await page.getByRole('slider').first().waitFor();
    await checkAccessibility();
  });
});
