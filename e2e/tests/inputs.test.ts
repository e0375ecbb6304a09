import type { Locator, Page } from '@playwright/test';
import { createTextPattern, expect, normalizeText, test } from '../fixtures.ts';

const openInputsPage = async (page: Page, query = '') => {
  await page.goto(`/kit/inputs${query}`);
  await expect(page.getByTestId('TimeProgress')).toBeVisible();
};

/**
 * Returns the callbacks that a component has called so far, as the page lists them. With a prefix, returns only those
 * whose names start with it.
 */
const getCallbackCalls = async (section: Locator, prefix = '') => {
  const lines = (await section.getByTestId('calls').textContent())?.split('\n') ?? [];
  return lines.filter((line) => line.startsWith(prefix)).map(normalizeText);
};

test.describe('with a controlled clock', () => {
  test.beforeEach(async ({ page }) => {
    await page.clock.install();
    await openInputsPage(page);
    await page.clock.pauseAt(Date.now() + 60_000);
  });

  test('a search starts after a pause in typing, and only if the text has changed', async ({ page }) => {
    const section = page.getByTestId('SearchInput');
    const getSearches = () => getCallbackCalls(section, 'onSearch');
    expect(await getSearches()).toEqual(['onSearch("")']);

    const field = section.getByRole('searchbox');
    await field.pressSequentially('در۲');
    await page.clock.runFor(699);
    expect(await getCallbackCalls(section, 'onChangeText')).toEqual(
      ['د', 'در', 'در2'].map((text) => `onChangeText("${text}")`),
    );
    await expect(field).toHaveValue('در۲');
    expect(await getSearches()).toHaveLength(1);
    await page.clock.runFor(1);
    await expect.poll(getSearches).toEqual(['onSearch("")', 'onSearch("در2")']);

    await field.press('End');
    await field.pressSequentially('ه');
    await page.clock.runFor(300);
    await field.press('Backspace');
    await page.clock.runFor(2000);
    expect(await getSearches()).toHaveLength(2);

    await section.getByRole('button', { name: 'انصراف' }).click();
    await expect(field).toHaveValue('');
    await expect(field).not.toBeFocused();
    await page.clock.runFor(700);
    await expect.poll(getSearches).toEqual(['onSearch("")', 'onSearch("در2")', 'onSearch("")']);
    expect((await getCallbackCalls(section)).slice(-4)).toEqual([
      'setIsSearching(false)',
      'onCancel()',
      'onSearch("")',
      'setIsSearching(false)',
    ]);
  });

  test('a countdown shows the correct time after the device was in sleep mode', async ({ page }) => {
    const section = page.getByTestId('Timer');
    const timer = section.getByRole('timer');
    await section.getByRole('button').click();
    await expect(timer).toHaveText('02:00');
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 60_000);
    await page.clock.runFor(1000);
    await expect(timer).toHaveText('00:59');
    expect(await getCallbackCalls(section, 'on')).toEqual([]);
    await page.clock.runFor(59_000);
    await expect(timer).toHaveText('00:00');
    expect(await getCallbackCalls(section, 'on')).toEqual(['onTimerFinished()']);
  });

  test('a progress bar can be paused and ends on time, even with reduced motion', async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    const section = page.getByTestId('TimeProgress');
    const press = (name: string) => section.getByRole('button', { name }).click();
    await press('پخش');
    await page.clock.runFor(400);
    await press('ایست');
    await page.clock.runFor(2000);
    expect(await getCallbackCalls(section, 'on')).toEqual([]);
    await press('پخش');
    await page.clock.runFor(500);
    expect(await getCallbackCalls(section, 'on')).toEqual([]);
    await page.clock.runFor(200);
    await expect.poll(() => getCallbackCalls(section, 'on')).toEqual(['onEnd()']);
  });
});

test('the error message of a field does not move the content below it', async ({
  page,
  checkAccessibility,
}) => {
  await openInputsPage(page);
  const section = page.getByTestId('Input');
  const field = section.getByRole('textbox', { name: 'شماره موبایل' });
  const buttonBelow = section.getByRole('button');
  const { y: initialY } = (await buttonBelow.boundingBox()) ?? {};

  // Click inside the border of the field, but beside its text input. This calls `onFocus` without an event.
  const fieldBox = await field.boundingBox();
  if (!fieldBox) throw new Error('The field is not visible.');
  await page.mouse.click(fieldBox.x - 8, fieldBox.y + 20);
  await expect(field).not.toBeFocused();
  await field.click();
  expect(await getCallbackCalls(section)).toEqual(['onFocus()', 'onFocus("event")']);

  await field.fill('9123456789');
  await buttonBelow.click();
  await expect(field).toHaveAccessibleDescription(createTextPattern('شماره موبایل باید با 09 شروع شود.'));
  expect((await buttonBelow.boundingBox())?.y).toBe(initialY);
  await checkAccessibility();

  await expect(field).toHaveAttribute('type', 'tel');
  await expect(field).toHaveAttribute('autocomplete', 'tel');
  const codeField = page.getByRole('textbox', { name: 'کد', exact: true });
  await expect(codeField).toHaveAttribute('inputmode', 'numeric');
  await expect(codeField).toHaveAttribute('autocomplete', 'one-time-code');
  const cardField = page.getByRole('textbox', { name: 'شماره کارت' });
  await cardField.pressSequentially('12a345');
  await expect(cardField).toHaveValue('1234-5');
});

