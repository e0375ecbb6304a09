/*
 * Checks how the basic controls on `/kit/basics` react to mouse, touch and keyboard. The hook
 * before the tests opens that page and waits for its fonts, so sizes and positions are measured on
 * the final layout. Much of the evidence comes from the page itself: elements with test ids show
 * press counts, offsets or logs as text, and the tests compare that text after their input. The
 * helpers at the top turn locators into coordinates for raw mouse input. The slider test creates a
 * page of its own, because touch must be enabled when a browser context is created.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, forEachTheme, test } from '../fixtures.ts';

/**
 * The coordinates are relative to the viewport, so a box is out of date as soon as something
 * scrolls. An element that is not visible has no box, and the error then names its locator instead
 * of letting a later calculation fail on null. An element at x 20 with a width of 100 gets `right`
 * 120.
 */
const getBox = async (locator: Locator) => {
  const boundingBox = await locator.boundingBox();
  if (!boundingBox) throw new Error(`Not on the page: ${locator}`);
  return { ...boundingBox, right: boundingBox.x + boundingBox.width };
};

/**
 * The computed size is a string with a unit, and `parseFloat` drops the unit: "14.5px" becomes
 * 14.5.
 */
const getFontSize = (locator: Locator) =>
  locator.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize));

/**
 * Clicks at raw coordinates, because `locator.click()` waits until a button is enabled and would
 * time out on the disabled ones. The box must be read after scrolling, or the click would land
 * where the element was before.
 */
const clickCenter = async (page: Page, locator: Locator) => {
  await locator.scrollIntoViewIfNeeded();
  const { x, y, width, height } = await getBox(locator);
  await page.mouse.click(x + width / 2, y + height / 2);
};

test.beforeEach(async ({ page }) => {
  await page.goto('/kit/basics');
  await expect(page.getByTestId('plain')).toBeVisible();
  // `evaluate` waits for the returned promise. With a fallback font, label widths and font sizes
  // could differ from the ones the tests expect.
  await page.evaluate(() => document.fonts.ready);
});

test('disabled and loading buttons ignore presses, except with `onPressInDisabled`', async ({ page }) => {
  // `onPressInDisabled` is a boolean: the button looks disabled, but still accepts presses.
  const expectedPressCounts = {
    plain: 1,
    disabled: 0,
    loading: 0,
    disabledWithoutStyle: 0,
    onPressInDisabled: 1,
    'onPressInDisabled disabled': 1,
    'onPressInDisabled loading': 1,
    'onPressInDisabled disabledWithoutStyle': 0,
    // A disabled button inside a card: the card must receive the press.
    'let through': 1,
  };
  // The presses run one after another because they share one mouse. The counters are read only
  // after the last press, so a press that lands on a wrong button also shows up.
  for (const testId of Object.keys(expectedPressCounts)) await clickCenter(page, page.getByTestId(testId));
  const pressCounts = Object.keys(expectedPressCounts).map(async (testId) => [
    testId,
    Number(await page.getByTestId(`${testId} presses`).textContent()),
  ]);
  expect(Object.fromEntries(await Promise.all(pressCounts))).toEqual(expectedPressCounts);
});

test('a small button also accepts clicks a few pixels outside its edge', async ({ page }) => {
  const { x, y, width } = await getBox(page.getByTestId('plain'));
  const pressCount = page.getByTestId('plain presses');
  // The first click misses and the second one hits, so the accepted margin above the edge ends
  // somewhere between 4 and 8 px. The final count of 1 also proves that the first click was not
  // merely counted late.
  await page.mouse.click(x + width / 2, y - 8);
  await expect(pressCount).toHaveText('0');
  await page.mouse.click(x + width / 2, y - 4);
  await expect(pressCount).toHaveText('1');
});

