/*
 * These browser tests answer the surveys about a visit and about a product. A survey starts with
 * one request, and each answer is then sent on its own, with a response that brings the next
 * question or the end. The tests follow this exchange in the page and compare the sent answers,
 * including after a step back, a server error, a late response, or completion on another device.
 * Most of them start from the chat of the same visit, while the test with ten stars replaces the
 * server's responses to define its own question.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, test } from '../fixtures.ts';

const START_SURVEY_PATH = '/api/survey/v1/visit/start/';
/**
 * The number in the path is the ID of the response that the start request created. The test with
 * ten stars uses a different ID and therefore its own path.
 */
const NEXT_QUESTION_PATH = '/api/survey/v1/responses/1/next/';
/**
 * Excluded from the accessibility check: selected options have the brand's purple. Its contrast is too low, but the
 * colour must not change.
 */
const SELECTED_OPTION_SELECTOR = '[aria-checked=true]';
const FEEDBACK = 'به من گوش نداد';

/** Opens the chat of a finished visit and starts the survey about it. */
const openVisitSurvey = async (page: Page) => {
  await page.goto('/chat/R102');
  await clickButton(page, 'ثبت بازخورد');
};
/**
 * Positions count from 1, while nth counts from 0: position 4 becomes nth(3).
 */
const star = (page: Page, position: number) => page.getByTestId('filledStar').nth(position - 1);
const scoreSlider = (page: Page) => page.getByRole('slider');
const optionCheckbox = (page: Page, position: number) => page.getByRole('checkbox').nth(position - 1);

test('a survey can be corrected with the back button, saves each answer, and ends with a thank-you page', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  // The test walks through the complete survey and needs more time than the others. This call
  // triples its timeout.
  test.slow();
  await signIn();
  await openVisitSurvey(page);
  await expectRequest('POST', START_SURVEY_PATH, { integration_meta: { reservation_code: 'R102' } });
  // This is the size of a small phone held sideways. The ratio of 1 requires the star to be fully
  // visible in the low window.
  await page.setViewportSize({ width: 667, height: 375 });
  await expect(star(page, 1)).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });
  await clickButton(page, 'بعدی');
  await expect(text('امتیاز بده')).toBeVisible();
  // Without an answer, the button only shows a hint and must not send anything.
  expect(await gateway.getRequests('POST', NEXT_QUESTION_PATH)).toEqual([]);

  const [firstStar, fourthStar] = [await star(page, 1).boundingBox(), await star(page, 4).boundingBox()];
  // The stars run from right to left, so the first one has the larger x.
  expect(firstStar?.x).toBeGreaterThan(fourthStar?.x ?? 0);
  await star(page, 4).click();
  await expect(text('«راضی بودم»')).toBeVisible();
  // A second click on the selected star lowers the score by one, here from 4 to 3.
  await star(page, 4).click();
  await expect(text('«نظری ندارم»')).toBeVisible();
  await expect(scoreSlider(page)).toHaveValue('3');
  await checkAccessibility();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT_QUESTION_PATH, { numeric_answer: 3, question: 11 });

  await expect(page.getByRole('heading', { name: 'کدام‌ها برایت مهم‌تر بود؟' })).toBeFocused();
  const progressBar = page.getByRole('progressbar', { name: 'پیشرفت' });
  await expect(progressBar).toHaveAttribute('aria-valuenow', '33');
  await optionCheckbox(page, 2).click();
  await optionCheckbox(page, 1).click();
  // Two options are already selected, which is the limit. The third must stay unselected instead
  // of replacing one of them.
  await optionCheckbox(page, 3).click();
  await expect(text('حداکثر 2 گزینه انتخاب کنید.')).toBeVisible();
  await expect(optionCheckbox(page, 3)).not.toBeChecked();
  await checkAccessibility(SELECTED_OPTION_SELECTOR);
  await clickButton(page, 'قبلی');
  await expect(scoreSlider(page)).toHaveValue('3');
  // The step back doesn't lower the progress: it still shows 33, as on the second question.
  await expect(progressBar).toHaveAttribute('aria-valuenow', '33');
  // The lower score leads to another path through the survey. After 3 came question 12 with its
  // options, but after 2 comes question 13 with a text field, and question 12 follows later.
  await star(page, 2).click();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT_QUESTION_PATH, { numeric_answer: 2, question: 11 });
  await page.getByRole('textbox').fill(FEEDBACK);
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT_QUESTION_PATH, { text_answer: FEEDBACK, question: 13 });

  // The options selected before the step back were never sent, and they must be gone. The check
  // after the next click makes sure that the old selection doesn't return with it.
  await expect(optionCheckbox(page, 1)).not.toBeChecked();
  await optionCheckbox(page, 2).click();
  await expect(optionCheckbox(page, 1)).not.toBeChecked();
  await optionCheckbox(page, 1).click();
  await clickButton(page, 'بعدی');
  // The options are sent in the order of selection, not in the order on screen: 2 was clicked
  // before 1.
  await expectRequest('POST', NEXT_QUESTION_PATH, { multi_choices: [2, 1], question: 12 });
  await page.getByRole('radio', { name: 'شاید' }).click();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT_QUESTION_PATH, { selected_choice: 2, question: 14 });

  const thankYouHeading = page.getByRole('heading', { name: /ممنون/ });
  await expect(thankYouHeading).toBeVisible();
  expect((await expectRequest('GET', '/api/telehealth/v3/thank-you/')).query).toEqual({
    survey_slug: 'visit',
  });
  await checkAccessibility();
  await page.getByRole('button', { name: 'بستن' }).last().click();
  await expect(thankYouHeading).toBeHidden();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();

  await expect.poll(gateway.getAnalyticsEventNames).toContain('survey_complete');
  expect(await gateway.getAnalyticsEventNames()).toContain('survey_question_answer');
  // The user's own words must not reach the telemetry. The search covers all of its records as one
  // string, and it runs after the last event has arrived, so that it doesn't pass on incomplete
  // data.
  expect(JSON.stringify(await gateway.getTelemetry())).not.toContain(FEEDBACK);
});

