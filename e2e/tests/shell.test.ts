import type { Locator, Page } from '@playwright/test';
import { button, clickButton, expect, forEachTheme, setVisualViewportHeight, test } from '../fixtures.ts';

type Report = { message?: string; level?: string };

const middle = async (locator: Locator) => {
  const box = await locator.boundingBox();
  return box ? Math.round(box.x + box.width / 2) : undefined;
};

test('a start that fails says so once, and its button starts again', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: 'v2/period/', status: 500, times: 9 });
  await page.goto('/');
  const message = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';
  await expect(text(message)).toBeVisible();
  const about = async () =>
    (await gateway.getTelemetryRecords<Report>('crashes')).filter((report) => report.message === message);
  await expect.poll(about).toMatchObject([{ level: 'error' }]);
  await forEachTheme(page, () => checkAccessibility());

  // In a low window the picture gives way.
  await page.setViewportSize({ width: 800, height: 360 });
  const retry = button(page, 'تلاش مجدد');
  await expect(retry).toBeInViewport({ ratio: 1 });
  await gateway.clearOverrides();
  await retry.click();
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  expect(await about()).toHaveLength(1);
});

test('the tabs lead to their screens, and back to the top of the one that is open', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto('/home');
  const tab = (name: string) => page.getByRole('tab', { name });
  const mark = page.getByTestId('mark');
  const clicks = async () => (await gateway.getAnalyticsEventProperties('ecommerce_tab_click')).length;
  await expect.poll(() => middle(tab('سیکل'))).toBe(390 - 39);
  await expect.poll(() => middle(mark)).toBe(390 - 39);
  await expect(tab('فروشگاه').locator(text('جدید'))).toBeVisible();

  await tab('فروشگاه').click();
  await expect(page).toHaveURL(/\/shop$/);
  await expect(tab('فروشگاه')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => middle(mark)).toBe(390 - 3 * 39);
  await expect.poll(clicks).toBe(1);

  const first = page.getByRole('main').getByRole('heading').first();
  await expect(first).toBeInViewport();
  const scrollAway = async () => {
    await page.mouse.move(195, 500);
    // The browser passes over a wheel that turns while the page is on its way.
    await expect(async () => {
      await page.mouse.wheel(0, 900);
      await expect(first).not.toBeInViewport({ timeout: 300 });
    }).toPass();
  };
  await scrollAway();
  await tab('فروشگاه').click();
  await expect(first).toBeInViewport();
  await expect.poll(clicks).toBe(2);

  // Leaving a screen doesn't move it.
  await scrollAway();
  await tab('سیکل').click();
  await expect(page.getByTestId('dial')).toBeVisible();
  await tab('فروشگاه').click();
  await expect(tab('فروشگاه')).toHaveAttribute('aria-selected', 'true');
  await expect(first).not.toBeInViewport();
});

test('the header counts what is new and always knows a way back', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/doctor-detail/12/3');
  const back = button(page, 'بازگشت').last();
  await back.click();
  const avatar = button(page, /^پروفایل/);
  await expect(avatar).toHaveText('3');
  await avatar.click();
  await expect(page).toHaveURL(/\/profile$/);
  await back.click();
  await expect(avatar).toBeVisible();
});

const BANNER = {
  title: 'ویزیت آنلاین',
  description: 'با ۵۰٪ تخفیف',
  buttonLabel: 'رزرو',
  bgColor: '#FFE4E6',
  buttonColor: '#C62828',
  linkType: 'in-app',
};

test('a banner leads on, but not to where she is, and stays closed', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  const show = (link: string) =>
    gateway.callControl('POST', 'frame', { banners: { all: { ...BANNER, link } } });
  const banner = text(BANNER.title).filter({ visible: true });
  const action = button(page, BANNER.buttonLabel);
  // The event goes out after the press has done its work.
  const clicks = async () => (await gateway.getAnalyticsEventProperties('leaderboard_banner_click')).length;

  await show('/doctor-detail/12/3');
  await page.goto('/profile');
  await expect(banner).toBeVisible();
  await forEachTheme(page, () => checkAccessibility());
  await page.goto('/home');
  await action.click();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/3$/);
  await expect.poll(clicks).toBe(1);

  await show('/shop');
  await page.goto('/home');
  await action.click();
  await expect(page).toHaveURL(/\/shop$/);
  await expect.poll(clicks).toBe(2);
  await page.goto('/shop');
  await expect(banner).toBeVisible();
  const depth = await page.evaluate(() => history.length);
  await action.click();
  await expect.poll(clicks).toBe(3);
  expect(await page.evaluate(() => history.length)).toBe(depth);

  // She leaves while it is still closing.
  await clickButton(page, 'بستن');
  await clickButton(page, /^پروفایل/);
  await expect(page).toHaveURL(/\/profile$/);
  await expect(banner).toHaveCount(0);
  await page.reload();
  await expect(banner).toBeVisible();
});

