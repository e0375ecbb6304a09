/*
 * Runs chat scenarios in a browser and checks that messages, replies, drafts and uploads are
 * neither lost nor sent twice when responses fail, come late or get lost. Tests sign in, open a
 * visit, prepare a fault through gateway, page.route or delayResponses, act as the user, and then
 * compare the page with the requests that gateway has recorded. The fault has to be in place
 * before the action that meets it. Recorded requests add up within a test until clearRequests is
 * called, so the expected counts depend on everything sent before.
 */
import type { Page } from '@playwright/test';
import { simulateChatEvent } from '../chat.ts';
import { clickButton, delayResponses, drag, expect, NOW, test } from '../fixtures.ts';

const FILES_PATH = '/api/chat/v4/files';
/**
 * Also used as the end of a RegExp and in a glob. With $ after it, the pattern matches the address
 * for new posts, but not the list with its query or a single post with its id.
 */
const MESSAGES_PATH = '/api/chat/v4/posts';

/**
 * The tests depend on the state behind each code: R100 still waits for the doctor, R101 has an
 * open chat, R102 has ended and R103 was refunded.
 */
const openChat = (page: Page, visitCode: string) => page.goto(`/chat/${visitCode}`);
/**
 * A locator is looked up again on each use, so this also finds the field of a reopened chat. A
 * count of 0 serves as the sign that the chat is closed or no longer accepts messages.
 */
const messageField = (page: Page) => page.getByRole('textbox');