test('a long button label gets a smaller font, and icons and badges are in the right order', async ({
  page,
  text,
}) => {
  const longLabel = page.getByTestId('long').locator(text('مشاهده همه نظرات کاربران درباره این محصول'));
  const shortLabel = page.getByTestId('short').locator(text('ثبت'));
  expect(await getFontSize(longLabel)).toBeLessThan(16);
  expect(await getFontSize(shortLabel)).toBe(16);
  const [labelBox, buttonBox] = [await getBox(longLabel), await getBox(page.getByTestId('long'))];
  expect(buttonBox.width).toBe(220);
  expect(labelBox.x).toBeGreaterThanOrEqual(buttonBox.x);
  expect(labelBox.right).toBeLessThanOrEqual(buttonBox.right);
  // A label on one line is lower than two font sizes: at 14 px, its height must stay under 28 px.
  // A label that wraps would fail here.
  expect(labelBox.height).toBeLessThan(2 * (await getFontSize(longLabel)));
  // `scrollWidth` exceeds `clientWidth` when text is cut off, so this catches a label that stays
  // inside the button only because its end is hidden.
  expect(
    await longLabel.evaluate((element) => element.scrollWidth - element.clientWidth),
  ).toBeLessThanOrEqual(0);

  const buttonWithIcons = page.getByTestId('around');
  // The parts are listed from left to right as they appear on the screen. Names that start with a
  // Latin letter are test ids of icons, and the others are visible texts.
  const buttonParts = ['expandMore', '2', 'فیلتر', '1', 'filter'].map((part) =>
    /^[a-z]/i.test(part) ? buttonWithIcons.getByTestId(part) : buttonWithIcons.locator(text(part)),
  );
  const leftEdges = await Promise.all(buttonParts.map(async (part) => (await getBox(part)).x));
  // `sort` changes its array in place, so a copy is sorted; otherwise the array would be compared
  // with itself. The comparator is needed because the default order is alphabetical and would put
  // 100 before 20.
  expect(leftEdges).toEqual([...leftEdges].sort((a, b) => a - b));
});

test('a number selector shows the saved quantity, and clicking it never opens the card around it', async ({
  page,
  text,
}) => {
  const numberSelector = page.getByTestId('basket');
  const expectQuantity = (value: string) => expect(numberSelector.locator(text(value))).toBeVisible();
  const plusButton = numberSelector.getByTestId('plus');
  const loadingIndicator = numberSelector.getByRole('progressbar');

  // The clock of the page is paused, so a pending change cannot finish until `runFor` fires the
  // timers of the next 500 ms. The indicator must be seen first: without that check, `toBeHidden`
  // could pass before the request has even started.
  const waitUntilRequestEnds = async () => {
    await expect(loadingIndicator).toBeVisible();
    await page.clock.runFor(500);
    await expect(loadingIndicator).toBeHidden();
  };
  // The hook has already loaded the page with real timers. The reload makes the page start again
  // under the controlled clock.
  await page.clock.install();
  await page.reload();
  await expectQuantity('2');
  // The clock can only be paused at a time that still lies ahead of it, so the target is one
  // minute in the future.
  await page.clock.pauseAt(Date.now() + 60_000);

  // This test page rejects the first change. While that change is pending, further clicks and keys must be ignored.
  await clickCenter(page, plusButton);
  // Makes sure that the change is pending before the next click and key press. Otherwise they
  // could arrive too early and test nothing.
  await expect(loadingIndicator).toBeVisible();
  await clickCenter(page, plusButton);
  await page.keyboard.press('Enter');
  await waitUntilRequestEnds();
  await expectQuantity('2');

  // Enter reaches the plus button only if that button kept the focus during the rejected change.
  // The quantity then goes from 2 to 3.
  await page.keyboard.press('Enter');
  await waitUntilRequestEnds();
  await expectQuantity('3');
  await clickCenter(page, plusButton);
  await waitUntilRequestEnds();
  await expectQuantity('4');
  // At the maximum, the plus button is disabled. Clicking it must still not open the card.
  await clickCenter(page, plusButton);

  // Counts down from the maximum of 4. At 1, the control offers `delete` instead of another
  // `minus`.
  for (const remainingQuantity of ['3', '2', '1']) {
    await clickCenter(page, numberSelector.getByTestId('minus'));
    await waitUntilRequestEnds();
    await expectQuantity(remainingQuantity);
  }
  await clickCenter(page, numberSelector.getByTestId('delete'));
  await expect(page.getByTestId('removed')).toHaveText('1');
  // The test page only counts the removal and leaves the selector in place, so the quantity still
  // reads 1.
  await expectQuantity('1');
  await expect(page.getByTestId('opened')).toHaveText('0');

  // Focuses the card itself instead of a button inside it. That Enter now raises the counter to 1
  // shows that the counter works, so the 0 before it is meaningful.
  await page.getByRole('link').filter({ has: numberSelector }).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('opened')).toHaveText('1');
});

