/*
 * Checks the partner feature from the user's side: creating and sharing an invitation code, having
 * it accepted, removing the partner and sharing a quiz result. Tests sign in with a seeded account
 * and act on the page, while `gateway` plays the partner's phone, injects failures and records the
 * app's requests. Because codes expire, several tests move the clock. Tests that share something
 * must replace the browser's share dialog before they open the page. Its state lives on `window`,
 * so loading another page resets it.
 */
import type { Page } from '@playwright/test';
import jsQR from 'jsqr';
import UPNG from 'upng-js';
import { clickButton, expect, forEachTheme, NOW, test } from '../fixtures.ts';

const LEGACY_PARTNER_PATH = '/api/v2/partner/';
const PARTNERS_PATH = '/api/v3/connections/';
const INVITATIONS_PATH = '/api/v3/invitations/';
const CREATE_INVITATION_PATH = '/api/v3/invitations/create/';
const ACCEPT_INVITATION_PATH = '/api/v3/partner-app/invitations/accept/';
const QUIZ_PICTURES_PATH = '/mirvelapartnerquiz/partner-quiz/';

const partnerNameField = (page: Page) => page.getByRole('textbox', { name: 'نام همراهتو وارد کن' });
/**
 * The button's accessible name is the code itself, eight capital letters or digits. The locator
 * thus checks the format too, and `innerText` returns the code.
 */
const invitationCodeButton = (page: Page) => page.getByRole('button', { name: /^[A-Z0-9]{8}$/ });

/** Reads the QR code on the screen, as the camera of the partner's phone does. */
async function readQrCode(page: Page) {
  // Reading the rendered pixels instead of the DOM means that colors and contrast count, which is
  // why the caller repeats this in each theme.
  const screenshot = await page.screenshot();
  // A Node buffer can be a view into a larger block of memory. Copying it into a new `Uint8Array`
  // gives an `ArrayBuffer` that holds the PNG and nothing else.
  const image = UPNG.decode(new Uint8Array(screenshot).buffer);
  const [pixels = new ArrayBuffer()] = UPNG.toRGBA8(image);
  // `jsQR` returns null if it finds no code. The result is then undefined, and the caller's poll
  // takes another screenshot.
  return jsQR(new Uint8ClampedArray(pixels), image.width, image.height)?.data;
}

/**
 * The state that the page and the tests share. The init script creates it in the page, and the
 * tests reach it through `evaluate` with a cast, because the type of `window` doesn't know it.
 */
type ShareDialog = {
  sharedItems: ShareData[];
  /** If set, sharing fails with an error of this name. */
  errorName?: string;
};

/** Replaces the browser's share dialog with one that records what it gets. `setShareError` makes it fail. */
const replaceShareDialog = (page: Page) =>
  page.addInitScript(() => {
    // An init script runs in the browser before the page's own scripts, on each navigation. It
    // can't use values from this module, so it builds its state itself and puts it on `window` for
    // later `evaluate` calls.
    const shareDialog: ShareDialog = { sharedItems: [] };
    Object.assign(window, { shareDialog });
    // Being async, it turns the thrown error into a rejected promise, which is how the real
    // `navigator.share` fails.
    const share = async (data: ShareData) => {
      // Put the invitation link into the error message. The tests check that the app logs the error without the link.
      if (shareDialog.errorName) throw new DOMException(`Can't share ${data.url}`, shareDialog.errorName);
      shareDialog.sharedItems.push(data);
    };
    // `canShare` answers true whatever it is given, files included, so the app doesn't take the
    // browser for one that can't share.
    Object.assign(navigator, { share, canShare: () => true });
  });

const setShareError = (page: Page, errorName?: string) =>
  page.evaluate((newErrorName) => {
    // Without an argument the name becomes undefined, and sharing works again.
    (window as unknown as { shareDialog: ShareDialog }).shareDialog.errorName = newErrorName;
  }, errorName);

