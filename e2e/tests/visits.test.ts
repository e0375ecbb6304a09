/*
 * Runs end-to-end checks of doctor visits: chat, visit list, rating survey, uploads and links to
 * other pages. Each test signs in before it opens a page, then uses the app as a patient would.
 * Most tests also steer the server side through `gateway`, which pushes chat events, replaces
 * responses and lists the requests it received. Order matters in such tests: an override, delay or
 * listener must be in place before the click that triggers the request, and old requests are
 * cleared before new ones are counted. Checks that something is absent follow a check that the
 * page has got far enough to show it.
 */
import type { Page } from '@playwright/test';
import { countChatConnections, simulateChatEvent } from '../chat.ts';
import {
  button,
  clickButton,
  delayResponses,
  expect,
  getStableBox,
  NOW,
  signOut,
  test,
} from '../fixtures.ts';

/**
 * Tests pass these paths to `getRequests` and to `overrideResponse`. Keep them equal to what the
 * app requests: with an outdated path, a check that expects no requests, such as the one for
 * VISITS_PATH, would pass without testing anything.
 */
const MESSAGES_PATH = '/api/chat/v4/posts';
const MARK_AS_READ_PATH = '/api/chat/v4/channels/members/me/view';
const VISITS_PATH = '/api/telehealth/v3/patients/me/reservations/';
const CHAT_SIGN_IN_PATH = '/api/telehealth/v1/chat/login/';

/**
 * Has no name filter, so a page must show a single text box when a test fills or reads it.
 * Playwright rejects such an action if several elements match.
 */
const textField = (page: Page) => page.getByRole('textbox');
/**
 * Searches inside lists, so the same words in a toast don't count as a message. Playwright treats
 * line breaks as spaces here, even with `exact`, so drafts of several lines can be found too.
 */
const chatMessage = (page: Page, text: string) => page.getByRole('list').getByText(text, { exact: true });

/**
 * Excluded from the accessibility check: the selected filter has the brand's purple. Its contrast is too low, but the
 * colour must not change.
 */
const SELECTED_FILTER_SELECTOR = '[aria-checked=true]';

test('a message that is written while waiting for the doctor can be sent when the consultation starts', async ({
  checkAccessibility,
  expectRequest,
  setClock,
  context,
  gateway,
  page,
  takeScreenshots,
  signIn,
  text,
}) => {
  // The copy button below needs the clipboard, and the browser may refuse access without these
  // permissions. Then the success message would not appear.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn({ now: NOW });
  // Counts anew at each call, so it can be polled now and called again after the requests were
  // cleared.
  const countVisitRequests = async () =>
    (await gateway.getRequests('GET', '/api/telehealth/v3/reservations/R105/')).length;
  await page.goto('/chat/R105');
  await expect(page.getByRole('heading', { name: 'سارا محمدی' })).toBeVisible();
  // At least three requests are needed, so loading the visit once is not enough. In this first
  // state the app must keep asking for the visit.
  await expect.poll(countVisitRequests).toBeGreaterThan(2);
  await expect(textField(page)).toHaveCount(0);
  await takeScreenshots('opening');

  await simulateChatEvent(gateway, { code: 'R105', status: 'waiting_for_doctor' });
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText('02:00:00');
  // Moving the clock to 12:01 must take one minute off the two hours, so 02:00:00 becomes 01:59:00
  // without real waiting.
  await setClock('2025-12-22T12:01:00+03:30');
  await expect(timer).toHaveText('01:59:00');
  // Forget the requests so far. The count of zero further down then covers just the waiting state,
  // in which the app must not keep requesting the visit.
  await gateway.clearRequests();
  // Tools that record the user's screen skip elements with this class and attribute. Chats must never be recorded.
  const elementsHiddenFromRecording = page.locator('.ym-hide-content[data-openreplay-hidden]');
  await expect(elementsHiddenFromRecording.getByRole('timer')).toBeVisible();
  await expect(elementsHiddenFromRecording.getByRole('textbox')).toBeVisible();
  await checkAccessibility();
  await clickButton(page, 'کپی');
  await expect(text('پیام با موفقیت کپی شد.')).toBeVisible();
  // The field is already filled with a form whose first line is the label for the age, with
  // nothing after it. The test adds 31 to that line and keeps the others, so the draft has text
  // from both the app and the user.
  await expect(textField(page)).toHaveValue(/^سن:\n/);
  const draftText = (await textField(page).inputValue()).replace('سن:', 'سن: 31');
  await textField(page).fill(draftText);
  expect(await countVisitRequests()).toBe(0);

  await simulateChatEvent(gateway, { code: 'R105', status: 'chatting' });
  await expect(timer).toHaveCount(0);
  // The change from waiting to chatting replaces the timer, but it must not reset the text field.
  await expect(textField(page)).toHaveValue(draftText);
  // Close the connection right before sending. The message goes out as a POST request, so it must
  // arrive anyway, and reconnecting must not add a second copy.
  await simulateChatEvent(gateway, { sockets: 'close' });
  await clickButton(page, 'ارسال');
  await expectRequest('POST', MESSAGES_PATH);
  await expect(chatMessage(page, draftText)).toHaveCount(1);
  await expect(textField(page)).toHaveValue('');
  // A message that arrives now shows that the chat receives updates again after the closed
  // connection. The draft is counted once more afterwards, because a reload could have added it
  // twice.
  await simulateChatEvent(gateway, { code: 'R105', say: 'سلام' });
  await expect(chatMessage(page, 'سلام')).toHaveCount(1);
  await expect(chatMessage(page, draftText)).toHaveCount(1);
  await expect(page.getByText('__CHAT_STARTED__')).toHaveCount(0);
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
});

