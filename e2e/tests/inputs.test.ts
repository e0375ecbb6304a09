import type { Locator, Page } from '@playwright/test';
import { createTextPattern, expect, normalizeText, test } from '../fixtures.ts';

const open = async (page: Page, query = '') => {
  await page.goto(`/kit/inputs${query}`);
  await expect(page.getByTestId('TimeProgress')).toBeVisible();
};

/** What a piece of the page has called so far, or the calls of one name. */
const callsOf = async (section: Locator, name = '') => {
  const lines = (await section.getByTestId('calls').textContent())?.split('\n') ?? [];
  return lines.filter((line) => line.startsWith(name)).map(normalizeText);
};

test.beforeEach(({ gateway: _ }) => undefined);

test.describe('with the clock in hand', () => {
  test.beforeEach(async ({ page }) => {
    await page.clock.install();
    await open(page);
    await page.clock.pauseAt(Date.now() + 60_000);
  });

  test('a search follows the text once it rests', async ({ page }) => {
    const section = page.getByTestId('SearchInput');
    const searches = () => callsOf(section, 'onSearch');
    expect(await searches()).toEqual(['onSearch("")']);

    const field = section.getByRole('searchbox');
    await field.pressSequentially('در۲');
    await page.clock.runFor(699);
    expect(await callsOf(section, 'onChangeText')).toEqual(
      ['د', 'در', 'در2'].map((text) => `onChangeText("${text}")`),
    );
    await expect(field).toHaveValue('در۲');
    expect(await searches()).toHaveLength(1);
    await page.clock.runFor(1);
    await expect.poll(searches).toEqual(['onSearch("")', 'onSearch("در2")']);

    await field.press('End');
    await field.pressSequentially('ه');
    await page.clock.runFor(300);
    await field.press('Backspace');
    await page.clock.runFor(2000);
    expect(await searches()).toHaveLength(2);

    await section.getByRole('button', { name: 'انصراف' }).click();
    await expect(field).toHaveValue('');
    await expect(field).not.toBeFocused();
    await page.clock.runFor(700);
    await expect.poll(searches).toEqual(['onSearch("")', 'onSearch("در2")', 'onSearch("")']);
    expect((await callsOf(section)).slice(-4)).toEqual([
      'setIsSearching(false)',
      'onCancel()',
      'onSearch("")',
      'setIsSearching(false)',
    ]);
  });

  test('a countdown shows the right time after a sleep', async ({ page }) => {
    const section = page.getByTestId('Timer');
    const timer = section.getByRole('timer');
    await section.getByRole('button').click();
    await expect(timer).toHaveText('02:00');
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 60_000);
    await page.clock.runFor(1000);
    await expect(timer).toHaveText('00:59');
    expect(await callsOf(section, 'on')).toEqual([]);
    await page.clock.runFor(59_000);
    await expect(timer).toHaveText('00:00');
    expect(await callsOf(section, 'on')).toEqual(['onTimerFinished()']);
  });

  test('a bar fills over its time, also for those who want no motion', async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    const section = page.getByTestId('TimeProgress');
    const press = (name: string) => section.getByRole('button', { name }).click();
    await press('پخش');
    await page.clock.runFor(400);
    await press('ایست');
    await page.clock.runFor(2000);
    expect(await callsOf(section, 'on')).toEqual([]);
    await press('پخش');
    await page.clock.runFor(500);
    expect(await callsOf(section, 'on')).toEqual([]);
    await page.clock.runFor(200);
    await expect.poll(() => callsOf(section, 'on')).toEqual(['onEnd()']);
  });
});

test('a field says what is wrong, and nothing moves for it', async ({ page, checkAccessibility }) => {
  await open(page);
  const section = page.getByTestId('Input');
  const field = section.getByRole('textbox', { name: 'شماره موبایل' });
  const below = section.getByRole('button');
  const { y } = (await below.boundingBox()) ?? {};

  // Beside the field, on the edge of its box.
  const box = await field.boundingBox();
  if (!box) throw new Error('The field has no place.');
  await page.mouse.click(box.x - 8, box.y + 20);
  await expect(field).not.toBeFocused();
  await field.click();
  expect(await callsOf(section)).toEqual(['onFocus()', 'onFocus("event")']);

  await field.fill('9123456789');
  await below.click();
  await expect(field).toHaveAccessibleDescription(createTextPattern('شماره موبایل باید با 09 شروع شود.'));
  expect((await below.boundingBox())?.y).toBe(y);
  await checkAccessibility();

  await expect(field).toHaveAttribute('type', 'tel');
  await expect(field).toHaveAttribute('autocomplete', 'tel');
  const code = page.getByRole('textbox', { name: 'کد', exact: true });
  await expect(code).toHaveAttribute('inputmode', 'numeric');
  await expect(code).toHaveAttribute('autocomplete', 'one-time-code');
  const card = page.getByRole('textbox', { name: 'شماره کارت' });
  await card.pressSequentially('12a345');
  await expect(card).toHaveValue('1234-5');
});

test('a search that only leads elsewhere is one button', async ({ page }) => {
  await open(page);
  const section = page.getByTestId('SearchInput variants');
  await section.getByRole('button', { name: 'جست‌وجوی متخصص' }).click();
  await page.keyboard.type('درد');
  await page.keyboard.press('Enter');
  expect(await callsOf(section)).toEqual(['onPressContainer()', 'onPressContainer()']);
});