test('the field that she taps stays in sight when the keyboard comes', async ({ page, signIn }) => {
  await signIn();
  for (const [address, name] of [
    ['/support', /متن پیام/],
    ['/reminder-details/1', 'متن یادآوری'],
  ] as const) {
    await page.goto(address);
    const field = page.getByRole('textbox', { name });
    await field.click();
    await setVisualViewportHeight(page, 430);
    await expect(field).toBeInViewport({ ratio: 1 });
  }
});

test.describe('in a plain browser', () => {
  test.use({ isInstalled: false });

  test('the invitation to install the app comes first', async ({ gateway, page, signIn, text }) => {
    await signIn();
    await gateway.callControl('POST', 'frame', { banners: { all: { ...BANNER, link: '/shop' } } });
    await page.goto('/home');
    await expect(text('وب‌اپلیکیشن میرولا را به تلفن‌همراهتان اضافه کنید.')).toBeVisible();
    await expect(text(BANNER.title)).toHaveCount(0);
    await clickButton(page, 'نصب');
    await expect(page).toHaveURL(/\/add-to-home-screen$/);
  });
});

const ARTICLE = '/api/v2/insights/12/view/';

/** Stands below an article once that has loaded. */
const vote = (page: Page) => page.getByRole('button', { name: 'بله', exact: true });

/** What the view has over the height of its page. */
async function spare(page: Page) {
  const view = await page.getByTestId('article').boundingBox();
  const body = await page.frameLocator('iframe').locator('body').boundingBox();
  return Math.round((view?.height ?? 0) - (body?.height ?? 0));
}

const colorOf = (locator: Locator, property: string) =>
  locator.evaluate((element, name) => getComputedStyle(element).getPropertyValue(name), property);

test('an article takes on the colours and the height of the screen', async ({
  expectRequest,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn();
  await page.emulateMedia({ colorScheme: 'dark' });
  await page.goto('/article-details/12');
  await expect(page.getByRole('heading', { name: 'چرا پیش از پریود' })).toBeVisible();
  expect((await expectRequest('GET', ARTICLE)).headers.authorization).toBe(`Bearer ${access}`);

  const view = page.getByTestId('article');
  const frame = page.frameLocator('iframe');
  const body = frame.locator('body');
  await expect.poll(() => spare(page)).toBe(16);
  await expect(frame.getByRole('img')).toHaveJSProperty('naturalWidth', 640);
  expect(await colorOf(frame.locator('.block'), 'background-color')).toBe('rgba(0, 0, 0, 0)');
  const dark = await colorOf(body, 'background-color');
  expect(dark).toBe(await colorOf(view, 'background-color'));

  // A section opens, and what follows moves down.
  const before = (await view.boundingBox())?.height ?? 0;
  await frame.locator(text('چه کنیم؟')).click();
  await expect.poll(async () => (await view.boundingBox())?.height).toBeGreaterThan(before + 200);
  await expect.poll(() => spare(page)).toBe(16);

  await page.emulateMedia({ colorScheme: 'light' });
  await expect.poll(() => colorOf(body, 'background-color')).toBe('rgb(255, 255, 255)');
});

test('what stands below an article moves once while it loads', async ({ gateway, page, signIn }) => {
  await signIn();
  await gateway.overrideResponse({ path: `${ARTICLE}picture.svg`, delay: 1500 });
  await page.goto('/article-details/12');
  const heights = await page.getByTestId('article').evaluateHandle((view) => {
    const seen: number[] = [];
    new ResizeObserver(() => seen.push(view.clientHeight)).observe(view);
    return seen;
  });
  // She reads on while the picture is on its way.
  await expect(page.frameLocator('iframe').getByRole('heading')).toBeVisible();
  await expect(vote(page)).toHaveCount(0);
  await expect(vote(page)).toBeVisible();
  await expect.poll(() => spare(page)).toBe(16);
  expect(await heights.jsonValue()).toHaveLength(2);
});

test('a hostile article reads nothing and changes nothing', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/article-details/13');
  await expect(vote(page)).toBeVisible();
  await expect(page.frameLocator('iframe').locator('#loot')).toHaveText('هیچ');
  expect(await spare(page)).toBe(16);
  await expect(page).not.toHaveTitle('ربوده');
});

