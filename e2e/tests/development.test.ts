import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test } from '../fixtures.ts';
import { Gateway } from '../gateway.ts';

test('"npm run dev" shows the current code, even if the browser has cached a build at the same address', async ({
  page,
  text,
}) => {
  const buildGateway = await Gateway.start();
  await page.goto(buildGateway.origin);
  await expect.poll(() => page.evaluate(() => Boolean(navigator.serviceWorker.controller))).toBe(true);
  await page.evaluate(async () => {
    const headers = { 'content-type': 'text/html' };
    await (await caches.open('page')).put('/', new Response('<p>Old build</p>', { headers }));
  });
  buildGateway.stop();

  let isRestarting = true;
  const bundler = createServer((request, response) => {
    if (isRestarting) request.destroy();
    else response.setHeader('content-type', 'text/html').end('<p>Current code</p>');
    isRestarting = false;
  }).listen(0, '127.0.0.1');
  await once(bundler, 'listening');
  const gateway = await Gateway.start(undefined, {
    PORT: new URL(buildGateway.origin).port,
    BUNDLER: String((bundler.address() as AddressInfo).port),
  });
  try {
    const response = await fetch(gateway.origin);
    expect(response.status, 'the gateway waits while the bundler restarts').toBe(200);
    await page.goto(gateway.origin);
    await expect(text('Current code')).toBeVisible({ timeout: 20_000 });
  } finally {
    gateway.stop();
    bundler.close();
  }
});
