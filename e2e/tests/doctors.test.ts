/*
 * Checks the lists of doctors in the telehealth section: paging, filters, sorting, search and
 * recovery from errors. The tests act through the page and then compare the query parameters that
 * the gateway recorded, so they notice superfluous requests as well as wrong ones. The request log
 * grows during a test, which is why the expected counts build on the steps before them. Several
 * tests make the gateway fail or hold back responses to reach states that normally pass too
 * quickly.
 */
import type { Page } from '@playwright/test';
import { button, delayResponses, expect, expectEndOfList, getStableBox, test } from '../fixtures.ts';

const DOCTORS_PATH = '/api/telehealth/v3/doctors/';
const FILTERS_PATH = '/api/telehealth/v3/doctors/metadata/';
const SEARCH_PATH = '/api/telehealth/v1/search/';
const REPORT_OPENED_RESULT_PATH = '/api/telehealth/v1/search/click/';

const doctorRows = (page: Page) => page.getByRole('listitem');
const doctorLink = (page: Page, index: number) => doctorRows(page).nth(index).getByRole('link');

test('going back from a doctor restores the scroll position of the list', async ({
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
  expect(await gateway.getQueryParams(DOCTORS_PATH)).toEqual([
    { category_id: '12', limit: '40', offset: '0' },
  ]);
  await expect(doctorLink(page, 0)).toBeVisible();
  await checkAccessibility();
  // Wheel events go to whatever is below the pointer, so it has to be over the list before
  // scrolling.
  await page.mouse.move(195, 500);
  // Scrolling is repeated because the list gets longer while further pages load, and one turn of
  // the wheel may stop at a temporary end.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expectEndOfList(doctorRows(page), 80);
  }).toPass();
  // With 40 rows per page, the offsets must be 0, 40 and 80. The exact comparison also rules out
  // that a page is requested twice.
  expect((await gateway.getQueryParams(DOCTORS_PATH)).map(({ offset }) => offset)).toEqual(['0', '40', '80']);

  // The locator is evaluated anew on each use. After going back, it finds the same row at the same
  // place only if all loaded pages are in the list again.
  const lastRow = doctorRows(page).last();
  const initialRowBox = await getStableBox(lastRow);
  const doctorUrl = (await lastRow.getByRole('link').getAttribute('href')) ?? '';
  await lastRow.getByRole('link').click();
  await expect(page).toHaveURL(doctorUrl);
  await page.goBack();
  await expect(lastRow).toBeInViewport();
  expect(await getStableBox(lastRow)).toEqual(initialRowBox);
  // Still the three requests from scrolling, so the list was restored without loading it again.
  expect(await gateway.getQueryParams(DOCTORS_PATH)).toHaveLength(3);
});

