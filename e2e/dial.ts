import type { Page } from '@playwright/test';

/** In degrees clockwise from 12 o'clock, whatever the length of the cycle. */
const FIRST_DAY = 13.294;
const LAST_DAY = 346.706;
/** From the dial's centre to the middle of its ring, as a share of the dial's side. */
const RADIUS = 0.46625;

export type Point = { x: number; y: number };

export async function getCenter(page: Page, id: string): Promise<Point> {
  const box = await page.getByTestId(id).boundingBox();
  if (!box) throw new Error(`There is no "${id}" on the page.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Where the days of a cycle lie on the dial of the home page. */
export async function getDialGeometry(page: Page, days: number) {
  const { x, y } = await getCenter(page, 'dial');
  const side = (await page.getByTestId('dial').boundingBox())?.width ?? 0;
  const angleOf = (day: number) =>
    ((FIRST_DAY + ((day - 1) * (LAST_DAY - FIRST_DAY)) / (days - 1)) * Math.PI) / 180;
  const pointAt = (angle: number): Point => ({
    x: x + RADIUS * side * Math.sin(angle),
    y: y - RADIUS * side * Math.cos(angle),
  });
  return { angleOf, pointAt, pointOfDay: (day: number) => pointAt(angleOf(day)) };
}
