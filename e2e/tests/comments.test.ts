import type { Page } from '@playwright/test';
import {
  clickButton,
  createTextPattern,
  expect,
  setVisualViewportHeight,
  simulateReconnect,
  test,
} from '../fixtures.ts';

const COMMENTS = '/api/v2/community-v2/comment/question/';
const CREATE = '/api/v2/community-v2/comment/create';
const REPLIES = '/api/v2/community-v2/comment/501/thread-list/';
const REACTIONS = '/api/v2/community-v2/emojis/reactions/';
const REPORT = '/api/v2/community/comments/report/';

const rows = (page: Page) => page.getByRole('listitem');
const field = (page: Page) =>
  page.getByRole('textbox', { name: createTextPattern('نظر خود در رابطه با این موضوع را بنویسید.') });
const send = (page: Page) => page.getByRole('button', { name: 'ارسال' });
const title = (page: Page, name: string) => page.getByRole('banner').getByRole('heading', { name });

test('a question to the experts: their answers first, narrowed down, and hers among them', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/community-post/101');
  await expect(title(page, 'پرسش از متخصص')).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
  const first = { question_id: '101', sort: 'oldest', filter: '', limit: '40', offset: '0' };
  expect(await gateway.getQueryParams(COMMENTS)).toEqual([first]);
  await checkAccessibility();

  await clickButton(page, 'فیلتر');
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await page.getByRole('checkbox', { name: createTextPattern('پاسخ‌های پزشک') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(text('پاسخی یافت نشد')).toBeVisible();
  const filter = page.getByRole('button', { name: createTextPattern('فیلتر', { exact: false }) });
  await expect(filter).toContainText(/[2۲]/);
  expect((await gateway.getQueryParams(COMMENTS)).at(-1)).toEqual({
    ...first,
    filter: 'my_comment,doctor_comments',
  });

  await filter.click();
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await page.getByRole('checkbox', { name: createTextPattern('پاسخ‌های پزشک') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(rows(page)).not.toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect.poll(async () => (await gateway.getQueryParams(COMMENTS)).length).toBe(3);

  await field(page).fill('من هم آزمایش دادم.');
  await expect(text('با احترام بنویسید و نام، شماره و نسخه‌ی کسی را منتشر نکنید.')).toBeVisible();
  await send(page).click();
  await expectRequest('POST', CREATE, { comment: 'من هم آزمایش دادم.', question_id: 101 });
  await expect(field(page)).toHaveValue('');
  await expect(text('9 پاسخ')).toBeAttached();
  // Hers is the last one, and the list goes there.
  await expect(rows(page).last()).toContainText('من هم آزمایش دادم.');
  await expect(rows(page).last()).toBeInViewport();
  expect(await gateway.getQueryParams(COMMENTS)).toHaveLength(3);

  await filter.scrollIntoViewIfNeeded();
  await filter.click();
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(rows(page)).toHaveCount(3);
  expect((await gateway.getQueryParams(COMMENTS)).at(-1)).toEqual({ ...first, filter: 'my_comment' });
});

test('an empty question takes one comment, and none before it is known', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: 'v2/community/questions/103/', delay: 3000 });
  await page.goto('/community-collection/14');
  const card = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  await card.click();
  await expect(page).toHaveURL(/\/community-post\/103$/);
  await field(page).fill('سلام');
  await expect(send(page)).toBeDisabled();
  await send(page).click({ force: true });
  await expect(text('پاسخ خود را بنویسید.')).toBeVisible();
  await expect(title(page, 'خون‌ریزی زیاد')).toBeVisible();
  await expect(text('پاسخ‌های کاربران')).toHaveCount(0);
  expect(await gateway.getRequests('POST', CREATE)).toEqual([]);
  await checkAccessibility();

  // What fails stays in the field.
  await gateway.overrideResponse({
    path: CREATE,
    status: 400,
    body: { errors: { fa: 'بعداً دوباره بنویسید.' } },
  });
  await send(page).click();
  await expect(text('بعداً دوباره بنویسید.')).toBeVisible();
  await expect(field(page)).toHaveValue('سلام');
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: CREATE, delay: 500 });
  await send(page).dblclick();
  await expect(rows(page)).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  expect(await gateway.getRequests('POST', CREATE)).toHaveLength(1);
  await page.goBack();
  await expect(card).toContainText(createTextPattern('1 پاسخ', { exact: false }));
});

const told = (page: Page) => page.getByTestId('Toast').getByText(/./);

