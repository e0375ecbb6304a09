import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { chromium as browserPath } from './chromium.mjs';
import { ROOT } from './tools.mjs';

const IMAGES = join(ROOT, 'libs/ui/src/assets/images');
const HEAVIEST = 120_000;

const wanted = process.argv.slice(2);
const files = readdirSync(IMAGES)
  .filter((file) => file.endsWith('.svg'))
  .filter((file) => !wanted.length || wanted.includes(file.slice(0, -4)));

/** Renders every SVG file beside the bitmaps at twice the size that it states, its largest on a screen. */
const browser = await chromium.launch({ executablePath: browserPath() });
const page = await browser.newPage({ deviceScaleFactor: 2 });
for (const file of files) {
  await page.setContent(
    `<style>*{margin:0}svg{display:block}</style>${readFileSync(join(IMAGES, file), 'utf8')}`,
  );
  const bitmap = await page.locator('svg').first().screenshot({ omitBackground: true });
  writeFileSync(join(IMAGES, file.replace('.svg', '.png')), bitmap);
  console.log(`${file.slice(0, -4)}: ${Math.ceil(bitmap.length / 1000)} kB`);
  if (bitmap.length > HEAVIEST) process.exitCode = 1;
}
await browser.close();
