import type { Page } from '@playwright/test';
import { button, expect, NOW, press, test } from '../journey.ts';

const SEED = { seed: 'cycle', now: NOW };
const open = (page: Page, tab: string) => page.getByRole('tab', { name: tab }).click();

test('Back from the terms of the community takes one step', async ({ page, signIn }) => {
  await signIn(SEED);
  await page.goto('/home');
  await open(page, 'مقالات');
  await open(page, 'فروشگاه');
  await open(page, 'گفتگو');
  await expect(button(page, 'موافقم')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'جست‌و‌جوی کالا')).toBeVisible();
  await expect(page).toHaveURL(/\/shop$/);
  // The next one is the browser's own.
  await page.goBack();
  await expect(page).toHaveURL(/\/articles$/);
});

test('a layer goes with its tab in browsers that ask nobody about the way back', async ({ page, signIn }) => {
  await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
  await signIn(SEED);
  await page.goto('/home');
  await open(page, 'فروشگاه');
  await press(page, 'جست‌و‌جوی کالا');
  await expect(page.getByRole('searchbox')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByTestId('dial')).toBeVisible();
});

test('each address on the way through the sign-in is one of a screen', async ({
  page,
  seed,
  signInByHand,
}) => {
  await seed(SEED);
  const addresses: string[] = [];
  page.on('framenavigated', (frame) => {
    if (frame === page.mainFrame()) addresses.push(new URL(frame.url()).pathname);
  });
  await page.goto('/');
  await signInByHand();
  await expect(page.getByTestId('dial')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  expect(addresses.filter((address) => !/^\/(join|verify\/.*|home)?$/.test(address))).toEqual([]);
  // Some paths have no screen.
  await page.goto('/shop-remind-me/');
  await expect(page.getByTestId('dial')).toBeVisible();
  expect(addresses).not.toContain('/undefined');
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('a swipe past the end of a row leaves her on the page, with what she has chosen', async ({
    page,
    signIn,
  }) => {
    await signIn(SEED);
    await page.goto('/home');
    await page.goto('/add-symptoms');
    const choice = page.getByRole('checkbox', { name: 'خوشحال' });
    await choice.tap();
    const { y = 0 } = (await choice.boundingBox()) ?? {};
    const client = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      client.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: x === undefined ? [] : [{ x, y: y + 10 }],
      });
    for (const _ of [1, 2, 3]) {
      await touch('touchStart', 60);
      for (let x = 80; x <= 320; x += 20) await touch('touchMove', x);
      await touch('touchEnd');
    }
    await expect(choice).toBeChecked();
    await expect(page).toHaveURL(/\/add-symptoms/);
  });
});
