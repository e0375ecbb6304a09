import type { Page } from '@playwright/test';
import { simulateChatEvent } from '../chat.ts';
import { clickButton, delayResponses, drag, expect, NOW, test } from '../fixtures.ts';

const FILES = '/api/chat/v4/files';
const POSTS = '/api/chat/v4/posts';

const open = (page: Page, visit: string) => page.goto(`/chat/${visit}`);
const field = (page: Page) => page.getByRole('textbox');
test('she waits, writes, and goes on writing when the doctor comes', async ({
  checkAccessibility,
  expectRequest,
  setClock,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  await signIn({ now: NOW });
  await open(page, 'R100');
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText('02:00:00');
  await setClock('2025-12-22T12:01:00+03:30');
  await expect(timer).toHaveText('01:59:00');
  await expect(page.getByRole('button', { name: 'پخش' })).toBeVisible();
  await takeScreenshots('waiting');
  await checkAccessibility();

  await field(page).press('Enter');
  await field(page).fill('سلام خانم دکتر');
  await field(page).press('Enter');
  const { body } = await expectRequest('POST', POSTS);
  expect(body).toMatchObject({ message: 'سلام خانم دکتر', file_ids: [], create_at: 0 });
  expect(body.channel_id).toMatch(/^\w{26}$/);
  await expect(page.getByText('سلام خانم دکتر')).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  await expect.poll(gateway.getAnalyticsEventNames).toContain('patient_send_message_waiting');

  await clickButton(page, 'کپی');
  await expect(field(page)).toHaveValue(/^سن:/);
  await field(page).fill('از دیروز');
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  await expect(timer).toHaveCount(0);
  await expect(field(page)).toHaveValue('از دیروز');
  await expect(field(page)).toBeFocused();
});

test('she answers what she draws to the right, and loses neither text nor quote', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  const text = 'یک ماه دیگه دوباره به من خبر بدید.';
  const asked = page.getByText(text, { exact: true });
  const banner = page.getByRole('button', { name: 'لغو پاسخ' });
  await drag(page, asked, 30);
  await drag(page, asked, -50);
  await expect(banner).toHaveCount(0);
  await drag(page, asked, 50);
  await expect(banner).toBeVisible();
  await expect(asked).toHaveCount(2);
  await expect(field(page)).toBeFocused();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');

  await page.keyboard.type('چشم');
  await page.keyboard.press('Enter');
  const { root_id: id } = (await expectRequest('POST', POSTS)).body;
  expect(id).toMatch(/^\w{26}$/);
  await expect(banner).toHaveCount(0);
  await expect(page.getByText('چشم', { exact: true })).toHaveCount(1);

  // An answer is answered by nobody, all other posts are.
  const answer = page.getByRole('button', { name: 'پاسخ', exact: true });
  await page.getByText('چشم', { exact: true }).click({ button: 'right' });
  await expect(page.getByRole('button', { name: 'حذف', exact: true })).toBeVisible();
  await expect(answer).toHaveCount(0);
  await page.keyboard.press('Escape');
  await page.getByText('جواب آزمایش‌تون رو دیدم').click({ button: 'right' });
  await answer.click();
  await expect(field(page)).toBeFocused();
  await clickButton(page, 'لغو پاسخ');

  // A trackpad, however far it goes on.
  const toast = page.getByTestId('Toast');
  await asked.first().hover();
  for (let time = 0; time < 6; time += 1) await page.mouse.wheel(-20, 0);
  await expect(banner).toBeVisible();
  await gateway.overrideResponse({ path: POSTS, method: 'POST', status: 500 });
  await field(page).fill('ممنونم');
  await field(page).press('Enter');
  await expect(toast).not.toBeEmpty();
  await expect(field(page)).toHaveValue('ممنونم');
  await expect(banner).toBeVisible();

  await gateway.overrideResponse({ path: POSTS, method: 'POST', status: 500, delay: 700 });
  await field(page).press('Enter');
  await expect(field(page)).toHaveValue('');
  await field(page).fill('نه');
  await expect(field(page)).toHaveValue('ممنونم\nنه');

  // The answer alone is lost: the post is there.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: POSTS, method: 'POST', drop: 'after' });
  await field(page).press('Enter');
  await expect(page.getByText('ممنونم\nنه')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'ارسال', exact: true })).toHaveAttribute(
    'aria-busy',
    'false',
  );
  await expect(field(page)).toHaveValue('');
  await expect(banner).toHaveCount(0);
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(1);
});

