import { originalPositionFor, TraceMap } from '@jridgewell/trace-mapping';
import { expect, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const ENVELOPES = '/api/35/envelope/';
const CODE = 'v1/kit/code/';

type Frame = { filename: string; lineno: number; colno: number };
type Report = {
  message?: string;
  tags: Record<string, string>;
  contexts: { request?: Record<string, unknown> };
  exception?: { values: { type: string; value: string; stacktrace?: { frames: Frame[] } }[] };
};
type Event = { service: string; op: string; name?: string; properties?: Record<string, unknown> };

// The app's worker would hand out what a journey takes away.
test.use({ serviceWorkers: 'block' });

test('a failed request is reported without what is private', async ({ gateway, page, signIn }) => {
  const { access } = await signIn();
  await page.goto('/kit/telemetry?mirToken=launch-token');
  const send = async (answer: Parameters<Gateway['overrideResponse']>[0]) => {
    await gateway.overrideResponse(answer);
    await page.getByRole('button', { name: 'Send a code' }).click();
  };
  await send({ path: CODE, drop: 'before' });
  await expect(page.getByTestId('answer')).toHaveText('Network Error');
  await send({ path: CODE, status: 500 });
  await expect.poll(() => gateway.getTelemetryRecords<Report>('crashes')).toHaveLength(1);
  await send({ path: CODE, status: 401 });
  await expect(page.getByTestId('answer')).toHaveText(/401/);
  // Reports go out one after the other: once this one is there, nothing is under way.
  await page.getByRole('button', { name: 'Report an error' }).click();
  await expect.poll(() => gateway.getTelemetryRecords<Report>('crashes')).toHaveLength(2);

  const [report] = await gateway.getTelemetryRecords<Report>('crashes');
  expect(report?.contexts.request).toMatchObject({ method: 'POST', path: 'v1/kit/code/', status: 500 });
  expect(report?.tags).toMatchObject({ storeName: 'google-play', projectName: 'mobile' });

  const envelopes = await gateway.getRequests('POST', ENVELOPES);
  const raw = JSON.stringify(envelopes.map(({ body, headers }) => ({ body, headers })));
  expect(raw).toContain('Request failed with status code 500');
  for (const secret of [access, '4821', 'launch-token', 'mirToken']) expect(raw).not.toContain(secret);
});

test('a report leads back to the line that failed', async ({ gateway, page }) => {
  await page.goto('/kit/telemetry');
  await page.getByRole('button', { name: 'Report an error' }).click();
  await expect.poll(() => gateway.getTelemetryRecords<Report>('crashes')).toHaveLength(1);
  const [report] = await gateway.getTelemetryRecords<Report>('crashes');
  const frame = report?.exception?.values[0]?.stacktrace?.frames.at(-1) as Frame;
  const map = new TraceMap(await (await page.request.get(`${frame.filename}.map`)).text());
  const place = originalPositionFor(map, { line: frame.lineno, column: frame.colno - 1 });
  const line = map.sourcesContent?.[map.sources.indexOf(place.source)]?.split('\n')[(place.line ?? 0) - 1];
  expect(place.source).toMatch(/mobile\/src\/kit\/telemetry\.tsx$/);
  expect(line).toContain('new Error(');
});

test('an event reaches each service in its own form', async ({ gateway, page }) => {
  await page.goto('/kit/telemetry?utm_source=friend');
  await page.getByRole('button', { name: 'Log an event' }).click();
  const events = async () =>
    (await gateway.getTelemetryRecords<Event>('analytics')).filter(({ op }) => op === 'event');
  await expect.poll(events).toHaveLength(3);
  const common = { project: 'mobile', utmModel: 'last_non_direct', utmLastTouchUtmSource: 'friend' };
  const name = 'ecommerce_tab_click';
  expect(await events()).toMatchObject([
    { service: 'firebase', name, properties: { ...common, count: '3' } },
    { service: 'yandex', name, properties: { ...common, count: 3 } },
    { service: 'pulsora', name, properties: { ...common, count: 3 } },
  ]);

  await page.getByRole('button', { name: 'Log to our own pipeline' }).click();
  await expect.poll(events).toHaveLength(4);
  expect((await events()).at(-1)?.service).toBe('pulsora');
});

test('a part that breaks leads to a page with a new start', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn();
  await page.emulateMedia({ colorScheme: 'dark' });
  await page.goto('/kit/telemetry');
  await page.getByRole('button', { name: 'Break the page' }).click();
  await expect(text('خطا')).toHaveCSS('color', 'rgb(52, 47, 56)');
  await expect(page.getByRole('main')).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  await expect(
    text('اگر این صفحه را می‌بینید، به این معنی است که اتفاق غیرمنتظره‌ای رخ داده است.'),
  ).toBeVisible();
  await checkAccessibility();
  await expect.poll(() => gateway.getTelemetryRecords<Report>('crashes')).toHaveLength(1);

  await text('راه اندازی مجدد').click();
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  expect(await gateway.getTelemetryRecords('crashes')).toHaveLength(1);
});

test('services that never answer hold nothing up', async ({ gateway, page }) => {
  for (const path of [ENVELOPES, '/analytics/'])
    await gateway.overrideResponse({ path, times: 100, delay: 30_000 });
  await page.goto('/kit/telemetry');
  const button = page.getByRole('button', { name: /Pressed/ });
  await expect(button).toBeVisible({ timeout: 6000 });
  for (let press = 0; press < 10; press += 1)
    await page.getByRole('button', { name: 'Log an event' }).click();
  await page.getByRole('button', { name: 'Report an error' }).click();
  await button.click();
  await expect(button).toHaveText('Pressed 1 times');
  await gateway.overrideResponse({ path: CODE, status: 200 });
  await page.getByRole('button', { name: 'Send a code' }).click();
  await expect(page.getByTestId('answer')).toHaveText('taken');
  for (let time = 0; time < 3; time += 1) {
    await page.reload();
    await expect(button).toBeVisible({ timeout: 6000 });
  }
});

test('missing code loads the app anew, once', async ({ page, signIn, text }) => {
  await signIn();
  await page.route(/\/telemetry-[\w-]+\.js/, (route) => route.abort());
  await page.goto('/kit/telemetry');
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  await page.goto('/kit/telemetry');
  await expect(text('خطا')).toBeVisible();
});
