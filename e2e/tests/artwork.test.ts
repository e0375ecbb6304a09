import { expect, test } from '../fixtures.ts';

/** Part of a drawing that comes with the large pictures' shapes. */
const WOMAN = 'M66 84c0-24 15-38 34-38';

// The app's worker would hand out what a journey takes away.
test.use({ serviceWorkers: 'block' });

test('a picture whose shapes were lost on the way shows when the connection is back', async ({ page }) => {
  let lost = 0;
  await page.route('**/scripts/**', async (route) => {
    const response = await route.fetch();
    if (lost || !(await response.text()).includes(WOMAN)) return route.fulfill({ response });
    lost += 1;
    return route.abort();
  });
  await page.clock.install();
  await page.goto('/kit/artwork');
  const pictures = page.getByTestId('light').getByTestId('pictures');
  const empty = pictures.locator('svg[viewBox="0 0 180 180"]').first();
  await expect.poll(() => lost).toBe(1);
  await expect(empty).toHaveAttribute('width', '180');
  await expect(empty.locator('path')).toHaveCount(0);

  await page.clock.fastForward(5000);
  await expect(empty.locator('path').first()).toBeVisible();
});

test('every bitmap and the icon of the page are there', async ({ page }) => {
  await page.goto('/kit/artwork');
  const bitmaps = page.getByTestId('dark').getByTestId('pictures').locator('img');
  // Some hundred icons are drawn before them.
  await expect(bitmaps).not.toHaveCount(0, { timeout: 30_000 });
  await expect
    .poll(() =>
      bitmaps.evaluateAll((all: HTMLImageElement[]) => all.filter((one) => !one.naturalWidth).length),
    )
    .toBe(0);
  const icon = await page.locator('link[rel="icon"]').getAttribute('href');
  const answer = await page.request.get(icon ?? '');
  expect(answer.headers()['content-type']).toContain('image/svg+xml');
});