test('a message that may have arrived is not sent again before that is known', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  const sending = page.getByRole('button', { name: 'ارسال', exact: true });
  const send = async () => {
    await field(page).press('Enter');
    await expect(sending).toHaveAttribute('aria-busy', 'true');
    await expect(sending).toHaveAttribute('aria-busy', 'false', { timeout: 30_000 });
  };
  const posts = async () => (await gateway.getRequests('POST', POSTS)).length;
  const readings = /\/posts\?/;
  await field(page).fill('ممنونم');
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: POSTS, method: 'POST', drop: 'after' });
  await page.route(readings, (route) => route.abort());
  for (let time = 0; time < 2; time += 1) {
    await send();
    await expect(field(page)).toHaveValue('ممنونم');
  }
  // The line is slow by now, and no longer dead.
  await page.unroute(readings);
  await page.route(readings, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    await route.continue();
  });
  await send();
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  expect(await posts()).toBe(1);
});

test('a message that has failed is in its field when she comes back, unless it has arrived by then', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/my-reservations/');
  const visit = page.getByRole('link').nth(3);
  await visit.click();
  await expect(field(page)).toBeVisible();
  await simulateChatEvent(gateway, { sockets: 'mute' });
  const readings = /\/posts\?/;
  for (const [text, failure, left] of [
    ['سلام', { status: 500 }, 'سلام\nنه'],
    ['ممنونم', { drop: 'after' }, 'نه'],
  ] as const) {
    await gateway.clearRequests();
    await gateway.overrideResponse({ path: POSTS, method: 'POST', ...failure });
    await page.route(readings, (route) => route.abort());
    await field(page).fill(text);
    await field(page).press('Enter');
    await expect.poll(() => gateway.getRequests('POST', POSTS)).toHaveLength(1);
    await expect(field(page)).toHaveValue(text);
    await field(page).fill(`${text}\nنه`);
    await clickButton(page, 'بازگشت');
    await expect(field(page)).toHaveCount(0);
    await page.unroute(readings);
    await visit.click();
    await expect(field(page)).toHaveValue(left);
  }
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
});

test('what she writes while a message is on its way is there when she comes back', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/my-reservations/');
  const visit = page.getByRole('link').nth(3);
  await visit.click();
  const held = delayResponses(page, new RegExp(`${POSTS}$`));
  await field(page).fill('ممنونم');
  await field(page).press('Enter');
  await field(page).fill('راستی');
  await field(page).press('Enter');
  const letGo = await held;
  await clickButton(page, 'بازگشت');
  await expect(field(page)).toHaveCount(0);
  await visit.click();
  // It still waits for the first one.
  await field(page).press('Enter');
  await expect(field(page)).toHaveValue('راستی');
  letGo();
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await field(page).press('Enter');
  await expect(page.getByText('راستی', { exact: true })).toHaveCount(1);
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(2);
});

test('an answer without a post is none: text and file are called lost, unless they are there', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  const toast = page.getByTestId('Toast');
  await field(page).fill('ممنونم');
  for (const [time, answer] of [{ body: {} }, { body: '' }, { status: 204 }].entries()) {
    await gateway.overrideResponse({ path: POSTS, method: 'POST', ...answer });
    await field(page).press('Enter');
    await expect.poll(() => gateway.getRequests('POST', POSTS)).toHaveLength(time + 1);
    await expect(field(page)).toHaveValue('ممنونم');
  }
  await expect(toast).not.toBeEmpty();
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await page.route(`**${POSTS}`, async (route) => {
    await route.fetch();
    await route.fulfill({ json: {} });
  });
  await field(page).press('Enter');
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  await page.unroute(`**${POSTS}`);

  await gateway.overrideResponse({ path: POSTS, method: 'POST', body: {} });
  await choose(page, [pdf('report.pdf', 10)]);
  await expect(toast).toContainText('خطا در آپلود فایل report.pdf');
});

