import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { toGlobalId } from '../shop.ts';

const SEED = { seed: 'cycle', now: NOW };
const open = (page: Page, tab: string) => page.getByRole('tab', { name: tab }).click();

test('Back from the terms of the community takes one step', async ({ page, signIn }) => {
  await signIn(SEED);
  await page.goto('/home');
  await open(page, 'مقالات');
  await open(page, 'فروشگاه');
  await open(page, 'گفتگو');
  await expect(button(page, 'موافقم')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'جست‌و‌جوی کالا')).toBeVisible();
  await expect(page).toHaveURL(/\/shop$/);
  // The next one is the browser's own.
  await page.goBack();
  await expect(page).toHaveURL(/\/articles$/);
});

/** The browser's own button. Unlike `goBack`, it passes over what a page has laid before anything was pressed in it. */
async function pressBack(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('Input.dispatchMouseEvent', { type: 'mouseReleased', x: 1, y: 1, button: 'back' });
  await client.detach();
}

/** Has the browser take its time for each step that a page asks for. Answers how many are on their way. */
async function slowSteps(page: Page) {
  await page.addInitScript(() => {
    const counted = Object.assign(window, { stepsOnTheirWay: 0 });
    const later = (step: () => unknown) => {
      counted.stepsOnTheirWay += 1;
      setTimeout(step, 450);
      setTimeout(() => {
        counted.stepsOnTheirWay -= 1;
      }, 550);
    };
    const { go } = History.prototype;
    History.prototype.go = function (steps) {
      later(() => go.call(this, steps));
    };
    const navigation = window.navigation as Navigation | undefined;
    const traverseTo = navigation?.traverseTo.bind(navigation);
    if (navigation && traverseTo)
      navigation.traverseTo = (key) => {
        later(() => traverseTo(key));
        return {} as NavigationResult;
      };
  });
  return () => page.evaluate(() => (window as unknown as { stepsOnTheirWay: number }).stepsOnTheirWay);
}

/** Back has nothing left to close, and leaves the app. */
async function leave(page: Page) {
  await pressBack(page);
  await expect(page).toHaveURL('about:blank');
}

for (const [browser, hasNavigation] of [
  ['a browser with the Navigation API', true],
  ['a browser without it', false],
] as const)
  test.describe(`on the first page of a visit, in ${browser}`, () => {
    test.beforeEach(async ({ page, signIn }) => {
      if (!hasNavigation)
        await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
      await signIn(SEED);
    });
    const dialogs = (page: Page) => page.getByRole('dialog');

    for (const [address, opener] of [
      ['/home', 'PMS'],
      ['/calendar', 'دی 1404'],
      ['/reminder-details/1', 'تاریخ پایان مصرف دارو خود را وارد کنید'],
      ['/shop', 'جست‌و‌جوی کالا'],
    ] as const)
      test(`Back closes what is open at ${address}`, async ({ page }) => {
        await page.goto(address);
        for (const close of [() => pressBack(page), () => page.keyboard.press('Escape')]) {
          await clickButton(page, opener);
          await expect(dialogs(page)).toBeVisible();
          await close();
          await expect(dialogs(page)).toHaveCount(0);
          await expect(page).toHaveURL(new RegExp(`${address}$`));
        }
        await leave(page);
      });

    test('Back leaves what she has ticked and written', async ({ page }) => {
      await page.goto('/add-symptoms');
      await page.getByRole('checkbox', { name: 'خوشحال' }).click();
      await clickButton(page, 'یادداشت جدید');
      await page.getByRole('textbox').fill('با دوستم قدم زدم.');
      await pressBack(page);
      await expect(dialogs(page)).toHaveCount(0);
      await expect(button(page, 'ثبت علائم')).toBeEnabled();
      // Forward leads to nothing that has closed.
      await page.goForward();
      await expect(dialogs(page)).toHaveCount(0);
      await expect(button(page, 'ثبت علائم')).toBeEnabled();
      await leave(page);
    });

    test('a sheet that opens a screen leaves no step behind', async ({ page }) => {
      await page.goto('/calendar');
      for (const goBack of [() => pressBack(page), () => clickButton(page, 'بستن')]) {
        await button(page, /امروز/).click();
        await clickButton(dialogs(page), 'ثبت علائم');
        await expect(page).toHaveURL(/\/add-symptoms/);
        await expect(dialogs(page)).toHaveCount(0);
        await goBack();
        await expect(page).toHaveURL(/\/calendar$/);
      }
      await leave(page);
    });

    test('a sheet that closes in a slow browser takes her nowhere', async ({ page }) => {
      const stepsOnTheirWay = await slowSteps(page);
      await page.goto('/calendar');
      await page.goto('/home');
      for (const opensTab of [false, true]) {
        await clickButton(page, 'PMS');
        await expect(dialogs(page)).toBeVisible();
        await page.keyboard.press('Escape');
        await expect(dialogs(page)).toHaveCount(0);
        if (opensTab) await open(page, 'مقالات');
        await expect.poll(stepsOnTheirWay).toBe(0);
        await expect(page).toHaveURL(opensTab ? /\/articles$/ : /\/home$/);
      }
      await pressBack(page);
      await expect(page).toHaveURL(/\/home$/);
      await pressBack(page);
      await expect(page).toHaveURL(/\/calendar$/);
    });

    test('Back closes one layer after the other, and none of before a reload', async ({ page }) => {
      await page.goto('/kit/overlays');
      const open = async () => {
        await clickButton(page, 'تمام صفحه');
        await clickButton(dialogs(page), 'حذف شماره');
        await expect(dialogs(page)).toHaveAccessibleName(createTextPattern('حذف شماره موبایل'));
      };
      await open();
      await pressBack(page);
      await expect(dialogs(page)).toHaveAccessibleName(createTextPattern('تمام صفحه'));
      await pressBack(page);
      await expect(dialogs(page)).toHaveCount(0);
      await open();
      await page.reload();
      await expect(page.getByRole('main')).toBeVisible();
      await leave(page);
    });
  });