test('a partner can connect with the invitation code', async ({
  checkAccessibility,
  expectRequest,
  returnToTab,
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // Reading the clipboard back further down needs these permissions.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/partner');
  const createButton = page.getByRole('button', { name: 'ساخت کد همراهی' });
  // A name made of spaces must count as empty. The next name has spaces around it, and the request
  // must carry it without them.
  await partnerNameField(page).fill('  ');
  await expect(createButton).toBeDisabled();
  await checkAccessibility();
  await partnerNameField(page).fill(' علیرضا ');
  // A response without an invitation code must be handled as an error.
  await gateway.overrideResponse({ path: CREATE_INVITATION_PATH, body: {} });
  await createButton.click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  // The same button has to work again after the failed attempt.
  await createButton.click();
  await expectRequest('POST', CREATE_INVITATION_PATH, { mirvela_given_name: 'علیرضا' });
  await expect(text('تا 24 ساعت دیگر', { exact: false })).toBeVisible();
  const code = await invitationCodeButton(page).innerText();
  await forEachTheme(page, async () => {
    await expect.poll(() => readQrCode(page)).toBe(`${gateway.origin}/partner-app/${code}`);
    await checkAccessibility();
  });
  await invitationCodeButton(page).click();
  await expect(text('کد همراهی کپی شد.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(code);

  // Accepts the invitation as the partner would, behind the page's back. The page learns of it
  // when the user returns to the tab.
  await gateway.sendRequest(accessToken, ACCEPT_INVITATION_PATH, { code });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('اشتراک‌گذاری با «علیرضا» برای شما فعال است.')).toBeVisible();
  await checkAccessibility();
});

test('the invitation code can be shared, and a sharing error reaches the log without the code', async ({
  gateway,
  page,
  signIn,
}) => {
  // Must come before `goto`, since an init script affects only later navigations.
  await replaceShareDialog(page);
  await signIn({ seed: 'cycle', now: NOW });
  const logMessages: string[] = [];
  page.on('console', (message) => logMessages.push(message.text()));
  await page.goto('/partner');
  await partnerNameField(page).fill('علیرضا');
  await clickButton(page, 'ساخت کد همراهی');
  const code = await invitationCodeButton(page).innerText();
  // Browsers use this name when the user dismisses the share dialog. The poll waits until the name
  // is in the log, so the failure has been handled before the next attempt.
  await setShareError(page, 'AbortError');
  await clickButton(page, 'اشتراک‌گذاری کد همراهی');
  await expect.poll(() => logMessages.join()).toContain('AbortError');
  await setShareError(page);
  await clickButton(page, 'اشتراک‌گذاری کد همراهی');
  // The failed attempt threw before it could record anything, so exactly one item is expected.
  await expect
    .poll(() =>
      page.evaluate(() => (window as unknown as { shareDialog: ShareDialog }).shareDialog.sharedItems),
    )
    .toEqual([expect.objectContaining({ url: `${gateway.origin}/partner-app/${code}` })]);
  // The link in the error message ends with the code, so logging that message unchanged would make
  // this fail. Both the console and the telemetry sent to the gateway are searched.
  expect(logMessages.join() + JSON.stringify(await gateway.getTelemetry())).not.toContain(code);
});

test('a partner can be removed after a first attempt has failed, and a press while the sheet closes does nothing', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  // Installed before the page loads, so that the sheet's timers belong to this clock and `pauseAt`
  // can stop them.
  await page.clock.install();
  await page.goto('/partner');
  await clickButton(page, 'حذف همراه');
  const confirmSheet = page.getByRole('dialog');
  await gateway.overrideResponse({ method: 'DELETE', path: `${PARTNERS_PATH}61/`, status: 500 });
  await clickButton(page, 'بله');
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  // After an error the sheet must stay open, so that the user can press the button again.
  await expect(confirmSheet).toBeVisible();
  // Forgets the failed DELETE. The count at the end then covers the second attempt and the key
  // press during closing.
  await gateway.clearRequests();
  // The partner must disappear even if the list of partners can't be fetched again.
  await gateway.overrideResponse({ method: 'GET', path: PARTNERS_PATH, status: 500 });
  // While the clock stands still, the sheet never finishes closing.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await clickButton(page, 'بله');
  await expectRequest('DELETE', `${PARTNERS_PATH}61/`);
  // The sheet hides the page behind it from `getByRole`.
  await expect(page.getByRole('textbox', { includeHidden: true })).toHaveCount(1);
  // The sheet is still on screen here, although the removal has succeeded. If it still reacted to
  // the keyboard, Enter could send a second DELETE.
  await page.keyboard.press('Enter');
  await page.clock.resume();
  await expect(text('"همراه" شما با موفقیت حذف شد.')).toBeVisible();
  await expect(partnerNameField(page)).toBeVisible();
  await expect(confirmSheet).toHaveCount(0);
  expect(await gateway.getRequests('DELETE')).toHaveLength(1);
});

test('the heading gets the focus when the code replaces the form, and after the partner was removed', async ({
  gateway,
  page,
  returnToTab,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/partner');
  const heading = page.getByRole('heading', { name: 'همراه', exact: true });
  await partnerNameField(page).fill('علیرضا');
  // Submitting from the field means that the focused element disappears with the form. Unless the
  // app moves the focus, the browser drops it to the body.
  await partnerNameField(page).press('Enter');
  const code = await invitationCodeButton(page).innerText();
  await expect(heading).toBeFocused();

  await gateway.sendRequest(accessToken, ACCEPT_INVITATION_PATH, { code });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await clickButton(page, 'حذف همراه');
  await clickButton(page, 'بله');
  await expect(partnerNameField(page)).toBeVisible();
  await expect(heading).toBeFocused();

  // The Back button isn't replaced, so it keeps the focus.
  await gateway.overrideResponse({ method: 'POST', path: CREATE_INVITATION_PATH, delay: 500 });
  await partnerNameField(page).fill('رضا');
  await partnerNameField(page).press('Enter');
  // The delay of half a second leaves time to move the focus while the request is pending. When
  // the code arrives, the app must not take the focus away from an element that still exists.
  const backButton = page.getByRole('button', { name: 'بازگشت' });
  await backButton.focus();
  await expect(invitationCodeButton(page)).toBeVisible();
  await expect(backButton).toBeFocused();
});

test('an expired invitation code is never shown again', async ({ setClock, gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  // The banner provides a link inside the app. Following it keeps the data that the app holds in
  // memory, whereas `goto` would load the page afresh and hide the problem this test looks for.
  const homeBanner = { imageUrl: '/pictures/home-banner-1200x300.png', link: '/partner', linkType: 'in-app' };
  await gateway.setBanners({ adBanners: { home: homeBanner } });
  await page.goto('/home');
  const bannerLink = page.getByRole('link', { name: 'پیشنهاد میرولا' });
  await bannerLink.click();
  await partnerNameField(page).fill('علیرضا');
  await clickButton(page, 'ساخت کد همراهی');
  const code = await invitationCodeButton(page).innerText();
  await clickButton(page, 'بازگشت');
  // The code was shown as valid for 24 hours. Going from noon to 13:00 on the next day makes it 25
  // hours old.
  await setClock('2025-12-23T13:00:00+03:30');
  // For two seconds the app has nothing newer than what it already knows, which is when an old
  // code could show up.
  await gateway.overrideResponse({ method: 'GET', path: INVITATIONS_PATH, delay: 2000 });
  // Watch all changes of the page, because the expired code might be visible only for a moment.
  await page.evaluate((expiredCode) => {
    const isCodeVisible = () => document.body.textContent.includes(expiredCode);
    // The marker stays on the body even if the code vanishes at once. Setting it doesn't trigger
    // the observer again, because attributes aren't observed.
    new MutationObserver(
      () => isCodeVisible() && document.body.setAttribute('data-expired-code-shown', ''),
    ).observe(document.body, {
      childList: true,
      subtree: true,
    });
  }, code);
  await bannerLink.click();
  await expect(partnerNameField(page)).toBeVisible();
  await expect(page.locator('[data-expired-code-shown]')).toHaveCount(0);
});

test('after a partner was removed, the next invitation has a new code', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'stale', now: NOW });
  await page.goto('/partner');
  await clickButton(page, 'بروزرسانی اتصال همراه');
  const code = await invitationCodeButton(page).innerText();
  await gateway.sendRequest(accessToken, ACCEPT_INVITATION_PATH, { code });
  // The app must fetch the connections whenever the user returns, even if only 20 seconds have passed.
  await returnToTab('2025-12-22T12:00:20+03:30');
  await expect(text('اشتراک‌گذاری با «علیرضا» برای شما فعال است.')).toBeVisible();
  await clickButton(page, 'حذف همراه');
  await clickButton(page, 'بله');
  await partnerNameField(page).fill('رضا');
  await clickButton(page, 'ساخت کد همراهی');
  await expect(invitationCodeButton(page)).toBeVisible();
  await expect(invitationCodeButton(page)).not.toHaveText(code);

  // 25 hours after the start the second code has expired as well, so the form must come back.
  await returnToTab('2025-12-23T13:00:00+03:30');
  await expect(partnerNameField(page)).toBeVisible();
});

