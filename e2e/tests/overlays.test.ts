/*
 * Drives a demo page through Playwright to check how toasts, sheets and modals stack, cover one
 * another, close and pass the keyboard focus back. The shared hook loads that page before each
 * test, so a test starts with its own first click. Dialogs are found by role and accessible name,
 * and a covered dialog leaves the accessibility tree. A count of 0 can therefore mean closed or
 * merely covered, and the tests tell these apart by checking what comes back afterwards.
 */
import type { Locator, Page } from '@playwright/test';
import {
  button,
  clickButton,
  createTextPattern,
  expect,
  forEachTheme,
  setVisualViewportHeight,
  test,
} from '../fixtures.ts';

// Naming `gateway` makes Playwright set this fixture up before the hook's body runs, although its
// value isn't used here.
test.beforeEach(async ({ gateway: _, page }) => {
  await page.goto('/kit/overlays');
  await expect(page.getByRole('main')).toBeVisible();
});

/**
 * Locators are evaluated anew on each use, so one constant can be checked as open, then closed,
 * then open again.
 */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name: createTextPattern(name) });
/** The name of this button can start with the number of active filters, so only its end is compared. */
const filterButton = (page: Page) => page.getByRole('button', { name: /فیلتر$/ });
/**
 * A raw click goes to whatever lies at this point, without Playwright's check that a certain
 * element receives it. It works as long as the open sheet leaves the strip around y = 60
 * uncovered.
 */
const tapOutsideSheet = (page: Page) => page.mouse.click(195, 60);

test('toasts appear one after another, each for its own duration', async ({ page, text }) => {
  // The reload comes after the installation so that the app starts with the fake clock and its
  // toast timers obey `runFor`.
  await page.clock.install();
  await page.reload();
  // The second toast has the same text as the first one, so it's skipped.
  for (const name of ['کپی', 'کپی', 'حذف', 'کپی']) await clickButton(page, name);
  const toast = page.getByRole('status');
  // Each step moves the clock by 4.1 seconds, enough to end the current toast and bring up the
  // next. Four clicks give three toasts, and the empty message at the end shows that the queue has
  // run out.
  for (const message of ['کپی شد', 'حذف شد', 'کپی شد', '']) {
    await expect(toast).toHaveText(createTextPattern(message));
    await page.clock.runFor(4100);
  }

  await clickButton(page, 'کوتاه');
  await clickButton(page, 'کپی');
  await expect(text('ذخیره شد')).toBeVisible();
  // The first toast here is a shorter one: the queued toast must show after 3.1 seconds instead of
  // the 4.1 used above.
  await page.clock.runFor(3100);
  await expect(text('کپی شد')).toBeVisible();
});

test('a tap outside a sheet leaves the modal below it open, and toasts appear above both', async ({
  checkAccessibility,
  page,
  text,
}) => {
  await clickButton(page, 'تمام صفحه');
  const modal = dialog(page, 'تمام صفحه');
  const confirmSheet = dialog(page, 'حذف شماره موبایل');
  await clickButton(modal, 'حذف شماره');
  await expect(text('آیا از حذف شماره موبایل خود اطمینان دارید؟')).toBeVisible();
  // The covered modal must be hidden from screen readers. `getByRole` ignores such elements, too.
  await expect(modal).toHaveCount(0);
  await checkAccessibility();
  await tapOutsideSheet(page);
  await expect(confirmSheet).toHaveCount(0);
  await expect(modal).toBeVisible();

  await clickButton(modal, 'حذف شماره');
  // Confirming fails with a toast and leaves the sheet open, which puts three layers on top of
  // each other for the check below.
  await clickButton(confirmSheet, 'بله، مطمئنم');
  const toast = text('حذف شماره موبایل ممکن نیست.');
  await expect(toast).toBeVisible();
  const isOnTop = () =>
    toast.evaluate((element) => {
      // Toasts let clicks through. `elementFromPoint` would therefore skip the toast and return the element below it.
      element.style.pointerEvents = 'auto';
      const { left, top, width, height } = element.getBoundingClientRect();
      return document.elementFromPoint(left + width / 2, top + height / 2) === element;
    });
  // Polled, because a single hit test could run before the toast has reached its final place.
  await expect.poll(isOnTop).toBe(true);
  await expect(confirmSheet).toBeVisible();
});

