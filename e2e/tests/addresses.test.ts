/*
 * Tests how users add, select, edit and delete delivery addresses, with most of the work on the
 * map where they choose a position. The tests move the map under a fixed pin, confirm the
 * position, and read the coordinates from the reverse geocoding request that this causes. Those
 * coordinates are then compared with known places, with earlier readings or with the saved
 * address. The seeded account starts with two addresses, Tehran first and Karaj second, and the
 * counts of menu buttons rely on that. Lost responses, late results and changes from another
 * device are simulated through the gateway or in the page.
 */
import type { Locator, Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { trackScripts } from '../scripts.ts';

/** The id of a basket that the user opens with a link. It has no delivery address yet. */
const BASKET_ID = Buffer.from('Checkout:9').toString('base64');
const ADDRESSES_PATH = '/api/shop/v1/address/';
const REVERSE_GEOCODING_PATH = '/api/map/v1/reverse/';
const CONFIRM_LABEL = 'تأیید و ادامه';

const confirmButton = (page: Page) => page.getByRole('button', { name: CONFIRM_LABEL, exact: true });
const mapElement = (page: Page) => page.getByRole('region', { name: 'نقشه' });
const mapPin = (page: Page) => page.getByTestId('mapMarker').locator('path').first();
const textField = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const locationPermissionDialog = (page: Page) => page.getByRole('dialog', { name: 'فعال کردن لوکیشن' });
/**
 * The buttons carry no city name, so the position in the list decides: index 0 for Tehran and
 * index 1 for any other name. A test that changes the order or the number of addresses cannot rely
 * on this.
 */
const addressMenuButton = (page: Page, city: string) =>
  page.getByTestId('moreVert').nth(city === 'تهران' ? 0 : 1);

/**
 * Adds the centre and the bottom edge to the element's box, in pixels of the viewport. A box with
 * x 0 and width 390 has centerX 195. An element without a box throws here, so callers need no null
 * check.
 */
async function getBox(element: Locator) {
  const box = await element.boundingBox();
  if (!box) throw new Error('The element is not visible.');
  return {
    ...box,
    centerX: box.x + box.width / 2,
    centerY: box.y + box.height / 2,
    bottom: box.y + box.height,
  };
}

/**
 * Drags from the centre of the map by the given number of pixels. The move is split into four
 * steps, so the map receives several mouse moves between press and release, as in a real drag.
 */
async function dragMap(page: Page, distanceX: number, distanceY: number) {
  const { centerX, centerY } = await getBox(mapElement(page));
  await page.mouse.move(centerX, centerY);
  await page.mouse.down();
  await page.mouse.move(centerX + distanceX, centerY + distanceY, { steps: 4 });
  await page.mouse.up();
}

/** Confirms the position under the map's pin. Returns the latitude and longitude that the app sends to the server. */
async function confirmPinPosition(page: Page, gateway: Gateway) {
  // With the log emptied, the first reverse geocoding request found below belongs to this click
  // and not to an earlier confirmation. Callers therefore lose the requests that were recorded
  // before the call.
  await gateway.clearRequests();
  await confirmButton(page).click();
  // The log is read only once, without polling, so the test first waits for the dialog. The dialog
  // stays open afterwards, and the caller has to accept or reject the position before the map can
  // be used again.
  await expect(page.getByRole('dialog', { name: 'ثبت موقعیت مکانی' })).toBeVisible();
  const [request] = await gateway.getRequests('GET', REVERSE_GEOCODING_PATH);
  // Query values are strings, hence the conversion. If no request was sent, both numbers become
  // NaN, and the comparisons in the tests fail instead of passing by accident.
  return [request?.query.lat, request?.query.lng].map(Number) as [number, number];
}

async function openMapForNewAddress(page: Page) {
  await page.goto('/my-addresses');
  await clickButton(page, 'افزودن آدرس');
}

test('a basket from a link can be delivered to a new address that the user selects on the map', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto(`/assign-basket/${BASKET_ID}`);
  await clickButton(page, 'انتخاب آدرس ارسال');
  await expect(locationPermissionDialog(page)).toBeVisible();
  await clickButton(page, 'فعلا نه');
  await expect(confirmButton(page)).toBeDisabled();

  const searchField = page.getByRole('searchbox', { name: 'جستجو' });
  await searchField.pressSequentially('و');
  const searchRequest = await expectRequest('GET', '/api/map/v1/search/');
  // The longitude is matched by a part of its text, so both 51.3347 and a value such as 51.33469
  // pass.
  expect(searchRequest.query).toEqual({ term: 'و', lat: '35.7219', lng: expect.stringContaining('51.334') });
  await searchField.fill('ونک');
  await clickButton(page, 'میدان ونک، ونک');
  await expect(mapElement(page)).toBeVisible();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await checkAccessibility();
  // The search result has moved the map, but the position cannot be confirmed yet. The small drag
  // that follows stands for the user's own adjustment.
  await expect(confirmButton(page)).toBeDisabled();
  await dragMap(page, 6, 6);
  const [lat, lng] = await confirmPinPosition(page, gateway);
  // The distance is measured in degrees. The drag of six pixels shifts the position a little, so
  // an exact match is impossible: an offset of 0.001 in both directions gives about 0.0014 and
  // still passes.
  expect(Math.hypot(lat - 35.75741, lng - 51.40992)).toBeLessThan(0.002);
  const confirmDialog = page.getByRole('dialog', { name: 'ثبت موقعیت مکانی' });
  await expect(confirmDialog.getByText('تهران', { exact: true })).toHaveCount(2);
  await clickButton(page, 'بله');

  await clickButton(page, 'ثبت آدرس');
  // The empty form marks four fields as required, while the phone number shows its own rule about
  // the prefix. No request may leave the app in this state, which the check of the gateway's log
  // confirms.
  await expect(text('این فیلد الزامی است')).toHaveCount(4);
  await expect(textField(page, 'پلاک')).toBeFocused();
  await expect(text('شماره موبایل باید با ۰۹ شروع شود.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'ثبت آدرس' })).toBeDisabled();
  await checkAccessibility();
  expect(await gateway.getRequests('POST', `${ADDRESSES_PATH}create-address/`)).toEqual([]);
  // Opening the map again and closing it must keep the position that the user has confirmed.
  await clickButton(page, 'ویرایش موقعیت مکانی روی نقشه');
  await clickButton(page, 'بستن');

  // The digits are typed in Persian here, but the request below must contain them as ASCII digits,
  // for example 12 for the plaque.
  for (const [fieldName, value] of [
    ['پلاک', '۱۲'],
    ['واحد', '۳'],
    ['نام گیرنده', 'نرگس'],
    ['نام خانوادگی گیرنده', 'کریمی'],
    ['شماره موبایل', '۰۹۱۲۳۴۵۶۷۸۹'],
  ] as const)
    await textField(page, fieldName).fill(value);
  // The server saves the address, but the response gets lost. Pressing the button again must not save a second address.
  await gateway.overrideResponse({ path: `${ADDRESSES_PATH}create-address/`, lostPart: 'response' });
  await clickButton(page, 'ثبت آدرس');
  const { body } = await expectRequest('POST', `${ADDRESSES_PATH}create-address/`);
  // The coordinates are cut to nine characters and not rounded, so 35.7574189 is expected as
  // 35.757418. They come from the first confirmation, which also proves that reopening the map
  // changed nothing.
  expect(body).toMatchObject({
    plaque: '12',
    unit: '3',
    phone: '09123456789',
    postal_code: '',
    latitude: String(lat).slice(0, 9),
    longitude: String(lng).slice(0, 9),
    checkout_id: BASKET_ID,
  });
  // The form has to become usable again after the lost response, otherwise the user could not
  // retry.
  await expect(page.getByRole('button', { name: 'ثبت آدرس' })).toBeEnabled();
  await clickButton(page, 'ثبت آدرس');
  await expect(page).toHaveURL(/\/basket-shipment\/assigned$/);
  await expect(text(body.full_address)).toBeVisible();
  await expect(page.getByRole('radio', { name: /پیک/ }).first()).toBeVisible();
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  // Two seeded addresses and the new one make three. Four would mean that the retry had saved the
  // address twice.
  await expect(page.getByTestId('moreVert')).toHaveCount(3);
});

test('the user can select, edit and delete delivery addresses, and a failed selection keeps the previous one', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControlApi('POST', 'basket', { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  const addressDialog = page.getByRole('dialog', { name: createTextPattern('آدرس‌ها') });
  const tehranAddress = addressDialog.getByRole('radio', {
    name: createTextPattern('ولیعصر', { exact: false }),
  });
  const karajAddress = addressDialog.getByRole('radio', {
    name: createTextPattern('گوهردشت', { exact: false }),
  });
  await expect(tehranAddress).toBeChecked();
  await checkAccessibility();
  await gateway.overrideResponse({ path: `${ADDRESSES_PATH}set/`, status: 500 });
  // The list was already fetched when the page opened. Without clearing the log, that older
  // request could satisfy the check for a refetch.
  await gateway.clearRequests();
  await karajAddress.click();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toHaveCount(1);
  // Another device may have deleted the selected address. After an error, the app must refetch the list.
  await expectRequest('GET', ADDRESSES_PATH);
  await expect(tehranAddress).toBeChecked();

  // The same click now succeeds, because the error was set up for the first attempt only. The
  // dialog closes on success, whereas it stayed open after the error.
  await karajAddress.click();
  await expect(addressDialog).toHaveCount(0);
  await expect(text('گوهردشت', { exact: false })).toBeVisible();
  await clickButton(page, 'تغییر یا ویرایش آدرس');
  await expect(karajAddress).toBeChecked();
  await addressMenuButton(page, 'تهران').click();
  await clickButton(page, 'ویرایش آدرس');
  await expect(addressDialog).toHaveCount(0);
  await expect(page).toHaveURL(/\/address-detail\/1$/);
  await clickButton(page, 'بازگشت');

  await clickButton(page, 'تغییر یا ویرایش آدرس');
  await addressMenuButton(page, 'کرج').click();
  await page.getByRole('button', { name: createTextPattern('حذف') }).click();
  await clickButton(page, 'بله، مطمئنم');
  await expect(karajAddress).toHaveCount(0);
  await clickButton(page, 'بستن');
  // Karaj was the selected address. After its deletion the basket must have no address at all, and
  // not switch silently to Tehran.
  await expect(page.getByRole('button', { name: 'انتخاب آدرس ارسال' })).toBeVisible();
});

test('the pin keeps its position on the map when the window is resized', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await openMapForNewAddress(page);
  await clickButton(page, 'فعلا نه');
  await expect(confirmButton(page)).toBeDisabled();
  await dragMap(page, 60, -90);
  const initialPosition = await confirmPinPosition(page, gateway);
  await clickButton(page, 'نه، ویرایش');
  // The pointer is away from the centre while the wheel turns. The zoom must still keep the place
  // under the pin, because the positions below are compared with the one confirmed before it.
  await page.mouse.move(60, 200);
  await page.mouse.wheel(0, -300);

  for (const size of [
    { width: 390, height: 544 },
    { width: 844, height: 390 },
    { width: 390, height: 844 },
  ]) {
    await page.setViewportSize(size);
    // The page may lay out the map some time after the viewport has changed. Measuring before the
    // map fills the new height would compare old boxes.
    await expect.poll(async () => Math.round((await getBox(mapElement(page))).height)).toBe(size.height);
    const mapBox = await getBox(mapElement(page));
    const { centerX, bottom } = await getBox(mapPin(page));
    expect(Math.abs(centerX - mapBox.centerX)).toBeLessThan(1);
    // The tip of the pin marks the position, so its bottom edge, not its middle, has to lie on the
    // centre of the map.
    expect(Math.abs(bottom - mapBox.centerY)).toBeLessThan(1);
    const position = await confirmPinPosition(page, gateway);
    // Five digits allow a difference of less than 0.000005 degrees, so even a small shift in any
    // of the three sizes is noticed.
    expect(position[0]).toBeCloseTo(initialPosition[0], 5);
    expect(position[1]).toBeCloseTo(initialPosition[1], 5);
    await clickButton(page, 'نه، ویرایش');
  }
});

test('a late geolocation result does not move the map after the user has dragged it', async ({
  context,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  // With the permission granted, the test expects no permission dialog and can use the map at
  // once.
  await context.grantPermissions(['geolocation']);
  await page.addInitScript(() => {
    const position = { coords: { latitude: 36.3, longitude: 59.6 } } as GeolocationPosition;
    // Keeps the callback of the app's latest geolocation request, so the test decides when the
    // result arrives. Until the app asks for a position, calling this does nothing.
    let sendPosition = () => {};
    navigator.geolocation.getCurrentPosition = (onSuccess) => {
      sendPosition = () => onSuccess(position);
    };
    // The wrapper looks up the variable at the time of the call. Exposing the variable's value
    // directly would hand out the empty initial function for good.
    Object.assign(window, { sendPosition: () => sendPosition() });
  });
  const sendGeolocation = () =>
    page.evaluate(() => (window as unknown as { sendPosition: () => void }).sendPosition());
  await openMapForNewAddress(page);
  await expect(mapElement(page)).toBeVisible();
  await dragMap(page, 40, 40);
  await sendGeolocation();
  const [lat, lng] = await confirmPinPosition(page, gateway);
  // The simulated position is more than eight degrees away, so a limit of 0.3 leaves room for the
  // drag but still detects a jump to it.
  expect(Math.hypot(lat - 35.7219, lng - 51.3347)).toBeLessThan(0.3);
  await clickButton(page, 'نه، ویرایش');

  await clickButton(page, 'برو به موقعیت من');
  await sendGeolocation();
  // The map may still be moving, so the position is confirmed repeatedly until the latitude
  // matches. Each attempt opens the dialog, and closing it in finally lets the next attempt press
  // the button again, even after an error.
  await expect
    .poll(
      async () => (await confirmPinPosition(page, gateway).finally(() => clickButton(page, 'نه، ویرایش')))[0],
    )
    .toBe(36.3);
});

test('the scripts of the map load when it first opens, and the arrow keys move it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  // Tracking starts before the page opens, so the scripts of the address list are part of the
  // count that is compared later.
  const scripts = trackScripts(page);
  await page.goto('/my-addresses');
  await expect(addressMenuButton(page, 'کرج')).toBeVisible();
  const previousScriptCount = scripts.size;
  expect([...scripts].filter((script) => /BrowserMap|maplibre/.test(script))).toEqual([]);
  await clickButton(page, 'افزودن آدرس');
  await clickButton(page, 'فعلا نه');
  expect(scripts.size).toBeGreaterThan(previousScriptCount);
  // The map servers respond with 403 if the API key is missing, so the statuses show whether the app sends it.
  const getMapResponseStatuses = async () =>
    (await gateway.getRequests('GET'))
      .filter(({ path }) => path.startsWith('/map/'))
      .map(({ status }) => status);
  // Waiting for at least three requests ensures that the comparison of statuses covers real
  // traffic. A single 403 would add a second value to the set and fail the test.
  await expect.poll(async () => (await getMapResponseStatuses()).length).toBeGreaterThan(2);
  expect(new Set(await getMapResponseStatuses())).toEqual(new Set([200]));
  await mapElement(page).focus();
  await page.keyboard.press('ArrowRight');
  const [lat, lng] = await confirmPinPosition(page, gateway);
  // The arrow key moves the map to the east only: the latitude stays within 0.0005 degrees, while
  // the longitude grows.
  expect(lat).toBeCloseTo(35.7219, 3);
  expect(lng).toBeGreaterThan(51.3347);

  await clickButton(page, 'نه، ویرایش');
  await clickButton(page, 'بستن');
  await expect(page).toHaveURL(/\/my-addresses$/);
});

test('a new map position is not lost when the address is refetched or changed on another device', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/my-addresses');
  await addressMenuButton(page, 'تهران').click();
  await clickButton(page, 'ویرایش آدرس');
  await expect(textField(page, 'پلاک')).toHaveValue('12');
  await clickButton(page, 'ویرایش موقعیت مکانی روی نقشه');
  await expect(mapElement(page)).toBeVisible();
  // A stored address already has a position, so the app must not ask for the user's location as it
  // does for a new one.
  await expect(locationPermissionDialog(page)).toHaveCount(0);
  await dragMap(page, 80, 0);
  const [lat, lng] = await confirmPinPosition(page, gateway);
  await clickButton(page, 'بله');
  await expect(mapElement(page)).toHaveCount(0);
  // The street now comes from the new map position and is not saved yet. The refetch below returns
  // the stored street, which must not replace this one.
  const streetFromMap = await textField(page, 'آدرس دقیق').inputValue();
  expect(streetFromMap).toContain('خیابان');

  await gateway.clearRequests();
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expectRequest('GET', `${ADDRESSES_PATH}1/`);
  await expect(textField(page, 'آدرس دقیق')).toHaveValue(streetFromMap);
  // Another device changes the apartment number. Saving the form must not overwrite that change.
  const headers = { authorization: `Bearer ${accessToken}` };
  // The update sends the whole address, so the stored one is read first and only the unit is
  // replaced.
  const storedAddress = await (await page.request.get(`${ADDRESSES_PATH}1/`, { headers })).json();
  await gateway.sendRequest(
    accessToken,
    `${ADDRESSES_PATH}1/update/`,
    { ...storedAddress, unit: '9' },
    'PUT',
  );
  await clickButton(page, 'ثبت آدرس');
  await expect(page).toHaveURL(/\/my-addresses$/);
  await expect(text(streetFromMap)).toBeVisible();
  const { body } = await expectRequest('PUT', `${ADDRESSES_PATH}1/update/`);
  // The request has to combine both changes: the position and street from this form, and unit 9
  // from the other device. The remaining fields keep their stored values.
  expect(body).toMatchObject({
    id: 1,
    latitude: String(lat).slice(0, 9),
    longitude: String(lng).slice(0, 9),
    full_address: streetFromMap,
    landmark: 'روبه‌روی داروخانه',
    floor: null,
    plaque: '12',
    unit: '9',
  });

  await addressMenuButton(page, 'کرج').click();
  await page.getByRole('button', { name: createTextPattern('حذف') }).click();
  // The confirmation opens above the menu. Only one of them may dim the page, otherwise it gets too dark.
  await expect(page.getByTestId('backdrop').first().locator('..')).toHaveCSS('opacity', '0');
  await clickButton(page, 'بله، مطمئنم');
  await expect(text('آدرس با موفقیت حذف شد.')).toBeVisible();
  await expect(page.getByTestId('moreVert')).toHaveCount(1);
});

test('adding an address opens the map, even if the response to the previous address was lost', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await openMapForNewAddress(page);
  await clickButton(page, 'فعلا نه');
  await dragMap(page, 60, -90);
  await confirmButton(page).click();
  await clickButton(page, 'بله');
  for (const [fieldName, value] of [
    ['پلاک', '12'],
    ['واحد', '3'],
    ['نام گیرنده', 'نرگس'],
    ['نام خانوادگی گیرنده', 'کریمی'],
    ['شماره موبایل', '09123456789'],
  ] as const)
    await textField(page, fieldName).fill(value);
  // The delay keeps the request pending while the user goes back, so the response is lost after
  // the form has been left.
  await gateway.overrideResponse({
    path: `${ADDRESSES_PATH}create-address/`,
    lostPart: 'response',
    delay: 1000,
  });
  await clickButton(page, 'ثبت آدرس');
  await page.goBack();
  // The third address shows that the server saved it. The next press must start a new address on
  // the map and not return to the form that was left.
  await expect(page.getByTestId('moreVert')).toHaveCount(3);
  await clickButton(page, 'افزودن آدرس');
  await clickButton(page, 'فعلا نه');
  await expect(mapElement(page)).toBeVisible();
});

test('a browser that cannot render maps shows a message and stays on the list of addresses', async ({
  page,
  signIn,
  text,
}) => {
  // Without a canvas context the map cannot draw. The replacement has to be in place before the
  // scripts of the page run, so it is registered before the navigation.
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await signIn({ seed: 'cycle', now: NOW });
  await openMapForNewAddress(page);
  await expect(text('مرورگر شما نمی‌تواند نقشه را نشان دهد', { exact: false })).toBeVisible();
  await expect(page).toHaveURL(/\/my-addresses$/);
});