for (const hasServerError of [false, true])
  test(`upgrading an old partner connection ${hasServerError ? 'shows the form after an error' : 'creates a code'}`, async ({
    checkAccessibility,
    expectRequest,
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'stale', now: NOW });
    await page.goto('/partner');
    const upgradeButton = page.getByRole('button', { name: 'بروزرسانی اتصال همراه' });
    await expect(upgradeButton).toBeVisible();
    await checkAccessibility();
    await gateway.overrideResponse({
      method: 'POST',
      path: CREATE_INVITATION_PATH,
      delay: 500,
      status: hasServerError ? 500 : undefined,
    });
    await upgradeButton.click();
    await expectRequest('POST', CREATE_INVITATION_PATH, { mirvela_given_name: 'علیرضا' });
    const mutationRequests = (await gateway.getRequests()).filter(({ method }) => method !== 'GET');
    // `toEqual` also checks the order: the old connection is deleted before the invitation is
    // created. If the creation fails, there is no old connection left to upgrade, so the page
    // falls back to the form.
    expect(mutationRequests.map(({ method, path }) => `${method} ${path}`)).toEqual([
      `DELETE ${LEGACY_PARTNER_PATH}`,
      `POST ${CREATE_INVITATION_PATH}`,
    ]);
    await expect(hasServerError ? partnerNameField(page) : invitationCodeButton(page)).toBeVisible();
  });

