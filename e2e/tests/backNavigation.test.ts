/*
 * Checks that Back moves through screens and dialogs in the expected order, and that closed
 * dialogs leave no extra history entry. Several tests finish by going back to `about:blank`,
 * because a leftover entry would keep the browser inside the app. `pressBack` imitates the real
 * button, while `page.goBack` also stops at entries which that button skips. Scripts that change
 * browser functions are registered before the page under test is opened, since they take effect
 * when a document loads.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import { toGlobalId } from '../shop.ts';

const SEED_OPTIONS = { seed: 'cycle', now: NOW };
const openTab = (page: Page, tab: string) => page.getByRole('tab', { name: tab }).click();

test('Back from the terms of the community returns to the previous tab', async ({ page, signIn }) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/home');
  await openTab(page, 'مقالات');
  await openTab(page, 'فروشگاه');
  await openTab(page, 'گفتگو');
  await expect(button(page, 'موافقم')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'جست‌و‌جوی کالا')).toBeVisible();
  await expect(page).toHaveURL(/\/shop$/);
  // The dialog with the terms must not leave a history entry behind. Otherwise the next Back would stay on this tab.
  await page.goBack();
  await expect(page).toHaveURL(/\/articles$/);
});

/**
 * Presses the browser's Back button. Unlike `page.goBack`, this button skips history entries that a page has added
 * before the user interacted with it.
 */
async function pressBack(page: Page) {
  // Playwright's own mouse has no back button, so the event is sent through the DevTools protocol,
  // which works in Chromium-based browsers only.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Input.dispatchMouseEvent', { type: 'mouseReleased', x: 1, y: 1, button: 'back' });
  await devtools.detach();
}

/**
 * Simulates a browser that needs time for each step back or forward in its history. Returns a function that counts the
 * steps that haven't finished.
 */
async function delayHistorySteps(page: Page) {
  // The script runs in each new document before the app's own code, so the app finds the slow
  // functions from the start. The counter also begins at 0 again.
  await page.addInitScript(() => {
    const windowWithStepCount = Object.assign(window, { pendingHistoryStepCount: 0 });
    const delayHistoryStep = (goToEntry: () => unknown) => {
      // The count rises at once, the step starts after 450 ms, and the count falls after 550 ms. A
      // count of 0 therefore means that the last step has had about 100 ms to take effect.
      windowWithStepCount.pendingHistoryStepCount += 1;
      setTimeout(goToEntry, 450);
      setTimeout(() => {
        windowWithStepCount.pendingHistoryStepCount -= 1;
      }, 550);
    };
    const { go } = History.prototype;
    History.prototype.go = function (delta) {
      delayHistoryStep(() => go.call(this, delta));
    };
    const navigation = window.navigation as Navigation | undefined;
    // Without `bind`, the browser's function would throw, because it must be called on its
    // `Navigation` object.
    const traverseTo = navigation?.traverseTo.bind(navigation);
    if (navigation && traverseTo)
      navigation.traverseTo = (key) => {
        delayHistoryStep(() => traverseTo(key));
        // The real result contains promises. This empty object is enough for a caller that doesn't
        // use them.
        return {} as NavigationResult;
      };
  });
  return () =>
    page.evaluate(() => (window as unknown as { pendingHistoryStepCount: number }).pendingHistoryStepCount);
}

/** Playwright starts each test on `about:blank`, so Back from the first page of the app must lead there. */
async function expectBackToLeaveApp(page: Page) {
  await pressBack(page);
  await expect(page).toHaveURL('about:blank');
}