test('accordion sections open one at a time or together, and grow with their content', async ({
  page,
  text,
}) => {
  // The expected texts list the open sections after each of the two clicks. Opening the last
  // section replaces `[0]` with `[2]` in the normal mode, and extends it to `[0,2]` with
  // `expandMultiple`.
  const expectedChanges = { Accordion: '[[0],[2]]', 'Accordion expandMultiple': '[[0],[0,2]]' };
  for (const [accordionTitle, changedIndexes] of Object.entries(expectedChanges)) {
    const accordion = page.getByTestId(accordionTitle);
    // This locator is evaluated again at each use. After the first click, the opened section no
    // longer matches, but `last()` still finds the header with index 2.
    const headers = accordion.getByRole('button', { expanded: false });
    await headers.first().click();
    await headers.last().click();
    await expect(accordion.getByTestId('changes')).toHaveText(changedIndexes);
  }
  const accordionWithOneOpenSection = page.getByTestId('Accordion');
  await expect(accordionWithOneOpenSection.getByRole('button', { expanded: true })).toHaveCount(1);
  await expect(accordionWithOneOpenSection.getByText('۲۱ تا ۳۵')).toBeHidden();

  const showMoreButton = accordionWithOneOpenSection.getByRole('button', { name: 'بیشتر' });
  const elementBelow = accordionWithOneOpenSection.getByTestId('changes');
  // The closed first section has the same button, which stays in the DOM. Screen readers must not find that button.
  await expect(showMoreButton).toHaveCount(1);
  // Compares two positions instead of using one, because a difference does not change when the
  // page scrolls. It is polled so that the sections can finish moving before `initialDistance` is
  // measured.
  await expect
    .poll(async () => (await getBox(elementBelow)).y - (await getBox(showMoreButton)).y)
    .toBeLessThan(80);
  const initialDistance = (await getBox(elementBelow)).y - (await getBox(accordionWithOneOpenSection)).y;
  // The button adds a picture of 120 px and a gap of 8 px.
  await showMoreButton.click();
  // If the distance was 300 px before the click, it must settle at 428 px. A section that keeps
  // its old height would cut off the added picture.
  await expect
    .poll(async () => (await getBox(elementBelow)).y - (await getBox(accordionWithOneOpenSection)).y)
    .toBe(initialDistance + 128);
  await expect(accordionWithOneOpenSection.locator(text('بیشتر')).last()).toBeInViewport();
});

test('a horizontal list starts at its right end and does not move when items are added', async ({
  page,
  text,
}) => {
  const horizontalList = page.getByTestId('strip');
  const getChip = (number: number) => horizontalList.locator(text(`برچسب ${number}`));
  await horizontalList.scrollIntoViewIfNeeded();
  // Measures the gap between the first chip and the right edge of a viewport that is 390 px wide.
  // The right side of the chip must be at 358, because 390 - 358 = 32.
  expect(Math.round(390 - (await getBox(getChip(1))).right)).toBe(20 + 12);
  await expect(page.getByTestId('offset')).toHaveText('0');

  await horizontalList.hover();
  // A negative value scrolls to the left, away from the start of this list. The page reports the
  // distance from the right end as a positive number.
  await page.mouse.wheel(-400, 0);
  await expect(page.getByTestId('offset')).toHaveText('400');
  await expect(getChip(6)).toBeInViewport();
  await expect(getChip(1)).not.toBeInViewport();
  const previousX = (await getBox(getChip(6))).x;
  await page.getByRole('button', { name: 'پنج تای دیگر' }).click();
  // The new chips lie outside the visible part, so the test waits for the last one to be attached,
  // not visible. Measuring chip 6 earlier could miss a jump.
  await expect(getChip(25)).toBeAttached();
  expect((await getBox(getChip(6))).x).toBe(previousX);

  await page.getByRole('button', { name: 'به دهم' }).click();
  // The middle of chip 10 must end up at 195, half of the 390 px viewport: edges at 150 and 240
  // give (150 + 240) / 2. Polling allows for a scroll animation, and rounding for fractions of a
  // pixel.
  await expect
    .poll(async () => {
      const { x, right } = await getBox(getChip(10));
      return Math.round((x + right) / 2);
    })
    .toBe(195);
});

test('an animated text does not re-render its parent, and a remounted list loses its state', async ({
  page,
  text,
}) => {
  const renderCounter = page.getByTestId('drawings');
  await expect(renderCounter).toHaveAttribute('title', '1');
  await page.getByRole('button', { name: 'بشمار' }).click();
  // The end value must be reached before the render count is read again. Otherwise, renders during
  // the rest of the animation would go unnoticed.
  await expect(page.getByTestId('animated')).toHaveText('60');
  await expect(renderCounter).toHaveAttribute('title', '1');

  const list = page.getByTestId('list');
  // Gives the list a scroll position other than 0. Without it, the last check could not tell a
  // remounted list from an untouched one.
  await list.evaluate((element) => element.scrollTo(0, 300));
  await list.locator(text('ردیف 9')).click();
  await expect(page.getByTestId('chosen').and(text('ردیف 9'))).toBeVisible();
  await page.getByRole('button', { name: 'از نو' }).click();
  await expect(page.getByTestId('chosen').and(text('هیچ‌کدام'))).toBeVisible();
  expect(await list.evaluate((element) => element.scrollTop)).toBe(0);
});

