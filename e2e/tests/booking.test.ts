/*
 * Follows a user from the page of a doctor to a booked visit, including notifications about
 * offline doctors, free visits, wallet payments and reviews. The tests sign in with the same test
 * data and a fixed time, then change doctors or the account through the control API to create the
 * case they need. Results are checked on the page and in the requests that the gateway recorded,
 * because a double booking would be invisible on the page. Several tests remove the phone number
 * of the account first, and then use a shared helper to confirm a new one.
 */
import type { Page } from '@playwright/test';
import {
  button,
  clickButton,
  createTextPattern,
  expect,
  getStableBox,
  NOW,
  test,
  verificationCodeField,
} from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const DOCTORS_PATH = '/api/telehealth/v3/doctors/';
const BOOK_VISIT_PATH = '/api/telehealth/v2/reservations/';
/**
 * Requests for a notification are created here. Cancelling one uses another path, which contains
 * the doctor's id and ends in the singular form.
 */
const NOTIFICATION_REQUESTS_PATH = `${DOCTORS_PATH}online-notification-requests/`;

const CHOOSE_VISIT_LABEL = 'از این متخصص، مشاورۀ آنلاین بگیر!';
const CONTINUE_LABEL = 'تأیید و ادامه';
const NOTIFY_ME_LABEL = 'متخصص آنلاین شد خبرم کن!';
const REQUEST_SAVED_TEXT = 'درخواست با موفقیت ثبت شد.';

/**
 * Matches a part of the name, so a test can find an option by its type alone.
 */
const visitTypeRadio = (page: Page, name: string) =>
  page.getByRole('radio', { name: createTextPattern(name, { exact: false }) });
/** Simulates that the clinic changes a doctor's data, such as prices. */
const updateDoctor = (gateway: Gateway, id: number, changedFields: object) =>
  gateway.callControlApi('POST', 'doctor', { id, change: changedFields });

test('the user selects a visit type, and a double click on the button books one visit', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await expect(page.getByRole('heading', { name: 'دکتر سارا محمدی' })).toBeVisible();
  // Exclude the active tab from the check: its brand colours have too little contrast, but must not change.
  const ACTIVE_TAB_SELECTOR = '[role=tab][aria-selected=true]';
  await checkAccessibility(ACTIVE_TAB_SELECTOR);
  // Uses the keyboard on purpose: the page must not only scroll to the visit types but also move
  // the focus to their heading, so that keyboard users can continue there.
  await button(page, CHOOSE_VISIT_LABEL).press('Enter');
  await expect(text('نوع مشاوره‌ات رو انتخاب کن!')).toBeVisible();
  const visitTypeHeading = page.getByRole('heading', { name: 'نوع مشاوره' });
  await expect(visitTypeHeading).toBeInViewport();
  await expect(visitTypeHeading).toBeFocused();
  await expect(page.getByRole('tab', { name: 'نوع مشاوره' })).toHaveAttribute('aria-selected', 'true');
  // No type has been chosen yet, so this button may only lead to the options and must not book.
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toEqual([]);
  await expect(visitTypeRadio(page, 'فوری')).toBeDisabled();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);

  await visitTypeRadio(page, 'متنی').click();
  await expect(visitTypeRadio(page, 'متنی')).toBeChecked();
  await expect(text('مبلغ پرداختی')).toBeVisible();
  // Once a type is selected, its price must appear in two places. A count of 1 would mean that the
  // amount to pay is missing or differs from the option.
  await expect(text('120,000')).toHaveCount(2);
  await checkAccessibility(ACTIVE_TAB_SELECTOR);
  // The position is remembered before leaving the page. Comparing it after Back shows that the
  // page returns to the same scroll position.
  const initialHeadingBox = await getStableBox(visitTypeHeading);
  await button(page, CONTINUE_LABEL).dblclick();
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  await expectRequest('POST', BOOK_VISIT_PATH, { category_id: 12, doctor_visit_type: 31, doctor_id: '5' });
  // The double click sends two presses, but only one booking may reach the clinic.
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
  await page.goBack();
  await expect(visitTypeRadio(page, 'متنی')).toBeChecked();
  expect(await getStableBox(visitTypeHeading)).toEqual(initialHeadingBox);
  // Returning with Back shows the page a second time, but must not report a second visit to it.
  await expect.poll(() => gateway.getAnalyticsEventProperties('doctor_profile_page_visit')).toHaveLength(1);
});