test('a modal is hidden while the next screen is open, and keeps the text that was typed into it', async ({
  page,
}) => {
  await clickButton(page, 'پنجره این صفحه');
  const field = page.getByRole('textbox');
  await field.fill('0912');
  await clickButton(page, 'صفحه بعد');
  await expect(page.getByRole('heading', { name: createTextPattern('صفحه بعد') })).toBeVisible();
  await expect(field).toBeHidden();
  // Escape is pressed while the modal is hidden behind the next screen. If the modal reacted to
  // it, the field and its text would be gone after going back.
  await page.keyboard.press('Escape');
  await clickButton(page, 'بازگشت');
  await expect(field).toHaveValue('0912');
  await page.keyboard.press('Escape');
  await expect(field).toBeHidden();
});

test('the top dialog keeps the keyboard focus, and closing it returns the focus to the button that opened it', async ({
  page,
}) => {
  await button(page, 'پنجره').focus();
  await page.keyboard.press('Enter');
  const modal = dialog(page, 'پنجره');
  await expect(modal).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(modal.getByRole('textbox')).toBeFocused();

  await button(modal, 'حذف شماره').focus();
  await page.keyboard.press('Enter');
  await expect(dialog(page, 'حذف شماره موبایل')).toBeFocused();
  // Each Escape may close one layer. The first returns the focus to the button inside the modal,
  // the second to the button on the page.
  await page.keyboard.press('Escape');
  await expect(button(modal, 'حذف شماره')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(page, 'پنجره')).toBeFocused();
});

test('a sheet grows with its content, and its footer stays visible above the keyboard', async ({ page }) => {
  await filterButton(page).click();
  const applyButton = button(page, 'اعمال فیلترها');
  const getButtonBottom = async () => {
    const buttonBox = await applyButton.boundingBox();
    // `boundingBox` gives null while the button isn't visible. NaN fails both "greater than" and
    // "less than", so the polls keep waiting instead of passing by accident.
    return buttonBox ? buttonBox.y + buttonBox.height : Number.NaN;
  };
  await expect.poll(getButtonBottom).toBeGreaterThan(700);
  // Content of 3000 pixels is far taller than the screen, so it has to scroll inside the sheet
  // while the close button and the footer stay fully in view.
  await page.getByRole('group', { name: createTextPattern('فیلتر') }).evaluate((content) => {
    content.style.height = '3000px';
  });
  await expect(button(page, 'بستن')).toBeInViewport({ ratio: 1 });
  await expect(applyButton).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 260);
  await expect.poll(getButtonBottom).toBeLessThan(260);
  await expect(button(page, 'بستن')).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 844);
  await expect.poll(getButtonBottom).toBeGreaterThan(700);

  // Zooming in makes the visual viewport smaller, as the keyboard does. But then the sheet must not scroll back to the
  // focused field, because the user may be looking at another part.
  const firstCheckbox = page.getByRole('checkbox').first();
  await firstCheckbox.focus();
  // The wheel acts on the element under the mouse, so the pointer must be over the sheet's content
  // before scrolling.
  await firstCheckbox.hover();
  await page.mouse.wheel(0, 1500);
  await expect(firstCheckbox).not.toBeInViewport();
  // An own property hides the read-only `scale` of the prototype. Scale 2 goes with the height set
  // next: 844 / 2 = 422, as a real zoom would report.
  await page.evaluate(() => Object.defineProperty(visualViewport, 'scale', { value: 2 }));
  await setVisualViewportHeight(page, 422);
  await expect(firstCheckbox).not.toBeInViewport();
});