test('the user can write before the doctor joins, and keeps the text and the focus when the chat starts', async ({
  checkAccessibility,
  expectRequest,
  setClock,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  await signIn({ now: NOW });
  await openChat(page, 'R100');
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText('02:00:00');
  await setClock('2025-12-22T12:01:00+03:30');
  await expect(timer).toHaveText('01:59:00');
  await expect(page.getByRole('button', { name: 'پخش' })).toBeVisible();
  await takeScreenshots('waiting');
  await checkAccessibility();

  // Enter is pressed before anything is typed. The POST checked below must carry the text that is
  // filled in afterwards.
  await messageField(page).press('Enter');
  await messageField(page).fill('سلام خانم دکتر');
  await messageField(page).press('Enter');
  const { body } = await expectRequest('POST', MESSAGES_PATH);
  expect(body).toMatchObject({ message: 'سلام خانم دکتر', file_ids: [], create_at: 0 });
  expect(body.channel_id).toMatch(/^\w{26}$/);
  await expect(page.getByText('سلام خانم دکتر')).toHaveCount(1);
  await expect(messageField(page)).toHaveValue('');
  // The event may reach the gateway later than the message appears on the page, so this polls
  // instead of reading the names once.
  await expect.poll(gateway.getAnalyticsEventNames).toContain('patient_send_message_waiting');

  await clickButton(page, 'کپی');
  // The copy button puts a text that begins with "سن:" into the field. The next fill replaces it
  // completely, so the draft checked at the end is only "از دیروز".
  await expect(messageField(page)).toHaveValue(/^سن:/);
  await messageField(page).fill('از دیروز');
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  // The missing timer shows that the page has left the waiting state. Without this wait, the
  // checks of text and focus could pass before the switch.
  await expect(timer).toHaveCount(0);
  await expect(messageField(page)).toHaveValue('از دیروز');
  // If the switch replaced the input element, its text could survive in the app's state while the
  // focus would be lost, so both are checked.
  await expect(messageField(page)).toBeFocused();
});

test('dragging a message to the right starts a reply, and a failed reply keeps its text and quote', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  const messageText = 'یک ماه دیگه دوباره به من خبر بدید.';
  const originalMessage = page.getByText(messageText, { exact: true });
  const cancelReplyButton = page.getByRole('button', { name: 'لغو پاسخ' });
  // A drag of 30 to the right is too short and one of 50 to the left has the wrong direction. Only
  // the 50 to the right below may start a reply.
  await drag(page, originalMessage, 30);
  await drag(page, originalMessage, -50);
  await expect(cancelReplyButton).toHaveCount(0);
  await drag(page, originalMessage, 50);
  await expect(cancelReplyButton).toBeVisible();
  // The text now appears twice, in the message and in the quote of the reply. This is why the
  // hover further down needs first().
  await expect(originalMessage).toHaveCount(2);
  await expect(messageField(page)).toBeFocused();
  // Dragging with the mouse normally selects text, so the selection must be empty after the
  // gesture.
  expect(await page.evaluate(() => String(getSelection()))).toBe('');

  // Unlike fill, the keyboard types into whatever has the focus, so this works only if the reply
  // has really focused the field.
  await page.keyboard.type('چشم');
  await page.keyboard.press('Enter');
  const { root_id: repliedMessageId } = (await expectRequest('POST', MESSAGES_PATH)).body;
  expect(repliedMessageId).toMatch(/^\w{26}$/);
  await expect(cancelReplyButton).toHaveCount(0);
  await expect(page.getByText('چشم', { exact: true })).toHaveCount(1);

  // The menu of a reply must not offer another reply. The menus of all other messages must offer one.
  const replyButton = page.getByRole('button', { name: 'پاسخ', exact: true });
  // The name of replyButton has to be exact, because the cancel button "لغو پاسخ" contains the
  // same word.
  await page.getByText('چشم', { exact: true }).click({ button: 'right' });
  // Wait until the menu is open. Otherwise the count of 0 for the reply button would also be true
  // while no menu is there.
  await expect(page.getByRole('button', { name: 'حذف', exact: true })).toBeVisible();
  await expect(replyButton).toHaveCount(0);
  await page.keyboard.press('Escape');
  await page.getByText('جواب آزمایش‌تون رو دیدم').click({ button: 'right' });
  await replyButton.click();
  await expect(messageField(page)).toBeFocused();
  await clickButton(page, 'لغو پاسخ');

  // Swiping on a trackpad sends wheel events, also after the reply has started. They must not cancel the reply.
  const toast = page.getByTestId('Toast');
  await originalMessage.first().hover();
  // Six steps of -20 make -120 in total. A negative horizontal delta has the same effect here as a
  // drag to the right.
  for (let eventCount = 0; eventCount < 6; eventCount += 1) await page.mouse.wheel(-20, 0);
  await expect(cancelReplyButton).toBeVisible();
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', status: 500 });
  await messageField(page).fill('ممنونم');
  await messageField(page).press('Enter');
  // The field is emptied while a message is being sent, so its text says something about the
  // failure only after the toast has appeared.
  await expect(toast).not.toBeEmpty();
  await expect(messageField(page)).toHaveValue('ممنونم');
  await expect(cancelReplyButton).toBeVisible();

  // The delay leaves 700 ms in which the field is empty and the user can go on writing. When the
  // error arrives, the failed text goes in front of the new one: "ممنونم" and "نه" become two
  // lines.
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', status: 500, delay: 700 });
  await messageField(page).press('Enter');
  await expect(messageField(page)).toHaveValue('');
  await messageField(page).fill('نه');
  await expect(messageField(page)).toHaveValue('ممنونم\nنه');

  // Only the response is lost: the server has saved the message, so the app must show it and not send it again.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', lostPart: 'response' });
  await messageField(page).press('Enter');
  await expect(page.getByText('ممنونم\nنه')).toHaveCount(1);
  // Wait until sending has ended, including any check or second attempt, so that the count of
  // requests below is final.
  await expect(page.getByRole('button', { name: 'ارسال', exact: true })).toHaveAttribute(
    'aria-busy',
    'false',
  );
  await expect(messageField(page)).toHaveValue('');
  await expect(cancelReplyButton).toHaveCount(0);
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
});

test('a message that the server may have saved is not sent again before the app has checked this', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  const sendButton = page.getByRole('button', { name: 'ارسال', exact: true });
  const sendMessageAndWaitForResult = async () => {
    await messageField(page).press('Enter');
    // The button isn't busy before the send starts either. Without first waiting for true, the
    // wait for false could end at once. The long timeout leaves room for the post list that is
    // held back for 5 seconds below.
    await expect(sendButton).toHaveAttribute('aria-busy', 'true');
    await expect(sendButton).toHaveAttribute('aria-busy', 'false', { timeout: 30_000 });
  };
  const countSentMessages = async () => (await gateway.getRequests('POST', MESSAGES_PATH)).length;
  // The question mark limits this to requests for the list, so the POST of a new message still
  // gets through.
  const postListPattern = /\/posts\?/;
  await messageField(page).fill('ممنونم');
  // The event for the saved post would tell the app that the message has arrived. With silent
  // sockets and an aborted list, it can't find out.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', lostPart: 'response' });
  await page.route(postListPattern, (route) => route.abort());
  // The first attempt saves the message but loses the response. The second one can't load the
  // list, so it must keep the text and must not send it again.
  for (let attempt = 0; attempt < 2; attempt += 1) {
    await sendMessageAndWaitForResult();
    await expect(messageField(page)).toHaveValue('ممنونم');
  }
  // The connection works again, but slowly. The app must wait for the list of posts before it sends the message again.
  await page.unroute(postListPattern);
  await page.route(postListPattern, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    await route.continue();
  });
  // The third Enter finds the message in the list, so the app shows it and empties the field. An
  // app that didn't wait for the list would send a second POST.
  await sendMessageAndWaitForResult();
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await expect(messageField(page)).toHaveValue('');
  expect(await countSentMessages()).toBe(1);
});