test('the footer shows the current price, and a withdrawn visit type cannot be booked', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await visitTypeRadio(page, 'متنی').click();
  await expect(text('120,000')).toHaveCount(2);
  // Changes the price on the server only. The open page still shows 120,000 until the user returns
  // to the tab.
  await updateDoctor(gateway, 5, { visitTypes: [{ id: 31, price: 150_000 }] });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('150,000')).toHaveCount(2);
  await updateDoctor(gateway, 5, { visitTypes: [{ id: 31, isActive: false }] });
  await returnToTab('2025-12-22T12:04:00+03:30');
  // The selected type is no longer offered, so the selection must be dropped as well. The footer
  // then falls back to its first button and hides the amount.
  await expect(button(page, CHOOSE_VISIT_LABEL)).toBeVisible();
  await expect(text('مبلغ پرداختی')).toBeHidden();
  await expect(visitTypeRadio(page, 'متنی')).toBeDisabled();

  // The clinic withdraws the visit type while the page is open. The app notices that when the booking is rejected.
  await visitTypeRadio(page, 'تلفنی').click();
  // This time there is no return to the tab, so the page still offers the type and sends the
  // booking.
  await updateDoctor(gateway, 5, { visitTypes: [{ id: 32, isActive: false }] });
  await button(page, CONTINUE_LABEL).click();
  await expect(text('این مشاوره در حال حاضر ارائه نمی‌شود.')).toBeVisible();
  await expect(button(page, CHOOSE_VISIT_LABEL)).toBeVisible();
  // The rejection must also refresh the options. Otherwise the user could select the same type and
  // fail again.
  await expect(visitTypeRadio(page, 'تلفنی')).toBeDisabled();
});

test('the user can request and cancel a notification for when an offline doctor is online again', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/6');
  // Waits for an option to be shown before counting the enabled ones. On a page that is still
  // loading, the count would be 0 anyway.
  await expect(visitTypeRadio(page, 'متنی')).toBeDisabled();
  await expect(page.getByRole('radio', { disabled: false })).toHaveCount(0);

  await gateway.overrideResponse({ method: 'POST', path: NOTIFICATION_REQUESTS_PATH, status: 500 });
  await button(page, NOTIFY_ME_LABEL).click();
  await expect.poll(() => gateway.getRequests('POST', NOTIFICATION_REQUESTS_PATH)).toHaveLength(1);
  // The button must stop loading after the failed request, or the user could not try again. No
  // alert may appear either.
  await expect(button(page, NOTIFY_ME_LABEL)).toHaveAttribute('aria-busy', 'false');
  await expect(page.getByRole('alert')).toHaveCount(0);
  // Ends the simulated failure, so that the second press reaches the real handler.
  await gateway.clearOverrides();

  await button(page, NOTIFY_ME_LABEL).click();
  await expectRequest('POST', NOTIFICATION_REQUESTS_PATH, { doctor_id: '6' });
  await expect(text(REQUEST_SAVED_TEXT)).toBeVisible();
  await button(page, 'لازم نیست خبرم کنی').click();
  await expectRequest('DELETE', `${DOCTORS_PATH}6/online-notification-request/`);
  await expect(button(page, NOTIFY_ME_LABEL)).toBeVisible();
});

/**
 * Goes through the dialog for the phone number, which must already be open. The code is fetched
 * only after its field appears, because it is sent on request. Filling the field is enough to
 * submit it, so callers continue with checking what the page does next.
 */
async function confirmPhoneNumber(page: Page, gateway: Gateway) {
  await page.getByRole('dialog').getByRole('textbox').fill('09123456789');
  await clickButton(page, 'دریافت کد تایید');
  const codeField = verificationCodeField(page);
  await expect(codeField).toBeVisible();
  await codeField.fill(await gateway.getVerificationCode());
}

