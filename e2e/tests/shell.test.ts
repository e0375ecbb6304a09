/*
 * Checks what surrounds and holds the app's screens: start, tabs, header, banners, the article
 * view, and the messages for failures and missing content. Special answers from the gateway or a
 * route are prepared before the page opens, because the page sends its requests while it loads.
 * The article tests compare the view in the app with the document in its iframe, and take a
 * difference of 16 pixels as the sign that the view has adapted to its content. Crash reports and
 * click events are read back from the gateway's records, by polling where they can arrive late.
 */
import type { Locator, Page } from '@playwright/test';
import {
  button,
  clickButton,
  expect,
  forEachTheme,
  getStableBox,
  setVisualViewportHeight,
  test,
} from '../fixtures.ts';

type CrashReport = { message?: string; level?: string };

const getCentreX = async (locator: Locator) => {
  const box = await locator.boundingBox();
  return box ? Math.round(box.x + box.width / 2) : undefined;
};

test('a failed start shows and reports one error, and its button starts the app again', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // Nine errors leave enough for repeated attempts. Those that remain must be cleared before the
  // retry button is clicked, or the new start could fail too.
  await gateway.overrideResponse({ path: 'v2/period/', status: 500, times: 9 });
  await page.goto('/');
  const message = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';
  await expect(text(message)).toBeVisible();
  const getCrashReports = async () =>
    (await gateway.getTelemetryRecords<CrashReport>('crashes')).filter(
      (report) => report.message === message,
    );
  // The expected array has one element, so a second report of the same error fails the test. The
  // number is checked again after the restart.
  await expect.poll(getCrashReports).toMatchObject([{ level: 'error' }]);
  await forEachTheme(page, () => checkAccessibility());

  // In a window with little height, the picture must shrink. Otherwise it would push the button off the screen.
  await page.setViewportSize({ width: 800, height: 360 });
  const retryButton = button(page, 'تلاش مجدد');
  await expect(retryButton).toBeInViewport({ ratio: 1 });
  await gateway.clearOverrides();
  await retryButton.click();
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  expect(await getCrashReports()).toHaveLength(1);
});

test('a tab opens its screen, and pressing the open tab scrolls to the top', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto('/home');
  const tab = (name: string) => page.getByRole('tab', { name });
  const activeTabMarker = page.getByTestId('mark');
  const countTabClicks = async () =>
    (await gateway.getAnalyticsEventProperties('ecommerce_tab_click')).length;
  // The tabs are lined up from the right edge at 390, each 78 pixels wide. The centre of the first
  // one is 390 - 39 = 351, and that of the second one is 390 - 117 = 273.
  await expect.poll(() => getCentreX(tab('سیکل'))).toBe(390 - 39);
  await expect.poll(() => getCentreX(activeTabMarker)).toBe(390 - 39);
  await expect(tab('فروشگاه').locator(text('جدید'))).toBeVisible();

  await tab('فروشگاه').click();
  await expect(page).toHaveURL(/\/shop$/);
  await expect(tab('فروشگاه')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => getCentreX(activeTabMarker)).toBe(390 - 3 * 39);
  await expect.poll(countTabClicks).toBe(1);

  const firstHeading = page.getByRole('main').getByRole('heading').first();
  await expect(firstHeading).toBeInViewport();
  const scrollPastFirstHeading = async () => {
    await page.mouse.move(195, 500);
    // Browsers can ignore a wheel event while the page is already scrolling, so repeat it until the page has moved.
    await expect(async () => {
      await page.mouse.wheel(0, 900);
      await expect(firstHeading).not.toBeInViewport({ timeout: 300 });
    }).toPass();
  };
  await scrollPastFirstHeading();
  await tab('فروشگاه').click();
  await expect(firstHeading).toBeInViewport();
  await expect.poll(countTabClicks).toBe(2);

  // A screen must keep its scroll position while another tab is open.
  await scrollPastFirstHeading();
  await tab('سیکل').click();
  await expect(page.getByTestId('dial')).toBeVisible();
  await tab('فروشگاه').click();
  // Wait for the tab first. While the other screen is still open, the heading is out of view
  // anyway, and the next check would prove nothing.
  await expect(tab('فروشگاه')).toHaveAttribute('aria-selected', 'true');
  await expect(firstHeading).not.toBeInViewport();
});

