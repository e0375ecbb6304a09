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

const DOCTORS = '/api/telehealth/v3/doctors/';
const RESERVATIONS = '/api/telehealth/v2/reservations/';
const NOTICES = `${DOCTORS}online-notification-requests/`;

const INVITATION = 'از این متخصص، مشاورۀ آنلاین بگیر!';
const CONTINUE = 'تأیید و ادامه';
const NOTIFY = 'متخصص آنلاین شد خبرم کن!';
const SENT = 'درخواست با موفقیت ثبت شد.';

const visit = (page: Page, name: string) =>
  page.getByRole('radio', { name: createTextPattern(name, { exact: false }) });
/** The clinic changes a doctor's record. */
const change = (gateway: Gateway, id: number, record: object) =>
  gateway.callControl('POST', 'doctor', { id, change: record });

test('she chooses one of three kinds of visit and books it once', async ({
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
  // The app's own purple on its light shade.
  const ACTIVE_TAB = '[role=tab][aria-selected=true]';
  await checkAccessibility(ACTIVE_TAB);
  await button(page, INVITATION).press('Enter');
  await expect(text('نوع مشاوره‌ات رو انتخاب کن!')).toBeVisible();
  const heading = page.getByRole('heading', { name: 'نوع مشاوره' });
  await expect(heading).toBeInViewport();
  await expect(heading).toBeFocused();
  await expect(page.getByRole('tab', { name: 'نوع مشاوره' })).toHaveAttribute('aria-selected', 'true');
  expect(await gateway.getRequests('POST', RESERVATIONS)).toEqual([]);
  await expect(visit(page, 'فوری')).toBeDisabled();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);

  await visit(page, 'متنی').click();
  await expect(visit(page, 'متنی')).toBeChecked();
  await expect(text('مبلغ پرداختی')).toBeVisible();
  await expect(text('120,000')).toHaveCount(2);
  await checkAccessibility(ACTIVE_TAB);
  const place = await getStableBox(heading);
  await button(page, CONTINUE).dblclick();
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  await expectRequest('POST', RESERVATIONS, { category_id: 12, doctor_visit_type: 31, doctor_id: '5' });
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
  await page.goBack();
  await expect(visit(page, 'متنی')).toBeChecked();
  expect(await getStableBox(heading)).toEqual(place);
  await expect.poll(() => gateway.getAnalyticsEventProperties('doctor_profile_page_visit')).toHaveLength(1);
});

test('the price in the footer is the one that holds now', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await visit(page, 'متنی').click();
  await expect(text('120,000')).toHaveCount(2);
  await change(gateway, 5, { visitTypes: [{ id: 31, price: 150_000 }] });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('150,000')).toHaveCount(2);
  await change(gateway, 5, { visitTypes: [{ id: 31, isActive: false }] });
  await returnToTab('2025-12-22T12:04:00+03:30');
  await expect(button(page, INVITATION)).toBeVisible();
  await expect(text('مبلغ پرداختی')).toBeHidden();
  await expect(visit(page, 'متنی')).toBeDisabled();

  // What is withdrawn while she looks is known once the clinic has refused it.
  await visit(page, 'تلفنی').click();
  await change(gateway, 5, { visitTypes: [{ id: 32, isActive: false }] });
  await button(page, CONTINUE).click();
  await expect(text('این مشاوره در حال حاضر ارائه نمی‌شود.')).toBeVisible();
  await expect(button(page, INVITATION)).toBeVisible();
  await expect(visit(page, 'تلفنی')).toBeDisabled();
});

test('she is told when an offline doctor is there', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/6');
  await expect(visit(page, 'متنی')).toBeDisabled();
  await expect(page.getByRole('radio', { disabled: false })).toHaveCount(0);

  await gateway.overrideResponse({ method: 'POST', path: NOTICES, status: 500 });
  await button(page, NOTIFY).click();
  await expect.poll(() => gateway.getRequests('POST', NOTICES)).toHaveLength(1);
  await expect(button(page, NOTIFY)).toHaveAttribute('aria-busy', 'false');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await gateway.clearOverrides();

  await button(page, NOTIFY).click();
  await expectRequest('POST', NOTICES, { doctor_id: '6' });
  await expect(text(SENT)).toBeVisible();
  await button(page, 'لازم نیست خبرم کنی').click();
  await expectRequest('DELETE', `${DOCTORS}6/online-notification-request/`);
  await expect(button(page, NOTIFY)).toBeVisible();
});

async function confirmNumber(page: Page, gateway: Gateway) {
  await page.getByRole('dialog').getByRole('textbox').fill('09123456789');
  await clickButton(page, 'دریافت کد تایید');
  const code = verificationCodeField(page);
  await expect(code).toBeVisible();
  await code.fill(await gateway.getVerificationCode());
}

