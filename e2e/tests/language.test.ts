/*
 * Opens /kit/texts in an English browser, once without a stored language and once with German, and
 * checks that the texts are Persian and complete.
 */
import { expect, test } from '../fixtures.ts';

test.use({ locale: 'en-US' });

for (const storedLanguage of [undefined, 'de'])
  test(`all texts are Persian in an English browser, with the stored language ${storedLanguage ?? '(none)'}`, async ({
    page,
    seed,
    text,
  }) => {
    await seed({ now: '2025-12-22T10:30:00+03:30' });
    // The script runs before those of the page, so the app already finds the stored language when
    // it starts.
    if (storedLanguage)
      await page.addInitScript(
        (language) => localStorage.setItem('languageDetector', language),
        storedLanguage,
      );
    await page.goto('/kit/texts');
    await expect(text('fa')).toBeVisible();
    await expect(text('دوشنبه 1 دی')).toBeVisible();
    const texts = await page.getByTestId('text').allTextContents();
    expect(texts.length).toBeGreaterThan(900);
    // A missing translation would show its key, and a missing value its placeholder or "undefined".
    expect(texts.filter((shownText) => /^[A-Z_]+\.|{{|undefined/.test(shownText))).toEqual([]);
  });
