/*
 * These browser tests cover the ways to get help: the FAQ, the form for a message to support, and
 * the support chat. The FAQ and form tests make the gateway reject or delay a response before the
 * action that triggers the request, then compare what the page shows with what was sent. The chat
 * runs in an iframe with a simulated SDK, whose calls arrive at the gateway as ordinary POST
 * requests. The helpers turn these requests back into a list of calls, so a test can check their
 * order and arguments.
 */
import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const CONTACT_SUPPORT_LABEL = 'ارتباط با پشتیبانی';
/**
 * The same text names the button that opens the chat, the dialog around it and the title of its
 * iframe. A change of the label affects the lookup of all three.
 */
const CHAT_LABEL = 'اینجاییم!';

const questionButton = (page: Page, name: string) =>
  page.getByRole('button', { name: createTextPattern(name) });
const categoryCheckbox = (page: Page, name: string) =>
  page.getByRole('checkbox', { name: createTextPattern(name) });
/**
 * A frame locator is resolved again at each use. A field that was looked up through it therefore
 * stays usable after the iframe was removed and a new one was created.
 */
const chatFrame = (page: Page) => page.frameLocator(`iframe[title="${CHAT_LABEL}"]`);
const closeChat = (page: Page) => chatFrame(page).getByRole('button', { name: 'بستن گفتگو' }).click();

/**
 * A call such as { call: 'toggle', values: ['open'] } becomes ['toggle', 'open'] in
 * getCallsByName, which is the form the tests compare.
 */
type ChatSdkCall = { call: string; values: unknown[] };
/** Returns the app's calls to the support chat's SDK, in order. The simulated SDK reports them to the gateway. */
const getChatSdkCalls = async (gateway: Gateway): Promise<ChatSdkCall[]> =>
  (await gateway.getRequests('POST', '/gapify/calls')).map(({ body }) => JSON.parse(body));
/** Returns the calls with these names, each as a list of its name and arguments. */
const getCallsByName = async (gateway: Gateway, ...callNames: string[]) =>
  (await getChatSdkCalls(gateway))
    .filter(({ call: callName }) => callNames.includes(callName))
    .map(({ call: callName, values: callArguments }) => [callName, ...callArguments]);

