import { expect, test } from '../fixtures.ts';

test.use({ locale: 'en-US' });

for (const kept of [undefined, 'de'])
  test(`all texts are Persian in an English browser that has kept ${kept ?? 'nothing'}`, async ({
    page,
    seed,
    text,
  }) => {
    await seed({ now: '2025-12-22T10:30:00+03:30' });
    if (kept)
      await page.addInitScript((language) => localStorage.setItem('languageDetector', language), kept);
    await page.goto('/kit/texts');
    await expect(text('fa')).toBeVisible();
    await expect(text('دوشنبه 1 دی')).toBeVisible();
    const texts = await page.getByTestId('text').allTextContents();
    expect(texts.length).toBeGreaterThan(900);
    expect(texts.filter((shown) => /^[A-Z_]+\.|{{|undefined/.test(shown))).toEqual([]);
  });
