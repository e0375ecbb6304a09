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

test.beforeEach(async ({ gateway: _, page }) => {
  await page.goto('/kit/overlays');
  await expect(page.getByRole('main')).toBeVisible();
});

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name: createTextPattern(name) });
/** Its name starts with the number of filters. */
const filterButton = (page: Page) => page.getByRole('button', { name: /فیلتر$/ });
const tapBeside = (page: Page) => page.mouse.click(195, 60);

test('toasts show in turn, each for its own time', async ({ page, text }) => {
  await page.clock.install();
  await page.reload();
  for (const name of ['کپی', 'کپی', 'حذف', 'کپی']) await clickButton(page, name);
  const toast = page.getByRole('status');
  for (const message of ['کپی شد', 'حذف شد', 'کپی شد', '']) {
    await expect(toast).toHaveText(createTextPattern(message));
    await page.clock.runFor(4100);
  }

  await clickButton(page, 'کوتاه');
  await clickButton(page, 'کپی');
  await expect(text('ذخیره شد')).toBeVisible();
  await page.clock.runFor(3100);
  await expect(text('کپی شد')).toBeVisible();
});

test('a sheet closes alone above its modal, and a toast lies above both', async ({
  checkAccessibility,
  page,
  text,
}) => {
  await clickButton(page, 'تمام صفحه');
  const modal = sheet(page, 'تمام صفحه');
  const question = sheet(page, 'حذف شماره موبایل');
  await clickButton(modal, 'حذف شماره');
  await expect(text('آیا از حذف شماره موبایل خود اطمینان دارید؟')).toBeVisible();
  // What lies beneath isn't there for screen readers.
  await expect(modal).toHaveCount(0);
  await checkAccessibility();
  await tapBeside(page);
  await expect(question).toHaveCount(0);
  await expect(modal).toBeVisible();

  await clickButton(modal, 'حذف شماره');
  await clickButton(question, 'بله، مطمئنم');
  const toast = text('حذف شماره موبایل ممکن نیست.');
  await expect(toast).toBeVisible();
  const isOnTop = () =>
    toast.evaluate((element) => {
      // Presses go through it, and so does this question.
      element.style.pointerEvents = 'auto';
      const { left, top, width, height } = element.getBoundingClientRect();
      return document.elementFromPoint(left + width / 2, top + height / 2) === element;
    });
  await expect.poll(isOnTop).toBe(true);
  await expect(question).toBeVisible();
});

test('a modal of one screen waits under the next, with what was typed', async ({ page }) => {
  await clickButton(page, 'پنجره این صفحه');
  const field = page.getByRole('textbox');
  await field.fill('0912');
  await clickButton(page, 'صفحه بعد');
  await expect(page.getByRole('heading', { name: createTextPattern('صفحه بعد') })).toBeVisible();
  await expect(field).toBeHidden();
  await page.keyboard.press('Escape');
  await clickButton(page, 'بازگشت');
  await expect(field).toHaveValue('0912');
  await page.keyboard.press('Escape');
  await expect(field).toBeHidden();
});

test('keys and focus stay in the layer on top, and go back to what opened it', async ({ page }) => {
  await button(page, 'پنجره').focus();
  await page.keyboard.press('Enter');
  const modal = sheet(page, 'پنجره');
  await expect(modal).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(modal.getByRole('textbox')).toBeFocused();

  await button(modal, 'حذف شماره').focus();
  await page.keyboard.press('Enter');
  await expect(sheet(page, 'حذف شماره موبایل')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(modal, 'حذف شماره')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(page, 'پنجره')).toBeFocused();
});

test('a sheet grows with its content and stays above the keyboard, with its footer in sight', async ({
  page,
}) => {
  await filterButton(page).click();
  const submit = button(page, 'اعمال فیلترها');
  const bottom = async () => {
    const place = await submit.boundingBox();
    return place ? place.y + place.height : Number.NaN;
  };
  await expect.poll(bottom).toBeGreaterThan(700);
  await page.getByRole('group', { name: createTextPattern('فیلتر') }).evaluate((content) => {
    content.style.height = '3000px';
  });
  await expect(button(page, 'بستن')).toBeInViewport({ ratio: 1 });
  await expect(submit).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 260);
  await expect.poll(bottom).toBeLessThan(260);
  await expect(button(page, 'بستن')).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 844);
  await expect.poll(bottom).toBeGreaterThan(700);

  // Zooming in stays where she looks.
  const box = page.getByRole('checkbox').first();
  await box.focus();
  await box.hover();
  await page.mouse.wheel(0, 1500);
  await expect(box).not.toBeInViewport();
  await page.evaluate(() => Object.defineProperty(visualViewport, 'scale', { value: 2 }));
  await setVisualViewportHeight(page, 422);
  await expect(box).not.toBeInViewport();
});

test('sorting shows its choice, and choosing it again closes the sheet too', async ({ page }) => {
  await clickButton(page, 'جدیدترین‌ها');
  const orders = sheet(page, 'مرتب‌سازی');
  for (const name of ['قدیمی‌ترین‌ها', 'قدیمی‌ترین‌ها']) {
    await orders.getByRole('radio', { name: createTextPattern(name) }).click();
    await expect(orders).toHaveCount(0);
    await clickButton(page, name);
    await expect(orders.getByRole('radio', { name: createTextPattern(name) })).toBeChecked();
  }
});

test('filters hold only once they are applied', async ({ checkAccessibility, page }) => {
  const filters = sheet(page, 'فیلتر');
  const boxes = filters.getByRole('checkbox');
  const submit = button(filters, 'اعمال فیلترها');
  const open = filterButton(page);
  await open.click();
  await expect(boxes.nth(0)).toBeChecked();
  await expect(submit).toBeDisabled();
  await boxes.nth(1).click();
  await expect(submit).toBeEnabled();
  await boxes.nth(1).click();
  await expect(submit).toBeDisabled();
  await boxes.nth(1).click();
  await checkAccessibility();
  await tapBeside(page);
  await expect(filters).toHaveCount(0);

  await open.click();
  await expect(boxes.and(page.locator('[aria-checked="true"]'))).toHaveCount(1);
  await boxes.nth(1).click();
  await submit.click();
  await expect(filters).toHaveCount(0);
  await expect(open).toHaveText(createTextPattern('2', { exact: false }));
});

test('tags start at the right edge and give the whole new selection', async ({
  checkAccessibility,
  page,
}) => {
  const row = page.getByTestId('Select');
  const tag = (name: string) => row.getByRole('checkbox', { name: createTextPattern(name) });
  const right = async (locator: Locator) => {
    const place = await locator.boundingBox();
    return place ? place.x + place.width : Number.NaN;
  };
  expect(await right(tag('همه'))).toBeCloseTo(await right(row), 0);
  await tag('قاعدگی').click();
  await expect(page.getByTestId('tags')).toHaveText(createTextPattern('همه، قاعدگی'));
  await tag('همه').click();
  await expect(page.getByTestId('tags')).toHaveText(createTextPattern('قاعدگی'));
  await forEachTheme(page, () => checkAccessibility());
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true, isMobile: true });

  test('a tap that closes a sheet presses nothing beneath it', async ({ page }) => {
    const place = await button(page, 'کپی').boundingBox();
    if (!place) throw new Error('The button is not on the page.');
    await button(page, 'حذف شماره').tap();
    const question = sheet(page, 'حذف شماره موبایل');
    await expect(question).toBeVisible();
    for (const _ of [1, 2]) await page.touchscreen.tap(place.x + 10, place.y + 10);
    await expect(question).toHaveCount(0);
    await expect(page.getByRole('status')).toHaveText('');
  });
});
