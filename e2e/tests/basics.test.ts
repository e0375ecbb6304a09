import type { Locator, Page } from '@playwright/test';
import { expect, forEachTheme, test } from '../fixtures.ts';

const box = async (locator: Locator) => {
  const place = await locator.boundingBox();
  if (!place) throw new Error(`Not on the page: ${locator}`);
  return { ...place, right: place.x + place.width };
};

const fontSize = (locator: Locator) =>
  locator.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize));

const tapMiddle = async (page: Page, locator: Locator) => {
  await locator.scrollIntoViewIfNeeded();
  const { x, y, width, height } = await box(locator);
  await page.mouse.click(x + width / 2, y + height / 2);
};

test.beforeEach(async ({ gateway: _, page }) => {
  await page.goto('/kit/basics');
  await expect(page.getByTestId('plain')).toBeVisible();
  await page.evaluate(() => document.fonts.ready);
});

test('a button takes presses only while it may', async ({ page }) => {
  const expected = {
    plain: 1,
    disabled: 0,
    loading: 0,
    disabledWithoutStyle: 0,
    onPressInDisabled: 1,
    'onPressInDisabled disabled': 1,
    'onPressInDisabled loading': 1,
    'onPressInDisabled disabledWithoutStyle': 0,
    'let through': 1,
  };
  for (const state of Object.keys(expected)) await tapMiddle(page, page.getByTestId(state));
  const presses = Object.keys(expected).map(async (state) => [
    state,
    Number(await page.getByTestId(`${state} presses`).textContent()),
  ]);
  expect(Object.fromEntries(await Promise.all(presses))).toEqual(expected);
});

test('a small button is hit from a little beside it', async ({ page }) => {
  const { x, y, width } = await box(page.getByTestId('plain'));
  const presses = page.getByTestId('plain presses');
  await page.mouse.click(x + width / 2, y - 8);
  await expect(presses).toHaveText('0');
  await page.mouse.click(x + width / 2, y - 4);
  await expect(presses).toHaveText('1');
});

test('a long label is written smaller, and what stands around a label has its place', async ({
  page,
  text,
}) => {
  const long = page.getByTestId('long').locator(text('مشاهده همه نظرات کاربران درباره این محصول'));
  const short = page.getByTestId('short').locator(text('ثبت'));
  expect(await fontSize(long)).toBeLessThan(16);
  expect(await fontSize(short)).toBe(16);
  const [label, button] = [await box(long), await box(page.getByTestId('long'))];
  expect(button.width).toBe(220);
  expect(label.x).toBeGreaterThanOrEqual(button.x);
  expect(label.right).toBeLessThanOrEqual(button.right);
  expect(label.height).toBeLessThan(2 * (await fontSize(long)));
  expect(await long.evaluate((element) => element.scrollWidth - element.clientWidth)).toBeLessThanOrEqual(0);

  const around = page.getByTestId('around');
  const parts = ['expandMore', '2', 'فیلتر', '1', 'filter'].map((part) =>
    /^[a-z]/i.test(part) ? around.getByTestId(part) : around.locator(text(part)),
  );
  const lefts = await Promise.all(parts.map(async (part) => (await box(part)).x));
  expect(lefts).toEqual([...lefts].sort((one, other) => one - other));
});

test('the stepper shows what the basket holds and never opens its card', async ({ page, text }) => {
  const basket = page.getByTestId('basket');
  const count = (value: string) => expect(basket.locator(text(value))).toBeVisible();
  const plus = basket.getByTestId('plus');
  const loader = basket.getByRole('progressbar');

  const answer = async () => {
    await expect(loader).toBeVisible();
    await page.clock.runFor(500);
    await expect(loader).toBeHidden();
  };
  await page.clock.install();
  await page.reload();
  await count('2');
  await page.clock.pauseAt(Date.now() + 60_000);

  // The first step is refused. Impatient taps and keys do nothing.
  await tapMiddle(page, plus);
  await expect(loader).toBeVisible();
  await tapMiddle(page, plus);
  await page.keyboard.press('Enter');
  await answer();
  await count('2');

  await page.keyboard.press('Enter');
  await answer();
  await count('3');
  await tapMiddle(page, plus);
  await answer();
  await count('4');
  // At its limit plus is disabled, and still no way into the card.
  await tapMiddle(page, plus);

  for (const left of ['3', '2', '1']) {
    await tapMiddle(page, basket.getByTestId('minus'));
    await answer();
    await count(left);
  }
  await tapMiddle(page, basket.getByTestId('delete'));
  await expect(page.getByTestId('removed')).toHaveText('1');
  await count('1');
  await expect(page.getByTestId('opened')).toHaveText('0');

  await page.getByRole('link').filter({ has: basket }).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('opened')).toHaveText('1');
});