test('the header shows the number of new notifications, and its back button works without a history', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/doctor-detail/12/3');
  // A locator searches again on each use, so this constant finds the last back button of whichever
  // screen is open at that time.
  const backButton = button(page, 'بازگشت').last();
  await backButton.click();
  const profileButton = button(page, /^پروفایل/);
  await expect(profileButton).toHaveText('3');
  await profileButton.click();
  await expect(page).toHaveURL(/\/profile$/);
  await backButton.click();
  await expect(profileButton).toBeVisible();
});

const BANNER = {
  title: 'ویزیت آنلاین',
  description: 'با ۵۰٪ تخفیف',
  buttonLabel: 'رزرو',
  bgColor: '#FFE4E6',
  buttonColor: '#C62828',
  linkType: 'in-app',
};

test('a banner opens its link, except on the linked page itself, and can be closed until the next reload', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  const showBanner = (link: string) => gateway.setBanners({ banners: { all: { ...BANNER, link } } });
  // Copies that exist in the document but can't be seen don't count, so `toHaveCount(0)` means
  // that no banner is visible.
  const banner = text(BANNER.title).filter({ visible: true });
  const bannerButton = button(page, BANNER.buttonLabel);
  // The analytics event can arrive after the linked page has opened, so poll this count until it is right.
  const countBannerClicks = async () =>
    (await gateway.getAnalyticsEventProperties('leaderboard_banner_click')).length;

  await showBanner('/doctor-detail/12/3');
  await page.goto('/profile');
  await expect(banner).toBeVisible();
  await forEachTheme(page, () => checkAccessibility());
  await page.goto('/home');
  await bannerButton.click();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/3$/);
  await expect.poll(countBannerClicks).toBe(1);

  await showBanner('/shop');
  await page.goto('/home');
  await bannerButton.click();
  await expect(page).toHaveURL(/\/shop$/);
  await expect.poll(countBannerClicks).toBe(2);
  await page.goto('/shop');
  await expect(banner).toBeVisible();
  // The URL is the same before and after this click, so the history length must show whether the
  // app navigated. It is read again only after the click has been counted, which gives a wrong
  // navigation time to happen.
  const historyLength = await page.evaluate(() => history.length);
  await bannerButton.click();
  await expect.poll(countBannerClicks).toBe(3);
  expect(await page.evaluate(() => history.length)).toBe(historyLength);

  // Leave the page while the banner's closing animation still runs. The banner must not appear on the next page.
  await clickButton(page, 'بستن');
  await clickButton(page, /^پروفایل/);
  await expect(page).toHaveURL(/\/profile$/);
  await expect(banner).toHaveCount(0);
  await page.reload();
  await expect(banner).toBeVisible();
});

test('the focused field stays visible when the on-screen keyboard opens', async ({ page, signIn }) => {
  await signIn();
  for (const [path, name] of [
    ['/support', /متن پیام/],
    ['/reminder-details/1', 'متن یادآوری'],
  ] as const) {
    await page.goto(path);
    const field = page.getByRole('textbox', { name });
    await field.click();
    // The smaller visual viewport stands for the part of the window above the keyboard. The field
    // has the focus before the height changes, as it would on a phone.
    await setVisualViewportHeight(page, 430);
    await expect(field).toBeInViewport({ ratio: 1 });
  }
});