test('the FAQ filters questions by category, expands answers and opens their links', async ({
  checkAccessibility,
  expectRequest,
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // The route is set on the context, not on the page, because the link opens in a new tab, which
  // the routes of this page don't cover.
  await context.route('https://example.org/**', (route) => route.fulfill({ body: 'cycle' }));
  // Only the first request for the questions fails. The page must then offer a retry, and that
  // second request succeeds.
  await gateway.overrideResponse({ path: 'v1/feedback/faqs/per-category/', status: 400, times: 1 });
  await page.goto('/faq');
  await clickButton(page, 'تلاش مجدد');
  await expect(categoryCheckbox(page, 'تقویم و پریود')).toBeChecked();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(0);

  await questionButton(page, 'چرا پیش‌بینی پریود من درست نیست؟').click();
  // The comparison with a list of one ID also proves that opening the answer sent a single event.
  // It polls because the event can arrive later than the click returns.
  await expect
    .poll(async () =>
      (await gateway.getAnalyticsEventProperties('faq_click')).map((properties) => properties?.id),
    )
    .toEqual([12]);
  await checkAccessibility();
  // The wait must start before the click. If it started afterwards, the tab could already be open
  // and its event would be missed.
  const newTabOpened = context.waitForEvent('page');
  await page.getByRole('link', { name: 'example.org' }).click();
  const newTab = await newTabOpened;
  await expect(newTab).toHaveURL('https://example.org/cycle');
  await newTab.close();

  await page.getByRole('link', { name: 'توضیحات تکمیلی بیشتر' }).click();
  await expect(page).toHaveURL(/\/browser\/faq\/12$/);
  // Any link can open a URL in this in-app browser page, so the app must not send the access token with the request.
  expect((await expectRequest('GET', '/api/v1/feedback/faq/12/page')).headers).not.toHaveProperty(
    'authorization',
  );
  await page.goBack();
  await categoryCheckbox(page, 'مشاوره و پرداخت').click();
  await expect(text('نوبت‌ها، گفتگو با پزشک و بازگشت وجه')).toBeVisible();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(0);
  // The second click on the selected category must not clear it, although it is a checkbox: one
  // category stays selected.
  await categoryCheckbox(page, 'مشاوره و پرداخت').click();
  await expect(categoryCheckbox(page, 'مشاوره و پرداخت')).toBeChecked();
  await questionButton(page, 'کد تخفیف را کجا وارد کنم؟').click();
  await expect.poll(() => gateway.getAnalyticsEventProperties('faq_click')).toHaveLength(2);
  // Two clicks on the category give one event, because the second click changed nothing.
  expect(await gateway.getAnalyticsEventProperties('faq_category_click')).toHaveLength(1);
});

test('a message to support is sent only once, with information about the app and the device', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/faq');
  await clickButton(page, CONTACT_SUPPORT_LABEL);
  const selectOption = async (fieldName: string, option: string) => {
    await page.getByRole('button', { name: fieldName }).click();
    await page.getByRole('dialog').getByRole('button', { name: option, exact: true }).click();
    // The next field can only be clicked when the dialog no longer covers the form.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await selectOption('موضوع*', 'گزارش باگ');
  await selectOption('کجای اپلیکیشن؟*', 'کلینیک');
  const emailField = page.getByRole('textbox', { name: 'ایمیل' });
  // HTML's own rule for email fields accepts an address like this, without a dot in the domain.
  // The form must be stricter, show its error and send nothing.
  await emailField.fill('a@b');
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('پرداخت باز نمی‌شود');
  await clickButton(page, 'ثبت پیام');
  await expect(text('ایمیل شما اشتباه است.')).toBeVisible();
  await checkAccessibility();
  expect(await gateway.getRequests('POST', '/api/v1/feedback/')).toEqual([]);

  await emailField.fill('sara۹۸@example.org ');
  // Both clicks run inside the page in one go. Playwright's own click waits until a button is
  // enabled, so two of them wouldn't test a fast double click.
  await page.getByRole('button', { name: 'ثبت پیام' }).evaluate((submitButton: HTMLElement) => {
    // Click twice before React renders again. The button isn't disabled yet at the second click.
    submitButton.click();
    submitButton.click();
  });
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  await expect(page).toHaveURL(/\/faq$/);
  await expect(categoryCheckbox(page, 'تقویم و پریود')).toBeVisible();
  const sentMessages = await gateway.getRequests('POST', '/api/v1/feedback/');
  // The list with one entry proves that the double click sent one message. The comparison is
  // exact, so an additional field in the body fails the test, too. Values that depend on the
  // browser are only checked by type.
  expect(sentMessages.map(({ body }) => body)).toEqual([
    {
      text: 'پرداخت باز نمی‌شود',
      user_email: 'sara98@example.org',
      category: 'report_problem',
      project: 'clinic',
      version: expect.stringMatching(/^\d+\.\d+\.\d+$/),
      system_name: expect.any(String),
      system_version: expect.any(String),
      device_type: 'web',
      notification_permission: expect.any(Boolean),
    },
  ]);
});

test('a message to support stays in the form if sending fails or if the user edits it meanwhile', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // The address is stored before the form opens. The test never types it, so its presence in the
  // request shows that the form took it from the profile.
  await gateway.callControlApi('POST', 'account', { profile: { email: 'sara@example.org' } });
  await page.goto('/support');
  const selectOption = async (fieldName: string, option: string) => {
    await page.getByRole('button', { name: fieldName }).click();
    await page.getByRole('dialog').getByRole('button', { name: option, exact: true }).click();
  };
  await selectOption('موضوع*', 'گزارش باگ');
  await selectOption('کجای اپلیکیشن؟*', 'کلینیک');
  // Only a bug report has a field for the part of the app. Another subject must remove the selected part.
  await selectOption('موضوع*', 'سایر');
  await expect(page.getByRole('button', { name: 'کجای اپلیکیشن؟*' })).toHaveCount(0);
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('سلام');
  // The form must show the text from the server's error and keep the message, so that the next
  // click can send it without typing it again.
  await gateway.overrideResponse({
    path: 'v1/feedback/',
    status: 400,
    body: { errors: { fa: 'بعدا دوباره بفرستید.' } },
  });
  await clickButton(page, 'ثبت پیام');
  await expect(text('بعدا دوباره بفرستید.')).toBeVisible();
  // The delay of one second leaves time to edit the text before the response arrives.
  await gateway.overrideResponse({ path: 'v1/feedback/', delay: 1000 });
  await clickButton(page, 'ثبت پیام');
  // Edit the text while the message is being sent. The form must stay open, because the new text isn't sent yet.
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('سلام، گوشی من نو است.');
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  const { body } = await expectRequest('POST', '/api/v1/feedback/');
  // The request holds the text from the moment of sending, not the edited one. The part of the app
  // that was selected earlier must be gone together with its field.
  expect(body).toMatchObject({ text: 'سلام', user_email: 'sara@example.org', category: 'other' });
  expect(body).not.toHaveProperty('project');
  // The edited text goes out with this second message. Now nothing is left unsent, so the form
  // closes.
  await clickButton(page, 'ثبت پیام');
  await expect(page).toHaveURL(/\/faq$/);
  expect((await expectRequest('POST', '/api/v1/feedback/')).body.text).toBe('سلام، گوشی من نو است.');
});

