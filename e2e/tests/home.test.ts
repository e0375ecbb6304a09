import { expect, test } from '../fixtures.ts';

test('the banner and the shortcuts of the home page open their screens', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControlApi('POST', 'account', { experiments: { assistScreen: { type: 'a' } } });
  for (const [role, name, url, eventName] of [
    ['link', 'پیشنهاد میرولا', /\/calendar$/, 'ad_banner_homepage_click'],
    ['button', 'تقویم', /\/calendar$/, 'calendar_hp_click'],
    ['button', 'دستیار هوشمند', /\/assist$/, 'assist_click'],
  ] as const) {
    await page.goto('/home');
    await page.getByRole(role, { name }).click();
    await expect(page).toHaveURL(url);
    await expect.poll(gateway.getAnalyticsEventNames).toContain(eventName);
  }
});

test('a home page under construction shows only its header and a message', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControlApi('POST', 'account', { flags: ['homeUnderConstruction'] });
  await page.goto('/home');
  await expect(text('صفحه در حال توسعه است.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'تقویم' })).toBeVisible();
  await expect(page.getByTestId('dial')).toHaveCount(0);
});

const ARTICLES_PATH = 'v2/insights/suggestions/';

test('suggested articles can be loaded again after an error', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.overrideResponse({ path: ARTICLES_PATH, status: 500, times: 99 });
  await page.goto('/home');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible({ timeout: 20_000 });
  await expect(text('مطالب بارگذاری نشد')).toBeVisible();
  await gateway.clearOverrides();
  const endorsingDoctor = { avatar: '', name: 'دکتر سیده فاطمه‌زهرا حسینی‌نژاد طباطبایی کرمانشاهی' };
  const article = {
    title: 'درد پریود',
    image: '/pictures/article.png',
    reading_time: 4,
    endorser: endorsingDoctor,
  };
  await gateway.overrideResponse({ path: ARTICLES_PATH, body: [1, 2].map((id) => ({ id, ...article })) });
  await page.getByRole('button', { name: 'تلاش دوباره' }).click();
  const articleCards = page.getByRole('button', { name: /دقیقه مطالعه/ });
  await expect(articleCards.first()).toBeVisible();
  const [firstBox, secondBox] = [
    await articleCards.first().boundingBox(),
    await articleCards.nth(1).boundingBox(),
  ];
  expect(firstBox).toMatchObject({ x: (page.viewportSize()?.width ?? 0) - 20 - (firstBox?.width ?? 0) });
  expect(secondBox?.x).toBeLessThan(firstBox?.x ?? 0);
  // A long name gets a smaller font to fit into its line. The font must stay readable, so a very long name is cut off.
  const endorsingDoctorName = text(endorsingDoctor.name).first();
  expect(
    await endorsingDoctorName.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize)),
  ).toBeGreaterThan(7);
  await checkAccessibility();
  await articleCards.first().click();
  await expect(page).toHaveURL(/\/article-details\/1$/);
});

test('the home page shows a message if there are no articles, and hides the stories if they are disabled', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await gateway.callControlApi('POST', 'account', { flags: ['hideStory'] });
  await gateway.overrideResponse({ path: ARTICLES_PATH, status: 200, body: [], times: 9 });
  await page.goto('/home');
  await expect(text('هنوز مطلبی برای نمایش نیست')).toBeVisible();
  await expect(text('نکات امروز')).toHaveCount(0);
  expect(await gateway.getRequests('GET', '/api/v2/media/story/')).toEqual([]);
  await page.getByRole('button', { name: 'مشاهده همه' }).last().click();
  await expect(page).toHaveURL(/\/articles$/);
});