test('a slider follows touch, mouse and keyboard, and a vertical swipe on it scrolls the page', async ({
  browser,
  gateway,
}) => {
  const page = await browser.newPage({
    baseURL: gateway.origin,
    hasTouch: true,
    viewport: { width: 390, height: 844 },
  });
  await page.goto('/kit/basics');
  const slider = page.getByRole('slider', { name: 'زمان' });
  const sliderLog = page.getByTestId('slides');
  await slider.scrollIntoViewIfNeeded();
  const { x, y, width, height } = await getBox(slider);
  const centerY = y + height / 2;
  // The track starts and ends 22 px inside the slider and covers 60 seconds. With x 20 and a width
  // of 344, 300 px remain, so second 12 is at 20 + 22 + 60 = 102.
  const getXOfSecond = (second: number) => x + 22 + ((width - 44) * second) / 60;

  // Playwright's own touchscreen can only tap, so swipes go through the DevTools protocol, which
  // only Chromium supports. `touchEnd` is sent without points, as the protocol demands.
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  const getScrollTop = () => page.getByRole('main').evaluate((element) => element.scrollTop);
  const initialScrollTop = await getScrollTop();
  await touch('touchStart', { x: getXOfSecond(12), y: centerY });
  // Moves from second 12 to 12 + 12 * 2 = 36 while drifting 36 px down, like a real finger. The
  // drift must not scroll the page. During the drag the first number in the log stays at 12, and
  // it becomes 36 only when the finger lifts.
  for (let step = 1; step <= 12; step++)
    await touch('touchMove', { x: getXOfSecond(12 + step * 2), y: centerY + step * 3 });
  await expect(sliderLog).toHaveText('12 start 36');
  await touch('touchEnd');
  await expect(sliderLog).toHaveText('36 start 36');
  expect(await getScrollTop()).toBe(initialScrollTop);

  await page.mouse.click(getXOfSecond(50), centerY);
  await expect(sliderLog).toHaveText('50 start 50');
  await slider.press('ArrowLeft');
  await expect(sliderLog).toHaveText('49 start 49');

  await touch('touchStart', { x: getXOfSecond(30), y: centerY });
  // The finger moves 120 px straight down, which pulls the content down and lowers `scrollTop`.
  // The log must not change at all: touching the slider at second 30 may not move it there from
  // 49.
  for (let step = 1; step <= 12; step++)
    await touch('touchMove', { x: getXOfSecond(30), y: centerY + step * 10 });
  await touch('touchEnd');
  await expect.poll(getScrollTop).toBeLessThan(initialScrollTop);
  await expect(sliderLog).toHaveText('49 start 49');
  await page.close();
});

test('the components are accessible in both themes, and only loaders animate with reduced motion', async ({
  checkAccessibility,
  page,
}) => {
  // Triples the timeout of this test, which repeats a full accessibility check in the themes.
  test.slow();
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, async () => {
    // Skip the buttons with `onPressInDisabled`: they look disabled but accept presses. axe allows the low contrast of
    // disabled buttons only if they ignore presses.
    await checkAccessibility('[data-testid^=onPressInDisabled]');
  });
  // Loaders must keep animating, or they would look frozen. With reduced motion, they fade instead of moving.
  const animations = await page.evaluate(() =>
    document.getAnimations().map(({ effect }) => {
      const { target } = effect as KeyframeEffect;
      // Only the first keyframe decides: with an `opacity` it counts as a fade, and anything else
      // as movement. An animation without keyframes therefore counts as movement and fails the
      // test.
      const isFade = 'opacity' in ((effect as KeyframeEffect).getKeyframes()[0] ?? {});
      return `${target?.getAttribute('role')} ${isFade ? 'fades' : 'moves'}`;
    }),
  );
  // The set merges many loaders into one entry. An empty list would fail too, so the check also
  // proves that loaders still animate.
  expect([...new Set(animations)]).toEqual(['progressbar fades']);

  const checkbox = page.getByRole('checkbox');
  await checkbox.focus();
  await page.keyboard.press('Space');
  await expect(checkbox).toBeChecked();
});
