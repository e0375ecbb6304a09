/*
 * Checks what the mouse wheel and the keyboard scroll: the page itself, an open sheet in front of
 * it, or nothing. The tests measure the top edge of an element before and after the input, and the
 * difference is the scrolled distance. Before each test, the sign-in provides the same data at a
 * fixed time. The window is 1366 by 650 pixels, and the mouse coordinates are chosen for this
 * size.
 */
import type { Locator, Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

test.use({ viewport: { width: 1366, height: 650 } });
test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

/**
 * An element without a box gives `NaN`, which fails a comparison with a real position.
 */
const getTop = async (element: Locator) => Math.round((await element.boundingBox())?.y ?? Number.NaN);

/** Turns the mouse wheel beside the content, which is in the middle of the window. */
async function turnWheelBesideContent(page: Page, distance: number) {
  await page.mouse.move(100, 300);
  await page.mouse.wheel(0, distance);
}

test('the mouse wheel scrolls the page beside the content, over the header and over the footer', async ({
  page,
}) => {
  await page.goto('/symptom-setting');
  const firstSwitch = page.getByRole('switch').first();
  await expect(firstSwitch).toBeVisible();
  const initialTop = await getTop(firstSwitch);
  const positions = [
    [100, 300],
    [683, 30],
    [683, 640],
  ] as const;
  for (const [index, [x, y]] of positions.entries()) {
    await page.mouse.move(x, y);
    // A sideways swipe on a trackpad also moves a little up or down. It must not scroll the page.
    await page.mouse.wheel(60, 20);
    await page.mouse.wheel(0, 100);
    // The target is exactly 100 pixels per round, so 100, 200 and 300 in total. If the sideways
    // swipe counted as well, the first round would already move the page by 120.
    await expect.poll(() => getTop(firstSwitch)).toBe(initialTop - 100 * (index + 1));
  }
});

test('the keyboard scrolls a page right after it has opened', async ({ page }) => {
  const openDirectly = () => page.goto('/profile');
  const openFromHomePage = async () => {
    await page.goto('/home');
    await clickButton(page, /^پروفایل/);
  };
  for (const openPage of [openDirectly, openFromHomePage]) {
    await openPage();
    const signOutButton = button(page, 'خروج');
    await expect(signOutButton).toBeVisible();
    const initialTop = await getTop(signOutButton);
    for (const [keyDown, keyUp, distance] of [
      ['ArrowDown', 'ArrowUp', 40],
      ['PageDown', 'PageUp', 500],
      ['Space', 'Shift+Space', 500],
      ['End', 'Home', 500],
    ] as const) {
      await page.keyboard.press(keyDown);
      // The first key must move the page at least this far, and its counterpart must return
      // exactly to the start. So each pair of keys begins at the top again.
      await expect.poll(() => getTop(signOutButton), keyDown).toBeLessThanOrEqual(initialTop - distance);
      await page.keyboard.press(keyUp);
      await expect.poll(() => getTop(signOutButton), keyUp).toBe(initialTop);
    }
  }
});

test('mouse wheel and keyboard scroll an open sheet, and not the page behind it', async ({ page }) => {
  await page.goto('/doctors/12');
  await clickButton(page, 'شهر');
  const cities = page.getByRole('dialog').getByRole('checkbox');
  await expect(cities.first()).toBeInViewport({ ratio: 1 });
  const firstDoctor = page.locator('[aria-posinset="1"]').first();
  const initialDoctorTop = await getTop(firstDoctor);
  await page.keyboard.press('PageDown');
  await expect(cities.first()).not.toBeInViewport();
  // The wheel turns beside the content and further than Page Down has scrolled, so the list ends
  // up at its top again.
  await turnWheelBesideContent(page, -1000);
  await expect(cities.first()).toBeInViewport({ ratio: 1 });
  expect(await getTop(firstDoctor)).toBe(initialDoctorTop);
});

test('behind an open dialog, neither the mouse wheel nor the keyboard scrolls the page', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/reminder-details/2');
  // The open dialog hides the page from the accessibility tree, so without `includeHidden` this
  // locator would find nothing while the dialog is open.
  const timeButton = page.getByRole('button', { name: /^زمان یادآوری/, includeHidden: true }).first();
  await timeButton.click();
  await expect(page.getByRole('slider')).toHaveCount(2);
  const initialTop = await getTop(timeButton);
  await turnWheelBesideContent(page, 100);
  await page.keyboard.press('PageDown');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await getTop(timeButton)).toBe(initialTop);
});

test('the mouse wheel does not turn a number wheel in the middle of the window from outside', async ({
  page,
}) => {
  // Without a smooth scroll, the number wheel would already turn before the next click.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/edit-cycle-info');
  const birthDateRow = button(page, /تاریخ تولد/);
  await expect(birthDateRow).toContainText('1375');
  await birthDateRow.click();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', '1375');
  await turnWheelBesideContent(page, 1000);
  // Saving is the real check: a number wheel that had turned would store another year.
  await clickButton(page.getByRole('dialog'), 'ذخیره');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(birthDateRow).toContainText('1375');
});

test('keys that a search field uses itself scroll nothing', async ({ page }) => {
  await page.goto('/doctor-search');
  await expect(page.getByRole('searchbox')).toBeFocused();
  const thirdDoctor = page.locator('[aria-posinset="3"]');
  await expect(thirdDoctor).toBeVisible();
  const initialTop = await getTop(thirdDoctor);
  // Page Down comes last, so a scroll caused by one of the earlier keys would change the total
  // distance that is measured below.
  for (const key of ['ArrowDown', 'End', 'ArrowDown', 'PageDown']) await page.keyboard.press(key);
  // Only Page Down scrolls: by 90 % of the list's height, which is 586 pixels.
  await expect.poll(() => getTop(thirdDoctor)).toBe(initialTop - 527);
});
