import type { Page } from '@playwright/test';
import { button, createTextPattern, expect, forEachTheme, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const SYMPTOMS = '/api/v2/period/symptom/';
const REPORT = '/api/v2/period/report/';
const PDF = '/api/v2/period/report/pdf/';

/** The rings, by the first day of their cycle, as they stand. */
const rings = (page: Page) => button(page, /^نمایش جزئیات/);
const ring = (page: Page, firstDay: string) =>
  button(page, createTextPattern(`نمایش جزئیات ${firstDay} تا`, { exact: false }));
const details = (page: Page) => page.getByTestId('cycle-details');

const events = async (gateway: Gateway) =>
  (await gateway.getTelemetryRecords<{ name: string; properties?: object }>('analytics')).filter(
    ({ name }) => name,
  );

test('one cycle taken apart', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  await expect(text('دوره‌های ثبت‌شده‌ات بین 26 تا 31 روز بوده.')).toBeVisible();
  await expect(text('بر پایه‌ی 4 دوره‌ی اخیر.')).toBeVisible();
  await expect(rings(page)).toHaveCount(4);
  // In one go: what comes above them still moves them.
  const [newest, second, third] = await rings(page).evaluateAll((all) =>
    all.map((one) => one.getBoundingClientRect().toJSON() as DOMRect),
  );
  expect(newest?.x).toBeGreaterThan(second?.x ?? 0);
  expect([second?.y, third?.x]).toEqual([newest?.y, newest?.x]);

  await ring(page, '26 شهریور').click();
  await expect(ring(page, '26 شهریور')).toHaveAttribute('aria-expanded', 'true');
  const panel = details(page);
  await expect(panel).toContainText('26 شهریور تا 25 مهر');
  await expect(panel.getByTestId('callout')).toHaveText(
    ['PMS5 روز', 'تخمک‌گذاری5 روز', 'پریود5 روز', 'روزهای عادی16 روز'].map((words) =>
      createTextPattern(words),
    ),
  );
  await expect(panel).toContainText('طول دوره و پریود در بازه‌ی طبیعی است.');
  await expect(panel).toBeInViewport({ ratio: 1 });
  await expect(panel.getByTestId('callout').first()).toHaveCSS('opacity', '1');
  await expect(page.getByTestId('flying-ring')).toHaveCount(0);
  await expect
    .poll(() => events(gateway))
    .toContainEqual(
      expect.objectContaining({
        name: 'analysis_cycle_click',
        properties: expect.objectContaining({ cycle_start: '20250917', cycle_length: 31 }),
      }),
    );
  await forEachTheme(page, () => checkAccessibility());
});

test('a ring flies to its place while the page scrolls there', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.setViewportSize({ width: 390, height: 600 });
  await page.goto('/analysis');
  await ring(page, '31 مرداد').scrollIntoViewIfNeeded();
  const { aim, place } = await ring(page, '31 مرداد').evaluate(
    (cell) =>
      new Promise<Record<'aim' | 'place', { x: number; y: number }>>((resolve) => {
        /** The middle of a ring within the panel, which scrolls with it. */
        const ringAt = (name: string) => {
          const [box, panel] = [name, 'cycle-details'].map((id) =>
            document.querySelector(`[data-testid=${id}]`)?.getBoundingClientRect(),
          );
          if (!box || !panel) return undefined;
          const { x, y, width, height } = box;
          return { x: x + width / 2 - panel.x, y: y + height / 2 - panel.y, width };
        };
        const seen: NonNullable<ReturnType<typeof ringAt>>[] = [];
        (cell as HTMLElement).click();
        requestAnimationFrame(function look() {
          const flying = ringAt('flying-ring');
          if (flying) seen.push(flying);
          const [first, last, end] = [seen[0], seen.at(-1), ringAt('panel-ring')];
          if (flying || !first || !last || !end) return requestAnimationFrame(look);
          // Its way is straight, and it grows as it goes: frames that a busy machine leaves out change nothing.
          const share = (end.width - first.width) / (last.width - first.width);
          const on = (axis: 'x' | 'y') => first[axis] + (last[axis] - first[axis]) * share;
          resolve({ aim: { x: on('x'), y: on('y') }, place: end });
        });
      }),
  );
  expect([aim.x - place.x, aim.y - place.y].map(Math.round).map(Math.abs)).toEqual([0, 0]);
});

test('of quick presses the newest wins, and less motion ends what is under way', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  const press = (...days: string[]) =>
    page.evaluate((names) => {
      for (const name of names)
        document.querySelector<HTMLElement>(`[aria-label^="نمایش جزئیات ${name} تا"]`)?.click();
    }, days);
  await rings(page).first().waitFor();
  await press('24 آبان', '26 مهر', '31 مرداد');
  await expect(details(page)).toContainText('31 مرداد');
  await expect(details(page)).toHaveCount(1);

  await press('24 آبان');
  await page.emulateMedia({ reducedMotion: 'reduce' });
  for (const day of ['24 آبان', '26 مهر', '31 مرداد']) {
    await press(day);
    await expect(details(page)).toContainText(day);
    await expect(details(page).getByTestId('callout').last()).toHaveCSS('opacity', '1');
  }
});

test('the verdict of a cycle is its own', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  const cycle = { cycle_length: 28, period_length: 5, unusual_cycle: false, unusual_period: false };
  const latests = [
    { ...cycle, start: '2025-10-18T00:00:00', unusual_period: true },
    { ...cycle, start: '2025-11-15T00:00:00' },
  ];
  await gateway.overrideResponse({
    path: REPORT,
    status: 200,
    body: { cycles: { current: {}, latests }, repetitive_symptoms: [] },
  });
  await page.goto('/analysis');
  await ring(page, '26 مهر').click();
  await expect(details(page)).toContainText('طول پریود خارج از بازه‌ی طبیعی است.');
  await ring(page, '24 آبان').click();
  await expect(details(page)).toContainText('طول دوره و پریود در بازه‌ی طبیعی است.');
});