test('a failed message is in the field when the chat opens again, unless the server has saved it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/my-reservations/');
  // The index starts at 0, so this is the fourth link of the list. The chat is opened from there
  // because the back button returns to the list, where the same link opens it again.
  const visitLink = page.getByRole('link').nth(3);
  await visitLink.click();
  await expect(messageField(page)).toBeVisible();
  await simulateChatEvent(gateway, { sockets: 'mute' });
  const postListPattern = /\/posts\?/;
  // After status 500 nothing is saved, so the whole draft of two lines comes back. After a lost
  // response the server has "ممنونم", so only the added "نه" remains.
  for (const [messageText, responseOverride, expectedDraft] of [
    ['سلام', { status: 500 }, 'سلام\nنه'],
    ['ممنونم', { lostPart: 'response' }, 'نه'],
  ] as const) {
    await gateway.clearRequests();
    await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', ...responseOverride });
    await page.route(postListPattern, (route) => route.abort());
    await messageField(page).fill(messageText);
    await messageField(page).press('Enter');
    // Wait for the POST first, because the field also holds this text before Enter has had any
    // effect.
    await expect.poll(() => gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
    await expect(messageField(page)).toHaveValue(messageText);
    await messageField(page).fill(`${messageText}\nنه`);
    await clickButton(page, 'بازگشت');
    await expect(messageField(page)).toHaveCount(0);
    // The reopened chat needs the list to decide whether the failed text was saved, so the block
    // has to end before the click.
    await page.unroute(postListPattern);
    await visitLink.click();
    await expect(messageField(page)).toHaveValue(expectedDraft);
  }
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
});

test('a reply is no longer one if its message is deleted while the chat is closed', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/my-reservations/');
  const visitLink = page.getByRole('link').nth(3);
  await visitLink.click();
  const { id: messageId } = await simulateChatEvent(gateway, { code: 'R101', say: 'حالتون چطوره؟' });
  await page.getByText('حالتون چطوره؟').click({ button: 'right' });
  await page.getByRole('button', { name: 'پاسخ', exact: true }).click();
  await messageField(page).fill('خوبم');
  await clickButton(page, 'بازگشت');
  // The chat must be closed before the message is removed. Otherwise the open page could react to
  // the removal, which is a different case.
  await expect(messageField(page)).toHaveCount(0);
  await simulateChatEvent(gateway, { code: 'R101', remove: messageId });
  await visitLink.click();
  await expect(messageField(page)).toHaveValue('خوبم');
  await expect(page.getByRole('button', { name: 'لغو پاسخ' })).toHaveCount(0);
  await messageField(page).press('Enter');
  const { body } = await expectRequest('POST', MESSAGES_PATH);
  expect(body.message).toBe('خوبم');
  // A root_id that is missing, null or empty counts as no reply.
  expect(body.root_id ?? '').toBe('');
});

test('text that is written while a message is being sent is still there when the chat opens again', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/my-reservations/');
  const visitLink = page.getByRole('link').nth(3);
  await visitLink.click();
  // Started before the message is sent, so that the POST is caught, and awaited only after Enter.
  // The responses stay held until releaseResponses is called.
  const releaseResponsesPromise = delayResponses(page, new RegExp(`${MESSAGES_PATH}$`));
  await messageField(page).fill('ممنونم');
  await messageField(page).press('Enter');
  await messageField(page).fill('راستی');
  // This Enter comes while the first message is still on its way, so "راستی" must stay in the
  // field as a draft.
  await messageField(page).press('Enter');
  const releaseResponses = await releaseResponsesPromise;
  await clickButton(page, 'بازگشت');
  await expect(messageField(page)).toHaveCount(0);
  await visitLink.click();
  // The first message is still being sent. Until the server has received it, Enter must not send the second one.
  await messageField(page).press('Enter');
  await expect(messageField(page)).toHaveValue('راستی');
  releaseResponses();
  // Wait until the first message is shown before pressing Enter again, because a press during the
  // sending is ignored.
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await messageField(page).press('Enter');
  await expect(page.getByText('راستی', { exact: true })).toHaveCount(1);
  // Enter was pressed four times, but each of the two texts may be sent only once.
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(2);
});