test('for a message the clinic needs her number', async ({ expectRequest, gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  // From a list, which knows doctors by number.
  await page.goto('/doctors/12');
  await page.getByRole('link', { name: createTextPattern('مینا نوری', { exact: false }) }).click();
  await button(page, NOTIFY).click();
  const why =
    'اطلاع‌رسانی درباره آنلاین شدن این متخصص، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.';
  await expect(text(why)).toBeVisible();
  await confirmNumber(page, gateway);
  await expectRequest('POST', NOTICES, { doctor_id: '6' });
  await expect(page).toHaveURL(/\/doctor-detail\/12\/6$/);
  await expect(button(page, 'لازم نیست خبرم کنی')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a visit is booked with the code for her number, or by another press without a category', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  await page.goto('/doctor-detail/12/5');
  await visit(page, 'تلفنی').click();
  await button(page, CONTINUE).click();
  await confirmNumber(page, gateway);
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  await expectRequest('POST', RESERVATIONS, { category_id: 12, doctor_visit_type: 32 });
  await page.goBack();
  await expect(visit(page, 'تلفنی')).toBeChecked();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  await gateway.clearRequests();
  await page.goto('/doctor-detail/undefined/5');
  await visit(page, 'تلفنی').click();
  await button(page, CONTINUE).click();
  await confirmNumber(page, gateway);
  await expect(page).toHaveURL(/\/doctor-detail\/undefined\/5$/);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toEqual([]);
  await button(page, CONTINUE).click();
  await expectRequest('POST', RESERVATIONS, { doctor_visit_type: 32, doctor_id: '5' });
});

test('a free visit that is booked with the code opens, though the answer was lost', async ({
  setClock,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  await page.goto('/doctor-detail/12/7');
  await button(page, CONTINUE).click();
  // The seed has a visit that was paid for at the first moment.
  await setClock('2025-12-22T12:01:00+03:30');
  await gateway.overrideResponse({ method: 'POST', path: RESERVATIONS, drop: 'after' });
  await confirmNumber(page, gateway);
  await expect(page).toHaveURL(/\/chat\/R\d+$/);
  await expect(page.getByRole('heading', { name: 'فرزانه جعفری' })).toBeVisible();
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
});

test('a free visit begins with one press, and behind a link with none', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/7');
  await expect(page.getByRole('radio')).toBeChecked();
  await expect(page.getByRole('main')).toContainText(/مبلغ پرداختی\s*رایگان/);
  await button(page, CONTINUE).click();
  await expect(page).toHaveURL(/\/chat\/R\d+$/);

  await gateway.clearRequests();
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
  await page.goBack();
  await expect(page).toHaveURL(/\/telehealth$/);
  await expectRequest('POST', RESERVATIONS, { category_id: 12, doctor_visit_type: 41 });
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);

  await page.goto('/create-reservation/33');
  // On the page, and as a toast.
  await expect(text('این مشاوره در حال حاضر ارائه نمی‌شود.')).toHaveCount(2);
  await expectRequest('POST', RESERVATIONS, { doctor_visit_type: 33 });
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(2);
});

test('what wallets have paid leads on', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/after-bank/telehealth/R101');
  await expect(text('پرداخت موفق')).toBeVisible();
  await checkAccessibility();
  await button(page, 'تایید و ادامه').click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  await page.goto('/after-bank/ecommerce/77');
  await expect
    .poll(() => gateway.getAnalyticsEventProperties('successful_payment_wallet_shop'))
    .toHaveLength(1);
  await button(page, 'تایید و ادامه').click();
  await expect(page).toHaveURL(/\/order-details\/77$/);
});

test('the page follows her: tabs, reviews and their order', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  const tab = (name: string) => page.getByRole('tab', { name: createTextPattern(name) });
  await button(page, 'اطلاعات بیشتر').click();
  await expect(button(page, 'بستن')).toHaveAttribute('aria-expanded', 'true');
  await tab('دیدگاه کاربران').click();
  const heading = page.getByRole('heading', { name: 'دیدگاه کاربران' });
  await expect(async () => {
    const { y = 0 } = (await heading.boundingBox()) ?? {};
    expect(y).toBeGreaterThan(110);
    expect(y).toBeLessThan(180);
  }).toPass();
  await expect(tab('دیدگاه کاربران')).toHaveCount(1);

  await button(page, 'جدیدترین‌ها').click();
  await page.getByRole('radio', { name: 'قدیمی‌ترین‌ها' }).click();
  await expect(button(page, 'قدیمی‌ترین‌ها')).toBeVisible();
  await expect(text('18 مرداد')).toBeVisible();
  // Reviews have no ids.
  await expect(async () => {
    const places = await page
      .getByRole('listitem')
      .evaluateAll((rows) =>
        rows.map((row) => row.getBoundingClientRect()).map(({ top, bottom }) => ({ top, bottom })),
      );
    expect(places.length).toBeGreaterThan(1);
    for (const [index, { top }] of places.slice(1).entries())
      expect(top).toBeGreaterThanOrEqual((places[index]?.bottom ?? 0) - 1);
  }).toPass();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByRole('listitem').last()).toHaveAttribute('aria-posinset', '45', { timeout: 300 });
  }).toPass();
  const asked = await gateway.getRequests('GET', '/api/telehealth/v2/doctors/5/reviews/');
  expect(asked.map(({ query }) => [query.order, query.offset])).toEqual([
    ['newest', '0'],
    ['oldest', '0'],
    ['oldest', '40'],
  ]);
  // The last review stays clear of the footer.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    const last = await page.getByRole('listitem').last().boundingBox();
    const footer = await button(page, INVITATION).boundingBox();
    expect((last?.y ?? 0) + (last?.height ?? 0)).toBeLessThan((footer?.y ?? 0) - 16);
  }).toPass();
});
