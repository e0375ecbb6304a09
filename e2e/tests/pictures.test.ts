/*
 * Browser tests for the components on the /kit/pictures page: pictures, product lists, prices,
 * ratings, avatars, a zoomable gallery, tabs and a stepper. They compare what the browser really
 * lays out, such as boxes, colours and scroll positions, with what the gateway has recorded as
 * picture requests and telemetry. Many checks depend on catching a state in time, so the order of
 * steps matters: a loading state has to be measured before waiting for its end, and the clock has
 * to be installed before the page opens. Values that settle later are polled instead of read once.
 */
import type { Locator } from '@playwright/test';
import { expect, forEachTheme, test } from '../fixtures.ts';

type Box = { x: number; y: number; width: number; height: number };

test("pictures reserve their space before they load, and failed ones don't keep a loading animation", async ({
  gateway,
  page,
}) => {
  // The 404 is repeated for up to nine requests, so that asking for the drawing again does not
  // make it appear.
  await gateway.overrideResponse({ path: '/pictures/drawing.svg', status: 404, times: 9 });
  await page.goto('/kit/pictures');
  const slowPicture = page.getByTestId('slow');
  const getSkeletons = (testId: string) => page.getByTestId(testId).locator('[data-skeleton]');
  await expect(getSkeletons('slow')).toHaveCount(1);
  // Has to be measured while the skeleton is still there. The same box is read again after
  // loading, and any difference means that the text below has moved.
  const textBoxWhileLoading = await page.getByTestId('below').boundingBox();
  await expect(getSkeletons('slow')).toHaveCount(0);
  // A broken image has a natural width of 0, so this proves that the picture was loaded and not
  // merely that its skeleton is gone.
  expect(
    await slowPicture.locator('img').evaluate((imageElement: HTMLImageElement) => imageElement.naturalWidth),
  ).toBe(600);
  expect(await page.getByTestId('below').boundingBox()).toEqual(textBoxWhileLoading);

  await expect(getSkeletons('broken')).toHaveCount(0);
  await expect(page.getByTestId('broken')).toHaveCSS('background-color', 'rgb(213, 212, 215)');
  await expect(page.getByTestId('replaced').locator('img')).toHaveAttribute('src', '/pictures/instead.png');
  // If the image were visible, the browser would show its icon for broken images.
  await expect(page.getByTestId('drawing').locator('img')).toHaveCSS('opacity', '0');

  const productPicture = page.getByTestId('product');
  const nextButton = page.getByRole('button', { name: 'بعدی' });
  await nextButton.click();
  await nextButton.click();
  // The third picture loads slowly. Meanwhile a skeleton must be shown instead of the second picture.
  await expect(getSkeletons('product')).toHaveCount(1);
  // The image element must already belong to the third picture. If it still held the second one,
  // which has been loaded, "complete" would be true.
  await expect(productPicture.locator('img')).toHaveJSProperty('complete', false);
  await expect(getSkeletons('product')).toHaveCount(0);

  const getImageRequests = (name: string) => gateway.getRequests('GET', `/pictures/${name}.png`);
  // The app has to ask for a picture of the width it needs, which it passes as a query parameter.
  expect((await getImageRequests('resized'))[0]?.query).toEqual({ width: '200' });
  // A picture far below the visible part must not load before the user scrolls to it.
  expect(await getImageRequests('far')).toEqual([]);
  await page.getByTestId('far').scrollIntoViewIfNeeded();
  await expect.poll(() => getImageRequests('far')).toHaveLength(1);
});

test('a cached picture appears at once, without a loading state before it', async ({ page }) => {
  await page.goto('/kit/pictures');
  const productPicture = page.getByTestId('product');
  const imageElement = productPicture.locator('img');
  const nextButton = page.getByRole('button', { name: 'بعدی' });
  await expect(imageElement).toHaveJSProperty('complete', true);
  await nextButton.click();
  await nextButton.click();
  // Two clicks lead to the slow picture. The third click, inside the callback below, then moves on
  // to the picture whose address contains "pad".
  await expect(imageElement).toHaveAttribute('src', /slow/);
  // Click and measurement run in one callback inside the page. With separate Playwright calls,
  // several frames could pass between them and a short loading state would be missed.
  const backgroundAfterClick = await nextButton.evaluate(async (button: HTMLElement) => {
    button.click();
    // This callback runs before the browser paints, so it also finds a loading state that lasts for one frame only.
    await new Promise(requestAnimationFrame);
    return getComputedStyle(document.querySelector('[data-testid=product]') as Element).backgroundColor;
  });
  await expect(imageElement).toHaveAttribute('src', /pad/);
  // This is the plain background that the broken picture in the previous test also has once its
  // skeleton is gone. A different colour would mean that a loading state was shown.
  expect(backgroundAfterClick).toBe('rgb(213, 212, 215)');
});