test('filters and sorting apply together and stay active after a reload', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/doctors/12');
  await button(page, 'فیلترها').click();
  const filterOption = (name: string) => page.getByRole('checkbox', { name, exact: true });
  await filterOption('مامایی').click();
  await filterOption('سلامت جنسی').click();
  await checkAccessibility('[aria-checked=true]');
  // Ticking options must not load anything yet. The only request so far is the one from opening
  // the page.
  expect(await gateway.getQueryParams(DOCTORS_PATH)).toHaveLength(1);
  await button(page, 'مشاهده متخصص‌ها').click();
  await expect
    .poll(async () => (await gateway.getQueryParams(DOCTORS_PATH)).at(-1))
    .toMatchObject({ specialty: '3,7' });
  await button(page, 'ترتیب').click();
  await page.getByRole('radio').nth(1).click();
  const expectedParams = {
    category_id: '12',
    limit: '40',
    offset: '0',
    specialty: '3,7',
    ordering: '-rating',
  };
  // The three requests are the first load, the applied filters and the new sorting.
  await expect.poll(() => gateway.getQueryParams(DOCTORS_PATH)).toHaveLength(3);
  expect((await gateway.getQueryParams(DOCTORS_PATH)).at(-1)).toEqual(expectedParams);

  await page.reload();
  await expect(doctorLink(page, 0)).toBeVisible();
  // Skips the three requests from before the reload. Exactly one may follow, and it must already
  // contain the filters and the sorting, so loading an unfiltered list first would fail here.
  expect((await gateway.getQueryParams(DOCTORS_PATH)).slice(3)).toEqual([expectedParams]);
  await expect(button(page, 'بیشترین امتیاز')).toBeVisible();
  // This number counts the kinds of filters, so two specialties are one filter. The button of the
  // specialty filter counts the chosen options and shows 2.
  await expect(button(page, 'فیلترها 1')).toBeVisible();
  const filterButtons = page.getByRole('main').getByRole('button');
  await expect(filterButtons.nth(2)).toHaveText('تخصص2');

  // Closing the sheet without applying the change must discard it.
  await button(page, 'تخصص 2').click();
  await filterOption('مامایی').click();
  await page.getByTestId('backdrop').click({ position: { x: 20, y: 20 } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'تخصص 2').click();
  await expect(filterOption('مامایی')).toBeChecked();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Three requests before the reload and one after it. Opening the sheet and discarding the change
  // added none.
  expect(await gateway.getQueryParams(DOCTORS_PATH)).toHaveLength(4);

  // Active filters come first, so this switch moves to the front when it is turned on. It must keep the keyboard focus.
  const onlineSwitch = page.getByRole('switch', { name: 'آنلاین' });
  await onlineSwitch.press('Enter');
  await expect
    .poll(async () => (await gateway.getQueryParams(DOCTORS_PATH)).at(-1))
    .toEqual({ ...expectedParams, online: 'true' });
  await expect(onlineSwitch).toBeChecked();
  await expect(onlineSwitch).toBeFocused();
  // Specialty and online status are two active filters now.
  await button(page, 'فیلترها 2').click();
  await button(page, 'حذف تمام فیلترها').click();
  await expect(onlineSwitch).not.toBeChecked();
  // The button for removing the filters is gone with its sheet, so the keyboard focus must land on
  // the button that opened it.
  await expect(button(page, 'فیلترها')).toBeFocused();
  // Clearing the filters removes the specialty and the online status, but the sorting stays.
  // `expectedParams` never contained `online`, so only the specialty has to be taken out.
  const { specialty: _, ...paramsWithoutSpecialty } = expectedParams;
  await expect
    .poll(async () => (await gateway.getQueryParams(DOCTORS_PATH)).at(-1))
    .toEqual(paramsWithoutSpecialty);
});

test('a filter with many options can be searched, and all filters are kept after an error', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // The list and the available filters both fail to load. Pressing retry must load both again, although the automatic
  // retries for the filters are still running at that time.
  await gateway.overrideResponse({ path: DOCTORS_PATH, status: 500, times: 3 });
  await gateway.overrideResponse({ path: FILTERS_PATH, status: 500, times: 3, delay: 600 });
  await page.goto('/doctors/12');
  await button(page, 'تلاش مجدد').click();
  await button(page, 'شهر').click();
  await page.getByRole('checkbox', { name: 'اصفهان' }).click();
  await page.getByRole('searchbox').fill('شیر');
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await page.getByRole('checkbox', { name: 'شیراز' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'بازگشت' }).click();
  await button(page, 'مشاهده متخصص‌ها').click();
  // The first city was not among the search results when the second one was ticked, but it must
  // still be part of the selection.
  await expect
    .poll(async () => (await gateway.getQueryParams(DOCTORS_PATH)).at(-1))
    .toMatchObject({ city: '3,5' });
  // One request for opening the list of cities and one for the search text.
  expect((await gateway.getQueryParams('/api/telehealth/v3/cities/')).map(({ q }) => q)).toEqual(['', 'شیر']);

  // After an error, the user must be able to go back or to retry with the same filters and sorting.
  await expect(doctorLink(page, 0)).toBeVisible();
  await gateway.overrideResponse({ path: DOCTORS_PATH, status: 500, times: 3 });
  await button(page, 'ترتیب').click();
  await page.getByRole('radio').nth(1).click();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(button(page, 'بازگشت')).toBeVisible();
  await button(page, 'تلاش مجدد').click();
  await expect(doctorLink(page, 0)).toBeVisible();
  expect((await gateway.getQueryParams(DOCTORS_PATH)).at(-1)).toMatchObject({
    city: '3,5',
    ordering: '-rating',
  });
});