for (const [when, act] of [
  ['the list is read again', simulateReconnect],
  ['she sends it again', (page: Page) => send(page).click()],
] as const)
  test(`a comment that seemed lost is published once: found when ${when}`, async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn();
    await page.goto('/community-post/103');
    await expect(text('پاسخ خود را بنویسید.')).toBeVisible();
    await gateway.overrideResponse({ path: CREATE, drop: 'after' });
    const lists = ({ pathname }: URL) => pathname === COMMENTS;
    await page.route(lists, (route) => route.abort());
    await field(page).fill('من هم همین‌طور.');
    await send(page).click();
    await expect(told(page).first()).toBeVisible();
    await expect(field(page)).toHaveValue('من هم همین‌طور.');
    await expect(field(page)).toBeEditable();

    await page.unroute(lists);
    await act(page);
    await expect(rows(page)).toHaveCount(1);
    await expect(field(page)).toHaveValue('');
    expect(await gateway.getRequests('POST', CREATE)).toHaveLength(1);

    // The same words once more are another comment. Where only the answer is lost, she notices nothing.
    await expect(told(page)).toHaveCount(0, { timeout: 15_000 });
    await gateway.overrideResponse({ path: CREATE, drop: 'after' });
    await field(page).fill('من هم همین‌طور.');
    await send(page).click();
    await expect(rows(page)).toHaveCount(2);
    await expect(field(page)).toHaveValue('');
    await expect(told(page)).toHaveCount(0);
    expect(await gateway.getRequests('POST', CREATE)).toHaveLength(2);
  });

test('a comment that is answered with nothing stays in its field, and goes out over a slow line', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/103');
  await expect(title(page, 'خون‌ریزی زیاد')).toBeVisible();
  await gateway.overrideResponse({ path: CREATE, body: {} });
  await field(page).fill('سلام');
  await send(page).click();
  await expect(told(page).first()).toBeVisible();
  await expect(field(page)).toHaveValue('سلام');
  await gateway.overrideResponse({ path: COMMENTS, delay: 5000, times: 99 });
  await send(page).click();
  await expect(rows(page)).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
});

test('a comment that fails when she has gone back is in its field when she returns', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-collection/14');
  const card = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  await card.click();
  await expect(title(page, 'خون‌ریزی زیاد')).toBeVisible();
  await gateway.overrideResponse({ path: CREATE, status: 500, delay: 700 });
  await field(page).fill('سلام');
  await send(page).click();
  await page.goBack();
  await expect(told(page).first()).toBeVisible();
  await card.click();
  await expect(field(page)).toHaveValue('سلام');
});

test('a comment that is on its way when she goes back is published once', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-collection/14');
  const card = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  const write = async (text: string, answer: object) => {
    await card.click();
    await expect(field(page)).toHaveValue('');
    await gateway.overrideResponse({ path: CREATE, ...answer });
    await field(page).fill(text);
    await send(page).click();
    await page.goBack();
  };
  await write('سلام', { delay: 700 });
  await expect(card).toContainText(createTextPattern('1 پاسخ', { exact: false }));
  await write('من هم', { delay: 700, drop: 'after' });
  await expect(card).toContainText(createTextPattern('2 پاسخ', { exact: false }));
  // It has left the field. The next one is still there when she returns, and fails only then.
  await write('ممنون', { delay: 2500, status: 500 });
  await card.click();
  await expect(field(page)).toHaveValue('ممنون');
  await expect(field(page)).not.toBeEditable();
  await expect(told(page).first()).toBeVisible();
  await expect(field(page)).toBeEditable();
  await expect(field(page)).toHaveValue('ممنون');
  await send(page).click();
  await expect(rows(page)).toHaveCount(3);
  await expect(field(page)).toHaveValue('');
  expect(await gateway.getRequests('POST', CREATE)).toHaveLength(4);
});

test('from a comment into its thread, where she replies', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  await rows(page).first().getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/501$/);
  const thread = page.getByRole('main').filter({ visible: true });
  const replies = thread.getByRole('listitem');
  await expect(replies.first()).toContainText('دکتر لیلا احمدی');
  const quoted = replies.filter({ hasText: 'من با اندازه‌ی کوچک شروع کردم' });
  await expect(quoted).toContainText('برای بار اول چه اندازه‌ای را پیشنهاد می‌کنید؟');
  await expect(replies.first()).not.toContainText('من دو سال است');
  await expect(text('پاسخ تیم پشتیبانی میرولا:')).toBeVisible();
  await checkAccessibility();

  // A quote takes her text along when she closes it.
  const input = thread.locator('textarea');
  await quoted.getByRole('button', { name: 'پاسخ', exact: true }).click();
  await expect(input).toBeFocused();
  await input.fill('ممنون');
  await thread.getByRole('button', { name: 'بستن' }).click();
  await expect(input).toHaveValue('');

  await input.fill('چه خوب که نوشتید.');
  await thread.getByRole('button', { name: 'ارسال' }).click();
  await expectRequest('POST', CREATE, {
    comment: 'چه خوب که نوشتید.',
    question_id: 102,
    thread_comment_id: 501,
    root_comment_id: 501,
  });
  await expect(replies.first()).toContainText('چه خوب که نوشتید.');
  expect(await gateway.getQueryParams(REPLIES)).toHaveLength(1);
  await expect(async () => {
    await page.mouse.move(195, 400);
    await page.mouse.wheel(0, 3000);
    await expect(replies.last()).toHaveAttribute('aria-posinset', '46', { timeout: 300 });
  }).toPass();
  expect((await gateway.getQueryParams(REPLIES)).map(({ offset }) => offset)).toEqual(['0', '40']);

  // The question's own list counts it.
  await page.goBack();
  await expect(rows(page).first()).toContainText(createTextPattern('پاسخ (46)', { exact: false }));
});

