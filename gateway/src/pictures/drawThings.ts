import { COLOURS, getColourOfVariant } from './colours.ts';
import { drawIcon, type IconPosition } from './drawIcon.ts';
import { drawPerson } from './drawPerson.ts';
import type { Picture } from './findPicture.ts';
import type { PictureContent } from './pictureTable.ts';

/** Draws the icon of a picture, with another one on its label. */
export function drawMainIcon(content: PictureContent, position: IconPosition): string {
  const { colour, icon, label, accent = COLOURS[colour].accent } = content;
  const { x, y, size } = position;
  // The labels of all packages are at the same position.
  const labelPosition = { x, y: y + size * 0.08, size: size * 0.36 };
  return (
    (icon ? drawIcon(icon, position, accent) : '') + (label ? drawIcon(label, labelPosition, accent) : '')
  );
}

// The first small icon is at the bottom, the second one at the top on the other side.
const SMALL_ICON_OFFSETS = [
  { x: 0.27, y: 0.17 },
  { x: -0.27, y: -0.17 },
];

/**
 * Draws the main thing on a circle, with smaller icons beside it. Only the circle is outside of the middle 60 % of the
 * height, because the app crops some pictures.
 */
export function drawThings({ content, addition, variant }: Picture, { x, y, size }: IconPosition): string {
  const { colour, person, detail } = content;
  const circle = `<circle cx="${x}" cy="${y}" r="${size * 0.42}" fill="${COLOURS[getColourOfVariant(colour, variant)].shape}"/>`;
  if (person)
    return (
      `${circle}<clipPath id="circle">${circle}</clipPath>` +
      `<g clip-path="url(#circle)">${drawPerson(person, variant, { x, y, size: size * 0.92 })}</g>`
    );
  const smallIcons = [detail, addition?.icon].filter((icon) => icon !== undefined);
  const mainSize = size * (smallIcons.length ? 0.56 : 0.62);
  // Further pictures of the same thing are mirrored and tilted.
  const direction = variant > 0 ? -1 : 1;
  const tilt = variant > 0 ? 10 * (-1) ** variant : 0;
  return (
    `${circle}<g transform="rotate(${tilt} ${x} ${y})">${drawMainIcon(content, { x, y, size: mainSize })}</g>` +
    smallIcons
      .map((icon, index) => {
        const offset = SMALL_ICON_OFFSETS[index] ?? { x: 0, y: 0 };
        const position = { x: x + direction * offset.x * size, y: y + offset.y * size, size: size * 0.26 };
        return drawIcon(icon, position, COLOURS[colour].accent);
      })
      .join('')
  );
}
