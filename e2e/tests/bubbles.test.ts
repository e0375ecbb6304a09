/*
 * Drives the message bubbles of a chat in a real browser and compares what the page shows with
 * what the gateway was asked for. Tests sign in, open a chat and then act on pictures, files,
 * voices and texts by mouse, keyboard or touch. The gateway keeps a log of requests, which is
 * cleared midway where later counts must not include the loading of the chat. It can also delay or
 * refuse an answer, which holds a transfer open long enough to cancel it. Hooks such as `listen`
 * and `page.route` have to be in place before the page load they are meant to affect.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const FILES = '/api/chat/v4/files';
const POSTS = '/api/chat/v4/posts';
/**
 * Spaces, `&`, `#` and Persian letters all need escaping in a URL, so this name comes back whole
 * only if it is encoded and decoded properly on the way.
 */
const REPORT = 'آزمایش & نتیجه #2.pdf';

const open = async (page: Page, visit = 'R104') => {
  await page.goto(`/chat/${visit}`);
  // For R104 this waits until both voices can be played. For other visits a count of 0 can already
  // hold before the chat is drawn, so the caller's next step has to do its own waiting.
  await expect(page.getByRole('button', { name: 'پخش' })).toHaveCount(visit === 'R104' ? 2 : 0);
};

/**
 * Names match by substring unless `exact` is set. The sheet's test id keeps out buttons of the
 * same name elsewhere on the page.
 */
const option = (page: Page, name: string) =>
  page.getByTestId('Bottom Sheet').getByRole('button', { name, exact: true });

/** What was asked for of the files, without their ids. */
const fetched = async (gateway: Gateway) =>
  (await gateway.getRequests('GET'))
    .filter(({ path }) => path.startsWith(FILES))
    .map(({ path }) => (path.endsWith('/info') ? 'info' : 'file'));

test('a picture opens and a file is saved with a tap, each fetched once', async ({
  checkAccessibility,
  gateway,
  page,
  takeScreenshots,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.setViewportSize({ width: 390, height: 2000 });
  await open(page);
  // Opening the chat fetches two files and their infos without a tap. The order depends on timing,
  // so the list is sorted before it is compared.
  await expect
    .poll(async () => (await fetched(gateway)).toSorted())
    .toEqual(['file', 'file', 'info', 'info']);
  for (const day of ['30 آذر', '1 دی']) await expect(text(day)).toBeVisible();
  for (const call of ['تماس ناموفق', 'تماس نامشخص', 'تماس موفق']) await expect(text(call)).toBeVisible();
  await takeScreenshots('visit');
  await checkAccessibility();
  // From here on the log holds just what the taps cause, without the four requests above.
  await gateway.clearRequests();

  const picture = page.getByRole('img', { name: 'rash-900x1200.png' });
  await page.getByText('rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  // This list is not sorted: the info has to be asked for before the file.
  expect(await fetched(gateway)).toEqual(['info', 'file']);
  await takeScreenshots('picture');
  await page.keyboard.press('Escape');
  await expect(picture).toBeHidden();
  await button(page, 'باز کردن rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  await button(page, 'بستن').click();
  await expect(picture).toBeHidden();
  // The log was not cleared since the first opening, so the same two entries mean that the second
  // opening fetched nothing.
  expect(await fetched(gateway)).toEqual(['info', 'file']);

  // The wait starts before the click and is awaited after it. Awaiting it here would block the
  // test, and starting it later could miss the event.
  const saved = page.waitForEvent('download');
  await page.getByText(REPORT).first().click();
  expect((await saved).suggestedFilename()).toBe(REPORT);
  const next = page.waitForEvent('download');
  const save = button(page, 'ذخیره ../../report.html');
  await save.press('Enter');
  // The folders in the sender's name must not reach the saved name: `../../report.html` becomes
  // `report.html`.
  expect((await next).suggestedFilename()).toBe('report.html');
  await expect(save).toBeFocused();
});

/** Keeps hold of what plays, and tells whether it has fallen silent. */
async function listen(page: Page) {
  // An init script runs at each page load before the page's own scripts. Call `listen` before
  // navigating, as a page that is already loaded stays unpatched.
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    // This can't be an arrow function, because `this` has to be the element that is being played.
    HTMLMediaElement.prototype.play = function () {
      // The latest element to play replaces the one before. Holding it on `window` keeps it within
      // reach even when it isn't part of the document.
      Object.assign(window, { heard: this });
      return play.call(this);
    };
  });
  // This throws until something has played, and again after a full page load, which starts with a
  // new `window`.
  return () => page.evaluate(() => (window as unknown as { heard: HTMLMediaElement }).heard.paused);
}

test('a voice plays, goes on where she drags it, and falls silent', async ({ gateway, page, signIn }) => {
  const isSilent = await listen(page);
  await signIn();
  await open(page);
  const slider = page.getByRole('slider').first();
  const place = async () => Number(await slider.inputValue());
  await button(page, 'پخش').first().click();
  await expect.poll(place).toBeGreaterThan(0.2);
  // Only one is heard at a time.
  await button(page, 'پخش').click();
  await expect(button(page, 'توقف')).toHaveCount(1);
  // The second voice is playing now, so the first button with this name belongs to the first voice
  // again, whose slider is dragged below.
  await button(page, 'پخش').first().click();

  // Hovering scrolls the slider into view. The box is measured afterwards, since `page.mouse`
  // takes window coordinates and doesn't scroll.
  await slider.hover();
  const box = await slider.boundingBox();
  if (!box) throw new Error('no slider');
  await slider.hover({ position: { x: 10, y: box.height / 2 } });
  await page.mouse.down();
  await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2, { steps: 4 });
  await page.mouse.up();
  await expect.poll(place).toBeGreaterThan(2);
  // The sideways drag belongs to the slider and must not start a reply to the bubble as well.
  await expect(button(page, 'لغو پاسخ')).toHaveCount(0);
  expect(await isSilent()).toBe(false);
  await button(page, 'بازگشت').click();
  await expect.poll(isSilent).toBe(true);

  // The path of a file is that of its info without the ending: `/api/chat/v4/files/abc/info` gives
  // `/api/chat/v4/files/abc`.
  const last = (await gateway.getRequests('GET')).filter(({ path }) => path.endsWith('/info')).at(-1);
  const path = last?.path.replace('/info', '') ?? '';
  await gateway.clearRequests();
  await gateway.overrideResponse({ path, delay: 20_000 });
  // `open` can't be used here: it expects two play buttons, and one voice is still held up by the
  // delay.
  await page.goto('/chat/R104');
  await expect(button(page, 'پخش')).toHaveCount(1);
  await button(page, 'لغو ارسال یا دریافت').click();
  await button(page, 'دریافت').click();
  await expect(button(page, 'پخش')).toHaveCount(2);
  // The cancelled request counts too, so two means one before the cancel and one after the tap on
  // the download button.
  expect((await gateway.getRequests('GET', path)).length).toBe(2);
});

