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

type Event = { service: string; name?: string; properties?: { seenItems: { id: number; index: number }[] } };

test('of a thousand rows few are drawn, and those that she looks at are counted once', async ({
  gateway,
  page,
}) => {
  await page.clock.install();
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  const list = page.getByTestId('list');
  const rows = page.getByTestId('row');
  /** The rows that show well. */
  const visible = () =>
    rows.evaluateAll((all) =>
      all
        .map((row) => {
          const { top, bottom, height } = row.getBoundingClientRect();
          const room = row.closest('[data-testid=list]')?.getBoundingClientRect() ?? { top: 0, bottom: 0 };
          const share = (Math.min(bottom, room.bottom) - Math.max(top, room.top)) / height;
          return share >= 0.8 ? Number(row.parentElement?.getAttribute('aria-posinset')) : 0;
        })
        .filter(Boolean),
    );
  const scrollBy = async (distance: number) => {
    const [before] = await visible();
    await list.evaluate((element, by) => {
      element.scrollTop += by;
    }, distance);
    await expect.poll(async () => (await visible())[0]).not.toBe(before);
  };
  const counted = async () =>
    (await gateway.sinks())
      .map(({ record }) => record as Event)
      .filter(({ service, name }) => service === 'pulsora' && name === 'plp_visit_scroll_item_shop')
      .flatMap(({ properties }) => properties?.seenItems ?? [])
      .map(({ id }) => id);

  await expect(rows.first()).toBeVisible();
  const first = await visible();
  await page.clock.runFor(2000);
  await scrollBy(3000);
  await page.clock.runFor(5000);
  await expect.poll(counted).toEqual(expect.arrayContaining(first));

  const second = await visible();
  await scrollBy(60);
  await scrollBy(-3060);
  await page.clock.runFor(2000);
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect.poll(counted).toEqual(expect.arrayContaining(second));
  const all = await counted();
  expect(new Set(all).size).toBe(all.length);
});

test('a long list keeps its place under another screen and asks for each page once', async ({ page }) => {
  await page.goto('/kit/pictures');
  await page.getByRole('button', { name: 'هزار ردیف' }).click();
  const list = page.getByTestId('list');
  const rows = page.getByTestId('row');
  const asked = page.getByTestId('asked');
  const scrollTo = (share: number) =>
    list.evaluate((element, to) => {
      element.scrollTop = element.scrollHeight * to;
    }, share);
  const row = (name: string) => rows.filter({ hasText: new RegExp(`^محصول ${name}$`) });

  await scrollTo(0.5);
  await expect(list.getByRole('listitem').first()).toHaveAttribute('aria-posinset', /^2\d\d$/);
  const name = await rows.nth(12).textContent();
  const place = () =>
    rows
      .filter({ hasText: name ?? '' })
      .first()
      .boundingBox();
  const before = await place();
  await page.getByRole('button', { name: 'پوشاندن' }).click();
  await expect(list).toBeHidden();
  await page.getByRole('button', { name: 'نمایش' }).click();
  await expect(list).toBeVisible();
  expect(await place()).toEqual(before);
  await expect(asked).toHaveText('0');

  await scrollTo(1);
  await expect(asked).toHaveText('1');
  // The last rows turn out higher than they were thought to be.
  await expect(async () => {
    await scrollTo(1);
    await expect(row('1000')).toBeInViewport({ timeout: 500 });
  }).toPass();
  await expect(asked).toHaveText('2');
  expect(await rows.count()).toBeLessThan(60);
});
