import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const FILES_PATH = '/api/chat/v4/files';
const MESSAGES_PATH = '/api/chat/v4/posts';
const REPORT_FILE_NAME = 'آزمایش & نتیجه #2.pdf';

/** Opens a visit's chat. R104 has messages of all kinds: wait until its two voice messages can be played. */
const openChat = async (page: Page, visitCode = 'R104') => {
  await page.goto(`/chat/${visitCode}`);
  await expect(page.getByRole('button', { name: 'پخش' })).toHaveCount(visitCode === 'R104' ? 2 : 0);
};

const menuOption = (page: Page, name: string) =>
  page.getByTestId('Bottom Sheet').getByRole('button', { name, exact: true });

/** Returns the type of each file request, in order: "info" for the description of a file, "file" for its content. */
const getFileRequestTypes = async (gateway: Gateway) =>
  (await gateway.getRequests('GET'))
    .filter(({ path }) => path.startsWith(FILES_PATH))
    .map(({ path }) => (path.endsWith('/info') ? 'info' : 'file'));

test('clicking a picture opens it, clicking a file saves it, and both are fetched only once', async ({
  checkAccessibility,
  gateway,
  page,
  takeScreenshots,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.setViewportSize({ width: 390, height: 2000 });
  await openChat(page);
  await expect
    .poll(async () => (await getFileRequestTypes(gateway)).toSorted())
    .toEqual(['file', 'file', 'info', 'info']);
  for (const day of ['30 آذر', '1 دی']) await expect(text(day)).toBeVisible();
  for (const callResult of ['تماس ناموفق', 'تماس نامشخص', 'تماس موفق'])
    await expect(text(callResult)).toBeVisible();
  await takeScreenshots('visit');
  await checkAccessibility();
  await gateway.clearRequests();

  const picture = page.getByRole('img', { name: 'rash-900x1200.png' });
  await page.getByText('rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  expect(await getFileRequestTypes(gateway)).toEqual(['info', 'file']);
  await takeScreenshots('picture');
  await page.keyboard.press('Escape');
  await expect(picture).toBeHidden();
  await button(page, 'باز کردن rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  await button(page, 'بستن').click();
  await expect(picture).toBeHidden();
  expect(await getFileRequestTypes(gateway)).toEqual(['info', 'file']);

  const pendingDownload = page.waitForEvent('download');
  await page.getByText(REPORT_FILE_NAME).first().click();
  expect((await pendingDownload).suggestedFilename()).toBe(REPORT_FILE_NAME);
  const secondDownload = page.waitForEvent('download');
  const saveButton = button(page, 'ذخیره ../../report.html');
  await saveButton.press('Enter');
  expect((await secondDownload).suggestedFilename()).toBe('report.html');
  await expect(saveButton).toBeFocused();
});

/** Remembers the audio element that was started last. Returns a function that checks whether it is paused. */
async function trackPlayback(page: Page) {
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      Object.assign(window, { playedMedia: this });
      return play.call(this);
    };
  });
  return () =>
    page.evaluate(() => (window as unknown as { playedMedia: HTMLMediaElement }).playedMedia.paused);
}

test('a voice message plays on from where its slider is dragged, and stops when the chat closes', async ({
  gateway,
  page,
  signIn,
}) => {
  const isPlaybackPaused = await trackPlayback(page);
  await signIn();
  await openChat(page);
  const slider = page.getByRole('slider').first();
  const getPlaybackTime = async () => Number(await slider.inputValue());
  await button(page, 'پخش').first().click();
  await expect.poll(getPlaybackTime).toBeGreaterThan(0.2);
  // Starting a second voice message must pause the first one.
  await button(page, 'پخش').click();
  await expect(button(page, 'توقف')).toHaveCount(1);
  await button(page, 'پخش').first().click();

  await slider.hover();
  const sliderBox = await slider.boundingBox();
  if (!sliderBox) throw new Error('no slider');
  await slider.hover({ position: { x: 10, y: sliderBox.height / 2 } });
  await page.mouse.down();
  await page.mouse.move(sliderBox.x + sliderBox.width / 2, sliderBox.y + sliderBox.height / 2, { steps: 4 });
  await page.mouse.up();
  await expect.poll(getPlaybackTime).toBeGreaterThan(2);
  // Dragging a message sideways starts a reply to it. Dragging the slider must not do that.
  await expect(button(page, 'لغو پاسخ')).toHaveCount(0);
  expect(await isPlaybackPaused()).toBe(false);
  await button(page, 'بازگشت').click();
  await expect.poll(isPlaybackPaused).toBe(true);

  const lastFileInfoRequest = (await gateway.getRequests('GET'))
    .filter(({ path }) => path.endsWith('/info'))
    .at(-1);
  const path = lastFileInfoRequest?.path.replace('/info', '') ?? '';
  await gateway.clearRequests();
  await gateway.overrideResponse({ path, delay: 20_000 });
  await page.goto('/chat/R104');
  await expect(button(page, 'پخش')).toHaveCount(1);
  await button(page, 'لغو ارسال یا دریافت').click();
  await button(page, 'دریافت').click();
  await expect(button(page, 'پخش')).toHaveCount(2);
  expect((await gateway.getRequests('GET', path)).length).toBe(2);
});

