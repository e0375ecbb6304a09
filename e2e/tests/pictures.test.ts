import { expect, test } from '../journey.ts';

test('a picture has its place before it comes, and none that failed looks as if it were loading', async ({
  gateway,
  page,
}) => {
  await page.goto('/kit/pictures');
  const slow = page.getByTestId('slow');
  const skeletons = (testId: string) => page.getByTestId(testId).locator('[data-skeleton]');
  await expect(skeletons('slow')).toHaveCount(1);
  const place = await page.getByTestId('below').boundingBox();
  await expect(skeletons('slow')).toHaveCount(0);
  expect(await slow.locator('img').evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBe(600);
  expect(await page.getByTestId('below').boundingBox()).toEqual(place);

  await expect(skeletons('broken')).toHaveCount(0);
  await expect(page.getByTestId('broken')).toHaveCSS('background-color', 'rgb(213, 212, 215)');
  await expect(page.getByTestId('replaced').locator('img')).toHaveAttribute('src', '/pictures/instead.png');

  const product = page.getByTestId('product');
  const next = page.getByRole('button', { name: 'بعدی' });
  await next.click();
  await next.click();
  // The third one is slow: the second has gone at once.
  await expect(skeletons('product')).toHaveCount(1);
  await expect(product.locator('img')).toHaveJSProperty('complete', false);
  await expect(skeletons('product')).toHaveCount(0);

  const [resized] = await gateway.requests('GET', '/pictures/resized.png');
  expect(resized?.query).toEqual({ width: '200' });
});