test('a voice goes on when she scrolls it out of sight, and ends with the chat', async ({
  gateway,
  page,
  signIn,
}) => {
  const isSilent = await listen(page);
  await signIn();
  await page.goto('/my-reservations/');
  // Coming in through the list lets `goBack` return within the app. After a `goto` to the chat it
  // would load a page anew, and `isSilent` would have lost its element.
  await page.getByRole('link').filter({ hasText: 'پیام جدید' }).click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  // The voice has to outlast all the scrolling below, or it would fall silent by itself.
  await gateway.callControl('POST', 'chatFiles', { code: 'R101', send: 'voice-60s.wav' });
  await button(page, 'پخش').click();
  const slider = page.getByRole('slider');
  const place = async () => Number(await slider.inputValue());
  await expect.poll(place).toBeGreaterThan(0.5);
  const before = await place();
  const quote = button(page, 'شما سلام خانم دکتر، وقتتون بخیر.');
  await quote.click();
  // The bubble is taken off the page, not just moved out of view, so the sound must not depend on
  // it.
  await expect(slider).toHaveCount(0);
  await clickButton(page, 'رفتن به آخرین پیام');
  await expect(button(page, 'توقف')).toBeVisible();
  // A later position than before shows that the voice went on rather than starting over.
  expect(await place()).toBeGreaterThan(before);
  await quote.click();
  await expect(slider).toHaveCount(0);
  expect(await isSilent()).toBe(false);
  await page.goBack();
  await expect.poll(isSilent).toBe(true);
});

