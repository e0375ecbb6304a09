import { copyFileSync, readdirSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { chromium } from '@playwright/test';
import UPNG from 'upng-js';
import { findOrInstallChromium } from './findOrInstallChromium.mjs';
import { ROOT } from './tools.mjs';

// Renders each SVG picture as a PNG file: "node scripts/pictures.mjs [name …]". Without names, it renders all
// pictures.
const IMAGES_FOLDER = join(ROOT, 'libs/ui/src/assets/images');
const MOBILE_FOLDER = join(ROOT, 'mobile');
/** The script fails if a PNG file has more bytes. */
const MAX_FILE_SIZE = 120_000;

// App icons, with the width of each PNG file in pixels. Files in "public" are for the web app, those in "phones" for
// the Android and iOS apps. "Full" fills the whole square, "Front" has no background.
const ICON_WIDTHS = {
  AppIcon: { 'public/icon-192.png': 192, 'public/icon-512.png': 512, 'public/images/notification.png': 192 },
  AppIconFull: {
    'public/apple-touch-icon.png': 180,
    'public/icon-maskable-512.png': 512,
    'phones/icon.png': 1024,
  },
  AppIconFront: { 'phones/icon-front.png': 1024 },
  AppIconFrontDark: { 'phones/icon-front-dark.png': 1024 },
  NotificationIcon: { 'phones/notification.png': 96 },
};

const browser = await chromium.launch({ executablePath: await findOrInstallChromium() });

/**
 * Renders an SVG file as a PNG file. `width` is the width of the PNG file and is only for app icons, whose SVG files
 * are 512 pixels wide. Other pictures get twice the size of their SVG file, for screens with a high pixel density.
 */
async function renderPicture(name, outputFile, width) {
  const page = await browser.newPage({ deviceScaleFactor: width ? width / 512 : 2 });
  // Serve all SVG files from the same origin. Otherwise a picture couldn't reference a part of another file.
  await page.route('**/*', (route) =>
    route.fulfill({
      path: join(IMAGES_FOLDER, new URL(route.request().url()).pathname),
      contentType: 'image/svg+xml',
    }),
  );
  await page.goto(`http://pictures/${name}.svg`);
  const screenshot = UPNG.decode(await page.locator('svg').first().screenshot({ omitBackground: true }));
  await page.close();
  // Limit the picture to 256 colours, which halves the file size. Flat drawings look the same.
  const png = UPNG.encode([UPNG.toRGBA8(screenshot)[0]], screenshot.width, screenshot.height, 256);
  writeFileSync(outputFile, Buffer.from(png));
  console.log(
    `${basename(outputFile)}: ${screenshot.width} × ${screenshot.height}, ${Math.ceil(png.byteLength / 1000)} kB`,
  );
  if (png.byteLength > MAX_FILE_SIZE) {
    console.error(
      `${basename(outputFile)} is larger than ${MAX_FILE_SIZE / 1000} kB. Simplify the SVG file.`,
    );
    process.exitCode = 1;
  }
}

const requestedNames = process.argv.slice(2);
const names = readdirSync(IMAGES_FOLDER)
  .filter((file) => file.endsWith('.svg'))
  .map((file) => basename(file, '.svg'))
  .filter((name) => !requestedNames.length || requestedNames.includes(name));
for (const name of names) {
  const iconFiles = Object.entries(ICON_WIDTHS[name] ?? {});
  if (!iconFiles.length) await renderPicture(name, join(IMAGES_FOLDER, `${name}.png`));
  for (const [file, width] of iconFiles) await renderPicture(name, join(MOBILE_FOLDER, file), width);
}
copyFileSync(join(IMAGES_FOLDER, 'Logo.svg'), join(MOBILE_FOLDER, 'public/favicon.svg'));
await browser.close();