test.describe('in a browser tab', () => {
  test.use({ isInstalled: false });

  test('the install banner appears instead of other banners', async ({ gateway, page, signIn, text }) => {
    await signIn();
    // Without another banner on offer, its absence below would prove nothing.
    await gateway.setBanners({ banners: { all: { ...BANNER, link: '/shop' } } });
    await page.goto('/home');
    await expect(text('وب‌اپلیکیشن میرولا را به تلفن‌همراهتان اضافه کنید.')).toBeVisible();
    await expect(text(BANNER.title)).toHaveCount(0);
    await clickButton(page, 'نصب');
    await expect(page).toHaveURL(/\/add-to-home-screen$/);
  });
});

const ARTICLE_PATH = '/api/v2/insights/12/view/';

/** The "yes" button of the question whether an article was useful. It appears after the article has loaded. */
const articleWasUsefulButton = (page: Page) => page.getByRole('button', { name: 'بله', exact: true });

/** Returns by how many pixels the article's view is taller than the document inside it. */
async function getEmptyHeightInArticle(page: Page) {
  // A negative result means that the document is taller than its view, so its end is cut off. A
  // missing box counts as a height of 0.
  const articleBox = await page.getByTestId('article').boundingBox();
  const documentBox = await page.frameLocator('iframe').locator('body').boundingBox();
  return Math.round((articleBox?.height ?? 0) - (documentBox?.height ?? 0));
}

/**
 * The callback runs in the browser and can't see variables of the test, so the property name is
 * passed as an argument.
 */
const getCssValue = (locator: Locator, property: string) =>
  locator.evaluate(
    (element, propertyName) => getComputedStyle(element).getPropertyValue(propertyName),
    property,
  );