test('a text is copied and taken back through its menu', async ({
  context,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  // The test reads the clipboard itself further down, which needs the read permission as well.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn();
  await open(page);
  const own = page.getByText('ممنونم، خیالم راحت شد.');
  await own.click({ button: 'right' });
  await option(page, 'کپی').click();
  await expect(page.getByText('پیام با موفقیت کپی شد.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('ممنونم، خیالم راحت شد.');
  // The old sheet has to be gone before the next right click, or `option` could find a button in
  // it.
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);

  await own.click({ button: 'right' });
  await option(page, 'حذف').click();
  await option(page, 'بله، مطمئنم').click();
  await expect(page.getByText('پیام با موفقیت حذف شد.')).toBeVisible();
  await expect(own).toHaveCount(0);
  // The id is cut off the end, so `/api/chat/v4/posts/abc` becomes `/api/chat/v4/posts/`. A list
  // with one entry also shows that the text was deleted with a single request.
  const removed = (await gateway.getRequests('DELETE')).map(({ path }) => path.replace(/\w+$/, ''));
  expect(removed).toEqual([`${POSTS}/`]);

  // The doctor's text, from the keyboard and for who can't see. A press on its link is no press on the text.
  const link = page.getByRole('link', { name: 'https://example.org/skin' });
  await link.press('Enter');
  await expect(page).toHaveURL(/\/browser-link\//);
  await page.goBack();
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);
  await link.focus();
  await page.keyboard.press('Tab');
  const menu = button(page.getByRole('group', { name: 'پزشک' }).filter({ has: link }), 'گزینه‌های پیام');
  await expect(menu).toBeFocused();
  await takeScreenshots('menu-button');
  await page.keyboard.press('Enter');
  await expect(option(page, 'کپی')).toBeVisible();
  await expect(option(page, 'حذف')).toHaveCount(0);

  await open(page, 'R102');
  // Holding the mouse button for 700 ms is a long press, which opens the same menu as a right
  // click.
  await page.getByText('سلام خانم دکتر').first().click({ delay: 700 });
  await expect(option(page, 'کپی')).toBeVisible();
  await expect(option(page, 'حذف')).toHaveCount(0);
});

test('a file is sent once, and a cancelled one holds up no other', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await open(page, 'R101');
  const cancel = button(page, 'لغو ارسال یا دریافت');
  const choose = async (number: number) => {
    const chooser = page.waitForEvent('filechooser');
    await clickButton(page, 'ارسال پیوست');
    const buffer = Buffer.from('سلام');
    await (await chooser).setFiles([{ name: `برگه & ${number}.txt`, mimeType: 'text/plain', buffer }]);
  };
  await gateway.overrideResponse({ path: FILES, method: 'POST', delay: 20_000 });
  await choose(1);
  // The second file is chosen once the first upload has arrived, which makes sure of the order
  // checked below.
  await expect.poll(async () => (await gateway.getRequests('POST', FILES)).length).toBe(1);
  await choose(2);
  await expect(cancel).toHaveCount(2);
  // Far above, their bubbles are gone for a while.
  await button(page, 'شما سلام خانم دکتر، وقتتون بخیر.').click();
  await expect(cancel).toHaveCount(0);
  await clickButton(page, 'رفتن به آخرین پیام');
  // Both uploads outlive their bubbles, so the cancel buttons return when the bubbles are drawn
  // again.
  await expect(cancel).toHaveCount(2);
  await cancel.first().click();
  await expect(page.getByText('برگه & 1.txt')).toHaveCount(0);

  await expect(button(page, 'ذخیره برگه & 2.txt')).toBeVisible();
  const sent = await gateway.getRequests('POST', FILES);
  expect(sent.map(({ query }) => query.filename)).toEqual(['برگه & 1.txt', 'برگه & 2.txt']);
  // Two uploads but one post: the cancelled file never became a message.
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(1);

  // A refused file is no sent one.
  await expect(page.getByTestId('Toast')).toBeEmpty();
  // The refusal carries a body that looks like success, so a page that goes by `file_infos` and
  // not by the status would post a message with this id.
  await gateway.overrideResponse({
    path: FILES,
    method: 'POST',
    status: 413,
    body: { file_infos: [{ id: 'x' }] },
  });
  await choose(3);
  await expect(text('خطا در آپلود فایل برگه & 3.txt')).toBeVisible();
  await expect(cancel).toHaveCount(0);
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(1);
});

test.describe('on an iPhone from before iOS 17', () => {
  // This changes what the browser says about itself, not the engine that draws the pictures.
  test.use({
    isInstalled: false,
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 16_6 like Mac OS X) AppleWebKit/605.1.15 Version/16.6 Mobile/15E148 Safari/604.1',
  });

  test('a picture of an iPhone is drawn where the browser cannot draw it', async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn();
    await page.setViewportSize({ width: 390, height: 2000 });
    await open(page);
    await gateway.clearRequests();
    const saved = page.waitForEvent('download');
    await page.getByText('IMG_2041.heic').click();
    expect((await saved).suggestedFilename()).toBe('IMG_2041.heic');
    // What calls itself another picture may be one of them all the same.
    const taken = (await gateway.getRequests('GET'))
      .map(({ path }) => path)
      .find((path) => !path.endsWith('/info'));
    // Each file is now answered with the bytes of the HEIC picture. The pattern ends right after
    // the id, so `/files/abc` matches while `/files/abc/info` goes through as usual.
    await page.route(/\/files\/\w+$/, async (route) =>
      route.fulfill({ response: await route.fetch({ url: gateway.origin + taken }) }),
    );
    await page.getByText('rash-900x1200.png').click();
    const picture = page.getByRole('img', { name: 'rash-900x1200.png' });
    // `naturalWidth` is 0 until an image has loaded. A width of 96 instead of the 900 in the name
    // shows that the swapped bytes were drawn.
    await expect
      .poll(() => picture.evaluate((drawn: HTMLImageElement) => drawn.naturalWidth), { timeout: 20_000 })
      .toBe(96);
  });
});

