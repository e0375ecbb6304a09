import type { Locator, Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** How much of a text is cut. */
const missing = (shown: Locator) =>
  shown.evaluate(({ scrollWidth, clientWidth, scrollHeight, clientHeight }) =>
    Math.max(scrollWidth - clientWidth, scrollHeight - clientHeight),
  );

test.describe('with all texts twice as large', () => {
  test.use({ isMobile: true, hasTouch: true });
  test.beforeEach(async ({ context, signIn }) => {
    await context.addInitScript(() => {
      const sheet = new CSSStyleSheet();
      sheet.replaceSync('html { -webkit-text-size-adjust: 200% !important }');
      document.adoptedStyleSheets = [sheet];
    });
    await signIn({ now: NOW });
  });

  test('tab bar and dial hold theirs, and others grow', async ({ page, text }) => {
    await page.goto('/home');
    const boxOf = async (element: ReturnType<typeof text>) => {
      const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
      return { left: x, top: y, right: x + width, bottom: y + height, height };
    };
    const dial = await boxOf(page.getByTestId('dial'));
    const edit = await boxOf(page.getByRole('button', { name: 'ویرایش پریود' }));
    const label = await boxOf(text('مقالات'));
    expect(edit.left).toBeGreaterThan(dial.left + 30);
    expect(edit.right).toBeLessThan(dial.right - 30);
    expect(label.bottom).toBeLessThanOrEqual(844);
    expect((await boxOf(text('PMS'))).height).toBeGreaterThan(1.4 * label.height);
  });

  test('the days of a month stay in their circles', async ({ page }) => {
    await page.goto('/calendar');
    const today = page.getByRole('button', { name: /امروز/ });
    const number = await today.evaluate((element) => {
      const range = document.createRange();
      range.selectNodeContents(element);
      const { top, height } = range.getBoundingClientRect();
      return top + height / 2;
    });
    const circle = await page.locator('[data-testid=day-2025-12-22][opacity="1"]').boundingBox();
    expect(Math.abs(number - ((circle?.y ?? 0) + (circle?.height ?? 0) / 2))).toBeLessThan(4);
  });

  test('a time, the steps of a purchase, a button beside a text and the phases of a cycle stay in their boxes', async ({
    gateway,
    page,
  }) => {
    const sidesOf = (what: Locator) =>
      what.evaluate((element) => {
        const range = document.createRange();
        range.selectNodeContents(element);
        const { top, right, bottom, left } = range.getBoundingClientRect();
        return { top, right, bottom, left };
      });
    const expectWithin = async (what: Locator, box: Locator) => {
      const text = await sidesOf(what);
      const { x = 0, y = 0, width = 0, height = 0 } = (await box.boundingBox()) ?? {};
      // The letters themselves are lower than their line.
      expect(text.top).toBeGreaterThan(y - 8);
      expect(text.bottom).toBeLessThan(y + height + 8);
      expect(text.left).toBeGreaterThanOrEqual(x);
      expect(text.right).toBeLessThanOrEqual(x + width);
    };
    await page.goto('/reminder-details');
    const time = page.getByRole('button', { name: /زمان یادآوری/ });
    await expectWithin(time.getByText('00:00'), time);

    await fillBasket(gateway, { 'Product:101': 1 });
    await page.goto('/basket');
    const step = page.getByRole('listitem').filter({ hasText: 'پرداخت' }).first();
    await expectWithin(step.getByText('پرداخت'), step);

    await page.goto('/analysis');
    const edit = page.getByRole('button', { name: 'ویرایش پریود' });
    await expectWithin(edit.getByText('ویرایش پریود'), edit.locator('..'));
    await button(page, /^نمایش جزئیات/)
      .first()
      .click();
    const phases = page.getByTestId('callout');
    await expect(phases.last()).toHaveCSS('opacity', '1');
    for (const phase of await phases.all()) await expectWithin(phase, page.getByTestId('cycle-details'));
  });

  test('a heading, a card, a comment and a long question show as many words as ever', async ({
    page,
    text,
  }) => {
    await page.goto('/home');
    expect(await missing(text('باور نادرست درباره تنبلی تخمدان', { exact: false }))).toBeLessThan(2);
    await page.goto('/shop');
    expect(await missing(page.getByRole('heading', { name: 'دسته‌بندی کالاها' }))).toBeLessThan(2);
    await page.goto('/article-details/7');
    expect(await missing(page.getByRole('link', { name: /^سارا/ }))).toBeLessThan(2);
    await page.goto('/community-post/102');
    expect(await missing(text('چند وقتی است', { exact: false }).locator('..'))).toBeLessThan(2);
    // Three lines of it.
    await page.goto('/doctor-detail/12/5');
    const history = text('بیش از ده سال', { exact: false }).locator('..');
    expect(await history.evaluate(({ clientHeight }) => clientHeight)).toBe(144);
  });

  test('no card of a product cuts its name or its price', async ({ gateway, page }) => {
    await fillBasket(gateway, { 'Product:12': 1 });
    await page.setViewportSize({ width: 320, height: 844 });
    // In a row, and as wide as the page.
    for (const address of ['/shop', `/products/category/${toGlobalId('Category:2')}`]) {
      await page.goto(address);
      const card = page.getByRole('link', { name: /لاک ناخن گیاهی/ }).first();
      const name = card.getByText('لاک ناخن گیاهی', { exact: true });
      expect(await name.evaluate((text) => text.scrollHeight - text.clientHeight)).toBeLessThan(2);
      const bottomOf = (element: typeof card) =>
        element.evaluate((shown) => shown.getBoundingClientRect().bottom);
      const price = card.getByText('85,000', { exact: true });
      expect(await bottomOf(price)).toBeLessThan(await bottomOf(card));
      // Nor does the button lie on it.
      const stepper = await button(page, 'لاک ناخن گیاهی، 1 عدد در سبد خرید').first().boundingBox();
      const { x = 0, y = 0, height = 0 } = (await price.boundingBox()) ?? {};
      const [right, top] = [(stepper?.x ?? x) + (stepper?.width ?? 1), stepper?.y ?? 0];
      expect(x > right || y + height < top).toBe(true);
    }
  });

  test('pin, voucher and the number of the shop show whole on a small phone', async ({ page, text }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    const boxOf = async (what: Locator) => {
      const { x = 0, y = 0, height = 0 } = (await what.boundingBox()) ?? {};
      return { left: x, top: y, bottom: y + height };
    };
    await page.goto('/address-detail');
    await clickButton(page, 'فعلا نه');
    const pin = await boxOf(page.getByTestId('mapMarker'));
    expect(pin.bottom).toBeLessThan((await boxOf(button(page, 'برو به موقعیت من'))).top);
    expect(pin.bottom).toBeLessThan((await boxOf(text('انتخاب موقعیت مکانی'))).top);

    await page.goto('/my-orders');
    expect((await boxOf(text('02191009100'))).left).toBeGreaterThan(0);

    await page.goto('/clinic-checkout/R2');
    await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
    // The sheet may still move.
    const room = await page
      .getByRole('dialog')
      .getByRole('radio')
      .first()
      .evaluate((voucher) => {
        const bottomOf = (element?: Element) => element?.getBoundingClientRect().bottom ?? 0;
        return bottomOf(voucher) - bottomOf([...voucher.querySelectorAll('[dir]')].at(-1));
      });
    expect(room).toBeGreaterThan(0);
  });

  test('no title, question, answer or message of a failure is cut on a small phone', async ({
    gateway,
    page,
    text,
  }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    const expectWhole = async (what: Locator) => expect(await missing(what)).toBeLessThan(2);
    await page.goto('/edit-cycle-info');
    await expectWhole(page.getByRole('heading', { name: 'ویرایش اطلاعات سیکل' }));
    await page.goto('/edit-profile');
    await expectWhole(text('09123456789').last().locator('..'));
    await page.goto('/shop');
    // One line: its only word isn't broken.
    const heading = page.getByRole('heading', { name: 'پرفروش‌ترین‌ها' });
    expect((await heading.boundingBox())?.height).toBeLessThan(60);
    await page.goto('/reminder-details/1');
    await expectWhole(button(page, 'تاریخ پایان مصرف دارو خود را وارد کنید').locator('[dir]').first());
    await page.goto('/add-article-comment/7');
    await expectWhole(text('در حال حاضر نظرات شما', { exact: false }));
    await page.goto('/onboarding/false');
    await expectWhole(page.getByRole('heading', { name: /^آخرین پریودت/ }));
    const nodes = [{ id: 13, kind: 'info', title: 'ممنون', asked_at: NOW }];
    const body = { session_id: 7, finished: true, nodes };
    await gateway.overrideResponse({ path: 'wellbeing/v1/assistant/flows/sessions/', body });
    await page.goto('/assist');
    await expectWhole(button(page, 'راضی نبودم'));
    await gateway.overrideResponse({ path: 'v2/period/', status: 500, times: 9 });
    await page.goto('/');
    await expectWhole(page.getByRole('main').getByRole('alert'));
  });
});

test('a small phone shows names and titles whole', async ({ page, signIn }) => {
  // So high that all symptoms are drawn.
  await page.setViewportSize({ width: 320, height: 2400 });
  await signIn({ now: NOW });
  await page.goto('/add-symptoms');
  const rash = page.getByRole('checkbox', { name: 'قرمزی یا خارش' });
  expect(await missing(rash.locator('[dir]'))).toBeLessThan(2);
  await page.goto('/doctor-categories/0');
  await expect(button(page, 'مشاوره‌های من، پیام جدید')).toBeVisible();
  expect(await missing(page.getByRole('heading', { name: 'مشاوره آنلاین' }))).toBeLessThan(2);
});

test.describe('in a low window', () => {
  const save = (page: Page) => button(page.getByRole('dialog'), 'ذخیره');

  test('she changes her cycle on a phone held sideways', async ({ page, signIn }) => {
    await page.setViewportSize({ width: 667, height: 375 });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/edit-cycle-info');
    const wheel = page.getByRole('slider');
    await button(page, /تاریخ تولد/).click();
    await expect(wheel).toBeVisible();
    // The focus comes while it is still on its way.
    await page.keyboard.press('Tab');
    await expect(wheel).toBeFocused();
    await expect.poll(() => wheel.evaluate(({ scrollTop }) => Math.round(scrollTop / 58))).toBe(1375 - 1330);
    await page.keyboard.press('Escape');
    await expect(wheel).toHaveCount(0);

    const row = button(page, /تعداد روز سیکل/);
    await row.click();
    await expect(wheel).toBeInViewport({ ratio: 1 });
    await wheel.press('ArrowDown');
    await expect(save(page)).toBeInViewport({ ratio: 1 });
    await save(page).click();
    await expect(row).toContainText(createTextPattern('29', { exact: false }));
  });

  test('a month scrolls above the buttons of its dialog', async ({ page, signIn }) => {
    await page.setViewportSize({ width: 375, height: 553 });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/reminder-details');
    await clickButton(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
    await expect(save(page)).toBeInViewport({ ratio: 1 });
    await page.getByRole('radio', { name: createTextPattern('سه‌شنبه 30 دی') }).click();
    await save(page).click();
    await expect(button(page, /30 دی|۳۰ دی/)).toBeVisible();
  });
});

test('in forced colours an outline tells what is chosen, and where a switch stands', async ({
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.emulateMedia({ forcedColors: 'active' });
  await page.goto('/add-symptoms');
  const mood = page.getByRole('checkbox', { name: 'آرام' });
  await expect(mood).toHaveCSS('outline-style', 'none');
  await mood.click();
  await expect(mood).toHaveCSS('outline-style', 'solid');
  await page.goto('/symptom-setting');
  await expect(page.getByRole('switch').first().locator('[aria-hidden] > *')).toHaveCSS(
    'outline-style',
    'solid',
  );
});