const pdf = (name: string, size: number) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.alloc(size),
});

/** Chooses files as on a desktop. */
async function choose(page: Page, files: ReturnType<typeof pdf>[]) {
  const chooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await chooser).setFiles(files);
}

test('a file is sent once, a large one is named, and a cancelled one goes in silence', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  // All that is said below stays in sight.
  await page.setViewportSize({ width: 390, height: 1600 });
  const toast = page.getByTestId('Toast');
  // The event of its post is lost, and others push the post out of sight.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  const photo = { name: 'rash.png', mimeType: 'image/png', buffer: Buffer.from('photo') };
  await choose(page, [pdf('report.pdf', 5_000_001), photo]);
  await expect(toast).toHaveText('سایز فایل "report.pdf" بزرگ‌تر از 5MB است');
  await expect(page.getByRole('button', { name: 'باز کردن rash.png' })).toBeVisible();
  await expect(page.getByText('rash.png')).toHaveCount(1);
  const sent = await gateway.getRequests('POST', FILES);
  expect(sent.map(({ query }) => query.filename)).toEqual(['rash.png']);
  const [post, ...others] = await gateway.getRequests('POST', POSTS);
  expect(post?.body.file_ids).toHaveLength(1);
  expect(others).toEqual([]);
  await simulateChatEvent(gateway, { sockets: 'open' });
  for (let time = 0; time < 11; time += 1)
    await simulateChatEvent(gateway, { code: 'R101', say: `خب ${time}` });
  await expect(page.getByText('خب 10', { exact: true })).toBeVisible();
  await expect(page.getByText('rash.png')).toHaveCount(1);
  // The click that ends a drag opens nothing.
  await drag(page, page.getByText('rash.png'), 50);
  await expect(page.getByRole('button', { name: 'لغو پاسخ' })).toBeVisible();
  await expect(page.getByRole('img', { name: 'rash.png' })).toHaveCount(0);

  await expect(toast).toBeEmpty({ timeout: 10_000 });
  await gateway.overrideResponse({ path: FILES, method: 'POST', delay: 20_000, times: 3 });
  const voice = { name: 'a.wav', mimeType: 'audio/wav', buffer: Buffer.from('voice') };
  await choose(page, [pdf('a.pdf', 10), { ...photo, name: 'a.png' }, voice]);
  const cancel = page.getByRole('button', { name: 'لغو ارسال یا دریافت' });
  await expect(cancel).toHaveCount(3);
  await expect(page.getByText('a.pdf')).toBeVisible();
  await expect(page.getByText('a.png')).toBeVisible();
  await expect(page.getByRole('slider')).toBeVisible();
  for (const left of [2, 1, 0]) {
    await cancel.last().click();
    await expect(cancel).toHaveCount(left);
  }
  await expect(page.getByText(/^a\./)).toHaveCount(0);
  await expect(toast).toBeEmpty();

  await choose(
    page,
    Array.from({ length: 9 }, (_, index) => pdf(`${index}.pdf`, 10)),
  );
  await expect(toast).toHaveText('حداکثر 8 فایل در هر ارسال مجاز است؛ شما 9 فایل انتخاب کردید.');
  await expect(page.getByText('0.pdf')).toHaveCount(0);
});

