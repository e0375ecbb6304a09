import { COLOURS, getColourOfVariant, NIGHT_COLOURS } from './colours.ts';
import { drawIcon } from './drawIcon.ts';
import { drawPerson } from './drawPerson.ts';
import { drawText } from './drawText.ts';
import { drawMainIcon, drawThings } from './drawThings.ts';
import { findPicture, type Picture } from './findPicture.ts';

const wrapInSvg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const drawBackground = (width: number, height: number, colour: string) =>
  `<rect width="${width}" height="${height}" fill="${colour}"/>`;

/** Draws the moon and bright stars only at the sides, so that white text in the middle stays readable. */
function drawNightSky(width: number, height: number): string {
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
    drawIcon('crescent-moon', { x: width * 0.15, y: height * 0.24, size: size * 0.11 }, '')
  );
}

/** Draws the things, and the text beside them. */
function drawWideBanner(picture: Picture, text: string, width: number, height: number): string {
  const size = Math.min(height * 0.9, width * 0.42);
  return (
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

/** Draws the things, and the text below them. */
const drawHighBanner = (picture: Picture, text: string, width: number, height: number) =>
  drawThings(picture, { x: width / 2, y: height * 0.4, size: Math.min(width * 0.84, height * 0.5) }) +
  drawText(text, {
    x: width / 2,
    y: height * 0.72,
    width: width * 0.76,
    fontSize: width * 0.1,
    anchor: 'middle',
  });

function drawContent(picture: Picture, width: number, height: number): string {
  const { content, variant, isNight } = picture;
  const { text, portrait } = content;
  const size = Math.min(width, height);
  const { background, shape } = COLOURS[getColourOfVariant(content.colour, variant)];
  if (isNight) return drawNightSky(width, height);
  if (portrait)
    return (
      drawBackground(width, height, shape) +
      drawPerson(portrait, variant, { x: width / 2, y: height - size / 2, size })
    );
  const drawBanner = width > height * 1.2 ? drawWideBanner : drawHighBanner;
  if (text) return drawBackground(width, height, background) + drawBanner(picture, text, width, height);
  // The app covers the bottom of stories with their titles, and the right part of narrow strips with text.
  const x = width * (width > height * 4 ? 0.2 : 0.5);
  const y = height * (height > width ? 0.44 : 0.5);
  return drawBackground(width, height, background) + drawThings(picture, { x, y, size });
}

/** Composes a picture as SVG. `name` has no size and no file extension. */
export const composePicture = (name: string, width: number, height: number): string =>
  wrapInSvg(width, height, drawContent(findPicture(name), width, height));

/** Composes an icon without a background. */
export const composeIcon = (name: string, width: number, height: number): string =>
  wrapInSvg(
    width,
    height,
    drawMainIcon(findPicture(name).content, { x: width / 2, y: height / 2, size: Math.min(width, height) }),
  );