/** What she presses from one screen to the next, and where Back leads from the tab to which she comes. */
const TO_A_TAB: [from: string, pressed: string[], tab: string, back: string[]][] = [
  ['/home', ['پروفایل', 'بارداری', 'خرید از فروشگاه'], '/shop', ['/home']],
  ['/home', ['مقالات', 'پروفایل', 'بارداری', 'ویزیت با متخصص'], '/telehealth', ['/articles', '/home']],
  ['/home', ['خواب', 'لوازم خواب', 'فروشگاه'], '/shop', ['/home']],
  ['/shop', ['پروفایل', 'بارداری', 'خرید از فروشگاه'], '/shop', []],
  ['/pregnancy', ['خرید از فروشگاه'], '/shop', ['/pregnancy']],
];

for (const [from, pressed, tab, back] of TO_A_TAB)
  test(`Back from ${tab}, reached from ${from} by ${pressed.join(', ')}`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn(SEED);
    // A story that leads to a list of the shop.
    const link = {
      type: 'in-app',
      url: `/products/category/${toGlobalId('Category:2')}`,
      title: 'لوازم خواب',
    };
    const contexts = [{ id: 1, file: '/pictures/sleep.png', link }];
    await gateway.overrideResponse({ path: 'v2/media/story/', body: [{ id: 1, title: 'خواب', contexts }] });
    await page.goto(from);
    for (const name of pressed) {
      const named = (role: 'tab' | 'button' | 'link') =>
        page.getByRole(role, { name: createTextPattern(name, { exact: false }) });
      await named('tab').or(named('button')).or(named('link')).first().click();
    }
    await expect(page).toHaveURL(new RegExp(`${tab}$`));
    for (const address of back) {
      await pressBack(page);
      await expect(page).toHaveURL(new RegExp(`${address}$`));
    }
    await leave(page);
  });

test('on a busy phone a press on the way back counts also right after one that leads to a tab', async ({
  page,
  signIn,
}) => {
  await signIn(SEED);
  await page.goto('/home');
  await clickButton(page, 'پروفایل');
  await clickButton(page, 'بارداری');
  const pressed = [
    page.getByRole('link', { name: createTextPattern('خرید از فروشگاه', { exact: false }) }),
    button(page, 'بازگشت').last(),
  ];
  const elements = await Promise.all(pressed.map((item) => item.elementHandle()));
  await page.evaluate((both) => {
    for (const element of both) (element as HTMLElement).click();
  }, elements);
  await expect(page).toHaveURL(/\/home$/);
});