test('the support chat loads when it is first opened, and keeps its text when it is closed', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home');
  const chatButton = page.getByRole('button', { name: CHAT_LABEL });
  // While the button isn't rendered, boundingBox returns null. The width of 0 then lets the poll
  // go on instead of throwing an error.
  const getButtonWidth = async () => (await chatButton.boundingBox())?.width ?? 0;
  await expect.poll(getButtonWidth).toBeGreaterThan(100);
  // The distance is the viewport height minus the bottom edge of the button. In a viewport 800
  // pixels high, a button at y = 654 with a height of 56 gives 800 - 654 - 56 = 90. A missing
  // button gives the full height, so it can't be mistaken for one in position.
  const getDistanceToScreenBottom = async () => {
    const { y = 0, height = 0 } = (await chatButton.boundingBox()) ?? {};
    return Math.round((page.viewportSize()?.height ?? 0) - y - height);
  };
  // The button slides in from below the screen. Wait until it has reached its position.
  await expect.poll(getDistanceToScreenBottom).toBe(90);
  await checkAccessibility();
  // After a few seconds, the button hides its label and shrinks to a circle.
  await expect.poll(getButtonWidth, { timeout: 10_000 }).toBe(56);
  // Before the first click, nothing may be loaded from the path of the chat, not even its script.
  expect((await gateway.getRequests()).filter(({ path }) => path.startsWith('/gapify/'))).toEqual([]);

  await chatButton.click();
  const chatField = chatFrame(page).getByRole('textbox');
  await chatField.fill('سلام');
  // The account has no name here, so the phone number takes its place. Missing values are sent as
  // empty strings.
  const user = { name: '+989123456789', phone_number: '+989123456789', email: '', avatar_url: '' };
  // The list is limited to these three calls, so other calls of the SDK, such as probe, don't
  // disturb the comparison. Their order matters: the user must be set before the chat opens.
  const getCalls = () => getCallsByName(gateway, 'run', 'setUser', 'toggle');
  await expect.poll(getCalls).toEqual([
    ['run', expect.anything()],
    ['setUser', expect.any(Number), user],
    ['toggle', 'open'],
  ]);
  await closeChat(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // After closing, the focus returns to the button that opened the chat, so keyboard users keep
  // their place.
  await expect(chatButton).toBeFocused();
  await chatButton.click();
  await expect(chatField).toHaveValue('سلام');
  await closeChat(page);
  // The text survived because the chat was only hidden. A second run call would mean that the SDK
  // was started again.
  expect(await getCallsByName(gateway, 'run')).toHaveLength(1);

  await clickButton(page, 'تقویم');
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(chatButton).toHaveCount(0);
});