/**
 * The part of a telemetry record that these tests read. Records are cast to it without a check, so
 * fields that some events lack are optional.
 */
type AnalyticsEvent = {
  service: string;
  name?: string;
  properties?: { seenItems: { id: number; index: number }[] };
};

test('a product list reports each row to analytics once after the user has seen it', async ({
  gateway,
  page,
}) => {
  // Must come before the page is opened, so that the page's timers use this clock and runFor can
  // move them forward without real waiting.
  await page.clock.install();
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  const list = page.getByTestId('list');
  const rows = page.getByTestId('row');
  /** Returns the numbers of the rows of which at least 80 % are visible. Only these count as seen. */
  const getVisibleRowNumbers = () =>
    rows.evaluateAll((elements) =>
      elements
        .map((row) => {
          const { top, bottom, height } = row.getBoundingClientRect();
          const listBox = row.closest('[data-testid=list]')?.getBoundingClientRect() ?? { top: 0, bottom: 0 };
          // For example, a row of 100 px that starts 15 px above the list has a visible share of
          // (85 - 0) / 100 = 0.85 and counts. At 25 px above, the share is 0.75 and the result is
          // 0, which the filter removes. That loses no real row, since aria-posinset starts at 1.
          const visibleShare = (Math.min(bottom, listBox.bottom) - Math.max(top, listBox.top)) / height;
          return visibleShare >= 0.8 ? Number(row.parentElement?.getAttribute('aria-posinset')) : 0;
        })
        .filter(Boolean),
    );
  const scrollBy = async (distance: number) => {
    const [previousFirstRow] = await getVisibleRowNumbers();
    await list.evaluate((element, scrollDistance) => {
      element.scrollTop += scrollDistance;
    }, distance);
    // Wait for other rows: right after scrolling, those at the new position are not rendered yet.
    await expect
      .poll(async () => {
        // While no row is visible the array is empty. Falling back to the previous number keeps
        // the poll waiting instead of taking "undefined" for a new row.
        const [firstRow = previousFirstRow] = await getVisibleRowNumbers();
        return firstRow;
      })
      .not.toBe(previousFirstRow);
  };
  // Collects the ids of all reported rows, including repeated ones, because the last check of the
  // test looks for duplicates. The ids are compared directly with row numbers, so both have to be
  // the same on this page.
  const getIdsInViewEvents = async () =>
    (await gateway.getTelemetry())
      .map(({ record }) => record as AnalyticsEvent)
      .filter(({ service, name }) => service === 'pulsora' && name === 'plp_visit_scroll_item_shop')
      .flatMap(({ properties }) => properties?.seenItems ?? [])
      .map(({ id }) => id);

  await expect(rows.first()).toBeVisible();
  const firstRows = await getVisibleRowNumbers();
  // The rows have to stay in view for a while before they count as seen. The five seconds after
  // scrolling leave time for the report to be sent.
  await page.clock.runFor(2000);
  await scrollBy(3000);
  await page.clock.runFor(5000);
  await expect.poll(getIdsInViewEvents).toEqual(expect.arrayContaining(firstRows));

  const secondRows = await getVisibleRowNumbers();
  await page.clock.runFor(2000);
  await scrollBy(60);
  // 3000 + 60 - 3060 = 0, so the list is back at its start and the first rows are in view for
  // another two seconds. They have been reported already and must not be reported again.
  await scrollBy(-3060);
  await page.clock.runFor(2000);
  // Leaving the list must send what has been seen but not yet reported. The clock is not moved
  // forward by hand after this.
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect.poll(getIdsInViewEvents).toEqual(expect.arrayContaining(secondRows));
  const idsInViewEvents = await getIdsInViewEvents();
  // A set drops duplicates, so the sizes differ as soon as one row was reported twice.
  expect(new Set(idsInViewEvents).size).toBe(idsInViewEvents.length);
});

