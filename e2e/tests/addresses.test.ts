import type { Locator, Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { trackScripts } from '../scripts.ts';

/** It came by a link, and goes nowhere yet. */
const BASKET = Buffer.from('Checkout:9').toString('base64');
const ADDRESSES = '/api/shop/v1/address/';
const REVERSE = '/api/map/v1/reverse/';
const ACCEPT = 'تأیید و ادامه';

const accept = (page: Page) => page.getByRole('button', { name: ACCEPT, exact: true });
const drawing = (page: Page) => page.getByRole('region', { name: 'نقشه' });
const pin = (page: Page) => page.getByTestId('mapMarker').locator('path').first();
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const asks = (page: Page) => page.getByRole('dialog', { name: 'فعال کردن لوکیشن' });
const options = (page: Page, address: string) =>
  page.getByTestId('moreVert').nth(address === 'تهران' ? 0 : 1);

async function boxOf(element: Locator) {
  const box = await element.boundingBox();
  if (!box) throw new Error('It is not in sight.');
  return { ...box, middle: box.x + box.width / 2, half: box.y + box.height / 2, foot: box.y + box.height };
}

async function drag(page: Page, right: number, down: number) {
  const { middle, half } = await boxOf(drawing(page));
  await page.mouse.move(middle, half);
  await page.mouse.down();
  await page.mouse.move(middle + right, half + down, { steps: 4 });
  await page.mouse.up();
}

/** Accepts the point beneath the pin, and answers which one that is. */
async function readPoint(page: Page, gateway: Gateway) {
  await gateway.clearRequests();
  await accept(page).click();
  await expect(page.getByRole('dialog', { name: 'ثبت موقعیت مکانی' })).toBeVisible();
  const [request] = await gateway.getRequests('GET', REVERSE);
  return [request?.query.lat, request?.query.lng].map(Number) as [number, number];
}

/** Opens the map for a new address. */
async function openMap(page: Page) {
  await page.goto('/my-addresses');
  await clickButton(page, 'افزودن آدرس');
}

test('the basket of a link gets a new door', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto(`/assign-basket/${BASKET}`);
  await clickButton(page, 'انتخاب آدرس ارسال');
  await expect(asks(page)).toBeVisible();
  await clickButton(page, 'فعلا نه');
  await expect(accept(page)).toBeDisabled();

  const search = page.getByRole('searchbox', { name: 'جستجو' });
  await search.pressSequentially('و');
  const first = await expectRequest('GET', '/api/map/v1/search/');
  expect(first.query).toEqual({ term: 'و', lat: '35.7219', lng: expect.stringContaining('51.334') });
  await search.fill('ونک');
  await clickButton(page, 'میدان ونک، ونک');
  await expect(drawing(page)).toBeVisible();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await checkAccessibility();
  await expect(accept(page)).toBeDisabled();
  await drag(page, 6, 6);
  const [lat, lng] = await readPoint(page, gateway);
  expect(Math.hypot(lat - 35.75741, lng - 51.40992)).toBeLessThan(0.002);
  const question = page.getByRole('dialog', { name: 'ثبت موقعیت مکانی' });
  await expect(question.getByText('تهران', { exact: true })).toHaveCount(2);
  await clickButton(page, 'بله');

  await clickButton(page, 'ثبت آدرس');
  await expect(text('این فیلد الزامی است')).toHaveCount(4);
  await expect(field(page, 'پلاک')).toBeFocused();
  await expect(text('شماره موبایل باید با ۰۹ شروع شود.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'ثبت آدرس' })).toBeDisabled();
  await checkAccessibility();
  expect(await gateway.getRequests('POST', `${ADDRESSES}create-address/`)).toEqual([]);
  // A second look at the map takes nothing away.
  await clickButton(page, 'ویرایش موقعیت مکانی روی نقشه');
  await clickButton(page, 'بستن');

  for (const [name, value] of [
    ['پلاک', '۱۲'],
    ['واحد', '۳'],
    ['نام گیرنده', 'نرگس'],
    ['نام خانوادگی گیرنده', 'کریمی'],
    ['شماره موبایل', '۰۹۱۲۳۴۵۶۷۸۹'],
  ] as const)
    await field(page, name).fill(value);
  // The answer gets lost, so she has to press again. One address comes of it.
  await gateway.overrideResponse({ path: `${ADDRESSES}create-address/`, drop: 'after' });
  await clickButton(page, 'ثبت آدرس');
  const { body } = await expectRequest('POST', `${ADDRESSES}create-address/`);
  expect(body).toMatchObject({
    plaque: '12',
    unit: '3',
    phone: '09123456789',
    postal_code: '',
    latitude: String(lat).slice(0, 9),
    longitude: String(lng).slice(0, 9),
    checkout_id: BASKET,
  });
  await expect(page.getByRole('button', { name: 'ثبت آدرس' })).toBeEnabled();
  await clickButton(page, 'ثبت آدرس');
  await expect(page).toHaveURL(/\/basket-shipment\/assigned$/);
  await expect(text(body.full_address)).toBeVisible();
  await expect(page.getByRole('radio', { name: /پیک/ }).first()).toBeVisible();
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  await expect(page.getByTestId('moreVert')).toHaveCount(3);
});

test('she chooses among her addresses, and a refusal changes nothing', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControl('POST', 'basket', { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  const chooser = page.getByRole('dialog', { name: createTextPattern('آدرس‌ها') });
  const home = chooser.getByRole('radio', { name: createTextPattern('ولیعصر', { exact: false }) });
  const other = chooser.getByRole('radio', { name: createTextPattern('گوهردشت', { exact: false }) });
  await expect(home).toBeChecked();
  await checkAccessibility();
  await gateway.overrideResponse({ path: `${ADDRESSES}set/`, status: 500 });
  await gateway.clearRequests();
  await other.click();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toHaveCount(1);
  // What another device has deleted isn't offered again.
  await expectRequest('GET', ADDRESSES);
  await expect(home).toBeChecked();

  await other.click();
  await expect(chooser).toHaveCount(0);
  await expect(text('گوهردشت', { exact: false })).toBeVisible();
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  await expect(other).toBeChecked();
  await options(page, 'تهران').click();
  await clickButton(page, 'ویرایش آدرس');
  await expect(chooser).toHaveCount(0);
  await expect(page).toHaveURL(/\/address-detail\/1$/);
  await clickButton(page, 'بازگشت');

  await clickButton(page, 'تغییر یا ویرایش آدرس');
  await options(page, 'کرج').click();
  await page.getByRole('button', { name: createTextPattern('حذف') }).click();
  await clickButton(page, 'بله، مطمئنم');
  await expect(other).toHaveCount(0);
  await clickButton(page, 'بستن');
  await expect(page.getByRole('button', { name: 'انتخاب آدرس ارسال' })).toBeVisible();
});

test('the point stays where she put it, however the window changes', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await openMap(page);
  await clickButton(page, 'فعلا نه');
  await expect(accept(page)).toBeDisabled();
  await drag(page, 60, -90);
  const first = await readPoint(page, gateway);
  await clickButton(page, 'نه، ویرایش');
  await page.mouse.move(60, 200);
  await page.mouse.wheel(0, -300);

  for (const size of [
    { width: 390, height: 544 },
    { width: 844, height: 390 },
    { width: 390, height: 844 },
  ]) {
    await page.setViewportSize(size);
    await expect.poll(async () => Math.round((await boxOf(drawing(page))).height)).toBe(size.height);
    const map = await boxOf(drawing(page));
    const { middle, foot } = await boxOf(pin(page));
    expect(Math.abs(middle - map.middle)).toBeLessThan(1);
    expect(Math.abs(foot - map.half)).toBeLessThan(1);
    const point = await readPoint(page, gateway);
    expect(point[0]).toBeCloseTo(first[0], 5);
    expect(point[1]).toBeCloseTo(first[1], 5);
    await clickButton(page, 'نه، ویرایش');
  }
});

test('a position that comes late leaves the map where she has moved it', async ({
  context,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  await context.grantPermissions(['geolocation']);
  await page.addInitScript(() => {
    const found = { coords: { latitude: 36.3, longitude: 59.6 } } as GeolocationPosition;
    let find = () => {};
    navigator.geolocation.getCurrentPosition = (tell) => {
      find = () => tell(found);
    };
    Object.assign(window, { findHer: () => find() });
  });
  const findHer = () => page.evaluate(() => (window as unknown as { findHer: () => void }).findHer());
  await openMap(page);
  await expect(drawing(page)).toBeVisible();
  await drag(page, 40, 40);
  await findHer();
  const [lat, lng] = await readPoint(page, gateway);
  expect(Math.hypot(lat - 35.7219, lng - 51.3347)).toBeLessThan(0.3);
  await clickButton(page, 'نه، ویرایش');

  await clickButton(page, 'برو به موقعیت من');
  await findHer();
  await expect
    .poll(async () => (await readPoint(page, gateway).finally(() => clickButton(page, 'نه، ویرایش')))[0])
    .toBe(36.3);
});

test('the arrow keys move the map, and it comes with its first opening', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  const scripts = trackScripts(page);
  await page.goto('/my-addresses');
  await expect(options(page, 'کرج')).toBeVisible();
  const before = scripts.size;
  expect([...scripts].filter((script) => /GlMap|maplibre/.test(script))).toEqual([]);
  await clickButton(page, 'افزودن آدرس');
  await clickButton(page, 'فعلا نه');
  expect(scripts.size).toBeGreaterThan(before);
  // The map's servers refuse who brings no key.
  const drawn = async () =>
    (await gateway.getRequests('GET'))
      .filter(({ path }) => path.startsWith('/map/'))
      .map(({ status }) => status);
  await expect.poll(async () => (await drawn()).length).toBeGreaterThan(2);
  expect(new Set(await drawn())).toEqual(new Set([200]));
  await drawing(page).focus();
  await page.keyboard.press('ArrowRight');
  const [lat, lng] = await readPoint(page, gateway);
  expect(lat).toBeCloseTo(35.7219, 3);
  expect(lng).toBeGreaterThan(51.3347);

  await clickButton(page, 'نه، ویرایش');
  await clickButton(page, 'بستن');
  await expect(page).toHaveURL(/\/my-addresses$/);
});

test('a picked point outlives a new reading of the address', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/my-addresses');
  await options(page, 'تهران').click();
  await clickButton(page, 'ویرایش آدرس');
  await expect(field(page, 'پلاک')).toHaveValue('12');
  await clickButton(page, 'ویرایش موقعیت مکانی روی نقشه');
  await expect(drawing(page)).toBeVisible();
  await expect(asks(page)).toHaveCount(0);
  await drag(page, 80, 0);
  const [lat, lng] = await readPoint(page, gateway);
  await clickButton(page, 'بله');
  await expect(drawing(page)).toHaveCount(0);
  const street = await field(page, 'آدرس دقیق').inputValue();
  expect(street).toContain('خیابان');

  await gateway.clearRequests();
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expectRequest('GET', `${ADDRESSES}1/`);
  await expect(field(page, 'آدرس دقیق')).toHaveValue(street);
  const headers = { authorization: `Bearer ${access}` };
  const stored = await (await page.request.get(`${ADDRESSES}1/`, { headers })).json();
  await gateway.sendRequest(access, `${ADDRESSES}1/update/`, { ...stored, unit: '9' }, 'PUT');
  await clickButton(page, 'ثبت آدرس');
  await expect(page).toHaveURL(/\/my-addresses$/);
  await expect(text(street)).toBeVisible();
  const { body } = await expectRequest('PUT', `${ADDRESSES}1/update/`);
  expect(body).toMatchObject({
    id: 1,
    latitude: String(lat).slice(0, 9),
    longitude: String(lng).slice(0, 9),
    full_address: street,
    landmark: 'روبه‌روی داروخانه',
    floor: null,
    plaque: '12',
    unit: '9',
  });

  await options(page, 'کرج').click();
  await page.getByRole('button', { name: createTextPattern('حذف') }).click();
  // Two sheets dim the page once.
  await expect(page.getByTestId('backdrop').first().locator('..')).toHaveCSS('opacity', '0');
  await clickButton(page, 'بله، مطمئنم');
  await expect(text('آدرس با موفقیت حذف شد.')).toBeVisible();
  await expect(page.getByTestId('moreVert')).toHaveCount(1);
});

test('a new address begins with its map, also after one whose answer was lost', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await openMap(page);
  await clickButton(page, 'فعلا نه');
  await drag(page, 60, -90);
  await accept(page).click();
  await clickButton(page, 'بله');
  for (const [name, value] of [
    ['پلاک', '12'],
    ['واحد', '3'],
    ['نام گیرنده', 'نرگس'],
    ['نام خانوادگی گیرنده', 'کریمی'],
    ['شماره موبایل', '09123456789'],
  ] as const)
    await field(page, name).fill(value);
  await gateway.overrideResponse({ path: `${ADDRESSES}create-address/`, drop: 'after', delay: 1000 });
  await clickButton(page, 'ثبت آدرس');
  await page.goBack();
  await expect(page.getByTestId('moreVert')).toHaveCount(3);
  await clickButton(page, 'افزودن آدرس');
  await clickButton(page, 'فعلا نه');
  await expect(drawing(page)).toBeVisible();
});

test('a browser that can’t draw maps says so, and leaves her where she was', async ({
  page,
  signIn,
  text,
}) => {
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await signIn({ seed: 'cycle', now: NOW });
  await openMap(page);
  await expect(text('مرورگر شما نمی‌تواند نقشه را نشان دهد', { exact: false })).toBeVisible();
  await expect(page).toHaveURL(/\/my-addresses$/);
});
