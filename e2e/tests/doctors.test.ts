import type { Page } from '@playwright/test';
import { button, expect, getStableBox, test } from '../fixtures.ts';

const LIST = '/api/telehealth/v3/doctors/';
const METADATA = '/api/telehealth/v3/doctors/metadata/';
const SEARCH = '/api/telehealth/v1/search/';
const CLICK = '/api/telehealth/v1/search/click/';

const rows = (page: Page) => page.getByRole('listitem');
const card = (page: Page, place: number) => rows(page).nth(place).getByRole('link');

test('from the clinic to a doctor and back to the same place', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/telehealth');
  await expect(button(page, 'مشاوره‌های من، پیام جدید')).toBeVisible();
  await page.getByRole('link', { name: 'زنان و زایمان', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'مشاوره آنلاین' })).toBeVisible();
  await expect(text('آماده مشاوره').first()).toBeVisible();
  await checkAccessibility();
  await button(page, 'مشاهده پزشکان').first().click();

  await expect(page.getByRole('heading', { name: 'سلامت زنان' })).toBeVisible();
  await expect.poll(() => gateway.getAnalyticsEventProperties('choose_department')).toHaveLength(1);
  expect(await gateway.getQueryParams(LIST)).toEqual([{ category_id: '12', limit: '40', offset: '0' }]);
  await expect(card(page, 0)).toBeVisible();
  await checkAccessibility();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(rows(page).last()).toHaveAttribute('aria-posinset', '85', { timeout: 300 });
  }).toPass();
  expect((await gateway.getQueryParams(LIST)).map(({ offset }) => offset)).toEqual(['0', '40', '80']);

  const last = rows(page).last();
  const before = await getStableBox(last);
  await last.getByRole('link').click();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/87$/);
  await page.goBack();
  await expect(last).toBeInViewport();
  expect(await getStableBox(last)).toEqual(before);
  expect(await gateway.getQueryParams(LIST)).toHaveLength(3);
});

test('filters and the sort hold together, also after a reload', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/doctors/12');
  await button(page, 'فیلترها').click();
  const choice = (name: string) => page.getByRole('checkbox', { name, exact: true });
  await choice('مامایی').click();
  await choice('سلامت جنسی').click();
  await checkAccessibility('[aria-checked=true]');
  expect(await gateway.getQueryParams(LIST)).toHaveLength(1);
  await button(page, 'مشاهده متخصص‌ها').click();
  await expect
    .poll(async () => (await gateway.getQueryParams(LIST)).at(-1))
    .toMatchObject({ specialty: '3,7' });
  await button(page, 'ترتیب').click();
  await page.getByRole('radio').nth(1).click();
  const both = { category_id: '12', limit: '40', offset: '0', specialty: '3,7', ordering: '-rating' };
  await expect.poll(() => gateway.getQueryParams(LIST)).toHaveLength(3);
  expect((await gateway.getQueryParams(LIST)).at(-1)).toEqual(both);

  await page.reload();
  await expect(card(page, 0)).toBeVisible();
  expect((await gateway.getQueryParams(LIST)).slice(3)).toEqual([both]);
  await expect(button(page, 'بیشترین امتیاز')).toBeVisible();
  await expect(button(page, 'فیلترها 1')).toBeVisible();
  const chips = page.getByRole('main').getByRole('button');
  await expect(chips.nth(2)).toHaveText('تخصص2');

  // What isn't applied is forgotten.
  await button(page, 'تخصص 2').click();
  await choice('مامایی').click();
  await page.getByTestId('backdrop').click({ position: { x: 20, y: 20 } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'تخصص 2').click();
  await expect(choice('مامایی')).toBeChecked();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await gateway.getQueryParams(LIST)).toHaveLength(4);

  // By keyboard: the chip moves to the others that hold, and keeps the focus through the new list.
  const online = page.getByRole('switch', { name: 'آنلاین' });
  await online.press('Enter');
  await expect
    .poll(async () => (await gateway.getQueryParams(LIST)).at(-1))
    .toEqual({ ...both, online: 'true' });
  await expect(online).toBeChecked();
  await expect(online).toBeFocused();
  await button(page, 'فیلترها 2').click();
  await button(page, 'حذف تمام فیلترها').click();
  await expect(online).not.toBeChecked();
  await expect(button(page, 'فیلترها')).toBeFocused();
  const { specialty: _, ...sorted } = both;
  await expect.poll(async () => (await gateway.getQueryParams(LIST)).at(-1)).toEqual(sorted);
});