test('a response without a post counts as an error, unless the server has saved the post', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  const toast = page.getByTestId('Toast');
  await messageField(page).fill('ممنونم');
  // Three answers that contain no post: an empty object, an empty body and a status without
  // content. None of them may pass for success.
  for (const [index, incompleteResponse] of [{ body: {} }, { body: '' }, { status: 204 }].entries()) {
    await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', ...incompleteResponse });
    await messageField(page).press('Enter');
    // Requests add up, so the rounds expect 1, 2 and 3. Here each Enter does send again, unlike
    // after a lost response.
    await expect.poll(() => gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(index + 1);
    await expect(messageField(page)).toHaveValue('ممنونم');
  }
  await expect(toast).not.toBeEmpty();
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await page.route(`**${MESSAGES_PATH}`, async (route) => {
    // Passes the request on, so the server saves the post, but the page gets an empty object
    // instead. With silent sockets, the app has to find the saved post by itself.
    await route.fetch();
    await route.fulfill({ json: {} });
  });
  await messageField(page).press('Enter');
  await expect(page.getByText('ممنونم', { exact: true })).toHaveCount(1);
  await expect(messageField(page)).toHaveValue('');
  await page.unroute(`**${MESSAGES_PATH}`);

  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', body: {} });
  await chooseFiles(page, [createPdf('report.pdf', 10)]);
  await expect(toast).toContainText('خطا در آپلود فایل report.pdf');
});

/**
 * The content is just zero bytes, as only name, type and size matter. The constant may stand below
 * the tests that use it, because their bodies run after the whole module has been loaded.
 */
const createPdf = (name: string, size: number) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.alloc(size),
});

/** Attaches files as on a computer. On phones, a sheet with a camera and a gallery button opens first. */
async function chooseFiles(page: Page, files: ReturnType<typeof createPdf>[]) {
  // Start waiting before the click, or the event could fire before anyone listens.
  const fileChooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await fileChooser).setFiles(files);
}

