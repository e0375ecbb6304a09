/*
 * Checks that texts and controls stay readable and inside their boxes with enlarged text, on small
 * screens, in low windows and in forced colours mode. Most tests open a page and compare measured
 * positions and sizes instead of screenshots. The first group enlarges all texts and signs in
 * before each test, so its tests start with opening a page or setting the window size; the later
 * tests sign in themselves. Many measurements are taken once and not repeated, so anything that
 * still moves or loads must be waited for first.
 */
import type { Locator, Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** Returns how many pixels of an element's content are cut off because the element is too small. */
const getCutOffPixels = (element: Locator) =>
  element.evaluate(({ scrollWidth, clientWidth, scrollHeight, clientHeight }) =>
    Math.max(scrollWidth - clientWidth, scrollHeight - clientHeight),
  );

test.describe('with all texts twice as large', () => {
  // The style below uses `text-size-adjust`, which is meant for mobile browsers, so these tests
  // need mobile emulation.
  test.use({ isMobile: true, hasTouch: true });
  test.beforeEach(async ({ context, signIn }) => {
    // An init script runs in each new document before the page's own scripts. The larger text
    // therefore also applies after every `goto`, and from the first layout on.
    await context.addInitScript(() => {
      // A constructed style sheet needs no element in the document, which may still be empty when
      // this runs. `!important` lets the rule win over a normal rule of the app.
      const styleSheet = new CSSStyleSheet();
      styleSheet.replaceSync('html { -webkit-text-size-adjust: 200% !important }');
      document.adoptedStyleSheets = [styleSheet];
    });
    await signIn({ now: NOW });
  });

  test('the texts of the tab bar and the dial keep their size, and other texts grow', async ({
    page,
    text,
  }) => {
    await page.goto('/home');
    const getBox = async (element: ReturnType<typeof text>) => {
      const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
      return { left: x, top: y, right: x + width, bottom: y + height, height };
    };
    const dialBox = await getBox(page.getByTestId('dial'));
    const editButtonBox = await getBox(page.getByRole('button', { name: 'ویرایش پریود' }));
    const tabLabelBox = await getBox(text('مقالات'));
    // The button must keep more than 30 pixels of distance from both sides of the dial, even with
    // larger text.
    expect(editButtonBox.left).toBeGreaterThan(dialBox.left + 30);
    expect(editButtonBox.right).toBeLessThan(dialBox.right - 30);
    expect(tabLabelBox.bottom).toBeLessThanOrEqual(844);
    // Compares two texts on the same page, one that must grow and one that must not. If the tab
    // label is 15 pixels high, the other text must be higher than 21.
    expect((await getBox(text('PMS'))).height).toBeGreaterThan(1.4 * tabLabelBox.height);
  });

  test('the day numbers of the calendar stay in the middle of their circles', async ({ page }) => {
    await page.goto('/calendar');
    const today = page.getByRole('button', { name: /امروز/ });
    // A range around the content measures the number itself. The box of the button would say
    // nothing about where the number is inside it.
    const numberCenter = await today.evaluate((element) => {
      const range = document.createRange();
      range.selectNodeContents(element);
      const { top, height } = range.getBoundingClientRect();
      return top + height / 2;
    });
    const circleBox = await page.locator('[data-testid=day-2025-12-22][opacity="1"]').boundingBox();
    // Compares the two vertical centres. For a circle at 300 with a height of 40, the centre is
    // 320, so the number's centre must be between 316 and 324. Without a circle the centre would
    // be 0 and the check would fail.
    expect(Math.abs(numberCenter - ((circleBox?.y ?? 0) + (circleBox?.height ?? 0) / 2))).toBeLessThan(4);
  });

  test('times, checkout steps, buttons and cycle phases fit into their boxes', async ({ gateway, page }) => {
    const getTextBox = (locator: Locator) =>
      locator.evaluate((element) => {
        const range = document.createRange();
        range.selectNodeContents(element);
        const { top, right, bottom, left } = range.getBoundingClientRect();
        // The values of a `DOMRect` are getters on its prototype, so copy them into a plain object
        // that can be passed from the browser to the test.
        return { top, right, bottom, left };
      });
    // The tolerance applies to the height but not to the width. In a container from 100 to 140,
    // the text may lie between 92 and 148, while its left and right edges must stay within the
    // container.
    const expectInside = async (textElement: Locator, container: Locator) => {
      const textBox = await getTextBox(textElement);
      const { x = 0, y = 0, width = 0, height = 0 } = (await container.boundingBox()) ?? {};
      // Allow 8 pixels: a line of text is taller than its letters, and only the letters must fit.
      expect(textBox.top).toBeGreaterThan(y - 8);
      expect(textBox.bottom).toBeLessThan(y + height + 8);
      expect(textBox.left).toBeGreaterThanOrEqual(x);
      expect(textBox.right).toBeLessThanOrEqual(x + width);
    };
    await page.goto('/reminder-details');
    const timeButton = page.getByRole('button', { name: /زمان یادآوری/ });
    await expectInside(timeButton.getByText('00:00'), timeButton);

    // Fill the basket before opening its page, so that the steps of the checkout are shown.
    await fillBasket(gateway, { 'Product:101': 1 });
    await page.goto('/basket');
    const checkoutStep = page.getByRole('listitem').filter({ hasText: 'پرداخت' }).first();
    await expectInside(checkoutStep.getByText('پرداخت'), checkoutStep);

    await page.goto('/analysis');
    const editButton = page.getByRole('button', { name: 'ویرایش پریود' });
    // The text is compared with the button's parent element, not with the button, so the parent is
    // the box that it must not leave.
    await expectInside(editButton.getByText('ویرایش پریود'), editButton.locator('..'));
    await button(page, /^نمایش جزئیات/)
      .first()
      .click();
    const phases = page.getByTestId('callout');
    // `all` doesn't wait for elements. Wait until the last phase is fully visible, so that the
    // loop neither runs over an incomplete list nor measures too early.
    await expect(phases.last()).toHaveCSS('opacity', '1');
    for (const phase of await phases.all()) await expectInside(phase, page.getByTestId('cycle-details'));
  });

  test('headings, cards, comments and questions are not cut off', async ({ page, text }) => {
    await page.goto('/home');
    // Browsers round scroll and client sizes to whole pixels, so a difference of 1 can occur
    // although nothing is cut off. That is why the limit is 2.
    expect(await getCutOffPixels(text('باور نادرست درباره تنبلی تخمدان', { exact: false }))).toBeLessThan(2);
    await page.goto('/shop');
    expect(await getCutOffPixels(page.getByRole('heading', { name: 'دسته‌بندی کالاها' }))).toBeLessThan(2);
    await page.goto('/article-details/7');
    expect(await getCutOffPixels(page.getByRole('link', { name: /^سارا/ }))).toBeLessThan(2);
    await page.goto('/community-post/102');
    expect(await getCutOffPixels(text('چند وقتی است', { exact: false }).locator('..'))).toBeLessThan(2);
    // The doctor's description shows three lines, which are 144 pixels high at this text size.
    await page.goto('/doctor-detail/12/5');
    const description = text('بیش از ده سال', { exact: false }).locator('..');
    // Three lines in 144 pixels are 48 pixels each. An exact value notices both a missing line and
    // a line that is partly visible.
    expect(await description.evaluate(({ clientHeight }) => clientHeight)).toBe(144);
  });

  test('product cards show the whole name and price on a small phone', async ({ gateway, page }) => {
    // With one piece in the basket, the card shows its quantity buttons, which take up space near
    // the price.
    await fillBasket(gateway, { 'Product:12': 1 });
    await page.setViewportSize({ width: 320, height: 844 });
    // The shop's start page shows narrow cards in a row. The category page shows cards over the full width.
    for (const path of ['/shop', `/products/category/${toGlobalId('Category:2')}`]) {
      await page.goto(path);
      const card = page.getByRole('link', { name: /لاک ناخن گیاهی/ }).first();
      const productName = card.getByText('لاک ناخن گیاهی', { exact: true });
      expect(
        await productName.evaluate((element) => element.scrollHeight - element.clientHeight),
      ).toBeLessThan(2);
      const getBottom = (locator: Locator) =>
        locator.evaluate((element) => element.getBoundingClientRect().bottom);
      const price = card.getByText('85,000', { exact: true });
      expect(await getBottom(price)).toBeLessThan(await getBottom(card));
      // The quantity buttons must not cover the price.
      const quantityButtonsBox = await button(page, 'لاک ناخن گیاهی، 1 عدد در سبد خرید')
        .first()
        .boundingBox();
      const { x = 0, y = 0, height = 0 } = (await price.boundingBox()) ?? {};
      // The fallbacks make the check fail if the buttons have no box. Their right edge is then `x
      // + 1` and their top is 0, so the price is neither to the right of them nor above them.
      const [buttonsRight, buttonsTop] = [
        (quantityButtonsBox?.x ?? x) + (quantityButtonsBox?.width ?? 1),
        quantityButtonsBox?.y ?? 0,
      ];
      // Either position is fine: the price may start to the right of the buttons or end above
      // them. Two boxes that overlap fulfil neither condition.
      expect(x > buttonsRight || y + height < buttonsTop).toBe(true);
    }
  });

  test('the map pin, the phone number of the shop and vouchers are fully visible on a small phone', async ({
    page,
    text,
  }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    const getBox = async (element: Locator) => {
      const { x = 0, y = 0, height = 0 } = (await element.boundingBox()) ?? {};
      return { left: x, top: y, bottom: y + height };
    };
    await page.goto('/address-detail');
    // Dismiss the question that the page shows first, then measure the map. The pin must end above
    // both the location button and the text of the panel.
    await clickButton(page, 'فعلا نه');
    const pinBox = await getBox(page.getByTestId('mapMarker'));
    expect(pinBox.bottom).toBeLessThan((await getBox(button(page, 'برو به موقعیت من'))).top);
    expect(pinBox.bottom).toBeLessThan((await getBox(text('انتخاب موقعیت مکانی'))).top);

    await page.goto('/my-orders');
    // On a right-to-left page, content that is too wide runs out at the left edge, so a positive
    // left position shows that the start of the number is visible.
    expect((await getBox(text('02191009100'))).left).toBeGreaterThan(0);

    await page.goto('/clinic-checkout/R2');
    await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
    // Measure both positions in one step, because the sheet may still be moving.
    const spaceBelowText = await page
      .getByRole('dialog')
      .getByRole('radio')
      .first()
      .evaluate((voucher) => {
        const getBottom = (element?: Element) => element?.getBoundingClientRect().bottom ?? 0;
        // Subtracts the bottom of the last text from the bottom of the voucher. For example, 500 -
        // 488 leaves 12 pixels below the text, while a negative result would mean that the text
        // sticks out.
        return getBottom(voucher) - getBottom([...voucher.querySelectorAll('[dir]')].at(-1));
      });
    expect(spaceBelowText).toBeGreaterThan(0);
  });

  test('titles, questions, buttons and error messages are not cut off on a small phone', async ({
    gateway,
    page,
    text,
  }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    const expectNotCutOff = async (element: Locator) =>
      expect(await getCutOffPixels(element)).toBeLessThan(2);
    await page.goto('/edit-cycle-info');
    await expectNotCutOff(page.getByRole('heading', { name: 'ویرایش اطلاعات سیکل' }));
    await page.goto('/edit-profile');
    await expectNotCutOff(text('09123456789').last().locator('..'));
    await page.goto('/shop');
    // The heading is a single word. It must stay on one line, because a word must not be broken into two lines.
    const heading = page.getByRole('heading', { name: 'پرفروش‌ترین‌ها' });
    expect((await heading.boundingBox())?.height).toBeLessThan(60);
    await page.goto('/reminder-details/1');
    await expectNotCutOff(button(page, 'تاریخ پایان مصرف دارو خود را وارد کنید').locator('[dir]').first());
    await page.goto('/add-article-comment/7');
    await expectNotCutOff(text('در حال حاضر نظرات شما', { exact: false }));
    await page.goto('/onboarding/false');
    await expectNotCutOff(page.getByRole('heading', { name: /^آخرین پریودت/ }));
    // A finished session with a single closing message, in which the assistant shows the button
    // that is measured below. The override must be set before the page opens.
    const nodes = [{ id: 13, kind: 'info', title: 'ممنون', asked_at: NOW }];
    const body = { session_id: 7, finished: true, nodes };
    await gateway.overrideResponse({ path: 'wellbeing/v1/assistant/flows/sessions/', body });
    await page.goto('/assist');
    await expectNotCutOff(button(page, 'راضی نبودم'));
    // Nine failures also cover repeated attempts, so the start page ends up with the error message
    // whose size is checked.
    await gateway.overrideResponse({ path: 'v2/period/', status: 500, times: 9 });
    await page.goto('/');
    await expectNotCutOff(page.getByRole('main').getByRole('alert'));
  });
});

test('names and titles are not cut off on a small phone with texts of normal size', async ({
  page,
  signIn,
}) => {
  // The list only renders symptoms that are visible. Make the page tall enough for all of them.
  await page.setViewportSize({ width: 320, height: 2400 });
  await signIn({ now: NOW });
  await page.goto('/add-symptoms');
  const rashCheckbox = page.getByRole('checkbox', { name: 'قرمزی یا خارش' });
  expect(await getCutOffPixels(rashCheckbox.locator('[dir]'))).toBeLessThan(2);
  await page.goto('/doctor-categories/0');
  // Wait for this button before measuring the heading. An element that appears later could still
  // change the space that the heading gets.
  await expect(button(page, 'مشاوره‌های من، پیام جدید')).toBeVisible();
  expect(await getCutOffPixels(page.getByRole('heading', { name: 'مشاوره آنلاین' }))).toBeLessThan(2);
});

test.describe('in a window with little height', () => {
  // Searches inside the dialog, so that a button with the same label on the page behind it can't
  // be matched.
  const saveButton = (page: Page) => button(page.getByRole('dialog'), 'ذخیره');

  test('cycle settings can be changed on a phone in landscape orientation', async ({ page, signIn }) => {
    await page.setViewportSize({ width: 667, height: 375 });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/edit-cycle-info');
    const wheel = page.getByRole('slider');
    await button(page, /تاریخ تولد/).click();
    await expect(wheel).toBeVisible();
    // Move the focus while the dialog is still opening. The wheel must still show the saved year of birth, 1375.
    // Its first year is 1330, and each year is 58 pixels high.
    await page.keyboard.press('Tab');
    await expect(wheel).toBeFocused();
    // The year 1375 is 45 rows below the first one, so the wheel must be scrolled by about 45 × 58
    // = 2610 pixels. Rounding accepts a position that is less than half a row off.
    await expect.poll(() => wheel.evaluate(({ scrollTop }) => Math.round(scrollTop / 58))).toBe(1375 - 1330);
    await page.keyboard.press('Escape');
    // The next dialog has a wheel too. Wait until this one is gone, or the following checks could
    // use the old wheel.
    await expect(wheel).toHaveCount(0);

    const cycleLengthButton = button(page, /تعداد روز سیکل/);
    await cycleLengthButton.click();
    await expect(wheel).toBeInViewport({ ratio: 1 });
    await wheel.press('ArrowDown');
    await expect(saveButton(page)).toBeInViewport({ ratio: 1 });
    await saveButton(page).click();
    // The new length must appear on the page behind the dialog, so this covers the key press as
    // well as saving.
    await expect(cycleLengthButton).toContainText(createTextPattern('29', { exact: false }));
  });

  test('in the date dialog, the month scrolls and the buttons stay visible', async ({ page, signIn }) => {
    await page.setViewportSize({ width: 375, height: 553 });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/reminder-details');
    await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
    await expect(saveButton(page)).toBeInViewport({ ratio: 1 });
    // The 30th is at the end of the month and can be outside the visible part, so Playwright
    // scrolls to it before the click. Counted from 22 December 2025, which is 1 Dey, it is
    // Tuesday, 20 January 2026.
    await page.getByRole('radio', { name: createTextPattern('سه‌شنبه 30 دی') }).click();
    await saveButton(page).click();
    // Accepts the day in Latin or Persian digits.
    await expect(button(page, /30 دی|۳۰ دی/)).toBeVisible();
  });
});

test('in forced colours mode, selected options and switches have an outline', async ({ page, signIn }) => {
  await signIn({ now: NOW });
  // In this mode the browser replaces background colours, so a selection that is marked by colour
  // alone would be invisible. An outline stays visible.
  await page.emulateMedia({ forcedColors: 'active' });
  await page.goto('/add-symptoms');
  const moodCheckbox = page.getByRole('checkbox', { name: 'آرام' });
  // Without an outline before the click, the solid outline afterwards must come from the
  // selection.
  await expect(moodCheckbox).toHaveCSS('outline-style', 'none');
  await moodCheckbox.click();
  await expect(moodCheckbox).toHaveCSS('outline-style', 'solid');
  await page.goto('/symptom-setting');
  await expect(page.getByRole('switch').first().locator('[aria-hidden] > *')).toHaveCSS(
    'outline-style',
    'solid',
  );
});