test('sections open one at a time or side by side, and grow with their content', async ({ page, text }) => {
  const changes = { Accordion: '[[0],[2]]', 'Accordion expandMultiple': '[[0],[0,2]]' };
  for (const [title, expected] of Object.entries(changes)) {
    const section = page.getByTestId(title);
    const headers = section.getByRole('button', { expanded: false });
    await headers.first().click();
    await headers.last().click();
    await expect(section.getByTestId('changes')).toHaveText(expected);
  }
  const single = page.getByTestId('Accordion');
  await expect(single.getByRole('button', { expanded: true })).toHaveCount(1);
  await expect(single.getByText('۲۱ تا ۳۵')).toBeHidden();

  const more = single.getByRole('button', { name: 'بیشتر' });
  const next = single.getByTestId('changes');
  // The first answer was built, is closed and can't be reached.
  await expect(more).toHaveCount(1);
  await expect.poll(async () => (await box(next)).y - (await box(more)).y).toBeLessThan(80);
  const before = (await box(next)).y - (await box(single)).y;
  await more.click();
  await expect.poll(async () => (await box(next)).y - (await box(single)).y).toBe(before + 128);
  await expect(single.locator(text('بیشتر')).last()).toBeInViewport();
});

test('a strip starts at its right end and keeps its place', async ({ page, text }) => {
  const strip = page.getByTestId('strip');
  const chip = (number: number) => strip.locator(text(`برچسب ${number}`));
  await strip.scrollIntoViewIfNeeded();
  expect(Math.round(390 - (await box(chip(1))).right)).toBe(20 + 12);
  await expect(page.getByTestId('offset')).toHaveText('0');

  await strip.hover();
  await page.mouse.wheel(-400, 0);
  await expect(page.getByTestId('offset')).toHaveText('400');
  await expect(chip(6)).toBeInViewport();
  await expect(chip(1)).not.toBeInViewport();
  const place = (await box(chip(6))).x;
  await page.getByRole('button', { name: 'پنج تای دیگر' }).click();
  await expect(chip(25)).toBeAttached();
  expect((await box(chip(6))).x).toBe(place);

  await page.getByRole('button', { name: 'به دهم' }).click();
  await expect
    .poll(async () => {
      const { x, right } = await box(chip(10));
      return Math.round((x + right) / 2);
    })
    .toBe(195);
});

test('an animated text draws nothing around it, and a remounted list is a new one', async ({
  page,
  text,
}) => {
  const drawings = page.getByTestId('drawings');
  await expect(drawings).toHaveAttribute('title', '1');
  await page.getByRole('button', { name: 'بشمار' }).click();
  await expect(page.getByTestId('animated')).toHaveText('60');
  await expect(drawings).toHaveAttribute('title', '1');

  const list = page.getByTestId('list');
  await list.evaluate((element) => element.scrollTo(0, 300));
  await list.locator(text('ردیف 9')).click();
  await expect(page.getByTestId('chosen').and(text('ردیف 9'))).toBeVisible();
  await page.getByRole('button', { name: 'از نو' }).click();
  await expect(page.getByTestId('chosen').and(text('هیچ‌کدام'))).toBeVisible();
  expect(await list.evaluate((element) => element.scrollTop)).toBe(0);
});

test('a slider follows finger, mouse and keys, and lets the page scroll', async ({ browser, gateway }) => {
  const page = await browser.newPage({
    baseURL: gateway.origin,
    hasTouch: true,
    viewport: { width: 390, height: 844 },
  });
  await page.goto('/kit/basics');
  const slider = page.getByRole('slider', { name: 'زمان' });
  const slides = page.getByTestId('slides');
  await slider.scrollIntoViewIfNeeded();
  const { x, y, width, height } = await box(slider);
  const middle = y + height / 2;
  const at = (second: number) => x + 22 + ((width - 44) * second) / 60;

  const device = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints });
  const scrolled = () => page.getByRole('main').evaluate((element) => element.scrollTop);
  const before = await scrolled();
  await touch('touchStart', { x: at(12), y: middle });
  for (let step = 1; step <= 12; step++)
    await touch('touchMove', { x: at(12 + step * 2), y: middle + step * 3 });
  await expect(slides).toHaveText('12 start 36');
  await touch('touchEnd');
  await expect(slides).toHaveText('36 start 36');
  expect(await scrolled()).toBe(before);

  await page.mouse.click(at(50), middle);
  await expect(slides).toHaveText('50 start 50');
  await slider.press('ArrowLeft');
  await expect(slides).toHaveText('49 start 49');

  await touch('touchStart', { x: at(30), y: middle });
  for (let step = 1; step <= 12; step++) await touch('touchMove', { x: at(30), y: middle + step * 10 });
  await touch('touchEnd');
  await expect.poll(scrolled).toBeLessThan(before);
  await expect(slides).toHaveText('49 start 49');
  await page.close();
});

test('everyone can use the pieces, in both themes and without motion', async ({
  checkAccessibility,
  page,
}) => {
  test.slow();
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, async () => {
    // These look disabled, which axe can't know.
    await checkAccessibility('[data-testid^=onPressInDisabled]');
  });
  // Only loaders go on, so that they don't look frozen. They fade.
  const moving = await page.evaluate(() =>
    document.getAnimations().map(({ effect }) => {
      const { target } = effect as KeyframeEffect;
      const fades = 'opacity' in ((effect as KeyframeEffect).getKeyframes()[0] ?? {});
      return `${target?.getAttribute('role')} ${fades ? 'fades' : 'moves'}`;
    }),
  );
  expect([...new Set(moving)]).toEqual(['progressbar fades']);

  // Space chooses too.
  const box = page.getByRole('checkbox');
  await box.focus();
  await page.keyboard.press('Space');
  await expect(box).toBeChecked();
});