test('a file is sent once, a large file is rejected with a message, and cancelled uploads disappear', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  // The chat renders only the rows near the screen. On this tall screen it renders all messages of this test.
  await page.setViewportSize({ width: 390, height: 1600 });
  const toast = page.getByTestId('Toast');
  // Drop the WebSocket event for the new post. The app must show the file nevertheless, and only once, even if further
  // messages follow.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  const imageFile = { name: 'rash.png', mimeType: 'image/png', buffer: Buffer.from('photo') };
  // One byte more than 5,000,000, so the limit has to be decimal: with 5 × 1024 × 1024 = 5,242,880
  // bytes the file would pass. Rejecting it must not stop the image chosen along with it.
  await chooseFiles(page, [createPdf('report.pdf', 5_000_001), imageFile]);
  await expect(toast).toHaveText('سایز فایل "report.pdf" بزرگ‌تر از 5MB است');
  await expect(page.getByRole('button', { name: 'باز کردن rash.png' })).toBeVisible();
  await expect(page.getByText('rash.png')).toHaveCount(1);
  const uploadRequests = await gateway.getRequests('POST', FILES_PATH);
  expect(uploadRequests.map(({ query }) => query.filename)).toEqual(['rash.png']);
  const [postRequest, ...otherPostRequests] = await gateway.getRequests('POST', MESSAGES_PATH);
  expect(postRequest?.body.file_ids).toHaveLength(1);
  expect(otherPostRequests).toEqual([]);
  await simulateChatEvent(gateway, { sockets: 'open' });
  for (let index = 0; index < 11; index += 1)
    await simulateChatEvent(gateway, { code: 'R101', say: `خب ${index}` });
  await expect(page.getByText('خب 10', { exact: true })).toBeVisible();
  await expect(page.getByText('rash.png')).toHaveCount(1);
  // After a drag, browsers also send a click. It must not open the image.
  await drag(page, page.getByText('rash.png'), 50);
  // The started reply proves that the gesture was taken as a drag. Only then does the missing
  // image show that the click after it was ignored.
  await expect(page.getByRole('button', { name: 'لغو پاسخ' })).toBeVisible();
  await expect(page.getByRole('img', { name: 'rash.png' })).toHaveCount(0);

  // The message about the large file must be gone first, because the empty toast is checked again
  // after the cancelling.
  await expect(toast).toBeEmpty({ timeout: 10_000 });
  // One slow response for each of the three uploads keeps them all pending while they are
  // cancelled.
  await gateway.overrideResponse({ path: FILES_PATH, method: 'POST', delay: 20_000, times: 3 });
  const voiceFile = { name: 'a.wav', mimeType: 'audio/wav', buffer: Buffer.from('voice') };
  await chooseFiles(page, [createPdf('a.pdf', 10), { ...imageFile, name: 'a.png' }, voiceFile]);
  const cancelButtons = page.getByRole('button', { name: 'لغو ارسال یا دریافت' });
  await expect(cancelButtons).toHaveCount(3);
  await expect(page.getByText('a.pdf')).toBeVisible();
  await expect(page.getByText('a.png')).toBeVisible();
  await expect(page.getByRole('slider')).toBeVisible();
  for (const remainingCount of [2, 1, 0]) {
    await cancelButtons.last().click();
    // Wait for the new count before the next click, so that last() finds the next upload and not
    // the one that is just disappearing.
    await expect(cancelButtons).toHaveCount(remainingCount);
  }
  await expect(page.getByText(/^a\./)).toHaveCount(0);
  await expect(toast).toBeEmpty();

  await chooseFiles(
    page,
    Array.from({ length: 9 }, (_, index) => createPdf(`${index}.pdf`, 10)),
  );
  // The names run from 0.pdf to 8.pdf, one file above the limit. The whole selection is refused,
  // not only the ninth file, so even 0.pdf must not appear.
  await expect(toast).toHaveText('حداکثر 8 فایل در هر ارسال مجاز است؛ شما 9 فایل انتخاب کردید.');
  await expect(page.getByText('0.pdf')).toHaveCount(0);
});