test('a user without a phone number must confirm one to request a notification', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // Must happen before the page loads, so that the page knows an account without a phone number.
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  // Open the doctor from a list, which passes the doctor's id as a number. The clinic's API expects text.
  await page.goto('/doctors/12');
  await page.getByRole('link', { name: createTextPattern('مینا نوری', { exact: false }) }).click();
  await button(page, NOTIFY_ME_LABEL).click();
  const explanation =
    'اطلاع‌رسانی درباره آنلاین شدن این متخصص، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.';
  await expect(text(explanation)).toBeVisible();
  await confirmPhoneNumber(page, gateway);
  // The interrupted request must be sent after the confirmation without another press on the
  // button.
  await expectRequest('POST', NOTIFICATION_REQUESTS_PATH, { doctor_id: '6' });
  await expect(page).toHaveURL(/\/doctor-detail\/12\/6$/);
  await expect(button(page, 'لازم نیست خبرم کنی')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('confirming a phone number also books the visit, unless the page was opened without a category', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  await page.goto('/doctor-detail/12/5');
  await visitTypeRadio(page, 'تلفنی').click();
  await button(page, CONTINUE_LABEL).click();
  await confirmPhoneNumber(page, gateway);
  // The confirmation continues the interrupted booking, so the checkout opens without a second
  // press on the button.
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  await expectRequest('POST', BOOK_VISIT_PATH, { category_id: 12, doctor_visit_type: 32 });
  await page.goBack();
  await expect(visitTypeRadio(page, 'تلفنی')).toBeChecked();
  // Going back must not open the dialog again, because the phone number is confirmed by now.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The first half of the test has stored a phone number, so it is removed again. The recorded
  // booking is cleared too, or the empty list below would fail.
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  await gateway.clearRequests();
  // The address contains the word "undefined" where the category belongs. The page must still
  // work, but after the confirmation it stays here and books only when the user presses the button
  // again.
  await page.goto('/doctor-detail/undefined/5');
  await visitTypeRadio(page, 'تلفنی').click();
  await button(page, CONTINUE_LABEL).click();
  await confirmPhoneNumber(page, gateway);
  await expect(page).toHaveURL(/\/doctor-detail\/undefined\/5$/);
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toEqual([]);
  await button(page, CONTINUE_LABEL).click();
  await expectRequest('POST', BOOK_VISIT_PATH, { doctor_visit_type: 32, doctor_id: '5' });
});

test('a free visit opens after confirming a phone number, even if the response is lost', async ({
  setClock,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  await page.goto('/doctor-detail/12/7');
  await button(page, CONTINUE_LABEL).click();
  // The test data has a visit that was paid at `NOW`. Advance the clock, so that the new visit has another time.
  // Otherwise the app could confuse the two.
  await setClock('2025-12-22T12:01:00+03:30');
  // The booking reaches the clinic, but its answer never reaches the page. The page must find the
  // new visit by other means.
  await gateway.overrideResponse({ method: 'POST', path: BOOK_VISIT_PATH, lostPart: 'response' });
  await confirmPhoneNumber(page, gateway);
  await expect(page).toHaveURL(/\/chat\/R\d+$/);
  await expect(page.getByRole('heading', { name: 'فرزانه جعفری' })).toBeVisible();
  // Sending the booking again would be the simplest reaction to a lost answer, but it could create
  // a second visit. One request proves that the page did not do so.
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
});

test('a free visit starts without a payment, from the page of the doctor and from a link', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/7');
  // This doctor has a single option, which is selected without a click. A second option would make
  // the locator fail.
  await expect(page.getByRole('radio')).toBeChecked();
  await expect(page.getByRole('main')).toContainText(/مبلغ پرداختی\s*رایگان/);
  await button(page, CONTINUE_LABEL).click();
  await expect(page).toHaveURL(/\/chat\/R\d+$/);

  await gateway.clearRequests();
  // The link carries the visit type and then the category: 41 and 12 appear in the booking below
  // as `doctor_visit_type` and `category_id`.
  const link = { link_url: '/create-reservation/41/12', link_type: 'in-app' };
  const offer = { id: 1, title: 'ویزیت رایگان', image: '/pictures/speciality-1.svg', ...link };
  await gateway.overrideResponse({
    method: 'GET',
    path: '/api/layout/v1/blocks/12/',
    body: { results: [offer] },
  });
  await page.goto('/telehealth');
  await page.getByRole('link', { name: offer.title }).click();
  await expect(page).toHaveURL(/\/chat\/R\d+$/);
  // Back must skip the address that creates the visit and return to the page with the offer.
  // Stopping there would book again, which the count of 1 rules out.
  await page.goBack();
  await expect(page).toHaveURL(/\/telehealth$/);
  await expectRequest('POST', BOOK_VISIT_PATH, { category_id: 12, doctor_visit_type: 41 });
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);

  await page.goto('/create-reservation/33');
  // The message is shown twice: on the page and as a toast.
  await expect(text('این مشاوره در حال حاضر ارائه نمی‌شود.')).toHaveCount(2);
  await expectRequest('POST', BOOK_VISIT_PATH, { doctor_visit_type: 33 });
  // The record was cleared before the offer was opened, so it holds the booking of type 41 and the
  // rejected one of type 33. A retry would make it three.
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(2);
});

