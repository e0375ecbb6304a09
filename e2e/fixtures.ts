import { AxeBuilder } from '@axe-core/playwright';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { Gateway, type ReceivedRequest, type SeedOptions, type SessionTokens } from './gateway.ts';
import { normalizeText, textPattern } from './text.ts';

export { expect, normalizeText, textPattern };

/** Noon of a Monday. Journeys whose seed tells of days begin here. */
export const NOW = '2025-12-22T12:00:00+03:30';

/** The button with this whole name, however its joiners and digits are written. A pattern may match a part. */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name: typeof name === 'string' ? textPattern(name) : name });

export const clickButton = (within: Page | Locator, name: string | RegExp) => button(within, name).click();

/** Takes the code that was sent to her phone. */
export const codeField = (page: Page) => page.getByRole('textbox', { name: 'کد تایید' });

/** Leaves the account from its page, and answers the question that comes first. */
export async function signOut(page: Page) {
  await clickButton(page, 'خروج');
  await clickButton(page, 'بله، مطمئنم');
}

/** Where something stands, once it has come to rest. */
export async function getStableBox(what: Locator) {
  let place = null as Awaited<ReturnType<Locator['boundingBox']>>;
  await expect(async () => {
    const before = place;
    place = await what.boundingBox();
    expect(place).not.toBeNull();
    expect(place).toEqual(before);
  }).toPass({ intervals: [100] });
  return place;
}

/** Draws something aside with the mouse, step by step on the way. */
export async function drag(page: Page, what: Locator, way: number) {
  const place = await getStableBox(what);
  if (!place) throw new Error('nothing to drag');
  const [x, y] = [place.x + place.width / 2, place.y + place.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + way, y, { steps: 10 });
  await page.mouse.up();
}

/** What the on-screen keyboard leaves of the page's height, as browsers tell of it. */
export const setVisualViewportHeight = (page: Page, height: number) =>
  page.evaluate((now) => {
    Object.defineProperty(visualViewport, 'height', { value: now, configurable: true });
    visualViewport?.dispatchEvent(new Event('resize'));
  }, height);

/** Looks at a page in the light theme and in the dark one. */
export async function inBothThemes(page: Page, look: (theme: 'light' | 'dark') => Promise<void>) {
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    await look(colorScheme);
  }
  await page.emulateMedia({ colorScheme: null });
}

/** Tells the page that the line was gone and has returned. */
export const reconnect = (page: Page) =>
  page.evaluate(() => {
    for (const name of ['offline', 'online']) window.dispatchEvent(new Event(name));
  });

/** Holds back what the server has answered already, until it is let go. */
export async function holdResponses(page: Page, path: RegExp) {
  let letGo = () => {};
  const gone = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  let held = 0;
  await page.route(path, async (route) => {
    const response = await route.fetch();
    held += 1;
    await gone;
    await route.fulfill({ response });
  });
  await expect.poll(() => held).toBeGreaterThan(0);
  return letGo;
}

type Fixtures = {
  /** Whether the app runs installed. In a plain browser an invitation to install it heads nearly every screen. */
  installed: boolean;
  /** The gateway, laid down anew for each journey. */
  gateway: Gateway;
  /** Loads a seed and freezes gateway and browser at a time. */
  seed: (to: SeedOptions) => Promise<SessionTokens>;
  /** Loads a seed and stores its account's session in the browser: pages open signed in. */
  signIn: (to?: SeedOptions) => Promise<SessionTokens>;
  /** Signs in on the page as the seed's own user does. */
  signInByHand: () => Promise<void>;
  /** Moves the clocks of gateway and browser on. */
  setClock: (now: string) => Promise<void>;
  /** Leaves the page for another tab and comes back at a later time. */
  returnToTab: (now: string) => Promise<void>;
  /** Waits for a request and returns its body. */
  expectRequest: (method: string, path: string, body?: unknown) => Promise<ReceivedRequest>;
  /** Takes a picture of the page in both themes. */
  takeScreenshots: (name: string) => Promise<void>;
  /** Fails for what axe finds on the page, but for what a selector leaves out. */
  checkAccessibility: (except?: string) => Promise<void>;
  text: (text: string, options?: { exact?: boolean }) => ReturnType<Page['getByText']>;
};

