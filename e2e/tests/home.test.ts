import { expect, test } from '../journey.ts';

type Sent = { name: string };

test('the banner and the short ways of the home page', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle' });
  await gateway.control('POST', 'account', { experiments: { assistScreen: { type: 'a' } } });
  for (const [role, name, address, event] of [
    ['link', 'پیشنهاد میرولا', /\/calendar$/, 'ad_banner_homepage_click'],
    ['button', 'تقویم', /\/calendar$/, 'calendar_hp_click'],
    ['button', 'دستیار هوشمند', /\/assist$/, 'assist_click'],
  ] as const) {
    await page.goto('/home');
    await page.getByRole(role, { name }).click();
    await expect(page).toHaveURL(address);
    await expect
      .poll(async () => (await gateway.received<Sent>('analytics')).map((sent) => sent.name))
      .toContain(event);
  }
});

test('a closed home page keeps its header alone', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle' });
  await gateway.control('POST', 'account', { flags: ['homeUnderConstruction'] });
  await page.goto('/home');
  await expect(text('صفحه در حال توسعه است.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'تقویم' })).toBeVisible();
  await expect(page.getByTestId('dial')).toHaveCount(0);
});