test('a long list keeps its scroll position while it is hidden, and requests each page once', async ({
  page,
}) => {
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  const list = page.getByTestId('list');
  const rows = page.getByTestId('row');
  const requestCounter = page.getByTestId('asked');
  // Takes a share of the full height: 0.5 is the middle, and 1 is more than the largest possible
  // position, which the browser reduces to the end of the list.
  const scrollTo = (relativePosition: number) =>
    list.evaluate((element, newPosition) => {
      element.scrollTop = element.scrollHeight * newPosition;
    }, relativePosition);
  const findRow = (rowText: string) => rows.filter({ hasText: new RegExp(`^محصول ${rowText}$`) });

  await scrollTo(0.5);
  // Wait until the rows around the new position are rendered. The middle is in the two hundreds
  // because the list is not yet complete: its later pages are requested further down.
  await expect(list.getByRole('listitem').first()).toHaveAttribute('aria-posinset', /^2\d\d$/);
  // Remember the row by its text. Its index counts just the rendered rows, so the same index could
  // mean another row after the list was hidden.
  const rowText = await rows.nth(12).textContent();
  const getRowBox = () =>
    rows
      .filter({ hasText: rowText ?? '' })
      .first()
      .boundingBox();
  const boxBefore = await getRowBox();
  await page.getByRole('button', { name: 'پوشاندن' }).click();
  await expect(list).toBeHidden();
  await page.getByRole('button', { name: 'نمایش' }).click();
  await expect(list).toBeVisible();
  expect(await getRowBox()).toEqual(boxBefore);
  // Neither the jump to the middle nor hiding and showing the list may request another page.
  await expect(requestCounter).toHaveText('0');

  await scrollTo(1);
  await expect(requestCounter).toHaveText('1');
  // The list estimates the height of rows that it has not rendered yet. The last ones are taller, so scroll repeatedly.
  await expect(async () => {
    await scrollTo(1);
    await expect(findRow('1000')).toBeInViewport({ timeout: 500 });
  }).toPass();
  await expect(requestCounter).toHaveText('2');
  // Although the list has reached row 1000, just the rows near the visible part may exist in the
  // document.
  expect(await rows.count()).toBeLessThan(60);
});

