import { expect, test } from '../fixtures.ts';

const GROUND = { light: 'rgb(255, 255, 255)', dark: 'rgb(21, 18, 23)' };

test('a dark choice is dark from the first frame on, and "System" follows the device', async ({
  checkAccessibility,
  page,
}) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/kit/ground');
  await page.evaluate(() => {
    localStorage.setItem('@theme-preference', 'dark');
    localStorage.setItem('@theme', 'blue');
  });
  const root = page.locator('html');
  const shows = async (theme: keyof typeof GROUND) => {
    await expect(root).toHaveCSS('background-color', GROUND[theme]);
    await expect(root).toHaveCSS('color-scheme', theme);
  };

  // Before any script of the app has loaded.
  await page.route('**/*.js', (route) => route.abort());
  await page.goto('/kit/artwork', { waitUntil: 'commit' });
  await shows('dark');

  await page.unrouteAll();
  await page.goto('/kit/artwork');
  await page.getByLabel('Search icons').fill('APPLE');
  await expect(page.getByTestId('light').getByTestId('name')).toHaveText([
    /^Apple$/,
    /^AppleIos$/,
    /^AppleLogo/,
  ]);
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();
  await shows('dark');
  await expect.poll(() => page.evaluate(() => localStorage.getItem('@theme'))).toBeNull();

  await checkAccessibility();

  await page.getByRole('radio', { name: 'System' }).click();
  await shows('light');
  await page.emulateMedia({ colorScheme: 'dark' });
  await shows('dark');
  await page.emulateMedia({ colorScheme: 'light' });
  await shows('light');
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('@theme-preference')))
    .toBe('systemPreferences');
});

test('the faces draw Latin digits as Persian ones, in four weights', async ({ page }) => {
  await page.goto('/kit/artwork');
  await expect(page.getByTestId('type').first()).toBeVisible();
  const { unlike, weights } = await page.evaluate(async () => {
    const draw = async (face: string, text: string) => {
      const font = `80px "Vazir-${face}-FD"`;
      await document.fonts.load(font, text);
      const context = new OffscreenCanvas(700, 120).getContext('2d') as OffscreenCanvasRenderingContext2D;
      context.font = font;
      context.fillText(text, 20, 90);
      return context.getImageData(0, 0, 700, 120).data.filter((_, index) => index % 4 === 3);
    };
    const latin = await draw('Regular', '0123456789');
    const persian = await draw('Regular', '۰۱۲۳۴۵۶۷۸۹');
    const ink = latin.filter((alpha) => alpha > 128).length;
    const faces = ['Light', 'Regular', 'Medium', 'Bold'];
    return {
      unlike: latin.filter((alpha, index) => Math.abs(alpha - persian[index]) > 128).length / ink,
      weights: await Promise.all(
        faces.map(async (face) => (await draw(face, 'میرولا')).filter((alpha) => alpha > 128).length),
      ),
    };
  });
  expect(unlike).toBeLessThan(0.02);
  expect(weights).toEqual([...new Set(weights)].sort((one, other) => one - other));
});

test('the start fetches the Persian part of a face alone, and a foreign letter the rest', async ({
  page,
  signIn,
}) => {
  const fetched: string[] = [];
  page.on('request', (request) => {
    const [, part] = /Vazirmatn-FD-(\w+-\w+)-.*\.woff2$/.exec(request.url()) ?? [];
    if (part) fetched.push(part);
  });
  await signIn();
  await page.goto('/');
  await expect(page.getByTestId('dial')).toBeVisible();
  await expect.poll(() => fetched.sort()).toEqual(['Bold-persian', 'Medium-persian', 'Regular-persian']);
  await page.evaluate(() => document.fonts.load('1em "Vazir-Regular-FD"', 'é'));
  expect(fetched).toContain('Regular-rest');
});
