import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, test } from '../fixtures.ts';

const START = '/api/survey/v1/visit/start/';
const NEXT = '/api/survey/v1/responses/1/next/';
/** The brand's purple, whatever its ground. */
const PURPLE = '[aria-checked=true]';
const WORDS = 'به من گوش نداد';

/** The survey about a visit, from its chat. */
const open = async (page: Page) => {
  await page.goto('/chat/R102');
  await clickButton(page, 'ثبت بازخورد');
};
const starOf = (page: Page, place: number) => page.getByTestId('filledStar').nth(place - 1);
const score = (page: Page) => page.getByRole('slider');
const option = (page: Page, place: number) => page.getByRole('checkbox').nth(place - 1);

test('she rates a visit, thinks again, says why and is thanked', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  test.slow();
  await signIn();
  await open(page);
  await expectRequest('POST', START, { integration_meta: { reservation_code: 'R102' } });
  await page.setViewportSize({ width: 667, height: 375 });
  await expect(starOf(page, 1)).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });
  await clickButton(page, 'بعدی');
  await expect(text('امتیاز بده')).toBeVisible();
  expect(await gateway.getRequests('POST', NEXT)).toEqual([]);

  const [first, fourth] = [await starOf(page, 1).boundingBox(), await starOf(page, 4).boundingBox()];
  expect(first?.x).toBeGreaterThan(fourth?.x ?? 0);
  await starOf(page, 4).click();
  await expect(text('«راضی بودم»')).toBeVisible();
  await starOf(page, 4).click();
  await expect(text('«نظری ندارم»')).toBeVisible();
  await expect(score(page)).toHaveValue('3');
  await checkAccessibility();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT, { numeric_answer: 3, question: 11 });

  await expect(page.getByRole('heading', { name: 'کدام‌ها برایت مهم‌تر بود؟' })).toBeFocused();
  const bar = page.getByRole('progressbar', { name: 'پیشرفت' });
  await expect(bar).toHaveAttribute('aria-valuenow', '33');
  await option(page, 2).click();
  await option(page, 1).click();
  await option(page, 3).click();
  await expect(text('حداکثر 2 گزینه انتخاب کنید.')).toBeVisible();
  await expect(option(page, 3)).not.toBeChecked();
  await checkAccessibility(PURPLE);
  await clickButton(page, 'قبلی');
  await expect(score(page)).toHaveValue('3');
  await expect(bar).toHaveAttribute('aria-valuenow', '33');
  await starOf(page, 2).click();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT, { numeric_answer: 2, question: 11 });
  await page.getByRole('textbox').fill(WORDS);
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT, { text_answer: WORDS, question: 13 });

  await expect(option(page, 1)).not.toBeChecked();
  await option(page, 2).click();
  await expect(option(page, 1)).not.toBeChecked();
  await option(page, 1).click();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT, { multi_choices: [2, 1], question: 12 });
  await page.getByRole('radio', { name: 'شاید' }).click();
  await clickButton(page, 'بعدی');
  await expectRequest('POST', NEXT, { selected_choice: 2, question: 14 });

  const thanks = page.getByRole('heading', { name: /ممنون/ });
  await expect(thanks).toBeVisible();
  expect((await expectRequest('GET', '/api/telehealth/v3/thank-you/')).query).toEqual({
    survey_slug: 'visit',
  });
  await checkAccessibility();
  await page.getByRole('button', { name: 'بستن' }).last().click();
  await expect(thanks).toBeHidden();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();

  await expect.poll(gateway.getAnalyticsEventNames).toContain('survey_complete');
  expect(await gateway.getAnalyticsEventNames()).toContain('survey_question_answer');
  expect(JSON.stringify(await gateway.getTelemetry())).not.toContain(WORDS);
});

test('what she has rated on another device thanks her at once', async ({ gateway, page, signIn, text }) => {
  const { access } = await signIn();
  await page.goto('/chat/R102');
  await button(page, 'ثبت بازخورد').waitFor();
  // The chat may read the visit again at any time, and would find it rated.
  await gateway.overrideResponse({ path: 'telehealth/v3/reservations/R102/', status: 500, times: 9 });
  await gateway.sendRequest(access, START, { integration_meta: { reservation_code: 'R102' } });
  for (const answer of [
    { question: 11, numeric_answer: 5 },
    { question: 12, multi_choices: [1] },
    { question: 14, selected_choice: 1 },
  ])
    await gateway.sendRequest(access, NEXT, answer);
  await clickButton(page, 'ثبت بازخورد');
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await button(page, 'بستن').last().click();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
});

test('a bad network takes nothing from her', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await open(page);
  await starOf(page, 4).click();
  await gateway.overrideResponse({ method: 'POST', path: NEXT, status: 500 });
  await clickButton(page, 'بعدی');
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(score(page)).toHaveValue('4');
  await clickButton(page, 'بعدی');
  await option(page, 1).click();

  await gateway.clearRequests();
  const held = delayResponses(page, new RegExp(NEXT));
  await clickButton(page, 'بعدی');
  const letGo = await held;
  await expect(page.getByRole('button', { name: 'قبلی' })).toBeDisabled();
  await clickButton(page, 'بعدی');
  await option(page, 2).click();
  await expect(option(page, 2)).not.toBeChecked();
  letGo();
  await expect(page.getByRole('radio').first()).toBeVisible();
  expect(await gateway.getRequests('POST', NEXT)).toHaveLength(1);

  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const refusal = { errors: { fa: 'این نظرسنجی بسته شده است.' } };
  await gateway.overrideResponse({ method: 'POST', path: START, status: 400, body: refusal });
  await clickButton(page, 'ثبت بازخورد');
  await expect(text(refusal.errors.fa)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a start that fails after she has left closes no other run', async ({ gateway, page, signIn }) => {
  await signIn();
  await gateway.overrideResponse({ method: 'POST', path: START, status: 400, delay: 4000 });
  const failure = page.waitForResponse((response) => response.status() === 400);
  await open(page);
  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await clickButton(page, 'ثبت بازخورد');
  await starOf(page, 4).click();
  await failure;
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await clickButton(page, 'بعدی');
  await expect(option(page, 1)).toBeVisible();
});

test('a keyboard is enough, also for ten stars', async ({ expectRequest, gateway, page, signIn }) => {
  await signIn();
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
  const rate = button(page, /به این کالا امتیاز دهید/).first();
  await rate.press('Enter');
  await expect(page.getByRole('heading', { name: question.text })).toBeFocused();
  await expect(page.getByTestId('filledStar')).toHaveCount(10);
  await page.keyboard.press('Tab');
  await expect(score(page)).toBeFocused();
  for (let times = 0; times < 7; times++) await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowRight');
  await expect(score(page)).toHaveAttribute('aria-valuetext', 'امتیاز 6 از 10');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expectRequest('POST', '/api/survey/v1/responses/a%20b/next/', { numeric_answer: 6, question: 21 });
  await expect(page.getByRole('heading', { name: /ممنون/ })).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(rate).toBeFocused();
});