test('if a consultation starts while its visit is loading, the chat opens with the text field', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  // Not awaited yet: the promise must be waiting before the page opens, or the request could pass
  // unnoticed. It resolves to a function that releases the held response.
  const responseDelayed = delayResponses(page, /\/reservations\/R100\//);
  // With `commit`, `goto` returns as soon as the navigation has started to receive the page. The
  // test can then act while the app is still loading.
  await page.goto('/chat/R100', { waitUntil: 'commit' });
  const releaseVisit = await responseDelayed;
  // The app must be connected before the event is sent, otherwise it could miss the start of the
  // consultation and the test would check something else.
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  // The response arrives after the event. Even if it still has the earlier status, it must not
  // bring back the timer or hide the text field.
  releaseVisit();
  await expect(textField(page)).toBeVisible();
  await expect(page.getByRole('timer')).toHaveCount(0);
});

test('the visit list updates when a consultation starts, when its messages are read, and when it ends', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  // A locator is evaluated again at each use, so this means whichever visit is first at that
  // moment, also after leaving the list and coming back.
  const firstVisit = page.getByRole('listitem').first();
  await expect(firstVisit).toContainText('در انتظار شروع مشاوره');
  await checkAccessibility(SELECTED_FILTER_SELECTOR);
  const newMessageLabel = page.getByText('پیام جدید', { exact: true });
  await expect(newMessageLabel).toHaveCount(1);
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  await expect(firstVisit).toContainText('در حال مشاوره');

  // Reading the messages removes the "new message" label. The app must know that without reloading the list.
  await gateway.clearRequests();
  await page.getByRole('link').filter({ has: newMessageLabel }).click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  await expectRequest('POST', MARK_AS_READ_PATH);
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  await expect(firstVisit).toBeVisible();
  await expect(newMessageLabel).toHaveCount(0);
  // One request comes from opening the chat and one from closing it, which makes two. Polling is
  // needed because the second may still be on its way when the list appears.
  await expect.poll(async () => (await gateway.getRequests('POST', MARK_AS_READ_PATH)).length).toBe(2);
  // The requests were cleared before the chat was opened. An empty result proves that the label
  // disappeared without loading the list again.
  expect(await gateway.getRequests('GET', VISITS_PATH)).toEqual([]);

  await simulateChatEvent(gateway, { code: 'R100', status: 'finished' });
  await expect(firstVisit).toContainText('پایان یافته');
  // The delay keeps the filtered list away for 700 ms. In that time the old list must stay
  // visible, which the next check could not observe with a fast response.
  await gateway.overrideResponse({ path: VISITS_PATH, delay: 700 });
  await page.getByRole('checkbox', { name: 'مشاوره‌های فعال' }).click();
  await expect(firstVisit).toContainText('پایان یافته');
  await expect(text('پایان یافته')).toHaveCount(0);
  // The finished visit could also be gone because the list is empty. A visible first visit rules
  // that out.
  await expect(firstVisit).toBeVisible();
});