test('a search field that only opens another screen is a single button', async ({ page }) => {
  await openInputsPage(page);
  const section = page.getByTestId('SearchInput variants');
  await section.getByRole('button', { name: 'جست‌وجوی متخصص' }).click();
  await page.keyboard.type('درد');
  await page.keyboard.press('Enter');
  expect(await getCallbackCalls(section)).toEqual(['onPressContainer()', 'onPressContainer()']);
});

for (const zoom of [1, 1.1])
  test(`a wheel picker stops exactly at a row with a browser zoom of ${zoom}`, async ({
    browser,
    baseURL,
  }) => {
    const page = await browser.newPage({
      baseURL,
      deviceScaleFactor: zoom,
      viewport: { width: Math.round(390 / zoom), height: Math.round(844 / zoom) },
    });
    await openInputsPage(page);
    const section = page.getByTestId('WheelPicker');
    const wheelPicker = section.getByRole('slider');
    const scrollTo = (newOffset: number) =>
      wheelPicker.evaluate((element, offset) => {
        element.scrollTop = offset;
      }, newOffset);
    const getOffset = () => wheelPicker.evaluate((element) => Math.round(element.scrollTop));

    await scrollTo(190);
    await expect
      .poll(() => getCallbackCalls(section, 'on'))
      .toEqual(['onChange({"label":"ردیف 3","value":3}, 3)']);
    expect(await getOffset()).toBe(174);
    await scrollTo(176);
    await expect.poll(getOffset).toBe(174);
    await wheelPicker.press('ArrowDown');
    await expect.poll(getOffset).toBe(232);
    await expect(wheelPicker).toHaveAttribute('aria-valuetext', 'ردیف 4');
    expect(await getCallbackCalls(section, 'on')).toHaveLength(2);
    await page.close();
  });

