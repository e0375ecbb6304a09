/*
 * Drives the shop's product cards, the dialog for choosing a colour and the waiting list of a
 * sold-out product. Each test signs in, acts through the page and then compares what the page
 * shows with what the gateway has recorded, such as shop mutations, analytics events or account
 * updates. The gateway also replaces or delays single responses and changes server data while the
 * page is open. Its recorded requests pile up until clearRequests, so the place of that call
 * decides what a later exact comparison sees.
 */
import { button, expect, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { addToBasketButton, getShopMutations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const ACCOUNT_PATH = '/api/v1/accounts/';

const getProductRowPath = (name: string) => `/api/shop/v1/blocks/${name}/`;

const WATER_BOTTLE = 'کیسه آب گرم';
const NAIL_POLISH = 'لاک ناخن گیاهی';

/** Returns the `action` of each analytics event that the product cards have sent for a change of the basket. */
const getBasketAnalyticsActions = async (gateway: Gateway) =>
  (await gateway.getAnalyticsEventProperties('checkout_productCollection_shop')).map(
    (properties) => properties?.action,
  );

test('all cards of a product show the same quantity', async ({
  gateway,
  page,
  signIn,
  checkAccessibility,
}) => {
  // The test itself calls the gateway from outside the browser, so it needs the token for the
  // authorization header.
  const { access: accessToken } = await signIn();
  // Show the same products in two rows of the shop, so that each product has two cards.
  const productRowResponse = await fetch(`${gateway.origin}${getProductRowPath('popular')}`, {
    headers: { authorization: `Bearer ${accessToken}` },
  });
  // The shop is loaded twice in this test, by goto and later by reload, so the replaced row must
  // be served more than once.
  await gateway.overrideResponse({
    path: getProductRowPath('newest'),
    body: await productRowResponse.json(),
    times: 2,
  });
  // Press the button before the basket has loaded. The product must be added nevertheless.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 2000 });
  await page.goto('/shop');
  const addButtons = addToBasketButton(page, WATER_BOTTLE);
  await expect(addButtons).toHaveCount(2);
  await addButtons.first().press('Enter');

  const quantitySteppers = page.getByRole('group', { name: new RegExp(WATER_BOTTLE) });
  // Locators are resolved again at each use, so these two still work after the reload. If only one
  // stepper exists, both point to the same element.
  const [firstStepper, secondStepper] = [quantitySteppers.first(), quantitySteppers.last()];
  const expectQuantity = async (quantity: number) => {
    for (const stepper of [firstStepper, secondStepper]) await expect(stepper).toHaveText(String(quantity));
  };
  await expect(quantitySteppers).toHaveCount(2);
  await expectQuantity(1);
  await expect(page.getByTestId('delete')).toHaveCount(2);
  const checkoutId = expect.any(String);
  const line = { variantId: toGlobalId('ProductVariant:111'), quantity: 1 };
  // Only the last mutation is compared, so mutations sent before it don't matter here.
  expect((await getShopMutations(gateway)).slice(-1)).toEqual([
    ['CheckoutLinesAdd', { checkoutId, line, channel: 'irr' }],
  ]);
  await checkAccessibility('[data-testid=originalBadge]');

  const increaseButton = firstStepper.getByRole('button', { name: 'یکی بیشتر' });
  await increaseButton.click();
  await expectQuantity(2);
  await increaseButton.click();
  await expectQuantity(3);
  // The quantity went from 1 to 3 with two clicks, and 3 is the highest that this product allows.
  await expect(increaseButton).toBeDisabled();
  // A normal click would wait for the button to become enabled and time out. With force the click
  // is made anyway, and the reload then shows whether the server still has 3.
  await increaseButton.click({ force: true });
  await page.reload();
  await expectQuantity(3);

  // The first card was used to increase the quantity. Decreasing it on the second one shows that
  // both cards change the same basket line.
  const decreaseButton = secondStepper.getByRole('button', { name: 'یکی کمتر' });
  await decreaseButton.click();
  await expectQuantity(2);
  await decreaseButton.click();
  await expectQuantity(1);
  // One first addition, two steps up to 3 and two steps down to 1 give five events. The forced
  // click on the disabled button must not add a sixth.
  await expect
    .poll(() => getBasketAnalyticsActions(gateway))
    .toEqual(['addFirst', 'add', 'add', 'remove', 'remove']);
  await expect(page).toHaveURL(/\/shop$/);

  // The page of a category shows products as wide cards. They must show the same quantity.
  await page.goto(`/products/category/${toGlobalId('Category:2')}`);
  await expect(quantitySteppers).toHaveText('1');
  // After this the deletion is the only mutation expected, so the whole list can be compared
  // instead of its last entry.
  await gateway.clearRequests();
  await quantitySteppers.getByRole('button', { name: 'حذف' }).click();
  // getShopMutations reads the list once without retrying, so the page has to show the result of
  // the deletion first.
  await expect(addButtons).toBeVisible();
  expect(await getShopMutations(gateway)).toEqual([
    ['CheckoutLineDelete', { checkoutId, lineId: expect.any(String), channel: 'irr' }],
  ]);
});

test('the selected colour of a product is added to the basket', async ({
  gateway,
  page,
  signIn,
  checkAccessibility,
}) => {
  await signIn();
  await page.goto('/shop');
  await addToBasketButton(page, NAIL_POLISH).first().click();
  const addProductDialog = page.getByRole('dialog', { name: 'افزودن کالا' });
  const colourOptions = addProductDialog.getByRole('radio');
  // The second colour is preselected. The first is the one that the waiting-list test below finds
  // sold out.
  await expect(colourOptions.nth(1)).toBeChecked();
  await checkAccessibility();
  await colourOptions.nth(2).click();
  // Returning to the browser tab fetches the product details again. This must not reset the selected colour.
  const countProductRequests = async () =>
    (await gateway.getRequests('POST', SHOP_API_PATH)).filter(
      ({ operation }) => operation === 'ProductDetails',
    ).length;
  const previousCount = await countProductRequests();
  // The new stock gives the refetched data a visible effect: once no soldOut element is left, the
  // fresh details are on the page and could have reset the selection.
  await gateway.callControlApi('POST', 'stock', { product: 'Product:12', quantity: 20 });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await expect.poll(countProductRequests).toBeGreaterThan(previousCount);
  await expect(addProductDialog.getByTestId('soldOut')).toHaveCount(0);
  await gateway.clearRequests();

  // If the shop server rejects the product, the app must not send an analytics event for it.
  const rejection = { errors: [{ message: 'موجودی این کالا کافی نیست.' }], checkout: null };
  const body = { data: { checkoutLinesAdd: rejection } };
  // This answers just the first attempt. The second click below reaches the real shop server and
  // succeeds.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', body });
  const addButton = addProductDialog.getByRole('button', { name: 'افزودن', exact: true });
  await addButton.click();
  await expect(page.getByText('موجودی این کالا کافی نیست.')).toBeVisible();
  expect(await getBasketAnalyticsActions(gateway)).toEqual([]);
  await addButton.click();
  await expect(addProductDialog.getByTestId('delete')).toBeVisible();
  const line = { variantId: toGlobalId('ProductVariant:123'), quantity: 1 };
  // The rejected and the accepted attempt carry the same variant, so neither the refetch nor the
  // rejection has changed the chosen colour.
  expect((await getShopMutations(gateway)).map(([, { line }]) => line)).toEqual([line, line]);
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect.poll(() => getBasketAnalyticsActions(gateway)).toEqual(['addFirst']);

  await addProductDialog.getByRole('button', { name: 'بستن' }).click();
  await expect(addProductDialog).toBeHidden();
  // The card's button now has the quantity in its name. Opening the dialog from it must select the
  // colour that is in the basket.
  await button(page, `${NAIL_POLISH}، 1 عدد در سبد خرید`).first().click();
  await expect(colourOptions.nth(2)).toBeChecked();
  await addProductDialog.getByRole('button', { name: 'مشخصات کالا' }).click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:12')}`));
});

test('a user without a phone number can enter one to be notified when a sold-out product is available again', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn();
  // The phone number is removed on the server before the page loads, so that the app has to ask
  // for one.
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  await page.goto('/shop');
  await addToBasketButton(page, NAIL_POLISH).first().click();
  const addProductDialog = page.getByRole('dialog', { name: 'افزودن کالا' });
  const soldOutColour = addProductDialog.getByRole('radio').first();
  await soldOutColour.click();
  await expect(addProductDialog.getByText('ناموجود')).toBeVisible();
  await checkAccessibility();
  await button(page, 'موجود شد، خبرم کن').click();
  await expect(text('برای اطلاع از موجود شدن محصول مورد نظر، شماره‌ات رو وارد کن.')).toBeVisible();
  // The number is typed with Persian digits, but the account updates checked below must contain
  // ASCII digits.
  await page.getByRole('textbox').fill('۰۹۱۲۱۱۱۲۲۳۳');
  // Must come before the code is requested, because the first of the two expected account updates
  // is sent during this flow.
  await gateway.clearRequests();
  await button(page, 'دریافت کد تایید').click();
  const codeField = verificationCodeField(page);
  await expect(codeField).toBeVisible();
  await codeField.fill(await gateway.getVerificationCode());

  await expect(button(page, 'لازم نیست خبرم کنی')).toBeVisible();
  await expect(soldOutColour).toBeChecked();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  const accountUpdates = await gateway.getRequests('PATCH', ACCOUNT_PATH);
  expect(accountUpdates.map(({ body }) => body.phone)).toEqual(['09121112233', '09121112233']);
  const product = { productId: toGlobalId('Product:12'), channel: 'irr' };
  // The user pressed the notify button once, before entering the number. The app must finish that
  // request by itself after the verification, and do so exactly once.
  expect(await getShopMutations(gateway)).toEqual([['WaitListAddProduct', product]]);

  await button(page, 'لازم نیست خبرم کنی').click();
  await expect(text('کالا از لیست اطلاع‌رسانی‌های شما حذف شد.')).toBeVisible();
  await expect(button(page, 'موجود شد، خبرم کن')).toBeVisible();
});
