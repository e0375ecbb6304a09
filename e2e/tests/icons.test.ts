import { expect, test } from '../fixtures.ts';

/** How much of two drawings may differ for them to count as the same. */
const ALIKE = 0.04;

test('every icon draws something of its own within its box', async ({ page }) => {
  await page.goto('/kit/artwork');
  const entries = page.getByTestId('light').getByTestId('icon');
  await expect(entries).toHaveCount(285);
  await expect(entries.last().locator('svg').first()).toBeVisible();

  const { blank, cutOff, alike } = await entries.evaluateAll(async (icons, limit) => {
    const SCALE = 3;
    const MARGIN = 4;
    const SIZE = (24 + 2 * MARGIN) * SCALE;
    const draw = async (svg: Element) => {
      // The same drawing with room around its box, where what the box cuts off can be seen.
      const copy = svg.cloneNode(true) as SVGElement;
      const [x, y, width, height] = (svg.getAttribute('viewBox') ?? '').split(' ').map(Number);
      const margin = (MARGIN / 24) * Math.max(width, height);
      copy.setAttribute(
        'viewBox',
        [x - margin, y - margin, width + 2 * margin, height + 2 * margin].join(' '),
      );
      copy.setAttribute('width', String(SIZE));
      copy.setAttribute('height', String(SIZE));
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(copy))}`;
      await image.decode();
      const context = new OffscreenCanvas(SIZE, SIZE).getContext('2d') as OffscreenCanvasRenderingContext2D;
      context.drawImage(image, 0, 0);
      return context.getImageData(0, 0, SIZE, SIZE).data.filter((_, index) => index % 4 === 3);
    };
    const inked = (alpha: number) => alpha > 128;
    const outside = (index: number) =>
      [index % SIZE, Math.floor(index / SIZE)].some(
        (at) => at < MARGIN * SCALE || at >= SIZE - MARGIN * SCALE,
      );

    const blank: string[] = [];
    const cutOff: string[] = [];
    // Names that mean the same share a drawing: "AppleLogo = Apple".
    const pictures: { name?: string; picture: Uint8ClampedArray; ink: number }[] = [];
    for (const icon of icons)
      for (const state of ['plain', 'noFill']) {
        const svg = icon.querySelector(`[data-testid="${state}"] svg[width="24"]`);
        const [name, shared] = icon.querySelector('[data-testid="name"]')?.textContent?.split(' = ') ?? [];
        const picture = svg ? await draw(svg) : new Uint8ClampedArray();
        const ink = picture.filter(inked).length;
        if (ink < 24) blank.push(`${name} ${state}`);
        if (picture.some((alpha, index) => inked(alpha) && outside(index))) cutOff.push(`${name} ${state}`);
        // Without its fill a solid icon is the outline that its sibling is.
        if (state === 'plain' && !shared) pictures.push({ name, picture, ink });
      }

    const alike: string[] = [];
    pictures.forEach((one, index) => {
      for (const other of pictures.slice(index + 1)) {
        if (Math.abs(one.ink - other.ink) > limit * one.ink) continue;
        const unlike = one.picture.filter((alpha, at) => inked(alpha) !== inked(other.picture[at])).length;
        if (unlike < limit * one.ink) alike.push(`${one.name} ${other.name}`);
      }
    });
    return { blank, cutOff, alike };
  }, ALIKE);

  expect(blank).toEqual([]);
  expect(cutOff).toEqual([]);
  expect(alike).toEqual([]);
});
