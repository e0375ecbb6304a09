import { AxeBuilder } from '@axe-core/playwright';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { Gateway, type ReceivedRequest, type SeedOptions, type SessionTokens } from './gateway.ts';
import { createTextPattern, normalizeText } from './text.ts';

export { createTextPattern, expect, normalizeText };

/** Monday noon in Tehran. Tests freeze the clock at this time if their test data depends on the date. */
export const NOW = '2025-12-22T12:00:00+03:30';

/**
 * Finds a button by its accessible name. A string must match the whole name, but may differ from it in zero-width
 * non-joiners and in Latin or Persian digits. A regular expression may match a part of the name.
 */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name: typeof name === 'string' ? createTextPattern(name) : name });

export const clickButton = (within: Page | Locator, name: string | RegExp) => button(within, name).click();

/** The input for the verification code that the gateway sends by SMS. */
export const verificationCodeField = (page: Page) => page.getByRole('textbox', { name: 'کد تایید' });

/** Signs out on the account page and confirms the dialog. */
export async function signOut(page: Page) {
  await clickButton(page, 'خروج');
  await clickButton(page, 'بله، مطمئنم');
}

/** Returns an element's bounding box after its animation has ended: when two measurements 100 ms apart are equal. */
export async function getStableBox(element: Locator) {
  let box = null as Awaited<ReturnType<Locator['boundingBox']>>;
  await expect(async () => {
    const previousBox = box;
    box = await element.boundingBox();
    expect(box).not.toBeNull();
    expect(box).toEqual(previousBox);
  }).toPass({ intervals: [100] });
  return box;
}

/** Fails if the end of a list isn't rendered yet, or if the list has at most `previousRowCount` rows. */
export async function expectEndOfList(rows: Locator, previousRowCount: number) {
  const rowCount = await rows.last().getAttribute('aria-setsize', { timeout: 300 });
  expect(Number(rowCount)).toBeGreaterThan(previousRowCount);
  expect(await rows.last().getAttribute('aria-posinset', { timeout: 300 })).toBe(rowCount);
}

/** Drags an element sideways with the mouse. A positive distance (in pixels) drags it to the right. */
export async function drag(page: Page, element: Locator, distance: number) {
  const box = await getStableBox(element);
  if (!box) throw new Error('The element to drag is not visible.');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + distance, y, { steps: 10 });
  await page.mouse.up();
}

/**
 * Simulates an open on-screen keyboard: browsers then reduce the height of `visualViewport`. Chromium on a computer
 * has no such keyboard.
 */
export const setVisualViewportHeight = (page: Page, height: number) =>
  page.evaluate((newHeight) => {
    Object.defineProperty(visualViewport, 'height', { value: newHeight, configurable: true });
    visualViewport?.dispatchEvent(new Event('resize'));
  }, height);

export async function forEachTheme(page: Page, check: (theme: 'light' | 'dark') => Promise<void>) {
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    await check(colorScheme);
  }
  await page.emulateMedia({ colorScheme: null });
}

/** Sends the events that browsers send when the connection is lost and restored. */
export const simulateReconnect = (page: Page) =>
  page.evaluate(() => {
    for (const eventName of ['offline', 'online']) window.dispatchEvent(new Event(eventName));
  });

/**
 * Delays responses: the server handles each request at once, but the page doesn't get the response yet. Waits until
 * the first response is being held back. Then returns a function that lets all responses through.
 */
export async function delayResponses(page: Page, path: RegExp) {
  let releaseResponses = () => {};
  const releasePromise = new Promise<void>((resolve) => {
    releaseResponses = resolve;
  });
  let delayedCount = 0;
  await page.route(path, async (route) => {
    const response = await route.fetch();
    delayedCount += 1;
    await releasePromise;
    await route.fulfill({ response });
  });
  await expect.poll(() => delayedCount).toBeGreaterThan(0);
  return releaseResponses;
}

type Fixtures = {
  /** Whether the page believes that it runs as an installed app. Otherwise most screens show an install banner. */
  isInstalled: boolean;
  /** The gateway, reset to its default data before each test. */
  gateway: Gateway;
  /** Loads test data into the gateway. With `now`, also freezes the clocks of gateway and browser. */
  seed: (options: SeedOptions) => Promise<SessionTokens>;
  /** Does the same as `seed` and stores the session in the browser, so that pages open signed in. */
  signIn: (options?: SeedOptions) => Promise<SessionTokens>;
  /** Signs in through the sign-in form, with the phone number of the test account. */
  signInByHand: () => Promise<void>;
  /** Freezes the clocks of gateway and browser at another time. */
  setClock: (now: string) => Promise<void>;
  /** Simulates a user who switches to another browser tab and returns at the given time. */
  returnToTab: (now: string) => Promise<void>;
  /** Waits for a request to this path and returns it. With `body`, waits until the latest request has that body. */
  expectRequest: (method: string, path: string, body?: unknown) => Promise<ReceivedRequest>;
  /** Attaches screenshots of both themes to the test report. They aren't compared with anything. */
  takeScreenshots: (name: string) => Promise<void>;
  /** Fails if the accessibility checker axe finds problems. Elements that match `excludedSelector` aren't checked. */
  checkAccessibility: (excludedSelector?: string) => Promise<void>;
  /** Finds an element by its text. Ignores zero-width non-joiners, and treats Latin and Persian digits as equal. */
  text: (text: string, options?: { exact?: boolean }) => ReturnType<Page['getByText']>;
};