for (const zoom of [1, 1.1])
  test(`a wheel comes to rest on a row at a zoom of ${zoom}`, async ({ browser, baseURL }) => {
    const page = await browser.newPage({
      baseURL,
      deviceScaleFactor: zoom,
      viewport: { width: Math.round(390 / zoom), height: Math.round(844 / zoom) },
    });
    await open(page);
    const section = page.getByTestId('WheelPicker');
    const wheel = section.getByRole('slider');
    const scrollTo = (top: number) =>
      wheel.evaluate((element, to) => {
        element.scrollTop = to;
      }, top);
    const offset = () => wheel.evaluate((element) => Math.round(element.scrollTop));

    await scrollTo(190);
    await expect.poll(() => callsOf(section, 'on')).toEqual(['onChange({"label":"ردیف 3","value":3}, 3)']);
    expect(await offset()).toBe(174);
    await scrollTo(176);
    await expect.poll(offset).toBe(174);
    await wheel.press('ArrowDown');
    await expect.poll(offset).toBe(232);
    await expect(wheel).toHaveAttribute('aria-valuetext', 'ردیف 4');
    expect(await callsOf(section, 'on')).toHaveLength(2);
    await page.close();
  });

test('a long field shows its hint', async ({ page }) => {
  await open(page);
  const field = page.getByTestId('Input variants').locator('textarea');
  // It would lie beside the field.
  expect(await field.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('a mouse reaches each row of a wheel', async ({ page }) => {
  await open(page);
  const wheel = page.getByTestId('WheelPicker').getByRole('slider');
  const stands = async (row: number) => {
    await expect(wheel).toHaveAttribute('aria-valuetext', `ردیف ${row}`);
    await expect.poll(() => wheel.evaluate(({ scrollTop }) => Math.round(scrollTop))).toBe(58 * row);
  };
  await wheel.hover();
  await page.mouse.wheel(0, 120);
  await stands(1);
  // She turns on before the wheel is there.
  for (let notch = 0; notch < 3; notch += 1) await page.mouse.wheel(0, 120);
  await stands(4);
  await page.mouse.wheel(0, -120);
  await stands(3);
  await wheel.getByText('ردیف 5').click();
  await stands(5);
  await wheel.getByText('ردیف 4').click();
  await stands(4);
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  for (const browser of ['that tells when a scroll ends', 'that does not'])
    test(`a finger that rests on the wheel has not chosen yet, in a browser ${browser}`, async ({ page }) => {
      if (browser === 'that does not')
        await page.addInitScript(() => {
          for (let owner: object = window; owner; owner = Object.getPrototypeOf(owner))
            Reflect.deleteProperty(owner, 'onscrollend');
        });
      await page.clock.install();
      await open(page);
      const section = page.getByTestId('WheelPicker');
      const wheel = section.getByRole('slider');
      await wheel.scrollIntoViewIfNeeded();
      const { x, y } = (await wheel.boundingBox()) ?? { x: 0, y: 0 };
      const client = await page.context().newCDPSession(page);
      const touch = (type: string, to?: number) =>
        client.send('Input.dispatchTouchEvent', {
          type: type as 'touchMove',
          touchPoints: to === undefined ? [] : [{ x: x + 50, y: y + to }],
        });

      await touch('touchStart', 250);
      for (let to = 240; to >= 100; to -= 10) await touch('touchMove', to);
      await expect.poll(() => wheel.evaluate((element) => element.scrollTop)).toBeGreaterThan(100);
      await page.clock.runFor(1000);
      expect(await callsOf(section, 'on')).toEqual([]);
      await touch('touchEnd');
      await expect.poll(() => callsOf(section, 'on')).toHaveLength(1);
      expect(await wheel.evaluate((element) => Math.round(element.scrollTop) % 58)).toBe(0);
    });
});

test('a number wheel starts with its first choice', async ({ page }) => {
  await open(page);
  const standing = (section: Locator) =>
    section.getByRole('slider').evaluate((element) => Math.round(element.scrollTop / 58));

  const days = page.getByTestId('Picker 1 to 12');
  expect(await callsOf(days)).toEqual(['onChange({"label":"5","value":5})']);
  await expect.poll(() => standing(days)).toBe(4);
  await expect(days.getByRole('slider')).toHaveAttribute('aria-valuetext', '5 روز');
  const around = page.getByTestId('Picker -5 to 5');
  await expect.poll(() => standing(around)).toBe(5);
  await expect(around.getByRole('slider')).toHaveAttribute('aria-valuetext', '0');
});

test('filters stand in the address and are found again', async ({ page }) => {
  const query = (pairs: Record<string, string>) => `?${new URLSearchParams(pairs)}`.replaceAll('+', '%20');
  const wanted = { 'category[0]': '3', 'category[1]': '7', online: 'true', name: 'درد' };
  const filter = async () => JSON.parse((await page.getByTestId('filter').textContent()) ?? '');
  const address = () => Object.fromEntries(new URL(page.url()).searchParams);
  const press = (name: string) => page.getByRole('button', { name }).click();

  await page.clock.install();
  await open(page, query(wanted));
  const read = { category: ['3', '7'], online: true, name: 'درد' };
  expect(await filter()).toEqual(read);
  await press('به ترتیب قیمت');
  await expect.poll(address).toEqual({ ...wanted, ordering: 'price' });
  await page.reload();
  await expect.poll(filter).toEqual({ ...read, ordering: 'price' });

  const ways: [string, () => Promise<unknown>][] = [
    ['سارا', () => page.goBack()],
    ['مینا', () => press('بازگشت')],
  ];
  for (const [name, back] of ways) {
    await page.getByLabel('نام پزشک').fill(name);
    await press('صفحه بعد');
    await expect(page).toHaveURL(/next$/);
    await page.clock.runFor(2000);
    await expect(page).toHaveURL(/next$/);
    await back();
    await expect.poll(address).toEqual({ ...wanted, ordering: 'price', name });
    expect(await filter()).toEqual({ ...read, ordering: 'price', name });
    await page.reload();
    await expect.poll(filter).toEqual({ ...read, ordering: 'price', name });
  }
});
