/*
 * Checks what the app reports about crashes and usage, and that it keeps working when reporting or
 * one of its own scripts fails. The tests press buttons on the page `/kit/telemetry`, and
 * `gateway` records what arrives and can delay or replace answers. Records arrive some time after
 * a click, so the tests poll for an expected number before they read the content.
 */
import { originalPositionFor, TraceMap } from '@jridgewell/trace-mapping';
import { expect, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const CRASH_REPORTS_PATH = '/api/35/envelope/';
const SEND_CODE_PATH = 'v1/kit/code/';

/**
 * Line and column both count from 1 here.
 */
type StackFrame = { filename: string; lineno: number; colno: number };
type CrashReport = {
  message?: string;
  tags: Record<string, string>;
  contexts: { request?: Record<string, unknown> };
  exception?: { values: { type: string; value: string; stacktrace?: { frames: StackFrame[] } }[] };
};
/**
 * `op` separates logged events from other calls to a service, which the tests filter out.
 */
type AnalyticsRecord = { service: string; op: string; name?: string; properties?: Record<string, unknown> };

// Block the service worker, because it would serve cached copies of files that a test blocks on purpose.
test.use({ serviceWorkers: 'block' });

test('a crash report about a failed request contains no tokens and no request body', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn();
  await page.goto('/kit/telemetry?mirToken=launch-token');
  // The override must be in place before the click, because the click sends the request at once.
  const sendCodeAndSimulateResponse = async (override: Parameters<Gateway['overrideResponse']>[0]) => {
    await gateway.overrideResponse(override);
    await page.getByRole('button', { name: 'Send a code' }).click();
  };
  await sendCodeAndSimulateResponse({ path: SEND_CODE_PATH, lostPart: 'request' });
  // Wait for this answer before setting up the next one, so that the failures happen one by one.
  await expect(page.getByTestId('answer')).toHaveText('Network Error');
  await sendCodeAndSimulateResponse({ path: SEND_CODE_PATH, status: 500 });
  await expect.poll(() => gateway.getTelemetryRecords<CrashReport>('crashes')).toHaveLength(1);
  await sendCodeAndSimulateResponse({ path: SEND_CODE_PATH, status: 401 });
  await expect(page.getByTestId('answer')).toHaveText(/401/);
  // Only the server error may be reported, not the lost connection or the 401. Reports are sent one after the
  // other: when the next report arrives, no earlier one can still be on its way.
  await page.getByRole('button', { name: 'Report an error' }).click();
  await expect.poll(() => gateway.getTelemetryRecords<CrashReport>('crashes')).toHaveLength(2);

  // The first report must be the one with status 500. If the lost connection had been reported
  // too, it would be here instead.
  const [report] = await gateway.getTelemetryRecords<CrashReport>('crashes');
  expect(report?.contexts.request).toMatchObject({ method: 'POST', path: 'v1/kit/code/', status: 500 });
  expect(report?.tags).toMatchObject({ storeName: 'google-play', projectName: 'mobile' });

  // Search the raw requests including their headers, because a token could also be outside the
  // fields of the parsed report.
  const envelopes = await gateway.getRequests('POST', CRASH_REPORTS_PATH);
  const sentText = JSON.stringify(envelopes.map(({ body, headers }) => ({ body, headers })));
  // Proves that the report is readable in this text. Otherwise the searches for secrets would pass
  // without meaning anything.
  expect(sentText).toContain('Request failed with status code 500');
  // The parameter's name is in the list too, so masking only its value in the URL would not be
  // enough.
  for (const secret of [accessToken, '4821', 'launch-token', 'mirToken'])
    expect(sentText).not.toContain(secret);
});

test('source maps lead from a crash report to the line that failed', async ({ gateway, page }) => {
  await page.goto('/kit/telemetry');
  await page.getByRole('button', { name: 'Report an error' }).click();
  await expect.poll(() => gateway.getTelemetryRecords<CrashReport>('crashes')).toHaveLength(1);
  const [report] = await gateway.getTelemetryRecords<CrashReport>('crashes');
  // The last frame is the place where the error was created; the frames before it are its callers.
  const frame = report?.exception?.values[0]?.stacktrace?.frames.at(-1) as StackFrame;
  const sourceMap = new TraceMap(await (await page.request.get(`${frame.filename}.map`)).text());
  // The library counts lines from 1 but columns from 0, so column 1 of the report becomes 0.
  const sourcePosition = originalPositionFor(sourceMap, { line: frame.lineno, column: frame.colno - 1 });
  const sourceLine =
    sourceMap.sourcesContent?.[sourceMap.sources.indexOf(sourcePosition.source)]?.split('\n')[
      (sourcePosition.line ?? 0) - 1
    ];
  expect(sourcePosition.source).toMatch(/mobile\/src\/kit\/telemetry\.tsx$/);
  expect(sourceLine).toContain('new Error(');
});