test('a multiline field shows its placeholder', async ({ page }) => {
  await openInputsPage(page);
  const field = page.getByTestId('Input variants').locator('textarea');
  // The placeholder must be inside the text area. Beside it, the placeholder would be invisible, and the text area
  // could be scrolled sideways.
  expect(await field.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('a mouse can select every row of a wheel picker', async ({ page }) => {
  await openInputsPage(page);
  const wheelPicker = page.getByTestId('WheelPicker').getByRole('slider');
  const expectSelectedRow = async (row: number) => {
    await expect(wheelPicker).toHaveAttribute('aria-valuetext', `ردیف ${row}`);
    await expect.poll(() => wheelPicker.evaluate(({ scrollTop }) => Math.round(scrollTop))).toBe(58 * row);
  };
  await wheelPicker.hover();
  await page.mouse.wheel(0, 120);
  await expectSelectedRow(1);
  // Turn the mouse wheel faster than the picker can scroll. Each step must still move it by one row.
  for (let step = 0; step < 3; step += 1) await page.mouse.wheel(0, 120);
  await expectSelectedRow(4);
  await page.mouse.wheel(0, -120);
  await expectSelectedRow(3);
  await wheelPicker.getByText('ردیف 5').click();
  await expectSelectedRow(5);
  await wheelPicker.getByText('ردیف 4').click();
  await expectSelectedRow(4);
});

test('a wheel picker follows a drag with the mouse and stops at the nearest row', async ({ page }) => {
  await openInputsPage(page);
  const section = page.getByTestId('WheelPicker');
  const wheelPicker = section.getByRole('slider');
  const getOffset = () => wheelPicker.evaluate(({ scrollTop }) => Math.round(scrollTop));
  const selectedRows: number[] = [];
  // The last drag ends outside the wheel.
  for (const [distance, offset, row] of [
    [-100, 100, 2],
    [40, 76, 1],
    [-400, 458, 8],
  ] as const) {
    await wheelPicker.hover();
    const { y = 0, height = 0 } = (await wheelPicker.boundingBox()) ?? {};
    await page.mouse.down();
    await page.mouse.move(195, y + height / 2 + distance, { steps: 5 });
    await expect.poll(getOffset).toBe(offset);
    await page.mouse.up();
    selectedRows.push(row);
    await expect.poll(getOffset).toBe(58 * row);
    expect(await getCallbackCalls(section, 'on')).toEqual(
      selectedRows.map((value) => `onChange({"label":"ردیف ${value}","value":${value}}, ${value})`),
    );
  }
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  for (const browserType of ['with the scrollend event', 'without the scrollend event'])
    test(`a wheel picker selects no row while a finger holds it, in a browser ${browserType}`, async ({
      page,
    }) => {
      if (browserType === 'without the scrollend event')
        await page.addInitScript(() => {
          for (let owner: object = window; owner; owner = Object.getPrototypeOf(owner))
            Reflect.deleteProperty(owner, 'onscrollend');
        });
      await page.clock.install();
      await openInputsPage(page);
      const section = page.getByTestId('WheelPicker');
      const wheelPicker = section.getByRole('slider');
      await wheelPicker.scrollIntoViewIfNeeded();
      const { x, y } = (await wheelPicker.boundingBox()) ?? { x: 0, y: 0 };
      const devtools = await page.context().newCDPSession(page);
      const sendTouch = (type: string, offsetY?: number) =>
        devtools.send('Input.dispatchTouchEvent', {
          type: type as 'touchMove',
          touchPoints: offsetY === undefined ? [] : [{ x: x + 50, y: y + offsetY }],
        });

      await sendTouch('touchStart', 250);
      for (let offsetY = 240; offsetY >= 100; offsetY -= 10) await sendTouch('touchMove', offsetY);
      await expect.poll(() => wheelPicker.evaluate((element) => element.scrollTop)).toBeGreaterThan(100);
      await page.clock.runFor(1000);
      expect(await getCallbackCalls(section, 'on')).toEqual([]);
      await sendTouch('touchEnd');
      await expect.poll(() => getCallbackCalls(section, 'on')).toHaveLength(1);
      expect(await wheelPicker.evaluate((element) => Math.round(element.scrollTop) % 58)).toBe(0);
    });
});

test('a number picker starts with its initial value', async ({ page }) => {
  await openInputsPage(page);
  const getSelectedRow = (section: Locator) =>
    section.getByRole('slider').evaluate((element) => Math.round(element.scrollTop / 58));

  const dayPicker = page.getByTestId('Picker 1 to 12');
  expect(await getCallbackCalls(dayPicker)).toEqual(['onChange({"label":"5","value":5})']);
  await expect.poll(() => getSelectedRow(dayPicker)).toBe(4);
  await expect(dayPicker.getByRole('slider')).toHaveAttribute('aria-valuetext', '5 روز');
  const signedPicker = page.getByTestId('Picker -5 to 5');
  await expect.poll(() => getSelectedRow(signedPicker)).toBe(5);
  await expect(signedPicker.getByRole('slider')).toHaveAttribute('aria-valuetext', '0');
});

test('filters are stored in the URL and restored after a reload or going back', async ({ page }) => {
  const toQuery = (pairs: Record<string, string>) => `?${new URLSearchParams(pairs)}`.replaceAll('+', '%20');
  const initialParams = { 'category[0]': '3', 'category[1]': '7', online: 'true', name: 'درد' };
  const readFilter = async () => JSON.parse((await page.getByTestId('filter').textContent()) ?? '');
  const getUrlParams = () => Object.fromEntries(new URL(page.url()).searchParams);
  const press = (name: string) => page.getByRole('button', { name }).click();

  await page.clock.install();
  await openInputsPage(page, toQuery(initialParams));
  const initialFilter = { category: ['3', '7'], online: true, name: 'درد' };
  expect(await readFilter()).toEqual(initialFilter);
  await press('به ترتیب قیمت');
  await expect.poll(getUrlParams).toEqual({ ...initialParams, ordering: 'price' });
  await page.reload();
  await expect.poll(readFilter).toEqual({ ...initialFilter, ordering: 'price' });

  const waysBack: [string, () => Promise<unknown>][] = [
    ['سارا', () => page.goBack()],
    ['مینا', () => press('بازگشت')],
  ];
  for (const [name, goBack] of waysBack) {
    await page.getByLabel('نام پزشک').fill(name);
    await press('صفحه بعد');
    await expect(page).toHaveURL(/next$/);
    await page.clock.runFor(2000);
    await expect(page).toHaveURL(/next$/);
    await goBack();
    await expect.poll(getUrlParams).toEqual({ ...initialParams, ordering: 'price', name });
    expect(await readFilter()).toEqual({ ...initialFilter, ordering: 'price', name });
    await page.reload();
    await expect.poll(readFilter).toEqual({ ...initialFilter, ordering: 'price', name });
  }
});