test('a voice that the browser cannot play says so, and can be saved', async ({
  checkAccessibility,
  page,
  takeScreenshots,
  signIn,
  text,
}) => {
  await signIn();
  await page.route(/\/files\/\w+$/, (route) => route.fulfill({ body: 'no sound', contentType: 'audio/amr' }));
  await page.goto('/chat/R104');
  await expect(text('این پیام صوتی اینجا پخش نمی‌شود. می‌توانید آن را ذخیره کنید.')).toHaveCount(2);
  // Checked after the two messages above, since a count of 0 would also hold on a page that isn't
  // drawn yet.
  await expect(button(page, 'پخش')).toHaveCount(0);
  await takeScreenshots('unplayable');
  await checkAccessibility();
  const saved = page.waitForEvent('download');
  await button(page, /^ذخیره voice/)
    .first()
    .click();
  expect((await saved).suggestedFilename()).toMatch(/^voice/);
});

/** What a browser records: for a second and a half, without saying so. */
const record = (page: Page) =>
  page.evaluate(async () => {
    const context = new AudioContext();
    const tone = context.createOscillator();
    const heard = context.createMediaStreamDestination();
    tone.connect(heard);
    tone.start();
    const recorder = new MediaRecorder(heard.stream, { mimeType: 'audio/webm' });
    const recorded = new Promise<Blob>((resolve) => {
      recorder.ondataavailable = ({ data }) => resolve(data);
    });
    // Started without a time slice, the recorder hands over its data in one piece after `stop`, so
    // the first blob is the whole recording.
    recorder.start();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    recorder.stop();
    // The result of `evaluate` is serialised on its way to the test, so the bytes travel as a
    // plain array of numbers.
    return [...new Uint8Array(await (await recorded).arrayBuffer())];
  });

test('a recording that does not tell its length shows it all the same', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const [info] = (await gateway.getRequests('GET')).filter(({ path }) => path.endsWith('/info'));
  const path = info?.path.replace('/info', '') ?? '';
  const body = Buffer.from(await record(page));
  await page.route(`**${path}`, (route) => route.fulfill({ body, contentType: 'audio/webm' }));
  // The route is set after the voices were loaded, so they have to be fetched again to get the
  // recording.
  await page.reload();
  const slider = page.getByRole('slider').first();
  // Browsers report an endless duration for such a file. The slider needs the real one, about 1.5
  // seconds, so 1.3 up to just under 2 is accepted.
  await expect(slider).toHaveAttribute('max', /^1\.[3-9]/);
  // Finding out the length must leave the voice at its start.
  await expect(slider).toHaveValue('0');
  await button(page, 'پخش').first().click();
  await expect.poll(async () => Number(await slider.inputValue())).toBeGreaterThan(0.2);
});

test.describe('with a finger', () => {
  test.use({ hasTouch: true });

  test('a held text opens its menu, which stays when the finger lifts', async ({ page, signIn }) => {
    await signIn();
    await open(page);
    const own = page.getByText('ممنونم، خیالم راحت شد.');
    await own.scrollIntoViewIfNeeded();
    const { x, y } = (await own.boundingBox()) ?? { x: 0, y: 0 };
    // A `tap` presses and lifts at once. Raw touch events, which need Chromium's protocol, let the
    // finger stay down until the menu has appeared.
    const device = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      device.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', [{ x: x + 10, y: y + 10 }]);
    await expect(option(page, 'کپی')).toBeVisible();
    await touch('touchEnd', []);
    await option(page, 'حذف').tap({ timeout: 8000 });
    await expect(option(page, 'بله، مطمئنم')).toBeVisible();
  });
});
