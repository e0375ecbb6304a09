import { expect, test } from '../fixtures.ts';

/** Two icons count as duplicates if less than 4 % of their visible pixels differ. */
const MAX_DUPLICATE_DIFFERENCE = 0.04;

test('every icon is visible, fits into its box and differs from all others', async ({ page }) => {
  await page.goto('/kit/artwork');
  const iconEntries = page.getByTestId('light').getByTestId('icon');
  await expect(iconEntries).toHaveCount(285);
  await expect(iconEntries.last().locator('svg').first()).toBeVisible();

  const problems = await iconEntries.evaluateAll(async (icons, maxDifference) => {
    const SCALE = 3;
    const MARGIN = 4;
    const CANVAS_SIZE = (24 + 2 * MARGIN) * SCALE;
    const getAlphaValues = async (svg: Element) => {
      // Draw the icon with a margin, so that parts outside its view box become visible. On the page they are cut off.
      const svgCopy = svg.cloneNode(true) as SVGElement;
      const [x, y, width, height] = (svg.getAttribute('viewBox') ?? '').split(' ').map(Number);
      const viewBoxMargin = (MARGIN / 24) * Math.max(width, height);
      svgCopy.setAttribute(
        'viewBox',
        [x - viewBoxMargin, y - viewBoxMargin, width + 2 * viewBoxMargin, height + 2 * viewBoxMargin].join(
          ' ',
        ),
      );
      svgCopy.setAttribute('width', String(CANVAS_SIZE));
      svgCopy.setAttribute('height', String(CANVAS_SIZE));
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(svgCopy))}`;
      await image.decode();
      const context = new OffscreenCanvas(CANVAS_SIZE, CANVAS_SIZE).getContext(
        '2d',
      ) as OffscreenCanvasRenderingContext2D;
      context.drawImage(image, 0, 0);
      return context.getImageData(0, 0, CANVAS_SIZE, CANVAS_SIZE).data.filter((_, index) => index % 4 === 3);
    };
    const isVisible = (alpha: number) => alpha > 128;
    const isOutsideBox = (index: number) =>
      [index % CANVAS_SIZE, Math.floor(index / CANVAS_SIZE)].some(
        (coordinate) => coordinate < MARGIN * SCALE || coordinate >= CANVAS_SIZE - MARGIN * SCALE,
      );

    const blankIcons: string[] = [];
    const cutOffIcons: string[] = [];
    // Some icons look the same on purpose, so they aren't compared. The label of such an icon also has the name of the
    // other icon, as in "AppleLogo = Apple".
    const drawings: { name?: string; alphaValues: Uint8ClampedArray; visiblePixelCount: number }[] = [];
    for (const icon of icons)
      for (const variant of ['plain', 'noFill']) {
        const svg = icon.querySelector(`[data-testid="${variant}"] svg[width="24"]`);
        const [name, identicalIconName] =
          icon.querySelector('[data-testid="name"]')?.textContent?.split(' = ') ?? [];
        const alphaValues = svg ? await getAlphaValues(svg) : new Uint8ClampedArray();
        const visiblePixelCount = alphaValues.filter(isVisible).length;
        if (visiblePixelCount < 24) blankIcons.push(`${name} ${variant}`);
        if (alphaValues.some((alpha, index) => isVisible(alpha) && isOutsideBox(index)))
          cutOffIcons.push(`${name} ${variant}`);
        // Compare icons only with their fill. Without it, a solid icon looks like the outlined icon of the same shape.
        if (variant === 'plain' && !identicalIconName)
          drawings.push({ name, alphaValues, visiblePixelCount });
      }

    const duplicateIcons: string[] = [];
    drawings.forEach((firstIcon, index) => {
      for (const secondIcon of drawings.slice(index + 1)) {
        if (
          Math.abs(firstIcon.visiblePixelCount - secondIcon.visiblePixelCount) >
          maxDifference * firstIcon.visiblePixelCount
        )
          continue;
        const differingPixelCount = firstIcon.alphaValues.filter(
          (alpha, pixelIndex) => isVisible(alpha) !== isVisible(secondIcon.alphaValues[pixelIndex]),
        ).length;
        if (differingPixelCount < maxDifference * firstIcon.visiblePixelCount)
          duplicateIcons.push(`${firstIcon.name} ${secondIcon.name}`);
      }
    });
    return { blankIcons, cutOffIcons, duplicateIcons };
  }, MAX_DUPLICATE_DIFFERENCE);

  expect(problems).toEqual({ blankIcons: [], cutOffIcons: [], duplicateIcons: [] });
});