for (const [browser, tellsDownloads] of [
  ['a browser', true],
  ['an older one', false],
] as const)
  test(`a sheet that closes meanwhile leaves her on the way to the bank, in ${browser}`, async ({
    page,
    signIn,
  }) => {
    if (!tellsDownloads)
      await page.addInitScript(() => Reflect.deleteProperty(NavigateEvent.prototype, 'downloadRequest'));
    await page.route('https://bank.example/', async (route) => {
      await new Promise((answer) => setTimeout(answer, 1000));
      await route.fulfill({ contentType: 'text/html', body: 'bank' });
    });
    await signIn(SEED);
    await page.goto('/home');
    await clickButton(page, 'PMS');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.evaluate(() => window.location.assign('https://bank.example/'));
    await page.keyboard.press('Escape');
    await expect(page).toHaveURL('https://bank.example/');
  });

for (const [what, link] of [
  ['a download', { href: '/icon-192.png', download: '' }],
  ['a call', { href: 'tel:110' }],
] as const)
  test(`after ${what} a closed sheet costs no press on Back`, async ({ page, signIn }) => {
    await signIn(SEED);
    await page.goto('/home');
    await clickButton(page, 'PMS');
    await expect(page.getByRole('dialog')).toBeVisible();
    // The question whether to call takes all further keys.
    await page.evaluate((to) => {
      Object.assign(document.createElement('a'), to).click();
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    }, link);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await page.goBack();
    await expect(page).toHaveURL('about:blank');
  });

test('back from the bank a closed sheet costs no press on Back', async ({ page, signIn }) => {
  await page.route('https://bank.example/', (route) => route.fulfill({ status: 204 }));
  await signIn(SEED);
  await page.goto('/home');
  await clickButton(page, 'PMS');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.evaluate(() => {
    window.location.assign('https://bank.example/');
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('what she has opened in a frame holds no screen up, in a browser without the Navigation API', async ({
  page,
  signIn,
}) => {
  await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
  await signIn(SEED);
  await page.goto('/home');
  await clickButton(page, 'اینجاییم!');
  const field = page.frameLocator('iframe').getByRole('textbox');
  await field.click();
  await field.evaluate(async () => {
    for (const part of ['one', 'two', 'three', 'four']) {
      window.location.hash = part;
      await new Promise((passed) => setTimeout(passed, 50));
    }
  });
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await clickButton(page, 'تقویم');
  await expect(page).toHaveURL(/\/calendar$/, { timeout: 2000 });
});

test('each address on the way through the sign-in is one of a screen', async ({
  page,
  seed,
  signInByHand,
}) => {
  await seed(SEED);
  const addresses: string[] = [];
  page.on('framenavigated', (frame) => {
    if (frame === page.mainFrame()) addresses.push(new URL(frame.url()).pathname);
  });
  await page.goto('/');
  await signInByHand();
  await expect(page.getByTestId('dial')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  expect(addresses.filter((address) => !/^\/(join|verify\/.*|home)?$/.test(address))).toEqual([]);
  // Some paths have no screen.
  await page.goto('/shop-remind-me/');
  await expect(page.getByTestId('dial')).toBeVisible();
  expect(addresses).not.toContain('/undefined');
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('a swipe past the end of a row leaves her on the page, with what she has chosen', async ({
    page,
    signIn,
  }) => {
    await signIn(SEED);
    await page.goto('/home');
    await page.goto('/add-symptoms');
    const choice = page.getByRole('checkbox', { name: 'خوشحال' });
    await choice.tap();
    const { y = 0 } = (await choice.boundingBox()) ?? {};
    const client = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      client.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: x === undefined ? [] : [{ x, y: y + 10 }],
      });
    for (const _ of [1, 2, 3]) {
      await touch('touchStart', 60);
      for (let x = 80; x <= 320; x += 20) await touch('touchMove', x);
      await touch('touchEnd');
    }
    await expect(choice).toBeChecked();
    await expect(page).toHaveURL(/\/add-symptoms/);
  });
});