test('an analytics event is sent to each service in the format of that service', async ({
  gateway,
  page,
}) => {
  await page.goto('/kit/telemetry?utm_source=friend');
  await page.getByRole('button', { name: 'Log an event' }).click();
  const getEvents = async () =>
    (await gateway.getTelemetryRecords<AnalyticsRecord>('analytics')).filter(({ op }) => op === 'event');
  await expect.poll(getEvents).toHaveLength(3);
  const commonProperties = {
    project: 'mobile',
    utmModel: 'last_non_direct',
    utmLastTouchUtmSource: 'friend',
  };
  const name = 'ecommerce_tab_click';
  // The array must match in length and order, but the properties may contain more than is listed.
  // Firebase gets the count as text, the other two as a number.
  expect(await getEvents()).toMatchObject([
    { service: 'firebase', name, properties: { ...commonProperties, count: '3' } },
    { service: 'yandex', name, properties: { ...commonProperties, count: 3 } },
    { service: 'pulsora', name, properties: { ...commonProperties, count: 3 } },
  ]);

  await page.getByRole('button', { name: 'Log to our own pipeline' }).click();
  await expect.poll(getEvents).toHaveLength(4);
  // The second button adds one event, not three: 3 + 1 = 4.
  expect((await getEvents()).at(-1)?.service).toBe('pulsora');
});

test('a crash while rendering shows an error page that can restart the app', async ({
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
  // The device is set to dark, but the error page must keep dark text on white. It can't depend on
  // the theme of the app that just crashed.
  await expect(text('خطا')).toHaveCSS('color', 'rgb(52, 47, 56)');
  await expect(page.getByRole('main')).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  await expect(
    text('اگر این صفحه را می‌بینید، به این معنی است که اتفاق غیرمنتظره‌ای رخ داده است.'),
  ).toBeVisible();
  await checkAccessibility();
  await expect.poll(() => gateway.getTelemetryRecords<CrashReport>('crashes')).toHaveLength(1);

  await text('راه اندازی مجدد').click();
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  // Still one report: the restart must neither crash again nor send the first crash twice.
  expect(await gateway.getTelemetryRecords('crashes')).toHaveLength(1);
});

test('the app stays usable if crash reporting and analytics never respond', async ({ gateway, page }) => {
  // The delay of 30 seconds is far longer than the 6 seconds allowed below, so a start that waits
  // for these services fails the test.
  for (const path of [CRASH_REPORTS_PATH, '/analytics/'])
    await gateway.overrideResponse({ path, times: 100, delay: 30_000 });
  await page.goto('/kit/telemetry');
  const counterButton = page.getByRole('button', { name: /Pressed/ });
  await expect(counterButton).toBeVisible({ timeout: 6000 });
  // Ten unanswered events could use up the few connections that a browser opens to a host. The
  // request for a code must still get through.
  for (let pressCount = 0; pressCount < 10; pressCount += 1)
    await page.getByRole('button', { name: 'Log an event' }).click();
  await page.getByRole('button', { name: 'Report an error' }).click();
  await counterButton.click();
  await expect(counterButton).toHaveText('Pressed 1 times');
  await gateway.overrideResponse({ path: SEND_CODE_PATH, status: 200 });
  await page.getByRole('button', { name: 'Send a code' }).click();
  await expect(page.getByTestId('answer')).toHaveText('taken');
  // Later starts must be as quick as the first, even with reports and events left unanswered.
  for (let reloadCount = 0; reloadCount < 3; reloadCount += 1) {
    await page.reload();
    await expect(counterButton).toBeVisible({ timeout: 6000 });
  }
});

test('a missing script reloads the app once, and then shows an error', async ({ page, signIn, text }) => {
  await signIn();
  await page.route(/\/telemetry-[\w-]+\.js/, (route) => route.abort());
  await page.goto('/kit/telemetry');
  // After the failed script, the app ends up on its start page instead of an error.
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();
  // This loads the document anew, so the app must remember its earlier reload beyond the life of
  // the page. Otherwise it would reload again and again.
  await page.goto('/kit/telemetry');
  await expect(text('خطا')).toBeVisible();
});