test('after signing out, the next user sees neither the name nor the text of the previous user in the support chat', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home');
  await clickButton(page, CHAT_LABEL);
  const chatField = chatFrame(page).getByRole('textbox');
  await chatField.fill('سلام');
  await closeChat(page);
  await page.getByRole('button', { name: /^پروفایل/ }).click();
  await signOut(page);
  await expect.poll(() => getCallsByName(gateway, 'reset')).toEqual([['reset']]);
  // The text of the previous user is inside the frame. Removing the frame makes sure that it can't
  // show up for the next user.
  await expect(page.locator('iframe')).toHaveCount(0);

  await page.getByRole('textbox', { name: 'شماره موبایل' }).fill('09350000000');
  await clickButton(page, 'ورود یا ثبت نام');
  const codeField = verificationCodeField(page);
  await expect(codeField).toBeVisible();
  // The code is read only after its field is visible, when the app has already asked for one.
  await codeField.fill(await gateway.getVerificationCode());
  // A new account starts with several questions. Skip them until the home page shows the chat button.
  const skipButton = page.getByRole('button', { name: 'رد کردن', exact: true });
  // Each round tries to skip one question and then looks for the chat button, for up to a second
  // each. The number of questions therefore needn't be known here.
  await expect(async () => {
    // In the last round there may be no question left to skip. The error is ignored so that the
    // check below still runs.
    await skipButton.click({ timeout: 1000 }).catch(() => {});
    await expect(page.getByRole('button', { name: CHAT_LABEL })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await clickButton(page, CHAT_LABEL);
  // This is the locator from the first user. It now finds the field in the new frame, which must
  // be empty.
  await expect(chatField).toHaveValue('');
  await expect(chatFrame(page).getByText('+989350000000')).toBeVisible();
});

test('the support chat shows names as plain text, reads no app data, and can always be closed', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // If they were inserted into HTML or a script without escaping, these characters would end a
  // script element or a quoted string. The chat must show them unchanged.
  const maliciousNames = { firstName: '</script><script>x', lastName: `"'` };
  await gateway.callControlApi('POST', 'account', { profile: maliciousNames });
  await page.goto('/home');
  await clickButton(page, CHAT_LABEL);
  await expect(
    chatFrame(page).getByText(`${maliciousNames.firstName} ${maliciousNames.lastName}`),
  ).toBeVisible();
  // The simulated SDK tries to read cookies and stored data of the app, and reports what it finds: nothing.
  await expect.poll(() => getCallsByName(gateway, 'probe')).toEqual([['probe']]);

  // The script is already loaded in the current page, so blocking it only has an effect after the
  // reload.
  await page.route('**/gapify/sdk.js', (route) => route.abort());
  await page.reload();
  const dialog = page.getByRole('dialog', { name: CHAT_LABEL });
  await clickButton(page, CHAT_LABEL);
  // This button belongs to the dialog itself. The one that closeChat uses is inside the frame and
  // depends on a chat that has loaded.
  await dialog.getByRole('button', { name: 'بستن' }).click();
  await expect(dialog).toHaveCount(0);
  await clickButton(page, CHAT_LABEL);
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog).toHaveCount(0);

  // The chat loads when its script is available again. Escape also closes it while the focus is inside its frame.
  await page.unroute('**/gapify/sdk.js');
  // The page isn't reloaded here, so the app must request the script again after the failed
  // attempts.
  await clickButton(page, CHAT_LABEL);
  // A key press inside an iframe doesn't bubble to the page around it. The frame has to pass it on
  // for the dialog to close.
  await chatFrame(page).getByRole('textbox').press('Escape');
  await expect(dialog).toHaveCount(0);
});
