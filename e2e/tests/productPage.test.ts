/*
 * Browser tests of the product page: loading order, tabs, picture gallery, colour and size
 * options, reviews and the way back through the history. Most start from the same seed and open
 * the same product. Delays and errors set on the gateway, or routes set on the page, have to be in
 * place before the navigation or click that sends the request. Positions and sizes are measured in
 * the browser, and are polled or read after getStableBox where the layout may still be moving.
 */
import type { Locator, Page } from '@playwright/test';
import { button, delayResponses, drag, expect, getStableBox, test } from '../fixtures.ts';
import { SHOP_API_PATH, toGlobalId } from '../shop.ts';

const PRODUCT_ID = toGlobalId('Product:12');
/**
 * The product id must stay encoded here, because a test below swaps exactly this encoded part for
 * the id of another product.
 */
const REVIEWS_PATH = `/api/shop/v1/review/products/${encodeURIComponent(PRODUCT_ID)}/reviews/`;
/** The design gives these elements colours with less contrast than axe requires. */
const LOW_CONTRAST_ELEMENTS = '[data-testid=originalBadge], [aria-selected=true]';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * An element that is not visible has no box. NaN makes every comparison false, so a poll goes on
 * and a plain check fails, whereas 0 could pass as a real position.
 */
const getTop = async (element: Locator) => (await element.boundingBox())?.y ?? Number.NaN;

test('the product page loads its parts at the same time, and its tabs follow the scroll position', async ({
  gateway,
  page,
  signIn,
  checkAccessibility,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'ProductDetails', delay: 3000 });
  await page.goto(`/product/${PRODUCT_ID}`);
  // The reviews and recommendations must not wait for the product details, which are delayed above.
  const getReviewQueries = async () =>
    (await gateway.getRequests('GET', REVIEWS_PATH)).map(({ query }) => query);
  await expect.poll(getReviewQueries).toEqual([{ sort: 'newest', limit: '40', offset: '0' }]);
  const recommendationsPath = `/api/shop/v1/recommendations/pdp/${encodeURIComponent(PRODUCT_ID)}/layout/`;
  await expect.poll(() => gateway.getRequests('GET', recommendationsPath)).toHaveLength(1);
  // Passes while the details are still held back, which proves that the two requests above did not
  // wait for them. The next line then waits for the details to arrive.
  await expect(heading(page, 'لاک ناخن گیاهی')).toHaveCount(0);
  await expect(heading(page, 'لاک ناخن گیاهی')).toBeVisible();
  const tabBar = page.getByRole('tablist');
  await expect(tabBar).toBeHidden();
  await checkAccessibility(LOW_CONTRAST_ELEMENTS);

  await button(page, 'مشاهده همه').click();
  const attributesDialog = page.getByRole('dialog', { name: 'مشخصات محصول' });
  await expect(attributesDialog.getByText('ماندگاری پس از باز شدن')).toBeVisible();
  await button(attributesDialog, 'بستن').click();
  await button(page, 'مناسب چه کسانی است؟').click();
  await expect(text('پوست حساس')).toBeVisible();
  await heading(page, 'لاک ناخن گیاهی').scrollIntoViewIfNeeded();

  await page.mouse.move(195, 400);
  // Scrolls to the very top, where the tab bar must be hidden, so that the 500 pixels that follow
  // start from a known position.
  await page.mouse.wheel(0, -5000);
  await expect(tabBar).toBeHidden();
  await page.mouse.wheel(0, 500);
  await expect(tabBar).toBeVisible();
  await expect(tab(page, 'معرفی کالا')).toHaveAttribute('aria-selected', 'true');

  const selectedTab = page.getByRole('tab', { selected: true });
  // `await null` waits only until React has rendered. The tab must already be selected, not only after the page has
  // scrolled to its section.
  const ariaSelectedAfterClick = await tab(page, 'دیدگاه کاربران').evaluate(
    async (tabElement: HTMLElement) => {
      tabElement.click();
      await null;
      return tabElement.ariaSelected;
    },
  );
  expect(ariaSelectedAfterClick).toBe('true');
  const reviewSortButton = button(page, 'جدیدترین‌ها');
  const getGapBelowTabBar = async () => (await getTop(reviewSortButton)) - (await getTop(tabBar));
  // Polling stops as soon as the gap is below 90, which may be in the middle of the scroll. The
  // lower limit is therefore checked after getStableBox: a final gap of 70 passes, but 20 fails,
  // because the button would be too close to the tab bar or behind it.
  await expect.poll(getGapBelowTabBar).toBeLessThan(90);
  await getStableBox(reviewSortButton);
  expect(await getGapBelowTabBar()).toBeGreaterThan(40);
  // Scrolling by one pixel makes the page work out the tab from the scroll position. The result
  // must agree with the tab that was clicked.
  await page.mouse.wheel(0, 1);
  await expect(selectedTab).toHaveText('دیدگاه کاربران');
  await checkAccessibility(LOW_CONTRAST_ELEMENTS);

  await tab(page, 'معرفی کالا').click();
  await expect(tabBar).toBeHidden();
  // The first tab must lead back up to the start of the page, not just to a section: the tab bar
  // disappears and the product name is again more than 400 pixels below the top of the window.
  await expect.poll(() => getTop(heading(page, 'لاک ناخن گیاهی'))).toBeGreaterThan(400);
});

