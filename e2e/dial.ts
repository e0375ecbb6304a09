import type { Page } from '@playwright/test';

/** The dial shows the first and the last day of a cycle at these angles, in degrees clockwise from 12 o'clock. */
const FIRST_DAY_DEGREES = 13.294;
const LAST_DAY_DEGREES = 346.706;
/** The distance from the dial's center to the middle of its ring, as a fraction of the dial's width. */
const RING_RADIUS_RATIO = 0.46625;

export type Point = { x: number; y: number };

export async function getCenter(page: Page, testId: string): Promise<Point> {
  const box = await page.getByTestId(testId).boundingBox();
  if (!box) throw new Error(`There is no "${testId}" on the page.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Returns functions that convert a cycle day into its angle (in radians) and its position on the home page's dial. */
export async function getDialGeometry(page: Page, cycleLength: number) {
  const center = await getCenter(page, 'dial');
  const dialWidth = (await page.getByTestId('dial').boundingBox())?.width ?? 0;
  const getAngleOfDay = (day: number) =>
    ((FIRST_DAY_DEGREES + ((day - 1) * (LAST_DAY_DEGREES - FIRST_DAY_DEGREES)) / (cycleLength - 1)) *
      Math.PI) /
    180;
  const getPointAtAngle = (angle: number): Point => ({
    x: center.x + RING_RADIUS_RATIO * dialWidth * Math.sin(angle),
    y: center.y - RING_RADIUS_RATIO * dialWidth * Math.cos(angle),
  });
  return {
    getAngleOfDay,
    getPointAtAngle,
    getPointOfDay: (day: number) => getPointAtAngle(getAngleOfDay(day)),
  };
}