test('a correction of her days shows at once', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  await ring(page, '24 آبان').click();
  await expect(details(page)).toBeVisible();
  await button(page, 'ویرایش پریود').click();
  const day = (name: string) => page.getByRole('checkbox', { name: new RegExp(` ${name}`) });
  for (const month of ['آذر', 'آبان', 'مهر', 'شهریور']) {
    await button(page, 'ماه قبل').click();
    await day(`15 ${month}`).waitFor();
  }
  for (const date of [26, 27, 28, 29, 30]) await day(`${date} شهریور`).click();
  await page.getByRole('button', { name: 'ثبت', exact: true }).click();
  await expect(text('دوره‌های ثبت‌شده‌ات بین 28 تا 57 روز بوده.')).toBeVisible();
  await expect(rings(page)).toHaveCount(3);
  // What was open stays open.
  await expect(details(page)).toContainText('24 آبان');
  await rings(page).last().click();
  await expect(details(page)).toContainText('طول دوره خارج از بازه‌ی طبیعی است.');
});

test('the signs that come before a period', async ({ setClock, gateway, page, signIn, text }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  const log = (mood: number, ...days: string[]) =>
    gateway.sendRequest(access, SYMPTOMS, Object.fromEntries(days.map((day) => [day, { mood: [mood] }])));
  await log(2, '2025-11-12', '2025-11-13', '2025-12-08', '2025-12-09');
  await log(1, '2025-11-20', '2025-11-21', '2025-11-22');
  await page.goto('/analysis');
  await expect(text('4 روز', { exact: true })).toHaveCount(1);
  await expect(text('در روزهای PMS')).toBeVisible();
  await expect(text('در 4 روز از 20 روز این بازه علامت ثبت کرده‌ای')).toBeVisible();
  await expect(text('4 روز در 2 دوره؛ فقط در همین بازه ثبت شده')).toBeVisible();

  // Left open overnight.
  await setClock('2025-12-23T08:00:00+03:30');
  await button(page, 'ثبت علائم').click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-23$/);

  await page.goto('/frequent-symptoms');
  await expect(text('خوشحال')).toBeVisible();
  await expect(text('حال و احوال')).toBeVisible();
});

test.describe('on the home screen of an iPhone', () => {
  test.use({
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
  });
  test('the report is handed over with a press, as a saved one would lie over the app', async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    await page.addInitScript(() => {
      const shared: string[] = [];
      let pressed = 0;
      let isOpen = false;
      window.addEventListener('click', () => (pressed = performance.now()), true);
      const share = async ({ files = [] }: ShareData) => {
        if (isOpen) throw new DOMException('One at a time', 'InvalidStateError');
        if (performance.now() - pressed > 1000) throw new DOMException('Too late', 'NotAllowedError');
        shared.push(...files.map(({ name, type }) => `${name} ${type}`));
        isOpen = true;
        await new Promise((closed) => window.addEventListener('closed', closed, { once: true }));
        isOpen = false;
        throw new DOMException('She has thought better of it', 'AbortError');
      };
      Object.assign(navigator, { canShare: () => true, share });
      Object.assign(window, { shared });
    });
    const shared = () => page.evaluate(() => (window as unknown as { shared: string[] }).shared);
    const saved: unknown[] = [];
    page.on('download', (file) => saved.push(file));
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/analysis');
    await gateway.overrideResponse({ path: PDF, delay: 1500 });
    await button(page, 'گزارش برای ارائه به پزشک').click();
    await expect(text('فایل آماده است.')).toBeVisible();
    expect(await shared()).toEqual([]);
    await button(page, 'ذخیره').click();
    const report = expect.stringMatching(/^[^ ]+\.pdf application\/pdf$/);
    await expect.poll(shared).toEqual([report]);

    // Another one that comes meanwhile waits, too.
    await button(page, 'گزارش برای ارائه به پزشک').click();
    await expect(text('فایل آماده است.')).toBeVisible();
    await page.evaluate(() => window.dispatchEvent(new Event('closed')));
    await button(page, 'ذخیره').click();
    await expect.poll(shared).toEqual([report, report]);
    expect(saved).toEqual([]);
  });
});

test('a report for her doctor', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  const saved = page.waitForEvent('download');
  await gateway.overrideResponse({ path: PDF, delay: 500 });
  await button(page, 'گزارش برای ارائه به پزشک').dblclick();
  expect((await saved).suggestedFilename()).toMatch(/\.pdf$/);
  expect(await gateway.getRequests('GET', PDF)).toHaveLength(1);

  await gateway.overrideResponse({ path: PDF, status: 200, body: {} });
  await button(page, 'گزارش برای ارائه به پزشک').click();
  await expect(text('درحال حاضر اطلاعات کافی برای گزارش وجود ندارد.')).toBeVisible();
});

test('without a cycle there is a way to begin', async ({ page, signIn, text }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/analysis');
  await expect(text('هنوز اطلاعاتی برای تحلیل وجود ندارد.', { exact: false })).toBeVisible();
  await expect(button(page, 'گزارش برای ارائه به پزشک')).toHaveCount(0);
  await expect(text('الگوی علائم در بازه‌های دوره‌ات')).toHaveCount(0);
  await button(page, 'ثبت پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});
