import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway.ts';
import { expect, test } from '../journey.ts';

const FILES = '/api/chat/v4/files';
const POSTS = '/api/chat/v4/posts';
const REPORT = 'آزمایش & نتیجه #2.pdf';

const open = async (page: Page, visit = 'R104') => {
  await page.goto(`/kit/bubbles?visit=${visit}`);
  await expect(page.getByRole('button', { name: 'پخش' })).toHaveCount(visit === 'R104' ? 2 : 0);
};

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const option = (page: Page, name: string) =>
  page.getByTestId('Bottom Sheet').getByRole('button', { name, exact: true });

/** What was asked for of the files, without their ids. */
const fetched = async (gateway: Gateway) =>
  (await gateway.requests('GET'))
    .filter(({ path }) => path.startsWith(FILES))
    .map(({ path }) => (path.endsWith('/info') ? 'info' : 'file'));

test('a picture opens and a file is saved with a tap, each fetched once', async ({
  accessible,
  gateway,
  page,
  pictures,
  signIn,
}) => {
  await signIn({ now: '2025-12-22T12:00:00+03:30' });
  await page.setViewportSize({ width: 390, height: 2000 });
  await open(page);
  await expect
    .poll(async () => (await fetched(gateway)).toSorted())
    .toEqual(['file', 'file', 'info', 'info']);
  await pictures('visit');
  await accessible();
  await gateway.forget();

  const picture = page.getByRole('img', { name: 'rash-900x1200.png' });
  await page.getByText('rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  expect(await fetched(gateway)).toEqual(['info', 'file']);
  await pictures('picture');
  await page.keyboard.press('Escape');
  await expect(picture).toBeHidden();
  await button(page, 'باز کردن rash-900x1200.png').click();
  await expect(picture).toBeVisible();
  await button(page, 'بستن').click();
  await expect(picture).toBeHidden();
  expect(await fetched(gateway)).toEqual(['info', 'file']);

  const saved = page.waitForEvent('download');
  await page.getByText(REPORT).first().click();
  expect((await saved).suggestedFilename()).toBe(REPORT);
  const next = page.waitForEvent('download');
  const save = button(page, 'ذخیره ../../report.html');
  await save.press('Enter');
  expect((await next).suggestedFilename()).toBe('report.html');
  await expect(save).toBeFocused();
});

test('a voice plays, goes on where she drags it, and falls silent', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const slider = page.getByRole('slider').first();
  const place = async () => Number(await slider.inputValue());
  await button(page, 'پخش').first().click();
  await expect.poll(place).toBeGreaterThan(0.2);
  // Only one is heard at a time.
  await button(page, 'پخش').click();
  await expect(button(page, 'توقف')).toHaveCount(1);
  await button(page, 'پخش').first().click();

  await slider.hover();
  const box = await slider.boundingBox();
  if (!box) throw new Error('no slider');
  await slider.hover({ position: { x: 10, y: box.height / 2 } });
  await page.mouse.down();
  await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2, { steps: 4 });
  await page.mouse.up();
  await expect.poll(place).toBeGreaterThan(2);
  await button(page, 'سکوت').click();
  await expect(button(page, 'توقف')).toHaveCount(0);
  expect(await place()).toBe(0);

  const last = (await gateway.requests('GET')).filter(({ path }) => path.endsWith('/info')).at(-1);
  const path = last?.path.replace('/info', '') ?? '';
  await gateway.forget();
  await gateway.script({ path, delay: 20_000 });
  await page.reload();
  await expect(button(page, 'پخش')).toHaveCount(1);
  await button(page, 'لغو ارسال یا دریافت').click();
  await button(page, 'دریافت').click();
  await expect(button(page, 'پخش')).toHaveCount(2);
  expect((await gateway.requests('GET', path)).length).toBe(2);
});

test('a text is copied and taken back through its menu', async ({ context, gateway, page, signIn }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn();
  await open(page);
  const own = page.getByText('ممنونم، خیالم راحت شد.');
  await own.click({ button: 'right' });
  await option(page, 'کپی').click();
  await expect(page.getByText('پیام با موفقیت کپی شد.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('ممنونم، خیالم راحت شد.');
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);

  await own.click({ button: 'right' });
  await option(page, 'حذف').click();
  await option(page, 'بله، مطمئنم').click();
  await expect(page.getByText('پیام با موفقیت حذف شد.')).toBeVisible();
  await expect(own).toHaveCount(0);
  const removed = (await gateway.requests('DELETE')).map(({ path }) => path.replace(/\w+$/, ''));
  expect(removed).toEqual([`${POSTS}/`]);

  // The doctor's text, from the keyboard. A press on its link is no press on the text.
  const link = page.getByRole('link', { name: 'https://example.org/skin' });
  const popup = page.waitForEvent('popup');
  await link.press('Enter');
  await (await popup).close();
  await expect(page.getByTestId('Bottom Sheet')).toHaveCount(0);
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(option(page, 'کپی')).toBeVisible();
  await expect(option(page, 'حذف')).toHaveCount(0);

  await open(page, 'R102');
  await page.getByText('سلام خانم دکتر').first().click({ delay: 700 });
  await expect(option(page, 'کپی')).toBeVisible();
  await expect(option(page, 'حذف')).toHaveCount(0);
});

test('a file is sent once, and a cancelled one holds up no other', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const failures = page.getByTestId('failures');
  const cancel = button(page, 'لغو ارسال یا دریافت');
  await gateway.script({ path: FILES, method: 'POST', delay: 20_000 });
  await button(page, 'فایل').click();
  await expect.poll(async () => (await gateway.requests('POST', FILES)).length).toBe(1);
  await button(page, 'فایل').click();
  await button(page, 'از نو').click();
  await expect(cancel).toHaveCount(2);
  await cancel.first().click();
  await expect(page.getByText('برگه & 1.txt')).toHaveCount(0);

  await expect(button(page, 'ذخیره برگه & 2.txt')).toBeVisible();
  const sent = await gateway.requests('POST', FILES);
  expect(sent.map(({ query }) => query.filename)).toEqual(['برگه & 1.txt', 'برگه & 2.txt']);
  expect(await gateway.requests('POST', POSTS)).toHaveLength(1);

  // A refused file is no sent one.
  await gateway.script({ path: FILES, method: 'POST', status: 413, body: { file_infos: [{ id: 'x' }] } });
  await button(page, 'فایل').click();
  // She knows what she has stopped herself.
  await expect(failures).toHaveText('برگه & 3.txt');
  expect(await gateway.requests('POST', POSTS)).toHaveLength(1);
});

test('a picture of an iPhone is drawn where the browser cannot draw it', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/kit/bubbles?visit=R104&heic');
  await page.getByText('IMG_2041.heic').click();
  const picture = page.getByRole('img', { name: 'IMG_2041.heic' });
  await expect
    .poll(() => picture.evaluate((drawn: HTMLImageElement) => drawn.naturalWidth), { timeout: 20_000 })
    .toBe(96);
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
    recorder.start();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    recorder.stop();
    return [...new Uint8Array(await (await recorded).arrayBuffer())];
  });

test('a recording that does not tell its length shows it all the same', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const [info] = (await gateway.requests('GET')).filter(({ path }) => path.endsWith('/info'));
  const path = info?.path.replace('/info', '') ?? '';
  const body = Buffer.from(await record(page));
  await page.route(`**${path}`, (route) => route.fulfill({ body, contentType: 'audio/webm' }));
  await page.reload();
  const slider = page.getByRole('slider').first();
  await expect(slider).toHaveAttribute('max', /^1\.[3-9]/);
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