test('a thread that she comes to by way of another one has its own field, and leads back', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community-thread/501');
  await rows(page).first().getByRole('button', { name: 'پاسخ' }).click();
  await field(page).fill('ممنون');
  await page.getByRole('link', { name: createTextPattern('پاسخ تیم پشتیبانی میرولا:') }).click();
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await page.getByRole('link', { name: /درد پریودم هر ماه/ }).click();
  await rows(page).first().getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/301$/);
  await expect(field(page)).toHaveValue('');
  await page.goBack();
  await expect(page).toHaveURL(/\/community-post\/101$/);
});

test('a reaction shows wherever the comment does, and a refused one nowhere', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  const comment = rows(page).first();
  const chips = comment.locator('[aria-pressed]');
  await expect(chips.first()).toBeVisible();
  await comment.getByRole('button', { name: 'بازخورد به نظر' }).first().click();
  const cells = page.getByRole('dialog').locator('[aria-pressed]');
  await expect(cells).toHaveCount(11);
  const tops = await cells.evaluateAll((all) =>
    all.map((cell) => Math.round(cell.getBoundingClientRect().top)),
  );
  expect([...new Set(tops)].map((top) => tops.filter((other) => other === top).length)).toEqual([4, 4, 3]);
  await cells.nth(4).click();
  await expectRequest('POST', REACTIONS, { comment_id: 501, emoji_id: 5 });
  const own = page.locator('[aria-pressed=true]');
  await expect(own).toHaveText(/^[1۱] 🌹$/u);

  await comment.getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/501$/);
  const inThread = own.filter({ visible: true });
  await expect(inThread).toHaveText(/^[1۱] 🌹$/u);

  // Taken back, which the server refuses: it is there again on both screens.
  await gateway.overrideResponse({ path: REACTIONS, status: 400, delay: 500 });
  await inThread.click();
  await expect(inThread).toHaveCount(0);
  await expectRequest('DELETE', REACTIONS, { comment_id: 501, emoji_id: 5 });
  await expect(inThread).toHaveText(/^[1۱] 🌹$/u);
  await inThread.click();
  await expect.poll(async () => (await gateway.getRequests('DELETE', REACTIONS)).length).toBe(2);
  await page.goBack();
  await expect(chips.first()).toBeVisible();
  await expect(own).toHaveCount(0);
});

test('a report, with thanks once it has arrived', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // The reasons get lost first, and are asked for again in the sheet.
  await gateway.overrideResponse({ path: `${REPORT}reasons/`, status: 400, times: 2 });
  await page.goto('/community-post/102');
  const open = async () => {
    await rows(page)
      .first()
      .getByRole('button', { name: createTextPattern('سایر گزینه‌ها') })
      .first()
      .click();
    await clickButton(page, 'گزارش تخلف');
  };
  await open();
  const submit = page.getByRole('button', { name: 'ثبت گزارش' });
  await expect(submit).toBeDisabled();
  await clickButton(page, 'تلاش مجدد');
  await page.getByRole('radio', { name: 'دلیل دیگر' }).click();
  await expect(submit).toBeDisabled();
  const words = page.getByRole('textbox', { name: 'متن گزارش خود را بنویسید.' });
  await words.click();
  await setVisualViewportHeight(page, 430);
  await expect(words).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 844);
  await words.fill('نام پزشک مرا نوشته است.');
  await checkAccessibility();
  const thanks = text('تخلف گزارش‌شده با موفقیت ثبت شد.');
  await gateway.overrideResponse({ path: REPORT, status: 400, body: { errors: { fa: 'گزارش ثبت نشد.' } } });
  await submit.click();
  await expect(text('گزارش ثبت نشد.')).toBeVisible();
  // All that she wrote is still there.
  await submit.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectRequest('POST', REPORT, { description: 'نام پزشک مرا نوشته است.', comment: 501, reason: 4 });
  await expect(thanks).toBeVisible();
  await open();
  await expect(page.getByRole('radio')).toHaveCount(4);
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
});

test('a report that is on its way leaves that of another comment to her', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  const submit = page.getByRole('button', { name: 'ثبت گزارش' });
  const choose = async (row: number) => {
    await rows(page)
      .nth(row)
      .getByRole('button', { name: createTextPattern('سایر گزینه‌ها') })
      .first()
      .click();
    await clickButton(page, 'گزارش تخلف');
    await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
    await page.getByRole('radio').first().click();
  };
  await gateway.overrideResponse({ method: 'POST', path: REPORT, delay: 3000 });
  await choose(0);
  await submit.click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await choose(1);
  await expect(told(page).first()).toBeVisible();
  await submit.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const reports = await gateway.getRequests('POST', REPORT);
  expect(reports.map(({ body }) => body.comment)).toEqual([501, 500]);
});