test('a voice message keeps playing when it is scrolled out of view, and stops when the chat closes', async ({
  gateway,
  page,
  signIn,
}) => {
  const isPlaybackPaused = await trackPlayback(page);
  await signIn();
  await page.goto('/my-reservations/');
  await page.getByRole('link').filter({ hasText: 'پیام جدید' }).click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  await gateway.callControlApi('POST', 'chatFiles', { code: 'R101', send: 'voice-60s.wav' });
  await button(page, 'پخش').click();
  const slider = page.getByRole('slider');
  const getPlaybackTime = async () => Number(await slider.inputValue());
  await expect.poll(getPlaybackTime).toBeGreaterThan(0.5);
  const previousPlaybackTime = await getPlaybackTime();
  const quotedMessage = button(page, 'شما سلام خانم دکتر، وقتتون بخیر.');
  await quotedMessage.click();
  await expect(slider).toHaveCount(0);
  await clickButton(page, 'رفتن به آخرین پیام');
  await expect(button(page, 'توقف')).toBeVisible();
  expect(await getPlaybackTime()).toBeGreaterThan(previousPlaybackTime);
  await quotedMessage.click();
  await expect(slider).toHaveCount(0);
  expect(await isPlaybackPaused()).toBe(false);
  await page.goBack();
  await expect.poll(isPlaybackPaused).toBe(true);
});

test('a text message can be copied and deleted through its menu', async ({
  context,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn();
  await openChat(page);
  const ownMessage = page.getByText('ممنونم، خیالم راحت شد.');
  await ownMessage.click({ button: 'right' });
  await menuOption(page, 'کپی').click();
  await expect(page.getByText('پیام با موفقیت کپی شد.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('ممنونم، خیالم راحت شد.');
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);

  await ownMessage.click({ button: 'right' });
  await menuOption(page, 'حذف').click();
  await menuOption(page, 'بله، مطمئنم').click();
  await expect(page.getByText('پیام با موفقیت حذف شد.')).toBeVisible();
  await expect(ownMessage).toHaveCount(0);
  const deletedPaths = (await gateway.getRequests('DELETE')).map(({ path }) => path.replace(/\w+$/, ''));
  expect(deletedPaths).toEqual([`${MESSAGES_PATH}/`]);

  // Pressing a link in the doctor's message must open the link, and not the menu of the message.
  const link = page.getByRole('link', { name: 'https://example.org/skin' });
  await link.press('Enter');
  await expect(page).toHaveURL(/\/browser-link\//);
  await page.goBack();
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);
  // Users of a keyboard or a screen reader open the menu with a separate button after the message.
  await link.focus();
  await page.keyboard.press('Tab');
  const menuButton = button(page.getByRole('group', { name: 'پزشک' }).filter({ has: link }), 'گزینه‌های پیام');
  await expect(menuButton).toBeFocused();
  await takeScreenshots('menu-button');
  await page.keyboard.press('Enter');
  await expect(menuOption(page, 'کپی')).toBeVisible();
  await expect(menuOption(page, 'حذف')).toHaveCount(0);

  // The visit R102 is finished, so its messages can't be deleted any more.
  await openChat(page, 'R102');
  await page.getByText('سلام خانم دکتر').first().click({ delay: 700 });
  await expect(menuOption(page, 'کپی')).toBeVisible();
  await expect(menuOption(page, 'حذف')).toHaveCount(0);
});

test('each file is uploaded once, and cancelling an upload lets the next one start', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await openChat(page, 'R101');
  const cancelButtons = button(page, 'لغو ارسال یا دریافت');
  const uploadFile = async (fileNumber: number) => {
    const fileChooser = page.waitForEvent('filechooser');
    await clickButton(page, 'ارسال پیوست');
    const buffer = Buffer.from('سلام');
    await (await fileChooser).setFiles([
      { name: `برگه & ${fileNumber}.txt`, mimeType: 'text/plain', buffer },
    ]);
  };
  await gateway.overrideResponse({ path: FILES_PATH, method: 'POST', delay: 20_000 });
  await uploadFile(1);
  await expect.poll(async () => (await gateway.getRequests('POST', FILES_PATH)).length).toBe(1);
  await uploadFile(2);
  await expect(cancelButtons).toHaveCount(2);
  // Jump to an old message, so that the list unmounts the messages with the uploads. The uploads must go on.
  await button(page, 'شما سلام خانم دکتر، وقتتون بخیر.').click();
  await expect(cancelButtons).toHaveCount(0);
  await clickButton(page, 'رفتن به آخرین پیام');
  await expect(cancelButtons).toHaveCount(2);
  await cancelButtons.first().click();
  await expect(page.getByText('برگه & 1.txt')).toHaveCount(0);

  await expect(button(page, 'ذخیره برگه & 2.txt')).toBeVisible();
  const uploadRequests = await gateway.getRequests('POST', FILES_PATH);
  expect(uploadRequests.map(({ query }) => query.filename)).toEqual(['برگه & 1.txt', 'برگه & 2.txt']);
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);

  await expect(page.getByTestId('Toast')).toBeEmpty();
  // The server rejects a file, but its response still contains file data. No message with that file may be sent.
  await gateway.overrideResponse({
    path: FILES_PATH,
    method: 'POST',
    status: 413,
    body: { file_infos: [{ id: 'x' }] },
  });
  await uploadFile(3);
  await expect(text('خطا در آپلود فایل برگه & 3.txt')).toBeVisible();
  await expect(cancelButtons).toHaveCount(0);
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
});