test('cancelling an upload also deletes its post if the server has already saved it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  const cancelledFile = page.getByText('wrong.pdf');
  /** Cancels an upload when the server has already saved its message, but the app doesn't know that yet. */
  const sendFileAndCancelUpload = async () => {
    await simulateChatEvent(gateway, { sockets: 'mute' });
    const releaseResponsePromise = delayResponses(page, new RegExp(`${MESSAGES_PATH}$`));
    await chooseFiles(page, [createPdf('wrong.pdf', 10)]);
    const releaseResponse = await releaseResponsePromise;
    await clickButton(page, 'لغو ارسال یا دریافت');
    // The file has to disappear at once, while the response is still held. Releasing it afterwards
    // must not bring the file back.
    await expect(cancelledFile).toHaveCount(0);
    releaseResponse();
  };
  await sendFileAndCancelUpload();
  await expect.poll(() => gateway.getRequests('DELETE')).toHaveLength(1);
  await expect(cancelledFile).toHaveCount(0);
  await page.reload();
  // Wait for a known message after the reload. Before the list is there, the cancelled file would
  // be missing in any case.
  await expect(page.getByText('یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
  await expect(cancelledFile).toHaveCount(0);

  // If the post can't be deleted, the doctor can still see the file. So the user must see it, too.
  await page.route(/\/posts\/\w+$/, (route) => route.abort());
  // The aborted pattern needs an id after /posts/, so it hits the deletion while the POST of the
  // new message still succeeds.
  await sendFileAndCancelUpload();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(cancelledFile).toBeVisible();
});

test('a finished visit can be downloaded and rated', async ({
  expectRequest,
  gateway,
  page,
  takeScreenshots,
  signIn,
}) => {
  await signIn();
  await openChat(page, 'R101');
  // Make sure that the field exists first, so that its absence below is due to the finished visit
  // and not to a page that is still loading.
  await expect(messageField(page)).toBeVisible();
  await simulateChatEvent(gateway, { code: 'R101', status: 'finished' });
  await expect(page.getByText('پایان یافته')).toBeVisible();
  await expect(messageField(page)).toHaveCount(0);

  await clickButton(page, 'سایر گزینه‌ها');
  await expect(page.getByText('شماره سفارش: R101')).toBeVisible();
  await takeScreenshots('options');
  const download = page.waitForEvent('download');
  await clickButton(page, 'دانلود مشاوره');
  await expectRequest('GET', '/api/telehealth/v1/chat/export-chat/R101/');
  expect((await download).suggestedFilename()).toMatch(/\.txt$/);

  await openChat(page, 'R102');
  await expect(page.getByText(/^محتوای این مشاوره تا یک هفته/)).toBeVisible();
  await takeScreenshots('ended');
  await clickButton(page, 'ثبت بازخورد');
  await expect(page.getByRole('dialog').getByText('سارا محمدی')).toBeVisible();

  await openChat(page, 'R103');
  await expect(page.getByText('هزینه مشاوره به کیف پول شما برگردانده شده است.')).toBeVisible();
});

test.describe('on a phone', () => {
  // These settings apply only to this group. Here the attachment button opens the sheet, so the
  // test can't use chooseFiles, which expects the file chooser right after that button.
  test.use({
    hasTouch: true,
    isMobile: true,
    userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36',
  });

  test('a photo from the camera is sent once, with the date and time as its file name', async ({
    gateway,
    page,
    takeScreenshots,
    signIn,
  }) => {
    await signIn();
    await openChat(page, 'R101');
    const largeImage = await page.request.get('/pictures/skin-3200x1600.png');
    await clickButton(page, 'ارسال پیوست');
    await expect(page.getByRole('button', { name: 'گالری' })).toBeVisible();
    await takeScreenshots('attachments');
    const fileChooser = page.waitForEvent('filechooser');
    await clickButton(page, 'دوربین');
    await (await fileChooser).setFiles([
      { name: 'IMG_1.png', mimeType: 'image/png', buffer: await largeImage.body() },
    ]);
    // The chosen name IMG_1.png must give way to one like 2025-12-22_12-01-00.png. The pattern
    // leaves the extension open.
    await expect(page.getByText(/^\d{4}-\d\d-\d\d_\d\d-\d\d-\d\d\.\w+$/)).toHaveCount(1);
    await expect.poll(() => gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
  });
});

test('a specialist can send a voice message or delete it while recording', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  // Has to be registered before the pages load, as it runs ahead of their own scripts. It runs
  // anew for each document, so every page load starts with a denial.
  await page.addInitScript(() => {
    // Deny the first request for the microphone. Later requests get a test tone.
    let wasDenied = false;
    navigator.mediaDevices.getUserMedia = async () => {
      if (!wasDenied) {
        wasDenied = true;
        // Browsers reject with this error name when the user refuses the microphone.
        throw new DOMException('', 'NotAllowedError');
      }
      // An oscillator connected to a stream destination yields a real audio track, so recording
      // works without a microphone.
      const audioContext = new AudioContext();
      const oscillator = audioContext.createOscillator();
      const destination = audioContext.createMediaStreamDestination();
      oscillator.connect(destination);
      oscillator.start();
      return destination.stream;
    };
  });
  await signIn();
  await page.goto('/kit/specialist?visit=R101');
  const timer = page.getByRole('timer');
  await clickButton(page, 'پیام صوتی');
  await expect(text('صدا ضبط نشد. لطفاً دسترسی به میکروفون را در تنظیمات فعال کنید.')).toBeVisible();
  await clickButton(page, 'پیام صوتی');
  // Wait until a second has been recorded, so that the deletion hits a running recording with
  // content.
  await expect(timer).toHaveText('00:01');
  await clickButton(page, 'حذف');
  await expect(messageField(page)).toBeVisible();
  await clickButton(page, 'پیام صوتی');
  await expect(timer).toHaveText('00:01');
  await clickButton(page, 'ارسال');
  await expect(messageField(page)).toBeVisible();
  // Two recordings were made, but the deleted one must leave neither a post nor an upload.
  await expect.poll(() => gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
  const uploadRequests = await gateway.getRequests('POST', FILES_PATH);
  // The container depends on what the browser can record, so both extensions are accepted.
  expect(uploadRequests.map(({ query }) => query.filename)).toEqual([
    expect.stringMatching(/^voice-.*\.(mp4|webm)$/),
  ]);
});