test('a long visit list loads each page once, and an empty list shows a message', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/my-reservations/');
  await page.getByRole('checkbox', { name: 'مشاوره‌های پایان یافته' }).click();
  // Leaves out requests for other filters. The offsets come from the query string, so they are
  // strings and are compared with '0', '50' and '100'.
  const getOffsets = async () =>
    (await gateway.getRequests('GET', VISITS_PATH))
      .filter(({ query }) => query.status === 'ended')
      .map(({ query }) => query.offset);
  // The last of 123 visits. With offsets 0, 50 and 100, the first two pages hold 50 visits each
  // and the third holds the remaining 23.
  const lastVisit = page.locator('[aria-posinset="123"]');
  // Scrolling once can't reach the end, because more visits load on the way. Each attempt scrolls
  // again, and the short timeout of 300 ms ends a failed attempt quickly. The mouse must be over
  // the list, since the wheel scrolls what is under the pointer.
  await expect(async () => {
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 20_000);
    await expect(lastVisit).toBeVisible({ timeout: 300 });
  }).toPass();
  // Ignore repeated requests: each time the app connects to the chat server, it reloads the loaded pages.
  expect([...new Set(await getOffsets())]).toEqual(['0', '50', '100']);

  // Set before the reload, and for nine responses, so that the reload, the change of filter and
  // repeated requests all get an empty list.
  await gateway.overrideResponse({
    path: VISITS_PATH,
    body: { count: 0, next: null, results: [] },
    times: 9,
  });
  await page.reload();
  await expect(text('در حال حاضر مشاوره‌ای موجود نیست.')).toBeVisible();
  await page.getByRole('checkbox', { name: 'مشاوره‌های فعال' }).click();
  await expect(text('در حال حاضر مشاوره‌ی فعالی ندارید.')).toBeVisible();
});

/** Completes the survey about a visit. The survey must already be open. */
async function completeSurvey(page: Page) {
  // `nth` counts from zero, so this is the fourth star.
  await page.getByTestId('filledStar').nth(3).click();
  await clickButton(page, 'بعدی');
  await page.getByRole('checkbox').first().click();
  await clickButton(page, 'بعدی');
  // The answers can be radio buttons or checkboxes, depending on the question. `first` is needed
  // because a click must match one element.
  await page.getByRole('radio').or(page.getByRole('checkbox')).first().click();
  await page
    .getByRole('button', { name: /بعدی|ثبت/ })
    .last()
    .click();
}

test('rating a visit in its chat also removes the rating card from the clinic page', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.goto('/telehealth');
  const ratingCard = text('از آخرین مشاوره‌ات راضی بودی؟');
  await expect(ratingCard).toBeVisible();
  await clickButton(page, 'مشاوره‌های من، پیام جدید');
  await page.getByRole('link').filter({ hasText: 'پایان یافته' }).first().click();
  await expect(page).toHaveURL(/\/chat\/R102$/);
  await clickButton(page, 'ثبت بازخورد');
  await completeSurvey(page);
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  // Reconnecting reloads the visit, which is now rated. The open thank-you dialog must stay.
  const visitResponse = page.waitForResponse(/\/reservations\/R102\//);
  await simulateChatEvent(gateway, { sockets: 'close' });
  // Wait for the whole response, not just its headers. Otherwise the dialog could be closed before
  // the reloaded visit had a chance to affect it.
  await (await visitResponse).finished();
  await page.getByRole('dialog').getByRole('button', { name: 'بستن' }).last().click();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
  const goBack = () => page.getByRole('button', { name: 'بازگشت' }).last().click();
  // Go back inside the app instead of loading the clinic page again. A fresh load would fetch the
  // rating from the server and hide a card that the running app had failed to update.
  await goBack();
  await expect(page).toHaveURL(/my-reservations/);
  await goBack();
  await expect(text('چرا کلینیک میرولا؟')).toBeVisible();
  await expect(ratingCard).toHaveCount(0);
});