test('the sort button shows the selected order, and selecting the same order again closes the sheet', async ({
  page,
}) => {
  await clickButton(page, 'جدیدترین‌ها');
  const sortSheet = dialog(page, 'مرتب‌سازی');
  // The second pass selects the radio that is already checked. A native radio fires no change
  // event then, so closing the sheet can't depend on one.
  for (const name of ['قدیمی‌ترین‌ها', 'قدیمی‌ترین‌ها']) {
    await sortSheet.getByRole('radio', { name: createTextPattern(name) }).click();
    await expect(sortSheet).toHaveCount(0);
    await clickButton(page, name);
    await expect(sortSheet.getByRole('radio', { name: createTextPattern(name) })).toBeChecked();
  }
});

test('closing the filter sheet without applying the filters discards the changes', async ({
  checkAccessibility,
  page,
}) => {
  const filterSheet = dialog(page, 'فیلتر');
  const checkboxes = filterSheet.getByRole('checkbox');
  const applyButton = button(filterSheet, 'اعمال فیلترها');
  const openButton = filterButton(page);
  await openButton.click();
  await expect(checkboxes.nth(0)).toBeChecked();
  await expect(applyButton).toBeDisabled();
  // On, off, on: the apply button is enabled only while the selection differs from the applied
  // one. The third click leaves a change for the tap outside to discard.
  await checkboxes.nth(1).click();
  await expect(applyButton).toBeEnabled();
  await checkboxes.nth(1).click();
  await expect(applyButton).toBeDisabled();
  await checkboxes.nth(1).click();
  await checkAccessibility();
  await tapOutsideSheet(page);
  await expect(filterSheet).toHaveCount(0);

  await openButton.click();
  await expect(checkboxes.and(page.locator('[aria-checked="true"]'))).toHaveCount(1);
  await checkboxes.nth(1).click();
  await applyButton.click();
  await expect(filterSheet).toHaveCount(0);
  await expect(openButton).toHaveText(createTextPattern('2', { exact: false }));
});

test('tags start at the right edge, and each tap reports all selected tags', async ({
  checkAccessibility,
  page,
}) => {
  const tagRow = page.getByTestId('Select');
  const tag = (name: string) => tagRow.getByRole('checkbox', { name: createTextPattern(name) });
  const getRightEdge = async (locator: Locator) => {
    const box = await locator.boundingBox();
    return box ? box.x + box.width : Number.NaN;
  };
  // The row runs from right to left, so its start is x + width. With 0 digits, `toBeCloseTo`
  // accepts a difference of less than half a pixel.
  expect(await getRightEdge(tag('همه'))).toBeCloseTo(await getRightEdge(tagRow), 0);
  await tag('قاعدگی').click();
  await expect(page.getByTestId('tags')).toHaveText(createTextPattern('همه، قاعدگی'));
  await tag('همه').click();
  await expect(page.getByTestId('tags')).toHaveText(createTextPattern('قاعدگی'));
  await forEachTheme(page, () => checkAccessibility());
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true, isMobile: true });

  test("a tap that closes a sheet doesn't press the button below the sheet", async ({ page }) => {
    // Measured before the sheet opens, because a covered button can no longer be found by its
    // role.
    const buttonBox = await button(page, 'کپی').boundingBox();
    if (!buttonBox) throw new Error('The button is not on the page.');
    await button(page, 'حذف شماره').tap();
    const confirmSheet = dialog(page, 'حذف شماره موبایل');
    await expect(confirmSheet).toBeVisible();
    // The second tap happens while the sheet is still closing.
    for (const _ of [1, 2]) await page.touchscreen.tap(buttonBox.x + 10, buttonBox.y + 10);
    await expect(confirmSheet).toHaveCount(0);
    // Pressing the button below would show a toast, so an empty status means that neither tap
    // reached it.
    await expect(page.getByRole('status')).toHaveText('');
  });
});