export const test = base.extend<Fixtures, { process: Gateway }>({
  process: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the parameters
    async ({}, use) => {
      const gateway = await Gateway.start();
      await use(gateway);
      gateway.stop();
    },
    { scope: 'worker' },
  ],
  installed: [true, { option: true }],
  context: async ({ context, installed }, use) => {
    if (installed)
      await context.addInitScript(() => {
        const ask = window.matchMedia.bind(window);
        window.matchMedia = (query) => {
          const list = ask(query);
          if (query === '(display-mode: standalone)') Object.defineProperty(list, 'matches', { value: true });
          return list;
        };
      });
    await use(context);
  },
  baseURL: async ({ process }, use) => use(process.origin),
  page: async ({ page }, use) => {
    const refused: string[] = [];
    page.on('console', (line) => {
      // Handlers in hostile texts are refused while these are cleaned, and belong to nobody.
      if (/^(?!Executing inline event handler).*Content Security Policy/.test(line.text()))
        refused.push(line.text());
    });
    await use(page);
    // What a journey holds back may still be on its way when the journey has ended.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    expect(refused, 'refused by the security policy').toEqual([]);
  },
  gateway: [
    async ({ process }, use, info) => {
      await process.reset();
      const before = process.log().length;
      await use(process);
      if (info.status !== info.expectedStatus)
        await info.attach('gateway.log', { body: process.log().slice(before), contentType: 'text/plain' });
    },
    // Also for journeys that don't speak to it: what an earlier one scripted would still hold.
    { auto: true },
  ],
  seed: async ({ gateway, page }, use) =>
    use(async (to) => {
      const tokens = await gateway.reset(to);
      if (to.now) await page.clock.setFixedTime(to.now);
      return tokens;
    }),
  signIn: async ({ context, seed }, use) =>
    use(async (to = {}) => {
      const tokens = await seed(to);
      await context.addInitScript((auth) => {
        // A reload keeps what the app has stored since, and an empty page has no storage.
        if (origin === 'null' || localStorage.getItem('persist:root')) return;
        localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(auth) }));
      }, tokens);
      return tokens;
    }),
  signInByHand: async ({ gateway, page }, use) =>
    use(async () => {
      await page.getByLabel('شماره موبایل').last().fill('09123456789');
      await page.getByRole('button', { name: 'ورود یا ثبت نام' }).click();
      const code = codeField(page);
      await expect(code).toBeVisible();
      await code.fill(await gateway.code());
    }),
  setClock: async ({ gateway, page }, use) =>
    use(async (now) => {
      await gateway.setClock(now);
      await page.clock.setFixedTime(now);
    }),
  returnToTab: async ({ page, setClock }, use) =>
    use(async (now) => {
      const show = (state: string) =>
        page.evaluate((visibilityState) => {
          Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
          document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
        }, state);
      await show('hidden');
      await setClock(now);
      await show('visible');
    }),
  expectRequest: async ({ gateway }, use) =>
    use(async (method, path, body) => {
      let last: ReceivedRequest | undefined;
      await expect(async () => {
        last = (await gateway.requests(method, path)).at(-1);
        expect(last, `${method} ${path}`).toBeDefined();
        if (body !== undefined) expect(last?.body).toEqual(body);
      }).toPass({ timeout: 10_000 });
      return last as ReceivedRequest;
    }),
  takeScreenshots: async ({ page }, use, info) =>
    use((name) =>
      inBothThemes(page, async (theme) =>
        info.attach(`${name}-${theme}`, { body: await page.screenshot(), contentType: 'image/png' }),
      ),
    ),
  checkAccessibility: async ({ page }, use, info) =>
    use(async (except) => {
      // It looks at every element, which takes its time on a busy machine.
      info.setTimeout(info.timeout + 15_000);
      const builder = new AxeBuilder({ page });
      // Joined letters are narrower together than alone. axe takes such texts for pictures, and passes over them.
      await page.evaluate(() => {
        const { prototype } = CanvasRenderingContext2D;
        const { measureText } = prototype;
        const even = (text: string) => ({ width: 30 * text.length }) as TextMetrics;
        prototype.measureText = even;
        Object.assign(window, { measureAgain: () => Object.assign(prototype, { measureText }) });
      });
      // What still fades in has no contrast yet.
      await expect(async () => {
        const { violations } = await (except ? builder.exclude(except) : builder).analyze();
        expect(
          violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join('\n')}`),
        ).toEqual([]);
      }).toPass({ timeout: 5_000 });
      await page.evaluate(() => (window as unknown as { measureAgain: () => void }).measureAgain());
    }),
  text: async ({ page }, use) => use((text, options) => page.getByText(textPattern(text, options))),
});
