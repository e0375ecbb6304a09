/*
 * Checks how the app looks: the theme at the start and after a change, the glyphs and weights of
 * the fonts, and which font files are loaded. The theme is read from the computed style of the
 * root element, the glyphs from pixels drawn on a canvas, and the font files from the requests of
 * the page.
 */
import { expect, test } from '../fixtures.ts';

const BACKGROUND_COLORS = { light: 'rgb(255, 255, 255)', dark: 'rgb(21, 18, 23)' };

test('a saved dark theme applies before the app starts, and "System" follows the device', async ({
  checkAccessibility,
  page,
}) => {
  // The device is light, so a dark page can only come from the saved preference.
  await page.emulateMedia({ colorScheme: 'light' });
  // `localStorage` belongs to an origin, so a page of the app must be open before the values can
  // be set.
  await page.goto('/kit/healthCheck');
  await page.evaluate(() => {
    localStorage.setItem('@theme-preference', 'dark');
    localStorage.setItem('@theme', 'blue');
  });
  const root = page.locator('html');
  const expectTheme = async (theme: keyof typeof BACKGROUND_COLORS) => {
    await expect(root).toHaveCSS('background-color', BACKGROUND_COLORS[theme]);
    await expect(root).toHaveCSS('color-scheme', theme);
  };

  // Block all scripts. Without the app's code, the page must already be dark, or it would flash white at each start.
  await page.route('**/*.js', (route) => route.abort());
  // Continue as soon as the document starts to arrive, because the page can't finish starting
  // without its scripts.
  await page.goto('/kit/artwork', { waitUntil: 'commit' });
  await expectTheme('dark');

  await page.unrouteAll();
  await page.goto('/kit/artwork');
  await page.getByLabel('Search icons').fill('APPLE');
  // The list must contain exactly these three names in this order. The search ignores upper and
  // lower case.
  await expect(page.getByTestId('light').getByTestId('name')).toHaveText([
    /^Apple$/,
    /^AppleIos$/,
    /^AppleLogo/,
  ]);
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();
  await expectTheme('dark');
  // Earlier versions of the app stored their theme under this key. The app deletes it at the start.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('@theme'))).toBeNull();

  await checkAccessibility();

  await page.getByRole('radio', { name: 'System' }).click();
  await expectTheme('light');
  // The open page must follow the device without a reload.
  await page.emulateMedia({ colorScheme: 'dark' });
  await expectTheme('dark');
  await page.emulateMedia({ colorScheme: 'light' });
  await expectTheme('light');
  // The choice itself is stored, not the theme that it currently results in.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('@theme-preference')))
    .toBe('systemPreferences');
});

test('the fonts draw Latin digits as Persian digits, in four weights', async ({ page }) => {
  await page.goto('/kit/artwork');
  await expect(page.getByTestId('type').first()).toBeVisible();
  const { differenceRatio, filledPixelCounts } = await page.evaluate(async () => {
    const getAlphaValues = async (weight: string, text: string) => {
      const font = `80px "Vazir-${weight}-FD"`;
      // A canvas doesn't wait for fonts and would draw with a fallback. The text decides which
      // subset is loaded.
      await document.fonts.load(font, text);
      const context = new OffscreenCanvas(700, 120).getContext('2d') as OffscreenCanvasRenderingContext2D;
      context.font = font;
      context.fillText(text, 20, 90);
      // A pixel has four bytes, and the fourth is its opacity. The canvas starts transparent, so
      // only drawn glyphs have a value above 0.
      return context.getImageData(0, 0, 700, 120).data.filter((_, index) => index % 4 === 3);
    };
    const latinDigits = await getAlphaValues('Regular', '0123456789');
    const persianDigits = await getAlphaValues('Regular', '۰۱۲۳۴۵۶۷۸۹');
    const filledPixelCount = latinDigits.filter((alpha) => alpha > 128).length;
    // The order from light to bold matters, because the counts are expected to rise in it.
    const weights = ['Light', 'Regular', 'Medium', 'Bold'];
    // The difference is relative to the drawn pixels, as the many blank ones would hide it: 300
    // different pixels of 10,000 drawn give 0.03, which is too much. If nothing is drawn, 0 / 0 is
    // `NaN` and the check fails.
    return {
      differenceRatio:
        latinDigits.filter((alpha, index) => Math.abs(alpha - persianDigits[index]) > 128).length /
        filledPixelCount,
      filledPixelCounts: await Promise.all(
        weights.map(
          async (weight) => (await getAlphaValues(weight, 'میرولا')).filter((alpha) => alpha > 128).length,
        ),
      ),
    };
  });
  expect(differenceRatio).toBeLessThan(0.02);
  // Each heavier weight must fill more pixels. Two equal numbers would mean that a font is missing.
  expect(filledPixelCounts).toEqual([...new Set(filledPixelCounts)].sort((first, second) => first - second));
});

test('the start loads only the Persian subset of the fonts, and a foreign letter loads the rest', async ({
  page,
  signIn,
}) => {
  const loadedSubsets: string[] = [];
  page.on('request', (request) => {
    // For example, `Vazirmatn-FD-Bold-persian-x1.woff2` gives `Bold-persian`. Other requests give
    // `undefined` and are skipped.
    const [, subset] = /Vazirmatn-FD-(\w+-\w+)-.*\.woff2$/.exec(request.url()) ?? [];
    if (subset) loadedSubsets.push(subset);
  });
  await signIn();
  await page.goto('/');
  await expect(page.getByTestId('dial')).toBeVisible();
  // The files can arrive in any order, so sort them. The list also shows that the light weight
  // isn't loaded at the start.
  await expect
    .poll(() => loadedSubsets.sort())
    .toEqual(['Bold-persian', 'Medium-persian', 'Regular-persian']);
  // The promise resolves after the font has loaded, so its request is already in the list.
  await page.evaluate(() => document.fonts.load('1em "Vazir-Regular-FD"', 'é'));
  expect(loadedSubsets).toContain('Regular-nonPersian');
});