test('a filter with many options is searched', async ({ gateway, page, signIn }) => {
  await signIn();
  // What the list is narrowed by comes back with it, although it has not failed for good when she presses.
  await gateway.overrideResponse({ path: LIST, status: 500, times: 3 });
  await gateway.overrideResponse({ path: METADATA, status: 500, times: 3, delay: 600 });
  await page.goto('/doctors/12');
  await button(page, 'تلاش مجدد').click();
  await button(page, 'شهر').click();
  await page.getByRole('checkbox', { name: 'اصفهان' }).click();
  await page.getByRole('searchbox').fill('شیر');
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await page.getByRole('checkbox', { name: 'شیراز' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'بازگشت' }).click();
  await button(page, 'مشاهده متخصص‌ها').click();
  await expect.poll(async () => (await gateway.getQueryParams(LIST)).at(-1)).toMatchObject({ city: '3,5' });
  expect((await gateway.getQueryParams('/api/telehealth/v3/cities/')).map(({ q }) => q)).toEqual(['', 'شیر']);

  // A list that fails can be left or tried again, with all that was chosen.
  await expect(card(page, 0)).toBeVisible();
  await gateway.overrideResponse({ path: LIST, status: 500, times: 3 });
  await button(page, 'ترتیب').click();
  await page.getByRole('radio').nth(1).click();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(button(page, 'بازگشت')).toBeVisible();
  await button(page, 'تلاش مجدد').click();
  await expect(card(page, 0)).toBeVisible();
  expect((await gateway.getQueryParams(LIST)).at(-1)).toMatchObject({ city: '3,5', ordering: '-rating' });
});

test('a doctor is found by name or by what she treats', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto(`/doctor-search?query=${encodeURIComponent('پوست')}`);
  const field = page.getByRole('searchbox');
  await expect(field).toHaveValue('پوست');
  await expect(rows(page).first()).toHaveAttribute('aria-setsize', '9');
  await checkAccessibility();
  await card(page, 2).click();
  const { body } = await expectRequest('POST', CLICK);
  expect(body).toMatchObject({ doctor_id: 3, position: 3 });
  await expect(page).toHaveURL(/\/doctor-detail\/13\/3$/);
  await page.goBack();

  await gateway.overrideResponse({ path: SEARCH, status: 500, times: 5 });
  await field.fill('نازا');
  for (const shown of ['progressbar', 'alert'] as const) {
    await expect(page.getByRole('main').getByRole(shown)).toBeVisible();
    await expect(field).toHaveValue('نازا');
    await expect(field).toBeFocused();
  }
  await gateway.clearOverrides();
  await field.fill('ناباروری');
  await expect(card(page, 0)).toBeVisible();
  await expect(page).toHaveURL(new RegExp(`query=${encodeURIComponent('ناباروری')}$`));
  const texts = (await gateway.getQueryParams(SEARCH)).map(({ q }) => q);
  expect([texts[0], texts.at(-1)]).toEqual(['پوست', 'ناباروری']);
  expect(texts.filter((q) => q === 'ناباروری')).toHaveLength(1);
  expect(texts).not.toContain('');

  // Nobody hears of a report that fails.
  await page.goto('/doctors/12');
  await button(page, 'جست‌وجوی متخصص').click();
  await gateway.overrideResponse({ path: CLICK, status: 500 });
  await field.fill('پوست');
  await expect(rows(page).first()).toHaveAttribute('aria-setsize', '9');
  await card(page, 2).click();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/3$/);
  await expect.poll(async () => (await gateway.getRequests('POST', CLICK)).at(-1)?.status).toBe(500);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test("a campaign's link filters nothing", async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/doctorCollection/2025?utm_source=sms&fbclid=x');
  await expect(rows(page).first()).toHaveAttribute('aria-setsize', '6');
  await expect(button(page, 'فیلترها')).toBeVisible();
  await expect.poll(() => gateway.getQueryParams(METADATA)).toEqual([{ collection_slug: '2025' }]);
  expect(await gateway.getQueryParams(`${LIST}collection/2025/`)).toEqual([{ limit: '40', offset: '0' }]);
});