test("the product page opens before the delivery methods have loaded, and they don't move the content below", async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: '/api/shop/v2/shipment/shipping_method_metadata/', delay: 4000 });
  await page.goto(`/product/${PRODUCT_ID}`);
  // The time limit is shorter than the delay of 4000 ms, so a page that waited for the delivery
  // methods would fail here.
  await expect(heading(page, 'لاک ناخن گیاهی')).toBeVisible({ timeout: 3000 });
  const attributesHeading = heading(page, 'مشخصات محصول');
  // Measured before the delivery methods appear and compared with the box afterwards. Equal boxes
  // mean that their space was reserved from the start.
  const initialBox = await getStableBox(attributesHeading);
  await expect(text('پیک تهران: تحویل تا فردا')).toBeVisible();
  expect(await getStableBox(attributesHeading)).toEqual(initialBox);
});

test('a long size name is not cut off', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle' });
  // Passes the request on and changes only the size name in the real answer, so the rest of the
  // product stays as seeded. The route must exist before the page is opened.
  await page.route(`**${SHOP_API_PATH}`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll('"name":"S"', '"name":"فری سایز"'),
    });
  });
  await page.goto(`/product/${toGlobalId('Product:13')}`);
  const sizeLabel = page.getByRole('radio', { name: 'فری سایز' }).getByText('فری سایز');
  // scrollWidth exceeds clientWidth by the part of the text that does not fit. Both are rounded to
  // whole pixels, so a difference of 1 is accepted: 61 - 60 passes, 80 - 60 fails.
  expect(await sizeLabel.evaluate((label) => label.scrollWidth - label.clientWidth)).toBeLessThan(2);
});

test('an enlarged picture fits into a low window, also after the window was resized', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1366, height: 650 });
  await signIn();
  await page.goto(`/product/${PRODUCT_ID}`);
  await button(page, 'اسلاید 1 از 5').click();
  const picture = page.getByRole('dialog').getByRole('img', { name: 'تصویر 1 از 5' });
  // A ratio of 1 requires the whole picture to be visible, not just a part of it.
  await expect(picture).toBeInViewport({ ratio: 1 });
  // The same window with a browser zoom of 150 %.
  await page.setViewportSize({ width: 911, height: 433 });
  await expect(picture).toBeInViewport({ ratio: 1 });
});