export const test = base.extend<Fixtures, { gatewayProcess: Gateway }>({
  gatewayProcess: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright requires a destructured first parameter
    async ({}, use) => {
      const gateway = await Gateway.start();
      await use(gateway);
      gateway.stop();
    },
    { scope: 'worker' },
  ],
  isInstalled: [true, { option: true }],
  context: async ({ context, isInstalled }, use) => {
    if (isInstalled)
      await context.addInitScript(() => {
        const originalMatchMedia = window.matchMedia.bind(window);
        window.matchMedia = (query) => {
          const mediaQueryList = originalMatchMedia(query);
          if (query === '(display-mode: standalone)')
            Object.defineProperty(mediaQueryList, 'matches', { value: true });
          return mediaQueryList;
        };
      });
    await use(context);
  },
  baseURL: async ({ gatewayProcess }, use) => use(gatewayProcess.origin),
  page: async ({ page }, use) => {
    const policyViolations: string[] = [];
    page.on('console', (message) => {
      // Ignore blocked inline event handlers: some tests show malicious HTML on purpose, and the browser reports its
      // handlers while the app removes them.
      if (/^(?!Executing inline event handler).*Content Security Policy/.test(message.text()))
        policyViolations.push(message.text());
    });
    await use(page);
    // Intercepted requests can still be pending when a test ends. Without this, they would make the test fail.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    expect(policyViolations, 'blocked by the Content Security Policy').toEqual([]);
  },
  gateway: [
    async ({ gatewayProcess }, use, testInfo) => {
      await gatewayProcess.reset();
      const previousLogLength = gatewayProcess.getLog().length;
      await use(gatewayProcess);
      if (testInfo.status !== testInfo.expectedStatus)
        await testInfo.attach('gateway.log', {
          body: gatewayProcess.getLog().slice(previousLogLength),
          contentType: 'text/plain',
        });
    },
    // Reset the gateway for every test, even if the test doesn't use this fixture. Otherwise response overrides from
    // the previous test would still apply.
    { auto: true },
  ],
  seed: async ({ gateway, page }, use) =>
    use(async (options) => {
      const tokens = await gateway.reset(options);
      if (options.now) await page.clock.setFixedTime(options.now);
      return tokens;
    }),
  signIn: async ({ context, seed }, use) =>
    use(async (options = {}) => {
      const tokens = await seed(options);
      await context.addInitScript((sessionTokens) => {
        // This script runs on every page load. Don't overwrite what the app has stored since the first load. Blank
        // pages have the origin "null" and no storage.
        if (origin === 'null' || localStorage.getItem('persist:root')) return;
        localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(sessionTokens) }));
      }, tokens);
      return tokens;
    }),
  signInByHand: async ({ gateway, page }, use) =>
    use(async () => {
      await page.getByLabel('شماره موبایل').last().fill('09123456789');
      await page.getByRole('button', { name: 'ورود یا ثبت نام' }).click();
      const codeField = verificationCodeField(page);
      await expect(codeField).toBeVisible();
      await codeField.fill(await gateway.getVerificationCode());
    }),
  setClock: async ({ gateway, page }, use) =>
    use(async (now) => {
      await gateway.setClock(now);
      await page.clock.setFixedTime(now);
    }),
  returnToTab: async ({ page, setClock }, use) =>
    use(async (now) => {
      const setVisibility = (state: string) =>
        page.evaluate((visibilityState) => {
          Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
          document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
        }, state);
      await setVisibility('hidden');
      await setClock(now);
      await setVisibility('visible');
    }),
  expectRequest: async ({ gateway }, use) =>
    use(async (method, path, body) => {
      let latestRequest: ReceivedRequest | undefined;
      await expect(async () => {
        latestRequest = (await gateway.getRequests(method, path)).at(-1);
        expect(latestRequest, `${method} ${path}`).toBeDefined();
        if (body !== undefined) expect(latestRequest?.body).toEqual(body);
      }).toPass({ timeout: 10_000 });
      return latestRequest as ReceivedRequest;
    }),
  takeScreenshots: async ({ page }, use, testInfo) =>
    use((name) =>
      forEachTheme(page, async (theme) =>
        testInfo.attach(`${name}-${theme}`, { body: await page.screenshot(), contentType: 'image/png' }),
      ),
    ),
  checkAccessibility: async ({ page }, use, testInfo) =>
    use(async (excludedSelector) => {
      // axe checks every element, which can take many seconds on a busy machine.
      testInfo.setTimeout(testInfo.timeout + 15_000);
      const axeBuilder = new AxeBuilder({ page });
      // If letters are narrower together than one by one, axe assumes that they are an icon and doesn't check them. This
      // also applies to joined Persian letters. Give all letters the same width, so that axe checks Persian texts.
      await page.evaluate(() => {
        const { prototype } = CanvasRenderingContext2D;
        const { measureText } = prototype;
        const measureWithEqualLetterWidths = (text: string) => ({ width: 30 * text.length }) as TextMetrics;
        prototype.measureText = measureWithEqualLetterWidths;
        Object.assign(window, { restoreMeasureText: () => Object.assign(prototype, { measureText }) });
      });
      // Repeat the check for up to five seconds, because texts that are still fading in have too little contrast.
      await expect(async () => {
        const { violations } = await (excludedSelector
          ? axeBuilder.exclude(excludedSelector)
          : axeBuilder
        ).analyze();
        expect(
          violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join('\n')}`),
        ).toEqual([]);
      }).toPass({ timeout: 15_000 });
      await page.evaluate(() =>
        (window as unknown as { restoreMeasureText: () => void }).restoreMeasureText(),
      );
    }),
  text: async ({ page }, use) => use((text, options) => page.getByText(createTextPattern(text, options))),
});
