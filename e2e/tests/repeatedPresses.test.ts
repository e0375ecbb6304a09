/*
 * Checks that a double click, several quick presses or a held Enter key do only what the user
 * meant. The pointer tests share one helper, which presses a fixed point on the screen, so a later
 * press hits whatever has appeared there by then. Most of them run twice, with a mouse and with a
 * finger. Where nothing more may happen, the tests first wait until the network is idle, since an
 * unwanted effect could otherwise arrive after the check.
 */
import type { Locator, Page } from '@playwright/test';
import { button, expect, getStableBox, NOW, test, verificationCodeField } from '../fixtures.ts';
import { addToBasketButton, fillBasket, getOperationVariables } from '../shop.ts';

type PressOptions = {
  hasTouch: boolean;
  /**
   * Counts all presses, including the first one.
   */
  count: number;
  /** Waits for the effect of the first press. Without this, the second one would be too early on a slow machine. */
  waitForEffect?: () => Promise<void>;
};

/** Presses the centre of an element several times. */
async function pressRepeatedly(
  page: Page,
  element: Locator,
  { hasTouch, count, waitForEffect }: PressOptions,
) {
  // Scrolls the element into view.
  await element.hover();
  // Measured after the hover, because scrolling changes the position of the element.
  const box = await getStableBox(element);
  if (!box) throw new Error('The element is not visible.');
  // A box at x = 100 with a width of 40 gives x = 120. The point is not measured again between
  // presses. A locator click would follow the element or wait for it, and so miss what now lies
  // under the pointer.
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  // On a slow machine, the pause between two taps can be too long for a double tap. This sets all pauses to zero.
  if (hasTouch)
    await page.evaluate(() => Object.defineProperty(Event.prototype, 'timeStamp', { get: () => 0 }));
  for (let index = 0; index < count; index += 1) {
    if (hasTouch) await page.touchscreen.tap(x, y);
    else {
      await page.mouse.move(x, y);
      // The browser takes the click count from here. With 1 and then 2, the second press counts as
      // a double click and not as another single one.
      await page.mouse.down({ clickCount: index + 1 });
      await page.mouse.up({ clickCount: index + 1 });
    }
    // Only the first press is followed by a wait. The others come as fast as the browser accepts
    // them.
    if (index === 0) await waitForEffect?.();
  }
}

for (const hasTouch of [false, true])
  test.describe(hasTouch ? 'with a finger' : 'with a mouse', () => {
    test.use({ hasTouch, isMobile: hasTouch });

    test('a double click on a link opens only this link', async ({ gateway, page, signIn }) => {
      await signIn({ now: NOW });
      await page.goto('/profile');
      await pressRepeatedly(page, button(page, /سفارش‌های من/), {
        hasTouch,
        count: 2,
        // The second press must come after the list of orders is visible, since it could then hit
        // one of its links.
        waitForEffect: () => expect(page.getByRole('link', { name: /^سفارش/ }).first()).toBeVisible(),
      });
      await gateway.waitUntilIdle();
      await expect(page).toHaveURL(/\/my-orders$/);
    });

    test('a double click on a button that opens a sheet leaves the sheet open', async ({
      gateway,
      page,
      signIn,
    }) => {
      await signIn({ now: NOW });
      await page.goto('/support');
      const sheet = page.getByRole('dialog');
      await pressRepeatedly(page, button(page, /^موضوع/), {
        hasTouch,
        count: 2,
        // With the sheet open, the second press lands on the sheet or on the area around it, which
        // could close it.
        waitForEffect: () => expect(sheet).toBeVisible(),
      });
      await gateway.waitUntilIdle();
      await expect(sheet).toBeVisible();
    });

    test('a double click on a story shows its first slide', async ({ gateway, page, signIn }) => {
      // Without animations, the story reacts to presses at once.
      await page.emulateMedia({ reducedMotion: 'reduce' });
      await signIn({ now: NOW });
      await page.goto('/home');
      // The stories move while the page loads.
      await gateway.waitUntilIdle();
      await pressRepeatedly(page, button(page, 'ورزش'), {
        hasTouch,
        count: 2,
        waitForEffect: () => expect(page.getByTestId('story')).toBeVisible(),
      });
      await gateway.waitUntilIdle();
      const paths = (await gateway.getRequests('POST')).map(({ path }) => path);
      // Showing a slide reports it as seen. If the second press moved on to the next slide, a
      // second path would be in this list.
      expect(paths.filter((path) => path.endsWith('/seen/'))).toEqual([
        '/api/v2/media/story/context/41/seen/',
      ]);
    });

    test('quick presses on the same button all count', async ({ gateway, page, signIn }) => {
      await signIn({ now: NOW });
      await fillBasket(gateway, { 'Product:101': 2 });
      await page.goto('/basket');
      // Nothing is awaited between the presses here, so all three must count: 2 in the basket plus
      // 3 gives 5.
      await pressRepeatedly(page, button(page, 'یکی بیشتر'), { hasTouch, count: 3 });
      await expect(page.getByRole('group', { name: 'شامپو بابونه' })).toContainText('5');
    });
  });

test('a double click that opens the period days does not select a day', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  await page.goto('/analysis');
  await pressRepeatedly(page, button(page, 'ویرایش پریود'), {
    hasTouch: false,
    count: 2,
    waitForEffect: () => expect(page.getByRole('checkbox').first()).toBeVisible(),
  });
  await gateway.waitUntilIdle();
  // The second press lands where the days are now. If it counted, one of them would be checked.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
});

test('if the user holds Enter, it does not submit the field that has the focus now', async ({
  gateway,
  page,
}) => {
  await page.goto('/join');
  const phoneField = page.getByRole('textbox', { name: 'شماره موبایل' });
  await phoneField.fill('09123456789');
  await phoneField.press('Enter');
  await expect(verificationCodeField(page)).toBeFocused();
  // Removes the POST that sent the phone number, so the final check sees only what the held key
  // causes.
  await gateway.clearRequests();
  await button(page, 'ویرایش شماره موبایل').focus();
  await page.keyboard.down('Enter');
  // The key is still down while the focus moves to the phone field. A repeated Enter there would
  // submit the form again.
  await expect(phoneField).toBeFocused();
  // Playwright repeats a key that is still down.
  await page.keyboard.down('Enter');
  await gateway.waitUntilIdle();
  expect(await gateway.getRequests('POST')).toEqual([]);
});

test('if the user holds Enter, it does not press the button that replaces the pressed one', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/shop');
  await addToBasketButton(page, 'کیسه آب گرم').first().focus();
  await page.keyboard.down('Enter');
  // The pressed button is gone, and the one that adds another piece has the focus in its place.
  // The repeated Enter goes to this new button.
  await expect(button(page, 'یکی بیشتر')).toBeFocused();
  await page.keyboard.down('Enter');
  await gateway.waitUntilIdle();
  // One operation comes from the first press. A second one would mean that the repeated key also
  // added a piece.
  expect(await getOperationVariables(gateway, 'CheckoutLinesAdd')).toHaveLength(1);
});