test('a message that seemed to fail is removed from the text field when it appears in the chat', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect(textField(page)).toBeVisible();
  // After connecting, the app loads the latest messages. Wait for that, because the test blocks these requests later.
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await gateway.waitUntilIdle();
  // The server saves the message, but the app can't notice it: the response is lost, the WebSocket sends no events, and
  // requests for the latest messages fail.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', lostPart: 'response' });
  const latestMessagesUrl = /\/channels\/\w+\/posts/;
  await page.route(latestMessagesUrl, (route) => route.abort());
  // Simulate the small height above an open keyboard. A long text must not push the send button off the screen.
  await page.setViewportSize({ width: 390, height: 420 });
  await textField(page).fill('بعد\n'.repeat(20));
  // The ratio of 1 requires the whole button to be visible, not just its edge.
  await expect(page.getByRole('button', { name: 'ارسال', exact: true })).toBeInViewport({ ratio: 1 });
  const unconfirmedMessage = 'درد دارم\nاز دیروز\nزیر شکم';
  await textField(page).fill(unconfirmedMessage);
  await textField(page).press('Enter');
  await expect(textField(page)).toHaveValue(unconfirmedMessage);
  // The error toast must not cover the text field.
  const toastText = page.getByTestId('Toast').getByText(/./);
  // Polled below, because the toast may still be moving. A missing box counts as 0, which would be
  // above any field, so the toast must be visible before this is used.
  const getToastBottom = async () => {
    const { y = 0, height = 0 } = (await toastText.boundingBox()) ?? {};
    return y + height;
  };
  await expect(toastText).toBeVisible();
  // If the field has no box, its top counts as 0. The toast can't end above that, so the check
  // fails instead of passing by accident.
  const { y: fieldTop = 0 } = (await textField(page).boundingBox()) ?? {};
  await expect.poll(getToastBottom).toBeLessThan(fieldTop);
  // Add a line to the text. When the message appears in the chat, only this line must stay in the text field.
  await textField(page).fill(`${unconfirmedMessage}\nخیلی`);
  // Lift the block before the new events. The app can then load the latest messages and find the
  // one that the server had saved.
  await page.unroute(latestMessagesUrl);
  await simulateChatEvent(gateway, { sockets: 'open' });
  await simulateChatEvent(gateway, { code: 'R101', say: 'سلام' });
  await expect(chatMessage(page, unconfirmedMessage)).toHaveCount(1);
  await expect(textField(page)).toHaveValue('خیلی');
});

test('sending a message again after its response was lost does not create a duplicate', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await gateway.waitUntilIdle();
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', lostPart: 'response' });
  const latestMessagesUrl = /\/channels\/\w+\/posts/;
  await page.route(latestMessagesUrl, (route) => route.abort());
  await textField(page).fill('درد دارم');
  await textField(page).press('Enter');
  await expect(textField(page)).toHaveValue('درد دارم');
  // The events are still muted, so the app has to find the saved message by requesting the latest
  // messages. With the block in place, the second attempt could not find it either.
  await page.unroute(latestMessagesUrl);
  await textField(page).press('Enter');
  await expect(chatMessage(page, 'درد دارم')).toHaveCount(1);
  // The single request is the first attempt. Pressing Enter again must recognise the saved message
  // instead of posting it a second time.
  expect(await gateway.getRequests('POST', MESSAGES_PATH)).toHaveLength(1);
  // Now the message is visible in the chat. Sending the same text again must create a second message.
  await textField(page).fill('درد دارم');
  await textField(page).press('Enter');
  // Equal text alone must not count as a duplicate. The first message is confirmed by now, so the
  // same words are a new message.
  await expect(chatMessage(page, 'درد دارم')).toHaveCount(2);
});

