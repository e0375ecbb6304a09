import { expect, test } from '../fixtures.ts';

/** Part of the SVG path of a large picture. The test finds the script with the large pictures by this text. */
const LARGE_PICTURE_PATH_DATA = 'M66 84c0-24 15-38 34-38';

// Block the service worker. It would load scripts from its cache, where `page.route` can't make them fail.
test.use({ serviceWorkers: 'block' });

test('a picture appears later if its script could not be loaded at first', async ({ page }) => {
  let failedRequestCount = 0;
  await page.route('**/scripts/**', async (route) => {
    const response = await route.fetch();
    if (failedRequestCount || !(await response.text()).includes(LARGE_PICTURE_PATH_DATA))
      return route.fulfill({ response });
    failedRequestCount += 1;
    return route.abort();
  });
  await page.clock.install();
  await page.goto('/kit/artwork');
  const pictures = page.getByTestId('light').getByTestId('pictures');
  const picture = pictures.locator('svg[viewBox="0 0 180 180"]').first();
  await expect.poll(() => failedRequestCount).toBe(1);
  await expect(picture).toHaveAttribute('width', '180');
  await expect(picture.locator('path')).toHaveCount(0);

  await page.clock.fastForward(5000);
  await expect(picture.locator('path').first()).toBeVisible();
});

test('all bitmap images and the page icon load', async ({ page }) => {
  await page.goto('/kit/artwork');
  const bitmapImages = page.getByTestId('dark').getByTestId('pictures').locator('img');
  // The page renders all icons before these images. On a busy machine, that can take many seconds.
  await expect(bitmapImages).not.toHaveCount(0, { timeout: 30_000 });
  await expect
    .poll(() =>
      bitmapImages.evaluateAll(
        (images: HTMLImageElement[]) => images.filter((image) => !image.naturalWidth).length,
      ),
    )
    .toBe(0);
  const pageIconUrl = await page.locator('link[rel="icon"]').getAttribute('href');
  const response = await page.request.get(pageIconUrl ?? '');
  expect(response.headers()['content-type']).toContain('image/svg+xml');
});
