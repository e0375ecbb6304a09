import { expect, test } from '../fixtures.ts';

test('the banner and the short ways of the home page', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControl('POST', 'account', { experiments: { assistScreen: { type: 'a' } } });
  for (const [role, name, address, event] of [
    ['link', 'پیشنهاد میرولا', /\/calendar$/, 'ad_banner_homepage_click'],
    ['button', 'تقویم', /\/calendar$/, 'calendar_hp_click'],
    ['button', 'دستیار هوشمند', /\/assist$/, 'assist_click'],
  ] as const) {
    await page.goto('/home');
    await page.getByRole(role, { name }).click();
    await expect(page).toHaveURL(address);
    await expect.poll(gateway.getAnalyticsEventNames).toContain(event);
  }
});

test('a closed home page keeps its header alone', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControl('POST', 'account', { flags: ['homeUnderConstruction'] });
  await page.goto('/home');
  await expect(text('صفحه در حال توسعه است.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'تقویم' })).toBeVisible();
  await expect(page.getByTestId('dial')).toHaveCount(0);
});

const ARTICLES = 'v2/insights/suggestions/';

test('articles that suit her, also after a failure', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: ARTICLES, status: 500, times: 99 });
  await page.goto('/home');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible({ timeout: 20_000 });
  await expect(text('مطالب بارگذاری نشد')).toBeVisible();
  await gateway.clearOverrides();
  const endorser = { avatar: '', name: 'دکتر سیده فاطمه‌زهرا حسینی‌نژاد طباطبایی کرمانشاهی' };
  const article = { title: 'درد پریود', image: '/pictures/article.png', reading_time: 4, endorser };
  await gateway.overrideResponse({ path: ARTICLES, body: [1, 2].map((id) => ({ id, ...article })) });
  await page.getByRole('button', { name: 'تلاش دوباره' }).click();
  const cards = page.getByRole('button', { name: /دقیقه مطالعه/ });
  await expect(cards.first()).toBeVisible();
  const [first, second] = [await cards.first().boundingBox(), await cards.nth(1).boundingBox()];
  expect(first).toMatchObject({ x: (page.viewportSize()?.width ?? 0) - 20 - (first?.width ?? 0) });
  expect(second?.x).toBeLessThan(first?.x ?? 0);
  // A name that is too long for its line gets smaller, and is cut before nobody can read it.
  const name = text(endorser.name).first();
  expect(await name.evaluate((line) => Number.parseFloat(getComputedStyle(line).fontSize))).toBeGreaterThan(
    7,
  );
  await checkAccessibility();
  await cards.first().click();
  await expect(page).toHaveURL(/\/article-details\/1$/);
});

test('no articles and no stories', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControl('POST', 'account', { flags: ['hideStory'] });
  await gateway.overrideResponse({ path: ARTICLES, status: 200, body: [], times: 9 });
  await page.goto('/home');
  await expect(text('هنوز مطلبی برای نمایش نیست')).toBeVisible();
  await expect(text('نکات امروز')).toHaveCount(0);
  expect(await gateway.getRequests('GET', '/api/v2/media/story/')).toEqual([]);
  await page.getByRole('button', { name: 'مشاهده همه' }).last().click();
  await expect(page).toHaveURL(/\/articles$/);
});