test('screen readers announce prices and ratings as a whole, and ratings and avatars can be selected', async ({
  gateway,
  page,
  text,
}) => {
  await page.goto('/kit/pictures');
  const price = page.getByTestId('Price');
  const [oldPrice, discount, finalPrice] = ['120,000', '٪25', '90,000'].map((priceText) =>
    price.locator(text(priceText)),
  );
  await expect(oldPrice as Locator).toHaveCSS('text-decoration-line', 'line-through');
  await expect(discount as Locator).toBeVisible();
  await expect(finalPrice as Locator).toBeVisible();
  // The price parts are separate elements on the screen, but a screen reader must get one sentence
  // that says which price is the old one.
  await expect(price).toMatchAriaSnapshot(`
    - text: /قیمت قبلی 120,000 تومان، 25 درصد تخفیف، 90,000 تومان .* رایگان/
  `);

  const stars = page.getByTestId('stars');
  // Three full stars, the outline and the filled part of the fourth one, and the outline of the
  // fifth one make six.
  await expect(stars.getByTestId('star')).toHaveCount(6);
  // The rating is 3.96, so the fourth star is an outline with a filled star on top of it. The filled star covers 96 %
  // of the outline, starting from the right.
  const starBoxes = await stars.getByTestId('star').evaluateAll((elements) =>
    elements.map((star) => {
      const { right, width } = (star.parentElement as Element).getBoundingClientRect();
      return { right, width };
    }),
  );
  // Skips the three full stars. The next two boxes are the outline and the filled part of the
  // fourth star, and the fifth star is ignored.
  const [outlinedStarBox, filledStarBox] = starBoxes.slice(3) as [
    { right: number; width: number },
    { right: number; width: number },
  ];
  expect(filledStarBox.right).toBe(outlinedStarBox.right);
  // toBeCloseTo compares two decimal places by default, so a difference below 0.005 from rounding
  // is accepted.
  expect(filledStarBox.width / outlinedStarBox.width).toBeCloseTo(0.96);
  await expect(stars).toMatchAriaSnapshot('- text: امتیاز 4 از 5');

  const thirdStar = page.getByRole('radio', { name: '3', exact: true });
  await thirdStar.click();
  await expect(thirdStar).toBeChecked();

  // The avatar's box is as wide as the page, but the badge must be at the edge of the picture, not of the box.
  const badgeBox = await page.getByTestId('Avatar').getByRole('img', { name: 'آنلاین' }).boundingBox();
  const pictureBox = await page.getByTestId('Avatar').locator('img').first().boundingBox();
  // Compares right edges, each being x plus width: the badge must end 2 px inside the picture.
  expect((badgeBox?.x ?? 0) + (badgeBox?.width ?? 0)).toBe(
    (pictureBox?.x ?? 0) + (pictureBox?.width ?? 0) - 2,
  );

  const avatarOptions = page.getByRole('radiogroup', { name: 'آواتارها' });
  // The row shows the avatars in reverse order, so the first radio button is the last avatar.
  const lastAvatar = avatarOptions.getByRole('radio').first();
  await lastAvatar.scrollIntoViewIfNeeded();
  await expect(lastAvatar).toBeInViewport({ ratio: 1 });
  // Shows that the row is wider than the screen, so the first avatar really had to be scrolled
  // into view.
  await expect(avatarOptions.getByRole('radio').last()).not.toBeInViewport();
  await lastAvatar.click();
  await expect(page.getByTestId('avatar')).toHaveText('12');
  const opacities = avatarOptions
    .getByRole('radio')
    .evaluateAll((elements) =>
      elements.map((avatar) => getComputedStyle(avatar.firstElementChild as Element).opacity),
    );
  // The selected avatar, which is the first in the document, is fully opaque, and the other eleven
  // are faded.
  expect(await opacities).toEqual(['1', ...Array(11).fill('0.5')]);
  const getEventNames = async () =>
    (await gateway.getTelemetry()).map(({ record }) => (record as AnalyticsEvent).name);
  await expect.poll(getEventNames).toContain('choose_avatar');
});

test('swiping moves a zoomed picture, and scrolls the gallery again after zooming out', async ({
  browser,
  gateway,
}) => {
  // Touch input has to be enabled when a browser context is created, so this test opens its own
  // page. It therefore needs the base URL for relative paths, and has to close the page itself.
  const page = await browser.newPage({
    baseURL: gateway.origin,
    hasTouch: true,
    viewport: { width: 390, height: 844 },
  });
  await page.goto('/kit/pictures');
  const gallery = page.getByTestId('gallery');
  const picture = page.getByTestId('zoom-1').locator('img');
  await gallery.scrollIntoViewIfNeeded();
  await expect(picture).toHaveJSProperty('complete', true);
  const { x, y, width, height } = (await gallery.boundingBox()) as Box;
  const [centerX, centerY] = [x + width / 2, y + height / 2];

  // Playwright's touchscreen can just tap. Gestures with several moving fingers need the DevTools
  // protocol, which ties this test to Chromium.
  const devtools = await page.context().newCDPSession(page);
  type FingerPositions = [number, number][];
  // The cast merely satisfies the protocol's type, as other event types are passed too. A finger
  // keeps its index as its id, so the browser can follow it from one event to the next.
  const touch = (type: string, fingerPositions: FingerPositions) =>
    devtools.send('Input.dispatchTouchEvent', {
      type: type as 'touchStart',
      touchPoints: fingerPositions.map(([fingerX, fingerY], id) => ({ x: fingerX, y: fingerY, id })),
    });
  // Sends the start, ten evenly spaced moves and the end. The empty list at the end means that no
  // finger touches the screen any more.
  const performGesture = async (getFingerPositions: (progress: number) => FingerPositions) => {
    await touch('touchStart', getFingerPositions(0));
    for (let step = 1; step <= 10; step++) await touch('touchMove', getFingerPositions(step / 10));
    await touch('touchEnd', []);
  };
  const pinch = (startDistance: number, endDistance: number) =>
    performGesture((progress) => {
      // The distance is measured from the centre to one finger. From 20 to 170, halfway through
      // the gesture it is 20 + 150 * 0.5 = 95, so the fingers are 190 px apart.
      const distance = startDistance + (endDistance - startDistance) * progress;
      return [
        [centerX - distance, centerY],
        [centerX + distance, centerY],
      ];
    });
  // One finger moves 200 px to the left, from 100 px right of the centre to 100 px left of it.
  const swipe = () => performGesture((progress) => [[centerX + 100 - 200 * progress, centerY]]);
  const getPictureWidth = async () => Math.round(((await picture.boundingBox()) as Box).width);
  const getScrollPosition = () => gallery.evaluate((element) => element.scrollLeft);

  await pinch(20, 170);
  // The fingers end 8.5 times as far apart as they started, but the picture must stop at 2.75
  // times its width of 350 px, which is 962.5 and rounds to 963.
  await expect.poll(getPictureWidth).toBe(Math.round(350 * 2.75));
  const boxBeforeSwipe = (await picture.boundingBox()) as Box;
  await swipe();
  await expect
    .poll(async () => ((await picture.boundingBox()) as Box).x)
    .toBeLessThan(boxBeforeSwipe.x - 100);
  // The swipe must have moved the zoomed picture and not the gallery around it.
  expect(await getScrollPosition()).toBe(0);

  await pinch(170, 20);
  await expect.poll(getPictureWidth).toBe(350);
  await swipe();
  // At its normal size the picture no longer takes the swipe, so the gallery moves on by exactly
  // one picture width.
  await expect.poll(getScrollPosition).toBe(350);
  await page.close();
});