test('a file that she cancels is taken back, though its post is on the way', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  const posts = () => gateway.getRequests('POST', POSTS);
  const wrong = page.getByText('wrong.pdf');
  // It is written, and she doesn't hear of it yet.
  const send = async () => {
    await simulateChatEvent(gateway, { sockets: 'mute' });
    await gateway.clearRequests();
    await gateway.overrideResponse({ path: POSTS, method: 'POST', delay: 1500 });
    await choose(page, [pdf('wrong.pdf', 10)]);
    await expect.poll(posts).toHaveLength(1);
    await clickButton(page, 'لغو ارسال یا دریافت');
    await expect(wrong).toHaveCount(0);
  };
  await send();
  await expect.poll(() => gateway.getRequests('DELETE')).toHaveLength(1);
  await expect(wrong).toHaveCount(0);
  await page.reload();
  await expect(page.getByText('یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
  await expect(wrong).toHaveCount(0);

  // What can't be taken back she sees.
  await page.route(/\/posts\/\w+$/, (route) => route.abort());
  await send();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(wrong).toBeVisible();
});

test('a visit ends, is saved and rated', async ({
  expectRequest,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  await signIn();
  await open(page, 'R101');
  await expect(field(page)).toBeVisible();
  await simulateChatEvent(gateway, { code: 'R101', status: 'finished' });
  await expect(page.getByText('پایان یافته')).toBeVisible();
  await expect(field(page)).toHaveCount(0);

  await clickButton(page, 'سایر گزینه‌ها');
  await expect(page.getByText('شماره سفارش: R101')).toBeVisible();
  await takeScreenshots('options');
  const saved = page.waitForEvent('download');
  await clickButton(page, 'دانلود مشاوره');
  await expectRequest('GET', '/api/telehealth/v1/chat/export-chat/R101/');
  expect((await saved).suggestedFilename()).toMatch(/\.txt$/);

  await open(page, 'R102');
  await expect(page.getByText(/^محتوای این مشاوره تا یک هفته/)).toBeVisible();
  await takeScreenshots('ended');
  await clickButton(page, 'ثبت بازخورد');
  await expect(page.getByRole('dialog').getByText('سارا محمدی')).toBeVisible();

  await open(page, 'R103');
  await expect(page.getByText('هزینه مشاوره به کیف پول شما برگردانده شده است.')).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({
    hasTouch: true,
    isMobile: true,
    userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36',
  });

  test('she takes a photo, which gets smaller on the way', async ({
    gateway,
    page,
    takeScreenshots,
    signIn,
  }) => {
    await signIn();
    await open(page, 'R101');
    const large = await page.request.get('/pictures/skin-3200x1600.png');
    await clickButton(page, 'ارسال پیوست');
    await expect(page.getByRole('button', { name: 'گالری' })).toBeVisible();
    await takeScreenshots('attachments');
    const chooser = page.waitForEvent('filechooser');
    await clickButton(page, 'دوربین');
    await (await chooser).setFiles([
      { name: 'IMG_1.png', mimeType: 'image/png', buffer: await large.body() },
    ]);
    await expect(page.getByText(/^\d{4}-\d\d-\d\d_\d\d-\d\d-\d\d\.\w+$/)).toHaveCount(1);
    await expect.poll(() => gateway.getRequests('POST', POSTS)).toHaveLength(1);
  });
});

test('a specialist speaks, or thinks better of it', async ({ gateway, page, signIn, text }) => {
  await page.addInitScript(() => {
    let isAllowed = false;
    navigator.mediaDevices.getUserMedia = async () => {
      if (!isAllowed) {
        isAllowed = true;
        throw new DOMException('', 'NotAllowedError');
      }
      const context = new AudioContext();
      const tone = context.createOscillator();
      const heard = context.createMediaStreamDestination();
      tone.connect(heard);
      tone.start();
      return heard.stream;
    };
  });
  await signIn();
  await page.goto('/kit/specialist?visit=R101');
  const timer = page.getByRole('timer');
  await clickButton(page, 'پیام صوتی');
  await expect(text('صدا ضبط نشد. لطفاً دسترسی به میکروفون را در تنظیمات فعال کنید.')).toBeVisible();
  await clickButton(page, 'پیام صوتی');
  await expect(timer).toHaveText('00:01');
  await clickButton(page, 'حذف');
  await expect(field(page)).toBeVisible();
  await clickButton(page, 'پیام صوتی');
  await expect(timer).toHaveText('00:01');
  await clickButton(page, 'ارسال');
  await expect(field(page)).toBeVisible();
  await expect.poll(() => gateway.getRequests('POST', POSTS)).toHaveLength(1);
  const sent = await gateway.getRequests('POST', FILES);
  expect(sent.map(({ query }) => query.filename)).toEqual([expect.stringMatching(/^voice-.*\.(mp4|webm)$/)]);
});
