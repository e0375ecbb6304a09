import { button, expect, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { addToBasketButton, getShopMutations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const ACCOUNT = '/api/v1/accounts/';

const rowsOf = (name: string) => `/api/shop/v1/blocks/${name}/`;

const WATER_BOTTLE = 'کیسه آب گرم';
const POLISH = 'لاک ناخن گیاهی';

/** What the shop's row of products has told of her presses. */
const actions = async (gateway: Gateway) =>
  (await gateway.getAnalyticsEventProperties('checkout_productCollection_shop')).map(
    (properties) => properties?.action,
  );

test('every card of a product tells one count', async ({ gateway, page, signIn, checkAccessibility }) => {
  const { access } = await signIn();
  // Two rows of the shop hold the same products.
  const rows = await fetch(`${gateway.origin}${rowsOf('popular')}`, {
    headers: { authorization: `Bearer ${access}` },
  });
  await gateway.overrideResponse({ path: rowsOf('newest'), body: await rows.json(), times: 2 });
  // She is faster than her basket.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 2000 });
  await page.goto('/shop');
  const plus = addToBasketButton(page, WATER_BOTTLE);
  await expect(plus).toHaveCount(2);
  await plus.first().press('Enter');

  const steppers = page.getByRole('group', { name: new RegExp(WATER_BOTTLE) });
  const [first, second] = [steppers.first(), steppers.last()];
  const shows = async (count: number) => {
    for (const stepper of [first, second]) await expect(stepper).toHaveText(String(count));
  };
  await expect(steppers).toHaveCount(2);
  await shows(1);
  await expect(page.getByTestId('delete')).toHaveCount(2);
  const checkoutId = expect.any(String);
  const line = { variantId: toGlobalId('ProductVariant:111'), quantity: 1 };
  expect((await getShopMutations(gateway)).slice(-1)).toEqual([
    ['CheckoutLinesAdd', { checkoutId, line, channel: 'irr' }],
  ]);
  await checkAccessibility('[data-testid=originalBadge]');

  const more = first.getByRole('button', { name: 'یکی بیشتر' });
  await more.click();
  await shows(2);
  await more.click();
  await shows(3);
  await expect(more).toBeDisabled();
  await more.click({ force: true });
  await page.reload();
  await shows(3);

  const less = second.getByRole('button', { name: 'یکی کمتر' });
  await less.click();
  await shows(2);
  await less.click();
  await shows(1);
  await expect.poll(() => actions(gateway)).toEqual(['addFirst', 'add', 'add', 'remove', 'remove']);
  await expect(page).toHaveURL(/\/shop$/);

  // In a list the card is as wide as the page.
  await page.goto(`/products/category/${toGlobalId('Category:2')}`);
  await expect(steppers).toHaveText('1');
  await gateway.clearRequests();
  await steppers.getByRole('button', { name: 'حذف' }).click();
  await expect(plus).toBeVisible();
  expect(await getShopMutations(gateway)).toEqual([
    ['CheckoutLineDelete', { checkoutId, lineId: expect.any(String), channel: 'irr' }],
  ]);
});

test('she gets the colour that she chose', async ({ gateway, page, signIn, checkAccessibility }) => {
  await signIn();
  await page.goto('/shop');
  await addToBasketButton(page, POLISH).first().click();
  const picker = page.getByRole('dialog', { name: 'افزودن کالا' });
  const rings = picker.getByRole('radio');
  await expect(rings.nth(1)).toBeChecked();
  await checkAccessibility();
  await rings.nth(2).click();
  // New details, as another look at the app brings them, leave her choice alone.
  const details = async () =>
    (await gateway.getRequests('POST', SHOP_API_PATH)).filter(
      ({ operation }) => operation === 'ProductDetails',
    ).length;
  const before = await details();
  await gateway.callControl('POST', 'stock', { product: 'Product:12', quantity: 20 });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await expect.poll(details).toBeGreaterThan(before);
  await expect(picker.getByTestId('soldOut')).toHaveCount(0);
  await gateway.clearRequests();

  // What the shop refuses isn't reported as added.
  const refusal = { errors: [{ message: 'موجودی این کالا کافی نیست.' }], checkout: null };
  const body = { data: { checkoutLinesAdd: refusal } };
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', body });
  const add = picker.getByRole('button', { name: 'افزودن', exact: true });
  await add.click();
  await expect(page.getByText('موجودی این کالا کافی نیست.')).toBeVisible();
  expect(await actions(gateway)).toEqual([]);
  await add.click();
  await expect(picker.getByTestId('delete')).toBeVisible();
  const line = { variantId: toGlobalId('ProductVariant:123'), quantity: 1 };
  expect((await getShopMutations(gateway)).map(([, { line }]) => line)).toEqual([line, line]);
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect.poll(() => actions(gateway)).toEqual(['addFirst']);

  await picker.getByRole('button', { name: 'بستن' }).click();
  await expect(picker).toBeHidden();
  await button(page, `${POLISH}، 1 عدد در سبد خرید`).first().click();
  await expect(rings.nth(2)).toBeChecked();
  await picker.getByRole('button', { name: 'مشخصات کالا' }).click();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:12')}`));
});

test('one press and a number, and she is told when it is back', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn();
  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  await page.goto('/shop');
  await addToBasketButton(page, POLISH).first().click();
  const picker = page.getByRole('dialog', { name: 'افزودن کالا' });
  const first = picker.getByRole('radio').first();
  await first.click();
  await expect(picker.getByText('ناموجود')).toBeVisible();
  await checkAccessibility();
  await button(page, 'موجود شد، خبرم کن').click();
  await expect(text('برای اطلاع از موجود شدن محصول مورد نظر، شماره‌ات رو وارد کن.')).toBeVisible();
  await page.getByRole('textbox').fill('۰۹۱۲۱۱۱۲۲۳۳');
  await gateway.clearRequests();
  await button(page, 'دریافت کد تایید').click();
  const code = verificationCodeField(page);
  await expect(code).toBeVisible();
  await code.fill(await gateway.getVerificationCode());

  await expect(button(page, 'لازم نیست خبرم کنی')).toBeVisible();
  await expect(first).toBeChecked();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  const changes = await gateway.getRequests('PATCH', ACCOUNT);
  expect(changes.map(({ body }) => body.phone)).toEqual(['09121112233', '09121112233']);
  const product = { productId: toGlobalId('Product:12'), channel: 'irr' };
  expect(await getShopMutations(gateway)).toEqual([['WaitListAddProduct', product]]);

  await button(page, 'لازم نیست خبرم کنی').click();
  await expect(text('کالا از لیست اطلاع‌رسانی‌های شما حذف شد.')).toBeVisible();
  await expect(button(page, 'موجود شد، خبرم کن')).toBeVisible();
});