test.describe('on an iPhone with iOS 16', () => {
  test.use({
    isInstalled: false,
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 16_6 like Mac OS X) AppleWebKit/605.1.15 Version/16.6 Mobile/15E148 Safari/604.1',
  });

  test('a HEIC picture is converted if the browser cannot display it', async ({ gateway, page, signIn }) => {
    await signIn();
    await page.setViewportSize({ width: 390, height: 2000 });
    await openChat(page);
    await gateway.clearRequests();
    const pendingDownload = page.waitForEvent('download');
    await page.getByText('IMG_2041.heic').click();
    expect((await pendingDownload).suggestedFilename()).toBe('IMG_2041.heic');
    // Return the HEIC picture for a file that is listed as PNG. The app must recognise it by the type of the response.
    const heicPath = (await gateway.getRequests('GET'))
      .map(({ path }) => path)
      .find((path) => !path.endsWith('/info'));
    await page.route(/\/files\/\w+$/, async (route) =>
      route.fulfill({ response: await route.fetch({ url: gateway.origin + heicPath }) }),
    );
    await page.getByText('rash-900x1200.png').click();
    const picture = page.getByRole('img', { name: 'rash-900x1200.png' });
    await expect
      .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth), { timeout: 20_000 })
      .toBe(96);
  });
});

test('a voice message that the browser cannot play shows a message and can be saved', async ({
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
  await expect(button(page, 'پخش')).toHaveCount(0);
  await takeScreenshots('unplayable');
  await checkAccessibility();
  const pendingDownload = page.waitForEvent('download');
  await button(page, /^ذخیره voice/)
    .first()
    .click();
  expect((await pendingDownload).suggestedFilename()).toMatch(/^voice/);
});

/** Records a tone of 1.5 seconds. `MediaRecorder` creates files that don't contain their duration. */
const recordTone = (page: Page) =>
  page.evaluate(async () => {
    const audioContext = new AudioContext();
    const oscillator = audioContext.createOscillator();
    const audioDestination = audioContext.createMediaStreamDestination();
    oscillator.connect(audioDestination);
    oscillator.start();
    const recorder = new MediaRecorder(audioDestination.stream, { mimeType: 'audio/webm' });
    const recordedBlob = new Promise<Blob>((resolve) => {
      recorder.ondataavailable = ({ data }) => resolve(data);
    });
    recorder.start();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    recorder.stop();
    return [...new Uint8Array(await (await recordedBlob).arrayBuffer())];
  });

test('the duration of a voice message is shown even if its file does not contain it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page);
  const [infoRequest] = (await gateway.getRequests('GET')).filter(({ path }) => path.endsWith('/info'));
  const filePath = infoRequest?.path.replace('/info', '') ?? '';
  const body = Buffer.from(await recordTone(page));
  await page.route(`**${filePath}`, (route) => route.fulfill({ body, contentType: 'audio/webm' }));
  await page.reload();
  const slider = page.getByRole('slider').first();
  await expect(slider).toHaveAttribute('max', /^1\.[3-9]/);
  await expect(slider).toHaveValue('0');
  await button(page, 'پخش').first().click();
  await expect.poll(async () => Number(await slider.inputValue())).toBeGreaterThan(0.2);
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('a long press on a message opens its menu, which stays open after the finger is lifted', async ({
    page,
    signIn,
  }) => {
    await signIn();
    await openChat(page);
    const ownMessage = page.getByText('ممنونم، خیالم راحت شد.');
    await ownMessage.scrollIntoViewIfNeeded();
    const { x, y } = (await ownMessage.boundingBox()) ?? { x: 0, y: 0 };
    const devtools = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', [{ x: x + 10, y: y + 10 }]);
    await expect(menuOption(page, 'کپی')).toBeVisible();
    await touch('touchEnd', []);
    await menuOption(page, 'حذف').tap({ timeout: 8000 });
    await expect(menuOption(page, 'بله، مطمئنم')).toBeVisible();
  });
});