test('pictures, prices and ratings are accessible in both themes, and scripts in HTML texts are removed', async ({
  checkAccessibility,
  page,
}) => {
  // Triples the timeout, because the whole page is checked once per theme.
  test.slow();
  await page.goto('/kit/pictures');
  await expect(page.getByTestId('slow').locator('img')).toHaveJSProperty('complete', true);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, () => checkAccessibility());
  // This page shows an HTML text with scripts that would change the page's title. The app must remove the scripts from
  // the text, but keep its safe link.
  await expect(page.getByRole('link', { name: 'فروشنده' })).toHaveAttribute('rel', /noopener/);
  await expect(page.getByRole('link', { name: 'بیشتر' })).toHaveCount(0);
  // The scripts would put a 1 or a 2 into the title, so a title without these digits shows that
  // none of them ran.
  expect(await page.title()).not.toMatch(/[12]/);
});

test('the selected tab moves to the centre, and the stepper shrinks when the page scrolls', async ({
  page,
  text,
}) => {
  await page.goto('/kit/pictures');
  const tabBar = page.getByTestId('TagsScroller');
  const getCenterX = async (locator: Locator) => {
    const { x, width } = (await locator.boundingBox()) as Box;
    return Math.round(x + width / 2);
  };
  const findTab = (name: string) => tabBar.getByRole('tab', { name });
  await findTab('دیدگاه کاربران').click();
  // 195 is the middle of a screen that is 390 px wide. After the resize to 360 px, the tab has to
  // move to 180 without another click.
  await expect.poll(() => getCenterX(findTab('دیدگاه کاربران'))).toBe(195);
  await page.setViewportSize({ width: 360, height: 844 });
  await expect.poll(() => getCenterX(findTab('دیدگاه کاربران'))).toBe(180);
  // On this page, selecting the last tab hides all tabs. The bar must keep its height, otherwise the page would jump.
  await findTab('کالاهای مشابه').click();
  await expect(tabBar.getByRole('tab')).toHaveCount(0);
  expect((await tabBar.boundingBox())?.height).toBeGreaterThan(48);

  const stepper = page.getByTestId('Stepper');
  const stepName = stepper.locator(text('سبد خرید'));
  const getStepperHeight = async () =>
    Math.round(((await stepper.getByRole('list').boundingBox()) as Box).height);
  await expect(stepName).toBeVisible();
  expect(await getStepperHeight()).toBe(68);
  // The element below the stepper scrolls by itself, so its own scroll position is set and not
  // that of the window.
  await page.getByTestId('below steps').evaluate((element) => {
    element.scrollTop = 100;
  });
  // Polled because the stepper needs a moment to shrink from 68 to 48 px.
  await expect.poll(getStepperHeight).toBe(48);
});