test('if sending fails after the chat was closed, the text is in the text field when the chat opens again', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  const activeVisit = page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first();
  await activeVisit.click();
  // The delay leaves time to close the chat before the failure arrives. Without it, the error
  // could appear while the chat is still open.
  await gateway.overrideResponse({ path: MESSAGES_PATH, method: 'POST', status: 500, delay: 700 });
  await textField(page).fill('درد دارم');
  await textField(page).press('Enter');
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  // The toast shows that sending has failed. Opening the chat before that would test a message
  // that is still being sent.
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await activeVisit.click();
  await expect(textField(page)).toHaveValue('درد دارم');
});

test('an upload continues while the chat is closed, and a quote disappears if its message is deleted', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  const activeVisit = page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first();
  await activeVisit.click();
  // Matches the upload address with or without a query, but not longer paths below it. For
  // example, `/api/chat/v4/files?x=1` matches and `/api/chat/v4/files/x` doesn't, so requests for
  // single files are not held.
  const uploadDelayed = delayResponses(page, /\/api\/chat\/v4\/files(\?|$)/);
  const fileChooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await fileChooser).setFiles([
    { name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) },
  ]);
  // The upload is now held, so it stays unfinished while the chat is closed and opened again.
  const finishUpload = await uploadDelayed;
  await expect(chatMessage(page, 'a.pdf')).toBeVisible();
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  await activeVisit.click();
  await expect(page).toHaveURL(/R104$/);
  // The cancel button shows that the reopened chat knows about the running upload.
  await expect(page.getByRole('button', { name: 'لغو ارسال یا دریافت' })).toBeVisible();
  await expect(chatMessage(page, 'a.pdf')).toHaveCount(1);
  finishUpload();
  await expect(page.getByRole('button', { name: 'ذخیره a.pdf' })).toBeVisible();
  // The finished message must take the place of the one shown during the upload, not appear next
  // to it.
  await expect(chatMessage(page, 'a.pdf')).toHaveCount(1);

  // Calls the control API directly because the test needs the ID of the new message to remove it
  // later.
  const { id } = await gateway.callControlApi<{ id: string }>('POST', 'chat', {
    code: 'R104',
    say: 'یک لحظه',
  });
  await chatMessage(page, 'یک لحظه').click({ button: 'right' });
  await clickButton(page, 'پاسخ');
  const cancelReplyButton = page.getByRole('button', { name: 'لغو پاسخ' });
  await expect(cancelReplyButton).toBeVisible();
  await simulateChatEvent(gateway, { code: 'R104', remove: id });
  await expect(cancelReplyButton).toHaveCount(0);
});

test('signing out during an upload shows a message that the file was not sent', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/profile');
  await clickButton(page, /مشاوره‌های من/);
  await page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first().click();
  // The upload takes a minute, but the app must show the message as soon as the user signs out. When the upload ends,
  // another user may already be signed in and would see the message.
  await gateway.overrideResponse({ path: '/api/chat/v4/files', method: 'POST', delay: 60_000 });
  const fileChooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await fileChooser).setFiles([
    { name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) },
  ]);
  await expect(chatMessage(page, 'a.pdf')).toBeVisible();
  // Go back step by step, first to the visit list and then to the profile. Loading the profile
  // with `goto` would restart the app and end the upload.
  for (const url of [/my-reservations/, /profile$/]) {
    await page.getByRole('button', { name: 'بازگشت' }).last().click();
    await expect(page).toHaveURL(url);
  }
  await signOut(page);
  await expect(page).toHaveURL(/\/join$/);
  // The toast must name the file that was not sent. It must not ask the user, who has signed out, to sign in again.
  await expect(page.getByTestId('Toast')).toHaveText(/a\.pdf/);
});