for (const [browserDescription, hasNavigationApi] of [
  ['a browser with the Navigation API', true],
  ['a browser without the Navigation API', false],
] as const)
  test.describe(`on the page with which the app was opened, in ${browserDescription}`, () => {
    test.beforeEach(async ({ page, signIn }) => {
      // The new property hides the browser's own one, so a check for the API finds `undefined`.
      if (!hasNavigationApi)
        await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
      await signIn(SEED_OPTIONS);
    });
    const dialogs = (page: Page) => page.getByRole('dialog');

    for (const [path, buttonName] of [
      ['/home', 'PMS'],
      ['/calendar', 'دی 1404'],
      ['/reminder-details/1', 'تاریخ پایان مصرف دارو خود را وارد کنید'],
      ['/shop', 'جست‌و‌جوی کالا'],
    ] as const)
      test(`Back closes the dialog on ${path}`, async ({ page }) => {
        await page.goto(path);
        // The dialog is opened twice and closed first by Back, then by Escape. Escape must remove
        // the history entry too, or the Back press after the loop would stay in the app.
        for (const closeDialog of [() => pressBack(page), () => page.keyboard.press('Escape')]) {
          await clickButton(page, buttonName);
          await expect(dialogs(page)).toBeVisible();
          await closeDialog();
          await expect(dialogs(page)).toHaveCount(0);
          await expect(page).toHaveURL(new RegExp(`${path}$`));
        }
        await expectBackToLeaveApp(page);
      });

    test('Back closes a note and keeps the selected symptoms', async ({ page }) => {
      await page.goto('/add-symptoms');
      await page.getByRole('checkbox', { name: 'خوشحال' }).click();
      await clickButton(page, 'یادداشت جدید');
      await page.getByRole('textbox').fill('با دوستم قدم زدم.');
      await pressBack(page);
      await expect(dialogs(page)).toHaveCount(0);
      await expect(button(page, 'ثبت علائم')).toBeEnabled();
      // Forward must not open the closed dialog again.
      await page.goForward();
      await expect(dialogs(page)).toHaveCount(0);
      await expect(button(page, 'ثبت علائم')).toBeEnabled();
      await expectBackToLeaveApp(page);
    });

    test('a sheet that opens a screen leaves no history entry behind', async ({ page }) => {
      await page.goto('/calendar');
      // The screen is left once by Back and once by its own close button. An entry left behind in
      // either round would keep the final Back from reaching `about:blank`.
      for (const goBack of [() => pressBack(page), () => clickButton(page, 'بستن')]) {
        await button(page, /امروز/).click();
        await clickButton(dialogs(page), 'ثبت علائم');
        await expect(page).toHaveURL(/\/add-symptoms/);
        await expect(dialogs(page)).toHaveCount(0);
        await goBack();
        await expect(page).toHaveURL(/\/calendar$/);
      }
      await expectBackToLeaveApp(page);
    });

    test('closing a sheet stays on the same page, even if the browser moves slowly through its history', async ({
      page,
    }) => {
      const getPendingHistoryStepCount = await delayHistorySteps(page);
      // Opening two pages makes one step too many visible: from `/home` it would lead to
      // `/calendar`.
      await page.goto('/calendar');
      await page.goto('/home');
      for (const opensTab of [false, true]) {
        await clickButton(page, 'PMS');
        await expect(dialogs(page)).toBeVisible();
        await page.keyboard.press('Escape');
        await expect(dialogs(page)).toHaveCount(0);
        // In the second round, the tab opens while the step that belongs to the closed sheet may
        // still be pending. When that step finishes late, it must not take the user away from the
        // articles.
        if (opensTab) await openTab(page, 'مقالات');
        // Wait for the slow steps before checking the URL. Until then, it could be correct
        // although a pending step is about to change it.
        await expect.poll(getPendingHistoryStepCount).toBe(0);
        await expect(page).toHaveURL(opensTab ? /\/articles$/ : /\/home$/);
      }
      await pressBack(page);
      await expect(page).toHaveURL(/\/home$/);
      await pressBack(page);
      await expect(page).toHaveURL(/\/calendar$/);
    });

    test('Back closes open dialogs one by one, and needs no extra press for dialogs from before a reload', async ({
      page,
    }) => {
      await page.goto('/kit/overlays');
      const openTwoDialogs = async () => {
        await clickButton(page, 'تمام صفحه');
        await clickButton(dialogs(page), 'حذف شماره');
        // The locator must match exactly one dialog here, so the name tells which of the two is on
        // top.
        await expect(dialogs(page)).toHaveAccessibleName(createTextPattern('حذف شماره موبایل'));
      };
      await openTwoDialogs();
      await pressBack(page);
      await expect(dialogs(page)).toHaveAccessibleName(createTextPattern('تمام صفحه'));
      await pressBack(page);
      await expect(dialogs(page)).toHaveCount(0);
      await openTwoDialogs();
      // The reload removes both dialogs without a Back press. Their history entries may remain,
      // but a single press must still leave the app.
      await page.reload();
      await expect(page.getByRole('main')).toBeVisible();
      await expectBackToLeaveApp(page);
    });
  });

/** The buttons that lead from a page to a tab, and the pages that Back then opens one by one. */
const ROUTES_TO_TABS: [startPath: string, buttonNames: string[], tabPath: string, backPaths: string[]][] = [
  ['/home', ['پروفایل', 'بارداری', 'خرید از فروشگاه'], '/shop', ['/home']],
  ['/home', ['مقالات', 'پروفایل', 'بارداری', 'ویزیت با متخصص'], '/telehealth', ['/articles', '/home']],
  ['/home', ['خواب', 'لوازم خواب', 'فروشگاه'], '/shop', ['/home']],
  ['/shop', ['پروفایل', 'بارداری', 'خرید از فروشگاه'], '/shop', []],
  ['/pregnancy', ['خرید از فروشگاه'], '/shop', ['/pregnancy']],
];

