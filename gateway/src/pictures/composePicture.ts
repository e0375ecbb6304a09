import { COLOURS, NIGHT_COLOURS } from './colours.ts';
import { drawIcon, type IconPosition } from './drawIcon.ts';
import { drawPerson, type PersonKind } from './drawPerson.ts';
import { drawText } from './drawText.ts';
import { findPicture, type Picture } from './findPicture.ts';
import type { PictureContent } from './pictureTable.ts';

const wrapInSvg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const drawBackground = (width: number, height: number, colour: string) =>
  `<rect width="${width}" height="${height}" fill="${colour}"/>`;

/** Draws the icon of a picture, with another one on its label. */
function drawMainIcon(
  { colour, icon, label, accent = COLOURS[colour].accent }: PictureContent,
  position: IconPosition,
) {
  const { x, y, size } = position;
  // The labels of all packages are at the same position.
  const labelPosition = { x, y: y + size * 0.08, size: size * 0.36 };
  return (
    (icon ? drawIcon(icon, position, accent) : '') + (label ? drawIcon(label, labelPosition, accent) : '')
  );
}

/** Draws the main thing on a circle, with smaller icons beside it. */
function drawThings(picture: Picture, { x, y, size }: IconPosition): string {
  const { content, addition, variant } = picture;
  const { shape, accent } = COLOURS[content.colour];
  const circle = `<circle cx="${x}" cy="${y}" r="${size * 0.45}" fill="${shape}"/>`;
  // Further pictures of the same thing are mirrored and tilted.
  const isMirrored = variant > 1;
  const tilt = isMirrored ? 8 * (-1) ** variant : 0;
  const smallIcons = [content.detail, addition?.icon].filter((icon) => icon !== undefined);
  return (
    circle +
    (content.person
      ? `<clipPath id="circle">${circle}</clipPath><g clip-path="url(#circle)">${drawPerson(content.person, variant, { x, y, size: size * 0.92 })}</g>`
      : `<g transform="rotate(${tilt} ${x} ${y})">${drawMainIcon(content, { x, y, size: size * (smallIcons.length ? 0.56 : 0.62) })}</g>`) +
    smallIcons
      .map((icon, index) => {
        // The first one is at the bottom, the second one at the top on the other side.
        const [offsetX, offsetY] = index ? [-0.27, -0.17] : [0.27, 0.17];
        const side = isMirrored ? -1 : 1;
        return drawIcon(
          icon,
          { x: x + side * size * offsetX, y: y + size * offsetY, size: size * 0.26 },
          accent,
        );
      })
      .join('')
  );
}

/** Draws bright stars only at the sides, so that white text in the middle stays readable. */
function composeNightSky(width: number, height: number): string {
  const size = Math.min(width, height);
  const stars = Array.from({ length: 28 }, (_, index) => {
    const x = ((index * 61) % 100) / 100;
    const y = ((index * 37 + 11) % 100) / 100;
    const opacity = Math.abs(x - 0.5) > 0.3 ? 0.8 : 0.15;
    const radius = size * (0.003 + (index % 3) * 0.002);
    return `<circle cx="${x * width}" cy="${y * height}" r="${radius}" fill="#FFE9B8" opacity="${opacity}"/>`;
  });
  return (
    drawBackground(width, height, NIGHT_COLOURS.background) +
    `<circle cx="${width / 2}" cy="${height}" r="${size * 0.62}" fill="${NIGHT_COLOURS.shape}"/>` +
    stars.join('') +
    drawIcon('crescent-moon', { x: width * 0.22, y: size * 0.17, size: size * 0.14 }, '')
  );
}

/** Fills the picture with a person. The background also differs, so that people are easier to tell apart. */
function composePortrait(person: PersonKind, number: number, width: number, height: number): string {
  const colours = Object.values(COLOURS);
  const backgroundColour = colours[(number * 3 + 1) % colours.length]?.shape ?? '';
  const size = Math.min(width, height);
  return (
    drawBackground(width, height, backgroundColour) +
    drawPerson(person, number, { x: width / 2, y: height - size / 2, size })
  );
}

/** Draws the text beside the things in wide pictures, and below them in others. */
function composeBanner(picture: Picture, text: string, width: number, height: number): string {
  const background = drawBackground(width, height, COLOURS[picture.content.colour].background);
  if (width > height * 1.2) {
    const size = Math.min(height * 0.9, width * 0.42);
    return (
      background +
      drawThings(picture, { x: width * 0.04 + size / 2, y: height / 2, size }) +
      drawText(text, {
        x: width * 0.94,
        y: height / 2,
        width: width * 0.88 - size,
        fontSize: Math.min(height * 0.23, width * 0.09),
        anchor: 'end',
      })
    );
  }
  const size = Math.min(width * 0.84, height * 0.5);
  return (
    background +
    drawThings(picture, { x: width / 2, y: height * 0.4, size }) +
    drawText(text, {
      x: width / 2,
      y: height * 0.72,
      width: width * 0.76,
      fontSize: width * 0.1,
      anchor: 'middle',
    })
  );
}

/** Composes a picture as SVG. `name` has no size and no file extension. */
export function composePicture(name: string, width: number, height: number): string {
  const picture = findPicture(name);
  const { text, portrait, colour } = picture.content;
  const getContent = () => {
    if (picture.isNight) return composeNightSky(width, height);
    if (text) return composeBanner(picture, text, width, height);
    if (portrait) return composePortrait(portrait, picture.variant, width, height);
    const size = Math.min(width, height);
    // In high pictures, the things are at the top, because the app covers the bottom of stories with their titles.
    const area = { x: width / 2, y: size / 2, size };
    return drawBackground(width, height, COLOURS[colour].background) + drawThings(picture, area);
  };
  return wrapInSvg(width, height, getContent());
}

/** Composes an icon without a background. */
export const composeIcon = (name: string, width: number, height: number): string =>
  wrapInSvg(
    width,
    height,
    drawMainIcon(findPicture(name).content, { x: width / 2, y: height / 2, size: Math.min(width, height) }),
  );