test('the picture gallery opens at the selected picture, and loads large pictures only then', async ({
  gateway,
  page,
  signIn,
  checkAccessibility,
}) => {
  // A preloaded picture is requested again when it is shown, and then comes from the cache. The set counts it once.
  const requestedPictures = new Set<string>();
  // Registered before the first navigation, so that no picture request is missed. For the third
  // picture in full size, the set gets "3-1024x1024.png"; a scaled one also keeps its query, such
  // as "?width=600".
  page.on('request', (request) => {
    const { pathname, search } = new URL(request.url());
    // The first 21 characters are the same for all pictures of this product.
    if (/^\/pictures\/product-12-/.test(pathname)) requestedPictures.add(pathname.slice(21) + search);
  });
  await signIn({ seed: 'cycle' });
  await page.goto(`/product/${PRODUCT_ID}`);
  const slideButton = (number: number) => button(page, `اسلاید ${number} از 5`);
  await expect(slideButton(1)).toBeVisible();
  // The exact comparison is only meaningful once loading has ended, as a picture requested later
  // would go unnoticed.
  await gateway.waitUntilIdle();
  expect([...requestedPictures]).toEqual(['1024x1024.png?width=600']);

  await button(page, 'نمایش اسلاید 3').click();
  await expect(slideButton(3)).toBeVisible();
  await slideButton(3).click();
  const gallery = page.getByRole('dialog', { name: 'لاک ناخن گیاهی' });
  const currentThumbnail = gallery.locator('[aria-current=true]');
  const galleryPicture = (number: number) => gallery.getByRole('img', { name: `تصویر ${number} از 5` });
  await expect(galleryPicture(3)).toBeInViewport({ ratio: 0.9 });
  await expect(currentThumbnail).toHaveAccessibleName('تصویر 3 از 5');
  // The thumbnail strip must scroll until the current thumbnail is centred at x = 195. With x =
  // 165 and a width of 60, its centre is 195 and the distance 0. Without a box the result is 195,
  // so the poll does not pass by mistake.
  const getDistanceFromCentre = async () => {
    const { x = 0, width = 0 } = (await currentThumbnail.boundingBox()) ?? {};
    return Math.abs(x + width / 2 - 195);
  };
  await expect.poll(getDistanceFromCentre).toBeLessThan(2);
  // Without a width in the query, this is the large version, which was not among the requests
  // before the gallery opened.
  await expect.poll(() => [...requestedPictures]).toContain('3-1024x1024.png');
  await checkAccessibility();

  await drag(page, galleryPicture(3), 200);
  await expect(galleryPicture(4)).toBeInViewport({ ratio: 0.9 });
  await expect(currentThumbnail).toHaveAccessibleName('تصویر 4 از 5');
  await button(gallery, 'تصویر 2 از 5').click();
  await expect(galleryPicture(2)).toBeInViewport({ ratio: 0.9 });
  await expect(currentThumbnail).toHaveAccessibleName('تصویر 2 از 5');
  await button(gallery, 'بستن').click();
  await expect(gallery).toBeHidden();

  // The gallery was closed at picture 2. Opened again, it must start at the newly selected picture
  // and not where it was left.
  await button(page, 'نمایش اسلاید 1').click();
  await slideButton(1).click();
  await expect(galleryPicture(1)).toBeInViewport({ ratio: 0.9 });
  await expect(currentThumbnail).toHaveAccessibleName('تصویر 1 از 5');
});

test('a recommended product opens with its own reviews, and Back retraces the way through a search', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto('/shop');
  // Up to nine requests fail, so that repeated attempts by the page fail too. The remaining
  // failures have to be cleared before the retry button is clicked.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'ProductDetails', status: 400, times: 9 });
  await page
    .getByRole('link', { name: /لاک ناخن گیاهی/ })
    .first()
    .click();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await gateway.clearOverrides();
  await button(page, 'تلاش مجدد').click();
  await expect(heading(page, 'لاک ناخن گیاهی')).toBeVisible();

  const colourOptions = page.getByRole('radio');
  // The second option is selected at first and does not offer payment in instalments, but the
  // third does. The text therefore shows that the page follows the selected option.
  await expect(colourOptions.nth(1)).toBeChecked();
  await expect(text('خرید در چهار قسط')).toBeHidden();
  await colourOptions.nth(2).click();
  await expect(text('خرید در چهار قسط')).toBeVisible();

  // Removing the product from the wish list fetches its details again. This must not reset the selected colour.
  await gateway.clearRequests();
  await button(page, 'حذف از علاقه‌مندی‌ها').click();
  await expect(text('کالا از لیست علاقه‌مندی‌های شما حذف شد.')).toBeVisible();
  const getOperations = async () =>
    (await gateway.getRequests('POST', SHOP_API_PATH)).map(({ operation }) => operation);
  // The colour is checked only after the details were requested again and the button has changed.
  // An earlier check would pass without testing anything.
  await expect.poll(getOperations).toContain('ProductDetails');
  await expect(button(page, 'افزودن به علاقه‌مندی‌ها')).toBeVisible();
  await expect(colourOptions.nth(2)).toBeChecked();

  await button(page, 'جدیدترین‌ها').click();
  // Not awaited yet, because the request that it matches is caused by the next click. Once
  // awaited, it gives the function that lets the response through.
  const reviewsDelayed = delayResponses(page, /sort=oldest/);
  await page.getByRole('radio', { name: 'قدیمی‌ترین‌ها' }).click();
  const releaseReviews = await reviewsDelayed;
  // The spinner is next to the sort button. Further up, it would cover other parts of the page.
  const reviewsHeading = heading(page, 'دیدگاه کاربران').locator('..');
  await expect(reviewsHeading.getByRole('progressbar')).toBeVisible();
  // The spinner next to the heading must be the only one in the main part of the page.
  await expect(page.getByRole('main').getByRole('progressbar')).toHaveCount(1);
  releaseReviews();
  await expect(reviewsHeading.getByRole('progressbar')).toHaveCount(0);
  await expect(button(page, 'قدیمی‌ترین‌ها')).toBeVisible();
  const getReviewSortOrders = async () =>
    (await gateway.getRequests('GET', REVIEWS_PATH)).map(({ query }) => query.sort);
  // The record was cleared after the first reviews had been requested, so only the new sort order
  // may appear in it.
  await expect.poll(getReviewSortOrders).toEqual(['oldest']);

  await page.getByRole('link', { name: /شامپو بابونه/ }).click();
  await expect(heading(page, 'شامپو بابونه')).toBeInViewport();
  await expect(page).toHaveURL(new RegExp(`/product/${toGlobalId('Product:101')}`));
  await expect(heading(page, 'لاک ناخن گیاهی')).toHaveCount(0);
  const nextReviewsPath = REVIEWS_PATH.replace(
    encodeURIComponent(PRODUCT_ID),
    encodeURIComponent(toGlobalId('Product:101')),
  );
  const getSortOrdersOfReviewRequests = async () =>
    (await gateway.getRequests('GET', nextReviewsPath)).map(({ query }) => query.sort);
  // The sort order chosen for the previous product must not carry over to this one, and its
  // reviews must be requested only once.
  await expect.poll(getSortOrdersOfReviewRequests).toEqual(['newest']);

  // From a product that was found by search, Back must lead to the search results and then to the previous product.
  await button(page, 'جست‌وجوی کالا').click();
  const searchField = page.getByRole('dialog').getByRole('searchbox');
  await searchField.fill('دمنوش');
  await searchField.press('Enter');
  await page.getByRole('link', { name: /دمنوش بابونه/ }).click();
  await expect(heading(page, 'دمنوش بابونه')).toBeVisible();
  await button(page, 'بازگشت').click();
  await expect(page).toHaveURL(/\/product-search/);
  await button(page, 'بازگشت').click();
  await expect(heading(page, 'شامپو بابونه')).toBeVisible();
  // One step back from the recommended product leads straight to the shop. The first product is
  // skipped, so opening a recommendation must not add a further step to the history.
  await page.goBack();
  await expect(page).toHaveURL(/\/shop$/);
});