// In the second row, the user goes from home through the articles, the profile and the pregnancy
// page to `/telehealth`. Back then opens `/articles`, `/home` and finally `about:blank`, so the
// profile and the pregnancy page are skipped. The fourth row starts and ends on `/shop`: its list
// is empty, and the first Back leaves the app.
for (const [startPath, buttonNames, tabPath, backPaths] of ROUTES_TO_TABS)
  test(`Back from ${tabPath} shows the previous pages in reverse order (opened from ${startPath} by ${buttonNames.join(', ')})`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn(SEED_OPTIONS);
    // Add a story to the home screen that links to a product category of the shop.
    const link = {
      type: 'in-app',
      url: `/products/category/${toGlobalId('Category:2')}`,
      title: 'لوازم خواب',
    };
    const slides = [{ id: 1, file: '/pictures/sleep.png', link }];
    // Must be in place before the page is opened and requests its stories. It is set for all rows,
    // although just the third one opens the story.
    await gateway.overrideResponse({
      path: 'v2/media/story/',
      body: [{ id: 1, title: 'خواب', contexts: slides }],
    });
    await page.goto(startPath);
    for (const buttonName of buttonNames) {
      const getByButtonName = (role: 'tab' | 'button' | 'link') =>
        page.getByRole(role, { name: createTextPattern(buttonName, { exact: false }) });
      // The table gives names without roles, so a tab, a button or a link is accepted. `first()`
      // chooses one if several match, and the click waits until the next page shows such a
      // control.
      await getByButtonName('tab').or(getByButtonName('button')).or(getByButtonName('link')).first().click();
    }
    await expect(page).toHaveURL(new RegExp(`${tabPath}$`));
    for (const path of backPaths) {
      await pressBack(page);
      await expect(page).toHaveURL(new RegExp(`${path}$`));
    }
    await expectBackToLeaveApp(page);
  });

test('pressing the back button right after a link to a tab takes effect, even before the tab has opened', async ({
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto('/home');
  await clickButton(page, 'پروفایل');
  await clickButton(page, 'بارداری');
  const controls = [
    page.getByRole('link', { name: createTextPattern('خرید از فروشگاه', { exact: false }) }),
    button(page, 'بازگشت').last(),
  ];
  // Both elements are looked up beforehand, so that one script can click them without a pause.
  // With separate Playwright clicks, the tab could open in between.
  const elements = await Promise.all(controls.map((control) => control.elementHandle()));
  await page.evaluate((clickedElements) => {
    for (const element of clickedElements) (element as HTMLElement).click();
  }, elements);
  await expect(page).toHaveURL(/\/home$/);
});

for (const [browserDescription, browserReportsDownloads] of [
  ['a new browser', true],
  ['a browser that does not report downloads', false],
] as const)
  test(`closing a sheet does not cancel the navigation to the bank, in ${browserDescription}`, async ({
    page,
    signIn,
  }) => {
    // Without this property, a check for download support fails as it would in a browser that
    // lacks it.
    if (!browserReportsDownloads)
      await page.addInitScript(() => Reflect.deleteProperty(NavigateEvent.prototype, 'downloadRequest'));
    // The bank's page loads slowly, so that the sheet closes during the navigation.
    await page.route('https://bank.example/', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      await route.fulfill({ contentType: 'text/html', body: 'bank' });
    });
    await signIn(SEED_OPTIONS);
    await page.goto('/home');
    await clickButton(page, 'PMS');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.evaluate(() => window.location.assign('https://bank.example/'));
    // Escape is pressed within the second that the bank's page needs to load. A step back in the
    // history at this moment would cancel the navigation.
    await page.keyboard.press('Escape');
    await expect(page).toHaveURL('https://bank.example/');
  });