test('a survey that was completed on another device opens with the thank-you page', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  // The token allows the test to send requests outside the page, as another device of the same
  // user would.
  const { access: accessToken } = await signIn();
  await page.goto('/chat/R102');
  // The button must be there before the responses are overridden below, because it depends on the
  // data of the visit.
  await button(page, 'ثبت بازخورد').waitFor();
  // Let the chat's requests for the visit fail. Otherwise it could find out that the visit is rated, and remove the
  // button that opens the survey.
  await gateway.overrideResponse({ path: 'telehealth/v3/reservations/R102/', status: 500, times: 9 });
  await gateway.sendRequest(accessToken, START_SURVEY_PATH, {
    integration_meta: { reservation_code: 'R102' },
  });
  // The answers go out one after the other. The score of 5 leads from question 11 straight to 12,
  // so there is no answer for 13.
  for (const answer of [
    { question: 11, numeric_answer: 5 },
    { question: 12, multi_choices: [1] },
    { question: 14, selected_choice: 1 },
  ])
    await gateway.sendRequest(accessToken, NEXT_QUESTION_PATH, answer);
  await clickButton(page, 'ثبت بازخورد');
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await button(page, 'بستن').last().click();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
});

test('a survey keeps the selected answer after a server error, and can be opened again after it was closed', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await openVisitSurvey(page);
  await star(page, 4).click();
  await gateway.overrideResponse({ method: 'POST', path: NEXT_QUESTION_PATH, status: 500 });
  await clickButton(page, 'بعدی');
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(scoreSlider(page)).toHaveValue('4');
  // The answer is sent again without another click on a star, so it must have survived the error.
  await clickButton(page, 'بعدی');
  await optionCheckbox(page, 1).click();

  // Earlier answers went to the same path. Without clearing them, the count of 1 below would be
  // wrong.
  await gateway.clearRequests();
  // The promise isn't awaited here. It resolves when a response is being held back, and that needs
  // the click on the next line.
  const responseDelayed = delayResponses(page, new RegExp(NEXT_QUESTION_PATH));
  await clickButton(page, 'بعدی');
  const releaseResponse = await responseDelayed;
  await expect(page.getByRole('button', { name: 'قبلی' })).toBeDisabled();
  // While the answer is on its way, neither a second click nor another option may have an effect.
  // Otherwise the answer on screen could differ from the one that was sent.
  await clickButton(page, 'بعدی');
  await optionCheckbox(page, 2).click();
  await expect(optionCheckbox(page, 2)).not.toBeChecked();
  releaseResponse();
  await expect(page.getByRole('radio').first()).toBeVisible();
  expect(await gateway.getRequests('POST', NEXT_QUESTION_PATH)).toHaveLength(1);

  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const errorBody = { errors: { fa: 'این نظرسنجی بسته شده است.' } };
  await gateway.overrideResponse({ method: 'POST', path: START_SURVEY_PATH, status: 400, body: errorBody });
  await clickButton(page, 'ثبت بازخورد');
  await expect(text(errorBody.errors.fa)).toBeVisible();
  // Without a first question there is nothing to show, so the failed start closes the dialog and
  // leaves only the message.
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('if a survey is closed and opened again, a late error of the first request does not close it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // Four seconds are enough to close the survey, open it again and select a star before the error
  // of the first request arrives.
  await gateway.overrideResponse({ method: 'POST', path: START_SURVEY_PATH, status: 400, delay: 4000 });
  // The wait is registered before the survey opens, so that the response can't be missed.
  const errorResponse = page.waitForResponse((response) => response.status() === 400);
  await openVisitSurvey(page);
  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await clickButton(page, 'ثبت بازخورد');
  await star(page, 4).click();
  await errorResponse;
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  // The error message has appeared, but the second survey must still accept the answer and go on.
  await clickButton(page, 'بعدی');
  await expect(optionCheckbox(page, 1)).toBeVisible();
});