test('an article has the colours of the theme, and its view is as high as its content', async ({
  expectRequest,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn();
  await page.emulateMedia({ colorScheme: 'dark' });
  await page.goto('/article-details/12');
  await expect(page.getByRole('heading', { name: 'چرا پیش از پریود' })).toBeVisible();
  expect((await expectRequest('GET', ARTICLE_PATH)).headers.authorization).toBe(`Bearer ${accessToken}`);

  const articleContainer = page.getByTestId('article');
  const articleFrame = page.frameLocator('iframe');
  const articleBody = articleFrame.locator('body');
  await expect.poll(() => getEmptyHeightInArticle(page)).toBe(16);
  await expect(articleFrame.getByRole('img')).toHaveJSProperty('naturalWidth', 640);
  expect(await getCssValue(articleFrame.locator('.block'), 'background-color')).toBe('rgba(0, 0, 0, 0)');
  const darkBackground = await getCssValue(articleBody, 'background-color');
  expect(darkBackground).toBe(await getCssValue(articleContainer, 'background-color'));

  // Expanding a section makes the article longer. The view must grow, otherwise it would cut off the end.
  const previousHeight = (await articleContainer.boundingBox())?.height ?? 0;
  await articleFrame.locator(text('چه کنیم؟')).click();
  // The difference is already 16 before the click, so the test waits for the growth before it
  // checks the difference again.
  await expect
    .poll(async () => (await articleContainer.boundingBox())?.height)
    .toBeGreaterThan(previousHeight + 200);
  await expect.poll(() => getEmptyHeightInArticle(page)).toBe(16);

  // The colours are part of the article's HTML, so the app replaces the frame when the theme changes. `toHaveCSS` finds
  // the new frame. Reading the old one directly would fail with "Frame was detached".
  await page.emulateMedia({ colorScheme: 'light' });
  await expect(articleBody).toHaveCSS('background-color', 'rgb(255, 255, 255)');
});

test('the height of an article changes only once while it loads', async ({ gateway, page, signIn }) => {
  await signIn();
  await gateway.overrideResponse({ path: `${ARTICLE_PATH}picture.svg`, delay: 1500 });
  await page.goto('/article-details/12');
  // The array lives in the browser and can still grow after this call. The handle keeps access to
  // it, and `jsonValue` copies its content at the end.
  const heights = await page.getByTestId('article').evaluateHandle((articleContainer) => {
    const recordedHeights: number[] = [];
    new ResizeObserver(() => recordedHeights.push(articleContainer.clientHeight)).observe(articleContainer);
    return recordedHeights;
  });
  // The text must be readable while the picture is still loading.
  await expect(page.frameLocator('iframe').getByRole('heading')).toBeVisible();
  await expect(articleWasUsefulButton(page)).toHaveCount(0);
  await expect(articleWasUsefulButton(page)).toBeVisible();
  await expect.poll(() => getEmptyHeightInArticle(page)).toBe(16);
  // The observer reports the initial height once when it starts, so two entries mean a single
  // change.
  expect(await heights.jsonValue()).toHaveLength(2);
});

/**
 * The padding makes the box 200 pixels high, and `height: 100%` gives the inner frame the same
 * height, which the tests check later.
 */
const VIDEO =
  '<div style="position: relative; padding-top: 200px"><iframe style="position: absolute; top: 0; height: 100%; border: 0"></iframe></div>';
const LONG_TEXT = VIDEO + '<p>متن این مقاله چند خط طول می‌کشد.</p>'.repeat(40);
const STYLE_SHEET_URL = 'https://static.example/title.css';
/**
 * Inside the frame, `100vh` is the height of the view. Title and text together are then always
 * taller than the view, so a view that simply followed its content would never stop growing.
 */
const TITLE_STYLE = '.title { height: 100vh }';

// Each entry becomes a test of its own, with the key in its title. In the last one, resize events
// add blocks of 430, 460 and 490 pixels. The next height would be 520, which is no longer below
// the limit, so the growth ends after three blocks.
for (const [content, html] of Object.entries({
  'a title with a height of 100vh': `<style>${TITLE_STYLE}</style><div class="title">عنوان</div>${LONG_TEXT}`,
  'a title whose height of 100vh comes from another site': `<link rel="stylesheet" href="${STYLE_SHEET_URL}"><div class="title">عنوان</div>${LONG_TEXT}`,
  'pictures that load while the view gets higher': `${LONG_TEXT}<script>
    let height = 400;
    addEventListener('resize', () => {
      height += 30;
      if (height < 520) document.body.insertAdjacentHTML('beforeend', '<div style="height:' + height + 'px">تصویر</div>');
    });
  </script>`,
}))
  test(`an article with ${content} can be read to its end and keeps its height in another theme`, async ({
    page,
    signIn,
  }) => {
    await page.route(`**${ARTICLE_PATH}`, (route) => route.fulfill({ contentType: 'text/html', body: html }));
    await page.route(STYLE_SHEET_URL, (route) =>
      route.fulfill({ contentType: 'text/css', body: TITLE_STYLE }),
    );
    await signIn();
    await page.emulateMedia({ colorScheme: 'dark' });
    await page.goto('/article-details/12');
    await expect(articleWasUsefulButton(page)).toBeVisible();
    const articleContainer = page.getByTestId('article');
    // The view can fit for a moment before the content grows again, so the height counts only once
    // the box is stable.
    const waitForFullHeight = async () => {
      await expect.poll(() => getEmptyHeightInArticle(page)).toBe(16);
      return (await getStableBox(articleContainer))?.height;
    };
    const height = await waitForFullHeight();
    await expect(page.frameLocator('iframe').locator('iframe')).toHaveCSS('height', '200px');
    await page.emulateMedia({ colorScheme: 'light' });
    // The white background shows that the frame with the new theme is in place. Measuring earlier
    // could return the height of the old one.
    await expect(page.frameLocator('iframe').locator('body')).toHaveCSS(
      'background-color',
      'rgb(255, 255, 255)',
    );
    expect(await waitForFullHeight()).toBe(height);
  });

test('an article keeps its layout while pictures load and while its comments cover it', async ({
  page,
  signIn,
}) => {
  // The data of the embedded picture contains "3vh" by chance.
  const html = `
    <style>i { background-image: url("data:image/png;base64,iVBORw0KGgo3vhAA") }</style>
    <div id="box" style="height: 200px"><i></i></div>
    <div style="height: 40vh"><iframe style="height: 100%; border: 0"></iframe></div>
    <p id="end">پایان</p>
    <script>
      const end = document.getElementById('end');
      // Each picture makes the article higher while the view is still adapting to the previous one.
      addEventListener('resize', () => {
        const picture = '<img alt="" width="300" height="200" src="${ARTICLE_PATH}picture.svg">';
        if (document.images.length < 15) end.insertAdjacentHTML('beforebegin', picture);
      });
      setInterval(() => (end.className = document.images.length < 15 ? 'loading' : 'changed' + Date.now()), 50);
    </script>`;
  // The script in this article adds one picture per resize event until there are 15. Until then,
  // the class of `#end` is `loading`. Afterwards it gets a new value every 50 ms, so the document
  // keeps changing while the layout is checked.
  await page.route('**/api/v2/insights/7/view/', (route) =>
    route.fulfill({ contentType: 'text/html', body: html }),
  );
  await signIn();
  await page.goto('/article-details/7');
  const article = page.frameLocator('iframe');
  const expectSameLayout = async () => {
    await expect(article.locator('#end')).toHaveClass(/changed/);
    await expect(article.locator('#box')).toHaveCSS('height', '200px');
    // Replacing `vh` units everywhere in the article's text would damage the data of this picture,
    // where "3vh" is not a length.
    await expect(article.locator('i')).toHaveCSS('background-image', /3vh/);
    // The box around the inner frame is `40vh` high. The expected 0.4 refers to the height of the
    // screen, not to that of the view, which depends on the content.
    const getVideoHeight = () =>
      article.locator('iframe').evaluate(({ clientHeight }) => clientHeight / screen.height);
    await expect.poll(getVideoHeight).toBe(0.4);
  };
  await expectSameLayout();
  await button(page, /^مشاهده همه/).click();
  await expect(page.getByRole('listitem').first()).toBeVisible();
  await page.goBack();
  await expectSameLayout();
});

test("a malicious script in an article can neither read nor change the app's data", async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/article-details/13');
  await expect(articleWasUsefulButton(page)).toBeVisible();
  // The expected word means "nothing". The title check below covers the other direction, a change
  // to the app's own page.
  await expect(page.frameLocator('iframe').locator('#loot')).toHaveText('هیچ');
  expect(await getEmptyHeightInArticle(page)).toBe(16);
  await expect(page).not.toHaveTitle('ربوده');
});