test('after a wallet payment, the button opens the paid visit or order', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/after-bank/telehealth/R101');
  await expect(text('پرداخت موفق')).toBeVisible();
  await checkAccessibility();
  await button(page, 'تایید و ادامه').click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  await page.goto('/after-bank/ecommerce/77');
  // Polled because the event is sent in the background. A second event would make the payment
  // count twice.
  await expect
    .poll(() => gateway.getAnalyticsEventProperties('successful_payment_wallet_shop'))
    .toHaveLength(1);
  await button(page, 'تایید و ادامه').click();
  await expect(page).toHaveURL(/\/order-details\/77$/);
});

test('the tabs on the page of a doctor scroll to their sections, and reviews can be sorted', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  const getTab = (name: string) => page.getByRole('tab', { name: createTextPattern(name) });
  await button(page, 'اطلاعات بیشتر').click();
  await expect(button(page, 'بستن')).toHaveAttribute('aria-expanded', 'true');
  await getTab('دیدگاه کاربران').click();
  const reviewsHeading = page.getByRole('heading', { name: 'دیدگاه کاربران' });
  // The page may still be scrolling, so the position is measured again until it fits. A heading
  // without a box counts as y 0 and leads to another attempt.
  await expect(async () => {
    const { y = 0 } = (await reviewsHeading.boundingBox()) ?? {};
    expect(y).toBeGreaterThan(110);
    expect(y).toBeLessThan(180);
  }).toPass();
  await expect(getTab('دیدگاه کاربران')).toHaveCount(1);

  await button(page, 'جدیدترین‌ها').click();
  await page.getByRole('radio', { name: 'قدیمی‌ترین‌ها' }).click();
  await expect(button(page, 'قدیمی‌ترین‌ها')).toBeVisible();
  // This date shows that the reviews have arrived in their new order. The rows are measured only
  // after that.
  await expect(text('18 مرداد')).toBeVisible();
  // Reviews have no ids, so the list uses their indexes as React keys. Its rows must still not overlap after sorting.
  await expect(async () => {
    const rowBoxes = await page
      .getByRole('listitem')
      .evaluateAll((rows) =>
        rows.map((row) => row.getBoundingClientRect()).map(({ top, bottom }) => ({ top, bottom })),
      );
    // With fewer than two rows, the loop below would compare nothing and pass.
    expect(rowBoxes.length).toBeGreaterThan(1);
    // `slice(1)` shifts the indexes by one, so `rowBoxes[index]` is the row above. One pixel of
    // overlap is allowed for rounding: if the row above ends at 300.4, a top of 300 still passes.
    for (const [index, { top }] of rowBoxes.slice(1).entries())
      expect(top).toBeGreaterThanOrEqual((rowBoxes[index]?.bottom ?? 0) - 1);
  }).toPass();
  // The wheel scrolls whatever is under the mouse, so the mouse must be over the list first.
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    // The short timeout ends a failed attempt quickly, so that the wheel turns again. More reviews
    // load only while scrolling, so a long wait at one position would not help.
    await expect(page.getByRole('listitem').last()).toHaveAttribute('aria-posinset', '45', { timeout: 300 });
  }).toPass();
  const reviewRequests = await gateway.getRequests('GET', '/api/telehealth/v2/doctors/5/reviews/');
  // Changing the order must start again at offset 0. The next request starts at 40 and brings the
  // last 5 of the 45 reviews.
  expect(reviewRequests.map(({ query }) => [query.order, query.offset])).toEqual([
    ['newest', '0'],
    ['oldest', '0'],
    ['oldest', '40'],
  ]);
  // The footer must not cover the last review.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    const lastReviewBox = await page.getByRole('listitem').last().boundingBox();
    const footerButtonBox = await button(page, CHOOSE_VISIT_LABEL).boundingBox();
    // The lower edge of the review must be more than 16 px above the button: a review that ends at
    // 600 needs a button below 616. If the button has no box, the limit is -16, and the attempt is
    // repeated.
    expect((lastReviewBox?.y ?? 0) + (lastReviewBox?.height ?? 0)).toBeLessThan(
      (footerButtonBox?.y ?? 0) - 16,
    );
  }).toPass();
});
