import type { Locator } from '@playwright/test';
import { expect, forEachTheme, test } from '../fixtures.ts';

type Box = { x: number; y: number; width: number; height: number };

test('a picture has its place before it comes, and none that failed looks as if it were loading', async ({
  gateway,
  page,
}) => {
  await gateway.overrideResponse({ path: '/pictures/drawing.svg', status: 404, times: 9 });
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
  // The browser would put a broken picture there.
  await expect(page.getByTestId('drawing').locator('img')).toHaveCSS('opacity', '0');

  const product = page.getByTestId('product');
  const next = page.getByRole('button', { name: 'بعدی' });
  await next.click();
  await next.click();
  // The third one is slow: the second has gone at once.
  await expect(skeletons('product')).toHaveCount(1);
  await expect(product.locator('img')).toHaveJSProperty('complete', false);
  await expect(skeletons('product')).toHaveCount(0);

  const asked = (name: string) => gateway.getRequests('GET', `/pictures/${name}.png`);
  expect((await asked('resized'))[0]?.query).toEqual({ width: '200' });
  expect(await asked('far')).toEqual([]);
  await page.getByTestId('far').scrollIntoViewIfNeeded();
  await expect.poll(() => asked('far')).toHaveLength(1);
});

test('a picture that is stored shows at once', async ({ page }) => {
  await page.goto('/kit/pictures');
  const product = page.getByTestId('product');
  const picture = product.locator('img');
  const next = page.getByRole('button', { name: 'بعدی' });
  await expect(picture).toHaveJSProperty('complete', true);
  await next.click();
  await next.click();
  await expect(picture).toHaveAttribute('src', /slow/);
  const ground = await next.evaluate(async (button: HTMLElement) => {
    button.click();
    // Before the change is painted.
    await new Promise(requestAnimationFrame);
    return getComputedStyle(document.querySelector('[data-testid=product]') as Element).backgroundColor;
  });
  await expect(picture).toHaveAttribute('src', /pad/);
  expect(ground).toBe('rgb(213, 212, 215)');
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
    // In between, nothing is drawn where she has gone.
    await expect
      .poll(async () => {
        const [now = before] = await visible();
        return now;
      })
      .not.toBe(before);
  };
  const counted = async () =>
    (await gateway.getTelemetry())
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
  await page.clock.runFor(2000);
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

test('prices, ratings and avatars are read and chosen', async ({ gateway, page, text }) => {
  await page.goto('/kit/pictures');
  const price = page.getByTestId('Price');
  const [before, percent, due] = ['120,000', '٪25', '90,000'].map((part) => price.locator(text(part)));
  await expect(before as Locator).toHaveCSS('text-decoration-line', 'line-through');
  await expect(percent as Locator).toBeVisible();
  await expect(due as Locator).toBeVisible();
  await expect(price).toMatchAriaSnapshot(`
    - text: /قیمت قبلی 120,000 تومان، 25 درصد تخفیف، 90,000 تومان .* رایگان/
  `);

  const stars = page.getByTestId('stars');
  await expect(stars.getByTestId('star')).toHaveCount(6);
  // The fourth is filled from the right, over its outline.
  const places = await stars.getByTestId('star').evaluateAll((all) =>
    all.map((star) => {
      const { right, width } = (star.parentElement as Element).getBoundingClientRect();
      return { right, width };
    }),
  );
  const [outline, filling] = places.slice(3) as [
    { right: number; width: number },
    { right: number; width: number },
  ];
  expect(filling.right).toBe(outline.right);
  expect(filling.width / outline.width).toBeCloseTo(0.96);
  await expect(stars).toMatchAriaSnapshot('- text: امتیاز 4 از 5');

  const third = page.getByRole('radio', { name: '3', exact: true });
  await third.click();
  await expect(third).toBeChecked();

  // As wide as the page, the avatar keeps its badge on its picture.
  const badge = await page.getByTestId('Avatar').getByRole('img', { name: 'آنلاین' }).boundingBox();
  const picture = await page.getByTestId('Avatar').locator('img').first().boundingBox();
  expect((badge?.x ?? 0) + (badge?.width ?? 0)).toBe((picture?.x ?? 0) + (picture?.width ?? 0) - 2);

  const avatars = page.getByRole('radiogroup', { name: 'آواتارها' });
  const last = avatars.getByRole('radio').first();
  await last.scrollIntoViewIfNeeded();
  await expect(last).toBeInViewport({ ratio: 1 });
  await expect(avatars.getByRole('radio').last()).not.toBeInViewport();
  await last.click();
  await expect(page.getByTestId('avatar')).toHaveText('12');
  const opacities = avatars
    .getByRole('radio')
    .evaluateAll((all) => all.map((avatar) => getComputedStyle(avatar.firstElementChild as Element).opacity));
  expect(await opacities).toEqual(['1', ...Array(11).fill('0.5')]);
  const events = async () => (await gateway.getTelemetry()).map(({ record }) => (record as Event).name);
  await expect.poll(events).toContain('choose_avatar');
});

test('a zoomed picture takes the swipes, and gives them back', async ({ browser, gateway }) => {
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
  const [middle, centre] = [x + width / 2, y + height / 2];

  const device = await page.context().newCDPSession(page);
  type Fingers = [number, number][];
  const touch = (type: string, fingers: Fingers) =>
    device.send('Input.dispatchTouchEvent', {
      type: type as 'touchStart',
      touchPoints: fingers.map(([left, top], id) => ({ x: left, y: top, id })),
    });
  const gesture = async (at: (share: number) => Fingers) => {
    await touch('touchStart', at(0));
    for (let step = 1; step <= 10; step++) await touch('touchMove', at(step / 10));
    await touch('touchEnd', []);
  };
  const pinch = (from: number, to: number) =>
    gesture((share) => {
      const reach = from + (to - from) * share;
      return [
        [middle - reach, centre],
        [middle + reach, centre],
      ];
    });
  const swipe = () => gesture((share) => [[middle + 100 - 200 * share, centre]]);
  const wide = async () => Math.round(((await picture.boundingBox()) as Box).width);
  const scrolled = () => gallery.evaluate((element) => element.scrollLeft);

  await pinch(20, 170);
  await expect.poll(wide).toBe(Math.round(350 * 2.75));
  const before = (await picture.boundingBox()) as Box;
  await swipe();
  await expect.poll(async () => ((await picture.boundingBox()) as Box).x).toBeLessThan(before.x - 100);
  expect(await scrolled()).toBe(0);

  await pinch(170, 20);
  await expect.poll(wide).toBe(350);
  await swipe();
  await expect.poll(scrolled).toBe(350);
  await page.close();
});

test('everyone can use the pictures and values, in both themes', async ({ checkAccessibility, page }) => {
  test.slow();
  await page.goto('/kit/pictures');
  await expect(page.getByTestId('slow').locator('img')).toHaveJSProperty('complete', true);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await forEachTheme(page, () => checkAccessibility());
  // What a server sends is shown, and none of it runs.
  await expect(page.getByRole('link', { name: 'فروشنده' })).toHaveAttribute('rel', /noopener/);
  await expect(page.getByRole('link', { name: 'بیشتر' })).toHaveCount(0);
  expect(await page.title()).not.toMatch(/[12]/);
});

test('rows that scroll sideways and steps follow along', async ({ page, text }) => {
  await page.goto('/kit/pictures');
  const tags = page.getByTestId('TagsScroller');
  const middleOf = async (locator: Locator) => {
    const { x, width } = (await locator.boundingBox()) as Box;
    return Math.round(x + width / 2);
  };
  const tab = (name: string) => tags.getByRole('tab', { name });
  await tab('دیدگاه کاربران').click();
  await expect.poll(() => middleOf(tab('دیدگاه کاربران'))).toBe(195);
  await page.setViewportSize({ width: 360, height: 844 });
  await expect.poll(() => middleOf(tab('دیدگاه کاربران'))).toBe(180);
  // The last one hides the bar, which keeps its place.
  await tab('کالاهای مشابه').click();
  await expect(tags.getByRole('tab')).toHaveCount(0);
  expect((await tags.boundingBox())?.height).toBeGreaterThan(48);

  const stepper = page.getByTestId('Stepper');
  const name = stepper.locator(text('سبد خرید'));
  const heightOf = async () => Math.round(((await stepper.getByRole('list').boundingBox()) as Box).height);
  await expect(name).toBeVisible();
  expect(await heightOf()).toBe(68);
  await page.getByTestId('below steps').evaluate((element) => {
    element.scrollTop = 100;
  });
  await expect.poll(heightOf).toBe(48);
});
