import type { Locator } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

test('an odd story or article costs its own place, and her cycle stays', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  const odd = { id: 1, title: { fa: 'عنوان' }, image: 5, cover: 5 };
  for (const path of ['v2/insights/suggestions/', 'v2/media/story/'])
    await gateway.overrideResponse({ path, body: [odd, { id: 2, title: 'خواب خوب' }] });
  await page.goto('/home');
  await expect(button(page, 'خواب خوب')).toHaveCount(2);
  await expect(page.getByTestId('dial')).toBeVisible();
});

for (const [what, answer] of [
  ['says nothing of her days', { body: { homepage: {}, calendar: null } }],
  ["can't be read", { status: 500 }],
] as const)
  test(`how she feels is saved while her cycle ${what}`, async ({ expectRequest, gateway, page, signIn }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/add-symptoms');
    const choice = page.getByRole('checkbox').first();
    await choice.click();
    await gateway.overrideResponse({ path: 'v2/period/', method: 'GET', times: 9, ...answer });
    await clickButton(page, 'ثبت علائم');
    await expectRequest('POST', '/api/v2/period/symptom/');
  });

test('what is no list is asked for again at her word', async ({ gateway, page, signIn, text }) => {
  await signIn();
  for (const [address, path, body] of [
    ['/reminders', 'v2/period/non-oc-reminder/', {}],
    ['/notifications', 'v1/notification/', { count: 3, results: {} }],
  ] as const) {
    await gateway.overrideResponse({ path, body });
    await page.goto(address);
    await clickButton(page, 'تلاش مجدد');
    await expect(text('تلاش مجدد')).toHaveCount(0);
  }
});

for (const [address, path, fields, submit] of [
  ['/reminder-details/1', '/api/v2/period/non-oc-reminder/1/', ['متن یادآوری', 'نام دارو'], 'ذخیره'],
  ['/address-detail/1', '/api/shop/v1/address/1/', ['پلاک', 'واحد'], 'ثبت آدرس'],
] as const)
  test(`a record that comes empty takes nothing off the form at ${address}`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto(address);
    const [written, other] = fields.map((name) => page.getByRole('textbox', { name, exact: true }));
    await written?.fill('77');
    const kept = (await other?.inputValue()) ?? '';
    expect(kept).not.toBe('');
    await gateway.clearRequests();
    await gateway.overrideResponse({ method: 'GET', path, body: {}, times: 2 });
    await clickButton(page, submit);
    // Read for the save, and once more after its failure.
    await expect.poll(() => gateway.getRequests('GET', path)).toHaveLength(2);
    await expect(button(page, submit)).toBeEnabled();
    await expect(written as Locator).toHaveValue('77');
    await expect(other as Locator).toHaveValue(kept);
    await clickButton(page, submit);
    await expect(page).not.toHaveURL(new RegExp(address));
    expect(await gateway.getRequests('PUT')).toHaveLength(1);
  });