test("an article or an SVG picture that opens as a page of its own has no access to the app's storage", async ({
  page,
  signIn,
}) => {
  await signIn();
  for (const path of [ARTICLE_PATH, `${ARTICLE_PATH}picture.svg`]) {
    await page.goto(path);
    // `null` is how a browser writes an opaque origin. A document with such an origin can't use
    // the storage of the app's origin.
    expect(await page.evaluate(() => origin)).toBe('null');
  }
});

test('a link to a section of the same article scrolls to this section', async ({
  context,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/article-details/7');
  await expect(articleWasUsefulButton(page)).toBeAttached();
  const adviceSection = page.frameLocator('iframe').getByRole('group');
  await expect(adviceSection).not.toBeInViewport();
  await page.frameLocator('iframe').locator(text('برو به توصیه‌ها')).click();
  await expect(adviceSection).toBeInViewport();
  // The focus must move along with the scroll position, so that the keyboard continues from this
  // section.
  await expect(adviceSection).toBeFocused();
  expect(context.pages()).toHaveLength(1);
});

test("other websites can't run scripts in the app's origin through the article frame", async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/article-details/12');
  const articleUrl = gateway.origin + (await page.locator('iframe').getAttribute('src'));
  await page.goto(articleUrl.replace('localhost', '127.0.0.1'));
  await page.evaluate(async (src) => {
    for (const sandbox of [undefined, 'allow-scripts']) {
      const iframe = Object.assign(document.createElement('iframe'), { src });
      if (sandbox) iframe.sandbox.add(sandbox);
      // The listener is attached before the frame is added, so the load event can't be missed. The
      // message is sent only after this event, when the frame's document is there to receive it.
      const loaded = new Promise((resolve) => iframe.addEventListener('load', resolve, { once: true }));
      document.body.append(iframe);
      await loaded;
      iframe.contentWindow?.postMessage('<script>document.write(origin)</script>', '*');
    }
  }, articleUrl);
  // The frame with index 1 has the sandbox: the script from the message runs there, but prints the
  // opaque origin `null`. The frame without a sandbox must stay empty.
  await expect(page.frameLocator('iframe >> nth=1').locator('body')).toHaveText('null');
  await expect(page.frameLocator('iframe >> nth=0').locator('body')).toHaveText('');
});