test("a page or a drawing of the gateway's has no part in the app's session", async ({ page, signIn }) => {
  await signIn();
  for (const address of [ARTICLE, `${ARTICLE}picture.svg`]) {
    await page.goto(address);
    expect(await page.evaluate(() => origin)).toBe('null');
  }
});

test('a link to a heading of an article leads there', async ({ context, page, signIn, text }) => {
  await signIn();
  await page.goto('/article-details/7');
  await expect(vote(page)).toBeAttached();
  const advice = page.frameLocator('iframe').getByRole('group');
  await expect(advice).not.toBeInViewport();
  await page.frameLocator('iframe').locator(text('برو به توصیه‌ها')).click();
  await expect(advice).toBeInViewport();
  await expect(advice).toBeFocused();
  expect(context.pages()).toHaveLength(1);
});

test('other sites run nothing through the frame of articles', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/article-details/12');
  const frame = gateway.origin + (await page.locator('iframe').getAttribute('src'));
  await page.goto(frame.replace('localhost', '127.0.0.1'));
  await page.evaluate(async (src) => {
    for (const sandbox of [undefined, 'allow-scripts']) {
      const opened = Object.assign(document.createElement('iframe'), { src });
      if (sandbox) opened.sandbox.add(sandbox);
      const loaded = new Promise((resolve) => opened.addEventListener('load', resolve, { once: true }));
      document.body.append(opened);
      await loaded;
      opened.contentWindow?.postMessage('<script>document.write(origin)</script>', '*');
    }
  }, frame);
  await expect(page.frameLocator('iframe >> nth=1').locator('body')).toHaveText('null');
  await expect(page.frameLocator('iframe >> nth=0').locator('body')).toHaveText('');
});

test('an article that does not come is asked for again', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await gateway.overrideResponse({ path: ARTICLE, status: 500, times: 9 });
  await page.goto('/article-details/12');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(page.getByRole('main')).toHaveText(/تلاش مجدد$/);
  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(vote(page)).toBeVisible();
});

test('a screen that can not be drawn leaves all others as they are', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: 'v1/feedback/faqs/per-category/', body: [{ faqs: { odd: true } }] });
  await page.goto('/profile');
  for (const way of ['بازگشت', 'تلاش مجدد']) {
    await clickButton(page, 'سوالات متداول و پشتیبانی');
    await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
    await clickButton(page.getByRole('main').last().locator('..'), way);
  }
  await expect(text('تقویم و پریود')).toBeVisible();
  expect(JSON.stringify(await gateway.getTelemetryRecords('crashes'))).toContain('TypeError');
});

test('what no longer exists is said to be gone', async ({ page, signIn, text }) => {
  await signIn();
  for (const [address, message] of Object.entries({
    '/doctor-detail/12/999': 'این پزشک دیگر در کلینیک نیست.',
    '/address-detail/999': 'این آدرس دیگر وجود ندارد.',
    '/article-details/999': 'این مقاله دیگر وجود ندارد.',
    '/community-category/none': 'این موضوع دیگر وجود ندارد.',
    '/reminder-details/999': 'این یادآور دیگر وجود ندارد.',
    '/chat/R999': 'این مشاوره دیگر وجود ندارد.',
    '/clinic-checkout/R999': 'این مشاوره دیگر وجود ندارد.',
  })) {
    await page.goto(address);
    await expect(text(message)).toBeVisible();
    // Nothing else is said about it, nor can it be saved, paid or answered.
    await expect(page.getByRole('alert')).toHaveCount(1);
    await expect(page.getByRole('main').getByRole('button')).toHaveCount(1);
  }
});

test('the tabs stand whatever the chat answers', async ({ gateway, page, signIn }) => {
  await signIn();
  const members = page.waitForResponse(/\/channels\/members$/);
  await page.route(/\/teams\/[^/]+\/channels/, (route) => route.fulfill({ body: '' }));
  await page.goto('/home');
  await (await members).finished();
  await page.getByRole('tab', { name: 'کلینیک' }).click();
  await expect(page).toHaveURL(/\/telehealth$/);
  expect(await gateway.getTelemetryRecords('crashes')).toEqual([]);
});