test('reviews load page by page, and a new review by the user appears first', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto(`/product/${PRODUCT_ID}`);
  await expect(text('(از 45 نظر)')).toBeVisible();
  const reviewCards = page.getByRole('list').last().getByRole('listitem');
  await page.mouse.move(195, 400);
  // The short limit of 300 ms ends a failed attempt quickly, so that the next one can scroll
  // further while more reviews load.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(reviewCards.last()).toHaveAttribute('aria-posinset', '45', { timeout: 300 });
  }).toPass();
  // With 40 reviews per request, the second request brings the last 5 of 45. There must be no
  // third one with offset 80.
  expect((await gateway.getRequests('GET', REVIEWS_PATH)).map(({ query }) => query.offset)).toEqual([
    '0',
    '40',
  ]);

  await button(page, 'امتیاز شما به این کالا چیه؟').click();
  const { body } = await expectRequest('POST', '/api/survey/v1/product/start/');
  // The survey must refer to the order and the variant that the user bought, not only to the
  // product on this page.
  expect(body).toEqual({
    integration_meta: {
      order_code: 'SH-1078',
      product_id: PRODUCT_ID,
      variant_id: toGlobalId('ProductVariant:125'),
    },
  });
  const survey = page.getByRole('dialog');
  await expect(survey.getByText('لاک ناخن گیاهی')).toBeVisible();
  await expect(survey.getByText('نیل‌دانه')).toBeVisible();
  // The index starts at 0, so this is the fourth star.
  await survey.getByTestId('filledStar').nth(3).click();
  await button(survey, 'بعدی').click();
  await survey.getByRole('textbox').fill('رنگش همان است که می‌خواستم.');
  await expect(survey.getByText('لاک ناخن گیاهی')).toBeVisible();
  await button(survey, 'بعدی').click();
  await expect(survey.getByText('ممنون که نظرت را گفتی')).toBeVisible();
  await button(survey, 'بستن').first().click();

  // The total rises from 45 to 46 without a reload, and the button that asks for a rating goes
  // away.
  await expect(text('(از 46 نظر)')).toBeVisible();
  await expect(button(page, 'امتیاز شما به این کالا چیه؟')).toHaveCount(0);
  await expect(reviewCards.first()).toContainText('رنگش همان است که می‌خواستم.');
});

test('italic text in a product description is slanted, although the font has no italics', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto(`/product/${PRODUCT_ID}`);
  const italicText = page.locator('i').first();
  // The computed style would say italic even if the browser drew upright letters. The test
  // therefore compares pixels: if switching to normal leaves the picture unchanged, the text was
  // never slanted.
  const slantedPicture = await italicText.screenshot();
  await italicText.evaluate((element) => {
    element.style.fontStyle = 'normal';
  });
  expect((await italicText.screenshot()).equals(slantedPicture)).toBe(false);
});