test('messages that were read in an open chat are not marked as new after a restart', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect(textField(page)).toBeVisible();
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await gateway.waitUntilIdle();
  // Opening the chat also marks it as read. Once that has settled, clear it, so that the one
  // request expected below belongs to the new message.
  await gateway.clearRequests();
  await simulateChatEvent(gateway, { code: 'R101', say: 'سلام' });
  await expect(chatMessage(page, 'سلام')).toBeVisible();
  await expect.poll(() => gateway.getRequests('POST', MARK_AS_READ_PATH)).toHaveLength(1);
  // Load another page without closing the chat first, as if the user had closed the app. Closing the chat would mark it
  // as read a second time, which could hide that the first time had no effect.
  await page.goto('/my-reservations/');
  // Wait for the list before checking that the label is absent. On an empty page that check would
  // pass at once.
  await expect(page.getByRole('listitem').first()).toBeVisible();
  await gateway.waitUntilIdle();
  await expect(page.getByText('پیام جدید', { exact: true })).toHaveCount(0);
});

test('the last visit can be rated only once', async ({ page, signIn, text }) => {
  await signIn({ now: NOW });
  await page.goto('/telehealth');
  const ratingCard = text('از آخرین مشاوره‌ات راضی بودی؟');
  await expect(ratingCard).toBeVisible();
  await clickButton(page, 'ثبت نظر');
  await completeSurvey(page);
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await expect(ratingCard).toHaveCount(0);
  await page.getByRole('button', { name: 'بستن' }).last().click();
  await expect(text('ممنون که نظرت را گفتی')).toHaveCount(0);
  // Checked a second time, because closing the dialog must not bring the card back.
  await expect(ratingCard).toHaveCount(0);
  // Loads the app again, so the rating must come from the server and not from the memory of the
  // running app.
  await page.goto('/chat/R102');
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
  await expect(page.getByRole('button', { name: 'ثبت بازخورد' })).toHaveCount(0);
});

test('links in a message open their pages, and their URLs are not sent to analytics', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  const appUrl = `${gateway.origin}/calendar`;
  // Contains the app's address in its query. Looking for that address anywhere in the URL would
  // wrongly treat this as a link into the app.
  const externalUrl = `https://other.example/?next=${appUrl}`;
  // The encoded space must reach the iframe unchanged. The single `%` at the end is not valid
  // encoding, so `decodeURIComponent` would throw an error on this URL.
  const encodedUrl = 'https://other.example/a%20b?c=%';
  for (const say of [appUrl, externalUrl, encodedUrl, 'javascript:alert(1)'])
    await simulateChatEvent(gateway, { code: 'R101', say });
  // This text was sent last. When it is visible, the check that it did not become a link means
  // something.
  await expect(chatMessage(page, 'javascript:alert(1)')).toBeVisible();
  await expect(page.getByRole('link', { name: 'javascript' })).toHaveCount(0);
  for (const url of [externalUrl, encodedUrl]) {
    await page.getByRole('link', { name: url, exact: true }).click();
    await expect(page).toHaveURL(/\/browser-link\//);
    await expect(page.locator('iframe')).toHaveAttribute('src', url);
    await expect(page.getByText('\u200eother.example', { exact: true })).toBeVisible();
    await page.goBack();
  }
  const analyticsText = JSON.stringify(await gateway.getTelemetryRecords('analytics'));
  // Proves that opening the links was recorded at all. Without it, the checks for absent text
  // could pass on empty records.
  expect(analyticsText).toContain('BrowserLink');
  // Also looks for the Base64 form. The text has 21 characters, a multiple of three, so its 28
  // encoded characters have no padding and would also begin the encoded form of any longer URL
  // that starts with it.
  for (const privateText of ['other.example', btoa('https://other.example')])
    expect(analyticsText).not.toContain(privateText);
  await page.getByRole('link', { name: appUrl, exact: true }).click();
  await expect(page).toHaveURL(appUrl);
});