test('an article that fails to load can be requested again and commented, but only rated after it has loaded', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: ARTICLE_PATH, status: 500, times: 9 });
  await page.goto('/article-details/12');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(button(page, 'نظرتان را درباره‌ی این مقاله بنویسید')).toBeVisible();
  await expect(articleWasUsefulButton(page)).toHaveCount(0);
  // Errors left over from the nine would also answer the retry, so they are removed first.
  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(page.frameLocator('iframe').getByRole('heading')).toBeVisible();
  await expect(articleWasUsefulButton(page)).toBeVisible();
});

test('a screen that crashes does not affect the other screens', async ({ gateway, page, signIn, text }) => {
  await signIn();
  // This odd body makes the screen throw the `TypeError` that the last check looks for.
  await gateway.overrideResponse({ path: 'v1/feedback/faqs/per-category/', body: [{ faqs: { odd: true } }] });
  await page.goto('/profile');
  // The second round starts with a click on the profile page again, so it also proves that the
  // back button has led to a working screen.
  for (const buttonName of ['بازگشت', 'تلاش مجدد']) {
    await clickButton(page, 'سوالات متداول و پشتیبانی');
    await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
    // The parent of the last `main` limits the search to the screen on top, and includes buttons
    // that are outside its `main`.
    await clickButton(page.getByRole('main').last().locator('..'), buttonName);
  }
  await expect(text('تقویم و پریود')).toBeVisible();
  expect(JSON.stringify(await gateway.getTelemetryRecords('crashes'))).toContain('TypeError');
});

test('a page shows a message if its content no longer exists', async ({ page, signIn, text }) => {
  await signIn();
  for (const [path, message] of Object.entries({
    '/doctor-detail/12/999': 'این پزشک دیگر در کلینیک نیست.',
    '/address-detail/999': 'این آدرس دیگر وجود ندارد.',
    '/article-details/999': 'این مقاله دیگر وجود ندارد.',
    '/community-category/none': 'این موضوع دیگر وجود ندارد.',
    '/reminder-details/999': 'این یادآور دیگر وجود ندارد.',
    '/chat/R999': 'این مشاوره دیگر وجود ندارد.',
    '/clinic-checkout/R999': 'این مشاوره دیگر وجود ندارد.',
  })) {
    await page.goto(path);
    await expect(text(message)).toBeVisible();
    // The retry button must be the only button: missing content can't be saved, paid or answered.
    await expect(page.getByRole('alert')).toHaveCount(1);
    await expect(page.getByRole('main').getByRole('button')).toHaveCount(1);
  }
});

test('an empty response from the chat server does not crash the tabs', async ({ gateway, page, signIn }) => {
  await signIn();
  // The wait is set up before the page opens, otherwise a fast response could be missed.
  // `finished` then makes sure that the whole body has arrived before the tab is clicked.
  const membersResponse = page.waitForResponse(/\/channels\/members$/);
  // An empty body with the default status 200 looks like a success but is not valid JSON.
  await page.route(/\/teams\/[^/]+\/channels/, (route) => route.fulfill({ body: '' }));
  await page.goto('/home');
  await (await membersResponse).finished();
  await page.getByRole('tab', { name: 'کلینیک' }).click();
  await expect(page).toHaveURL(/\/telehealth$/);
  expect(await gateway.getTelemetryRecords('crashes')).toEqual([]);
});