test('the result of the partner quiz can be shared as a picture', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await replaceShareDialog(page);
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/partner-quiz-result/39');
  await expect(page.locator(`img[src*="${QUIZ_PICTURES_PATH}03.jpg?width=500"]`)).toBeVisible();
  await checkAccessibility();

  const shareButton = page.getByRole('button', { name: 'نتیجه رو با دوستات به اشتراک بذار!' });
  // The page itself shows a version with a `width` in its query. Requests without it are downloads
  // of the full picture, made for sharing.
  const getFullSizeRequests = async () =>
    (await gateway.getRequests('GET', `${QUIZ_PICTURES_PATH}03.jpg`)).filter(({ query }) => !query.width);
  await setShareError(page, 'NotAllowedError');
  await shareButton.click();
  await expect.poll(async () => (await getFullSizeRequests()).length).toBe(1);
  await expect(text('نتیجه به اشتراک گذاشته نشد. لطفاً دوباره امتحان کن.')).toBeVisible();
  // The first attempt must be over before the next press, or the button might still be busy and
  // ignore it.
  await expect(shareButton).toHaveAttribute('aria-busy', 'false');
  await setShareError(page);
  await shareButton.click();
  // A `File` can't be passed from the page to the test, so its name, type and bytes are returned
  // as strings. Until something has been shared, the result is undefined and the poll goes on.
  const getSharedFile = () =>
    page.evaluate(async () => {
      const [file] =
        (window as unknown as { shareDialog: ShareDialog }).shareDialog.sharedItems[0]?.files ?? [];
      return file && [file.name, file.type, Array.from(new Uint8Array(await file.arrayBuffer())).join()];
    });
  const expectedPicture = new Uint8Array(
    await (await fetch(`${gateway.origin}${QUIZ_PICTURES_PATH}03.jpg`)).arrayBuffer(),
  );
  await expect.poll(getSharedFile).toEqual(['partner-quiz-result.jpg', 'image/jpeg', expectedPicture.join()]);
  // One request is from the app and one from this test. The second attempt must reuse the downloaded picture.
  expect(await getFullSizeRequests()).toHaveLength(2);

  // This result has no picture. The share error is gone with the old page, so the message comes
  // from the missing picture and not from a failing share dialog.
  await page.goto('/partner-quiz-result/61');
  await expect(text('امیدوارم همراهت روسفید شده باشه!')).toBeVisible();
  await expect(page.getByRole('main').locator('img')).toHaveCount(0);
  await shareButton.click();
  await expect(text('از اینجا نمی‌شه نتیجه رو به اشتراک گذاشت.')).toBeVisible();
});
