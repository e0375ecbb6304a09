import { copyFileSync, readdirSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { chromium } from '@playwright/test';
import UPNG from 'upng-js';
import { findChromium } from './findChromium.mjs';
import { ROOT } from './tools.mjs';

// Renders the bitmaps from the SVG files beside them: "node scripts/pictures.mjs [name …]".
const IMAGES = join(ROOT, 'libs/ui/src/assets/images');
const MOBILE = join(ROOT, 'mobile');
const HEAVIEST = 120_000;

// The icons of the installed app, each in its own width: "public" goes to the web build's root, "phones" into the apps.
const ICONS = {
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

const browser = await chromium.launch({ executablePath: await findChromium() });

/** Every other picture states its largest size on a screen, and is rendered at twice that. */
async function render(name, file, width) {
  const page = await browser.newPage({ deviceScaleFactor: width ? width / 512 : 2 });
  // One origin for all files, so that a drawing can use a part of another.
  await page.route('**/*', (route) =>
    route.fulfill({
      path: join(IMAGES, new URL(route.request().url()).pathname),
      contentType: 'image/svg+xml',
    }),
  );
  await page.goto(`http://pictures/${name}.svg`);
  const picture = UPNG.decode(await page.locator('svg').first().screenshot({ omitBackground: true }));
  await page.close();
  // Flat drawings need no more than 256 colours, and weigh half.
  const bitmap = UPNG.encode([UPNG.toRGBA8(picture)[0]], picture.width, picture.height, 256);
  writeFileSync(file, Buffer.from(bitmap));
  console.log(
    `${basename(file)}: ${picture.width} × ${picture.height}, ${Math.ceil(bitmap.byteLength / 1000)} kB`,
  );
  if (bitmap.byteLength > HEAVIEST) process.exitCode = 1;
}

const wanted = process.argv.slice(2);
const names = readdirSync(IMAGES)
  .filter((file) => file.endsWith('.svg'))
  .map((file) => basename(file, '.svg'))
  .filter((name) => !wanted.length || wanted.includes(name));
for (const name of names) {
  const icons = Object.entries(ICONS[name] ?? {});
  if (!icons.length) await render(name, join(IMAGES, `${name}.png`));
  for (const [file, width] of icons) await render(name, join(MOBILE, file), width);
}
copyFileSync(join(IMAGES, 'Logo.svg'), join(MOBILE, 'public/favicon.svg'));
await browser.close();