test('doctors can be searched, and opening a result reports its position', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto(`/doctor-search?query=${encodeURIComponent('پوست')}`);
  const searchField = page.getByRole('searchbox');
  await expect(searchField).toHaveValue('پوست');
  await expect(doctorRows(page).first()).toHaveAttribute('aria-setsize', '9');
  await checkAccessibility();
  // The index starts at 0 and the reported position at 1, so the third row is index 2 and position
  // 3.
  await doctorLink(page, 2).click();
  const { body } = await expectRequest('POST', REPORT_OPENED_RESULT_PATH);
  expect(body).toMatchObject({ doctor_id: 3, position: 3 });
  await expect(page).toHaveURL(/\/doctor-detail\/13\/3$/);
  await page.goBack();

  // While the results of a new search load, the user can open one of the previous results.
  const boxBeforeSearch = await getStableBox(doctorLink(page, 2));
  // The delay is set up before typing starts the search, and its promise is awaited afterwards.
  // The result is a function that lets the held response through, which happens further below.
  const searchDelayed = delayResponses(page, /\/search\/\?.*offset=0/);
  await searchField.fill('هیچ');
  const releaseSearch = await searchDelayed;
  await expect(page.getByRole('main').getByRole('progressbar')).toBeVisible();
  await expect(page.locator('[aria-live]', { hasText: 'در حال بارگذاری' })).toBeAttached();
  // The loading indicator must not shift the old results, or the user could hit the wrong row.
  expect(await doctorLink(page, 2).boundingBox()).toEqual(boxBeforeSearch);
  await checkAccessibility();
  await doctorLink(page, 2).click();
  await expect(page).toHaveURL(/\/doctor-detail\/13\/3$/);
  // The search field already holds a new text, but the opened row belongs to the previous search.
  // The report must therefore equal the first one.
  await expect
    .poll(async () => (await gateway.getRequests('POST', REPORT_OPENED_RESULT_PATH)).at(-1)?.body)
    .toEqual(body);
  await page.goBack();
  releaseSearch();
  await expect(text('متخصصی یافت نشد')).toBeVisible();

  await gateway.overrideResponse({ path: SEARCH_PATH, status: 500, times: 5 });
  await searchField.fill('نازا');
  // The search first shows progress and then, after the failed attempts, an error. In both states
  // the field must keep its text and the focus.
  for (const role of ['progressbar', 'alert'] as const) {
    await expect(page.getByRole('main').getByRole(role)).toBeVisible();
    await expect(searchField).toHaveValue('نازا');
    await expect(searchField).toBeFocused();
  }
  // Some of the five failures may be left over, and they would break the next search.
  await gateway.clearOverrides();
  await searchField.fill('ناباروری');
  await expect(doctorLink(page, 0)).toBeVisible();
  await expect(page).toHaveURL(new RegExp(`query=${encodeURIComponent('ناباروری')}$`));
  const searchTexts = (await gateway.getQueryParams(SEARCH_PATH)).map(({ q }) => q);
  // Compares only the first and the last search, since the list also contains those in between.
  expect([searchTexts[0], searchTexts.at(-1)]).toEqual(['پوست', 'ناباروری']);
  expect(searchTexts.filter((q) => q === 'ناباروری')).toHaveLength(1);
  expect(searchTexts).not.toContain('');

  // The app reports which result was opened. If this fails, the user must not see an error.
  await page.goto('/doctors/12');
  await button(page, 'جست‌وجوی متخصص').click();
  await gateway.overrideResponse({ path: REPORT_OPENED_RESULT_PATH, status: 500 });
  await searchField.fill('پوست');
  await expect(doctorRows(page).first()).toHaveAttribute('aria-setsize', '9');
  await doctorLink(page, 2).click();
  // This search was started from category 12, so the address contains 12. The earlier search had
  // no category, and its address contained 13.
  await expect(page).toHaveURL(/\/doctor-detail\/12\/3$/);
  // Waits until the report has really failed. Otherwise the check for alerts could pass before
  // there was anything to show.
  await expect
    .poll(async () => (await gateway.getRequests('POST', REPORT_OPENED_RESULT_PATH)).at(-1)?.status)
    .toBe(500);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('tracking parameters in a link are not used as filters', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/doctorCollection/2025?utm_source=sms&fbclid=x');
  await expect(doctorRows(page).first()).toHaveAttribute('aria-setsize', '6');
  await expect(button(page, 'فیلترها')).toBeVisible();
  await expect.poll(() => gateway.getQueryParams(FILTERS_PATH)).toEqual([{ collection_slug: '2025' }]);
  // The comparison is exact, so `utm_source` or `fbclid` among the parameters would fail the test.
  expect(await gateway.getQueryParams(`${DOCTORS_PATH}collection/2025/`)).toEqual([
    { limit: '40', offset: '0' },
  ]);
});
