/*
 * Checks how open tabs move from an old build to the development server when both use the same
 * address. A first gateway leaves a service worker and a cached start page in the browser. A
 * second one then takes over its port and passes requests to a small fake bundler. Tabs with old
 * content must reload, while a tab that already shows the current code must keep its state.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test } from '../fixtures.ts';
import { Gateway } from '../gateway.ts';

test('"npm run dev" reloads only the tabs that still show a build from the same address', async ({
  page,
  context,
}) => {
  const buildGateway = await Gateway.start();
  await page.goto(`${buildGateway.origin}/join`);
  // The service worker must control the page before the first gateway stops, or no old build would
  // remain in charge of this address.
  await expect.poll(() => page.evaluate(() => Boolean(navigator.serviceWorker.controller))).toBe(true);
  await page.evaluate(async () => {
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Old build</p>', { headers }));
  });
  buildGateway.stop();

  let isRestarting = true;
  const bundler = createServer((request, response) => {
    // Drops the first connection, like a bundler that is restarting. Later requests get the
    // current page.
    if (isRestarting) request.destroy();
    else response.setHeader('content-type', 'text/html').end('<p>Current code</p><input>');
    isRestarting = false;
  }).listen(0, '127.0.0.1');
  // Port 0 lets the system pick a free port, which is known only once the server is listening.
  await once(bundler, 'listening');
  // Reusing the port keeps the origin the same, and service workers and caches belong to an
  // origin.
  const gateway = await Gateway.start(undefined, {
    PORT: new URL(buildGateway.origin).port,
    BUNDLER: String((bundler.address() as AddressInfo).port),
  });
  try {
    const response = await fetch(gateway.origin);
    expect(response.status, 'the gateway waits while the bundler restarts').toBe(200);
    // The old service worker requests this page from the server, but opens the start page from its cache.
    const currentPage = await context.newPage();
    await currentPage.goto(`${gateway.origin}/join`);
    // A reload would empty this field, so the text reveals at the end whether the tab was left
    // alone.
    await currentPage.getByRole('textbox').fill('0912');
    const cachedPage = await context.newPage();
    await cachedPage.goto(gateway.origin);
    for (const oldPage of [cachedPage, page])
      await expect(oldPage.getByText('Current code')).toBeVisible({ timeout: 20_000 });
    await expect(currentPage.getByRole('textbox')).toHaveValue('0912');
  } finally {
    gateway.stop();
    bundler.close();
  }
});