test('opening a visit signs in to the chat server if the sign-in at the start has failed', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  // The app tries each GET request up to three times. Let all attempts of the first sign-in fail.
  await gateway.overrideResponse({ path: CHAT_SIGN_IN_PATH, status: 500, times: 3 });
  await page.goto('/chat/R101');
  // The three failures are used up, so the next sign-in can succeed. The long timeout leaves room
  // for the attempts before it.
  await expect(chatMessage(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible({ timeout: 15_000 });
});

test('if the chat server fails, the visit offers a retry and one crash report is sent', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ now: NOW });
  // 99 failures outlast the automatic attempts, so the app has to give up and offer the retry.
  await gateway.overrideResponse({ path: CHAT_SIGN_IN_PATH, status: 500, times: 99 });
  await page.goto('/chat/R101');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible({ timeout: 15_000 });
  // Other crash reports may exist, so keep those with the text of this error. Each report is
  // turned into a string to search it at any depth.
  const getChatErrorReports = async () =>
    (await gateway.getTelemetryRecords<object>('crashes'))
      .map((report) => JSON.stringify(report))
      .filter((report) => report.includes('Failed to initialize'));
  await expect.poll(getChatErrorReports).toHaveLength(1);
  expect(String(await getChatErrorReports())).not.toContain(accessToken);

  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(chatMessage(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
});

test('if the chat server rejects its own tokens, the visit shows an error and stops requesting new ones', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  // The sign-in itself succeeds with this body, but the chat server doesn't know the token. This
  // differs from the test above, where the sign-in request fails.
  const body = { token: 'unknown', user_id: 'me', team_id: 'team' };
  await gateway.overrideResponse({ path: CHAT_SIGN_IN_PATH, times: 999, body });
  await page.goto('/chat/R101');
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  // One request for the first token and one for a replacement. After the second rejection the app
  // must stop, although the override would answer 999 requests.
  expect(await gateway.getRequests('GET', CHAT_SIGN_IN_PATH)).toHaveLength(2);

  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(chatMessage(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
});

test('tapping a quote scrolls to the original message, and a button scrolls back to the latest one', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  const quotedMessage = page.getByRole('button', { name: 'سلام خانم دکتر، وقتتون بخیر.' });
  await quotedMessage.click();
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();

  // The upload must start at once, although the new message is far below the visible part of the list.
  const fileChooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await fileChooser).setFiles([
    { name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) },
  ]);
  await expectRequest('POST', '/api/chat/v4/files');
  // Starting an upload must not move the list away from the message that the user is reading.
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();
  await clickButton(page, 'رفتن به آخرین پیام');
  await expect(chatMessage(page, 'a.pdf')).toBeInViewport();

  // After scrolling up only a little, the button stays hidden. It must appear when a new message arrives, because the
  // list doesn't scroll to that message.
  const scrollToLatestMessageButton = page.getByRole('button', { name: 'رفتن به آخرین پیام' });
  await expect(scrollToLatestMessageButton).toBeHidden();
  // Puts the pointer over the list, because the wheel scrolls what is under it. A negative value
  // scrolls up, here by 150 pixels.
  await chatMessage(page, 'a.pdf').hover();
  await page.mouse.wheel(0, -150);
  await expect(chatMessage(page, 'a.pdf')).not.toBeInViewport();
  // Wait until the list has stopped moving. `toBeHidden` passes at once, so during the scrolling
  // it could miss a button that appears at the end.
  await getStableBox(chatMessage(page, 'a.pdf'));
  await expect(scrollToLatestMessageButton).toBeHidden();
  await simulateChatEvent(gateway, { code: 'R101', say: 'رسید، ممنون' });
  await scrollToLatestMessageButton.click();
  await expect(chatMessage(page, 'رسید، ممنون')).toBeInViewport();
  await expect(scrollToLatestMessageButton).toBeHidden();
});

test('the list of similar doctors starts at the right edge and opens their profiles', async ({
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/doctor-detail/12/5');
  await expect(page.getByRole('heading', { name: 'متخصصان مشابه' })).toBeAttached();
  const doctorCard = page.getByRole('link', { name: 'نسرین رضایی' });
  await doctorCard.scrollIntoViewIfNeeded();
  // The right edge is the left position plus the width. A card without a box gives 0, so it fails
  // the check for more than 350.
  const getRightEdge = async () => {
    const { x = 0, width = 0 } = (await doctorCard.boundingBox()) ?? {};
    return x + width;
  };
  await expect.poll(getRightEdge).toBeGreaterThan(350);
  await doctorCard.click();
  await expect(page.getByRole('heading', { name: /نسرین رضایی/ }).last()).toBeVisible();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/9$/);
});
