/*
 * Checks what the app derives from the recorded cycles: the countdown on the home page, the cycle
 * lengths in the analysis and the delay of a late period. The second test also follows saved
 * symptoms from the form to the calendar of the next day, and counts how often the cycle data is
 * fetched on the way.
 */
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

const PERIOD_PATH = '/api/v2/period/';

test('the home page counts the days to ovulation, and the analysis shows the length of past cycles', async ({
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await page.goto('/analysis');
  // An array makes this check the number and order of the buttons too: exactly four, in this
  // sequence.
  await expect(button(page, /^نمایش جزئیات/)).toHaveText([/28/, /28/, /31/, /26/]);
});

test('saved symptoms appear at once and stay visible the next day, even if the period is late', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await expect(text('3 روز تاخیر در پریود')).toBeVisible();
  await text('ثبت علائم امروز').click();
  for (const name of ['خوشحال', 'آرام', 'کم‌خوابی'])
    await page.getByRole('checkbox', { name, exact: true }).click();
  // Drops the requests from loading the page, so that the count below starts with saving.
  await gateway.clearRequests();
  await clickButton(page, 'ثبت علائم');
  await expectRequest('POST', `${PERIOD_PATH}symptom/`, {
    '2025-12-22': { mood: [2, 1], sleep_condition: [2] },
  });
  await expect(text('ویرایش علائم امروز')).toBeVisible();
  // Before saving, the app fetches the cycle data once, so that it doesn't overwrite changes from other devices. After
  // saving, it must not fetch this data again.
  expect(await gateway.getRequests('GET', PERIOD_PATH)).toHaveLength(1);

  await returnToTab('2025-12-23T08:00:00+03:30');
  await expect(text('4 روز تاخیر در پریود')).toBeVisible();
  await clickButton(page, 'تقویم');
  // The space before the 1 keeps the pattern from matching days such as 11 or 21.
  await button(page, / 1 دی.*علائم ثبت شده/).click();
  await expect(page.getByRole('dialog')).toContainText(/خوشحال.*آرام.*کم‌خوابی/s);
});