for (const [linkDescription, linkProperties] of [
  ['a download link', { href: '/icon-192.png', download: '' }],
  ['a phone link', { href: 'tel:110' }],
] as const)
  test(`after a click on ${linkDescription}, a closed sheet leaves no history entry behind`, async ({
    page,
    signIn,
  }) => {
    await signIn(SEED_OPTIONS);
    await page.goto('/home');
    await clickButton(page, 'PMS');
    await expect(page.getByRole('dialog')).toBeVisible();
    // Send the Escape key from a script: after a click on a phone link, real keys would go to the browser's own dialog.
    await page.evaluate((properties) => {
      // The link works without being added to the page. Setting `download`, even to an empty
      // string, adds the attribute that makes the browser download the file instead of opening it.
      Object.assign(document.createElement('a'), properties).click();
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    }, linkProperties);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // `goBack` is the stricter check here: it would also stop at a leftover entry that the real
    // button skips.
    await page.goBack();
    await expect(page).toHaveURL('about:blank');
  });

test('after returning from the bank, a closed sheet leaves no history entry behind', async ({
  page,
  signIn,
}) => {
  await page.route('https://bank.example/', (route) => route.fulfill({ status: 204 }));
  await signIn(SEED_OPTIONS);
  await page.goto('/home');
  await clickButton(page, 'PMS');
  await expect(page.getByRole('dialog')).toBeVisible();
  // The simulated bank responds with status 204 (no content), so the browser stays on this page. The event simulates
  // that the user returns from the bank.
  await page.evaluate(() => {
    // Both statements run in one script, so the event follows directly after the start of the
    // navigation. `persisted: true` means that the page came back from the browser's back/forward
    // cache.
    window.location.assign('https://bank.example/');
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('navigation inside an iframe does not delay the next screen, in a browser without the Navigation API', async ({
  page,
  signIn,
}) => {
  await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }));
  await signIn(SEED_OPTIONS);
  await page.goto('/home');
  await clickButton(page, 'اینجاییم!');
  const textField = page.frameLocator('iframe').getByRole('textbox');
  await textField.click();
  // The script runs in the frame of the text field, so `window` is that of the iframe. Its four
  // hash changes add entries to the history it shares with the page, and the pauses keep them
  // separate.
  await textField.evaluate(async () => {
    for (const hash of ['one', 'two', 'three', 'four']) {
      window.location.hash = hash;
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await clickButton(page, 'تقویم');
  // The short time limit is the point of this check: a screen that takes longer than 2 seconds to
  // open counts as delayed.
  await expect(page).toHaveURL(/\/calendar$/, { timeout: 2000 });
});

test('every URL during the sign-in belongs to a screen', async ({ page, seed, signInByHand }) => {
  await seed(SEED_OPTIONS);
  const visitedPaths: string[] = [];
  // Registered before the first `goto`, so that the list is complete from the first page on.
  // Navigation inside iframes is left out.
  page.on('framenavigated', (frame) => {
    if (frame === page.mainFrame()) visitedPaths.push(new URL(frame.url()).pathname);
  });
  await page.goto('/');
  await signInByHand();
  await expect(page.getByTestId('dial')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  // Allowed are `/`, `/join`, `/home` and paths below `/verify/`. Comparing the others with an
  // empty list makes a failure show the unexpected paths.
  expect(visitedPaths.filter((path) => !/^\/(join|verify\/.*|home)?$/.test(path))).toEqual([]);
  // No screen has this path, so the app opens the home screen. Its URL must not become "/undefined".
  await page.goto('/shop-remind-me/');
  await expect(page.getByTestId('dial')).toBeVisible();
  expect(visitedPaths).not.toContain('/undefined');
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('swiping past the end of a horizontal list does not go back, and keeps the selected symptom', async ({
    page,
    signIn,
  }) => {
    await signIn(SEED_OPTIONS);
    // Puts `/home` before the tested page in the history, so a swipe that goes back would change
    // the URL.
    await page.goto('/home');
    await page.goto('/add-symptoms');
    const symptomCheckbox = page.getByRole('checkbox', { name: 'خوشحال' });
    await symptomCheckbox.tap();
    const { y = 0 } = (await symptomCheckbox.boundingBox()) ?? {};
    const devtools = await page.context().newCDPSession(page);
    // The protocol expects the current finger positions. `touchEnd` needs an empty list, so it is
    // called without `x`.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      devtools.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: x === undefined ? [] : [{ x, y: y + 10 }],
      });
    for (const _ of [1, 2, 3]) {
      await touch('touchStart', 60);
      // The finger moves right from 60 to 320 in 13 steps of 20 pixels, 260 pixels per swipe. If
      // the first swipe still scrolls the list, a later one starts at its end.
      for (let x = 80; x <= 320; x += 20) await touch('touchMove', x);
      await touch('touchEnd');
    }
    await expect(symptomCheckbox).toBeChecked();
    await expect(page).toHaveURL(/\/add-symptoms/);
  });
});