test('a survey with ten stars can be completed with the keyboard', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // The ID is a string here, but the answer must contain it as a number, 21.
  const question = { id: '21', question_type: 'range', text: 'چقدر راضی بودی؟', max_value: 10 };
  await gateway.overrideResponse({
    method: 'POST',
    path: '/api/survey/v1/product/start/',
    body: { response_id: 'a b', next_question: question },
  });
  await gateway.overrideResponse({
    method: 'POST',
    path: '/api/survey/v1/responses/a%20b/next/',
    body: { completed: true },
  });
  await page.goto('/order-details/SH-1077');
  const rateButton = button(page, /به این کالا امتیاز دهید/).first();
  // Opening the survey with the keyboard puts the focus on this button. The last line of the test
  // expects it back there.
  await rateButton.press('Enter');
  await expect(page.getByRole('heading', { name: question.text })).toBeFocused();
  await expect(page.getByTestId('filledStar')).toHaveCount(10);
  await page.keyboard.press('Tab');
  await expect(scoreSlider(page)).toBeFocused();
  // The slider runs from right to left, so the left arrow raises the score. Seven presses give 7,
  // and one press to the right lowers it to 6.
  for (let pressCount = 0; pressCount < 7; pressCount++) await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowRight');
  await expect(scoreSlider(page)).toHaveAttribute('aria-valuetext', 'امتیاز 6 از 10');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expectRequest('POST', '/api/survey/v1/responses/a%20b/next/', { numeric_answer: 6, question: 21 });
  await expect(page.getByRole('heading', { name: /ممنون/ })).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(rateButton).toBeFocused();
});
