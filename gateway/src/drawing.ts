/*
 * Turns a name into a picture of four overlapping circles, either as SVG text or as the bytes of a
 * PNG. Both outputs start from the same description, whose numbers come from a generator seeded
 * with the name, so they show the same circles. The SVG has only the circles, while the PNG is
 * painted row by row over a gradient and then compressed.
 */
import { crc32, deflateSync } from 'node:zlib';

type Colour = [red: number, green: number, blue: number];
/** `x`, `y` and `radius` are fractions of the picture's size, so that one drawing fits all sizes. */
type Circle = { x: number; y: number; radius: number; colour: Colour; opacity: number };
type Drawing = { topColour: Colour; bottomColour: Colour; circles: Circle[] };

/** Creates a random number generator. A name always gives the same numbers, so its picture never changes. */
function createRandomGenerator(name: string) {
  let hash = 2166136261;
  const mixIntoHash = (value: number) => {
    // Math.imul keeps the exact low 32 bits, which a normal multiplication would lose for large
    // products. The shift by 0 makes the result unsigned.
    hash = Math.imul(hash ^ value, 16777619) >>> 0;
  };
  for (const character of name) mixIntoHash(character.codePointAt(0) ?? 0);
  return () => {
    mixIntoHash(hash >>> 13);
    mixIntoHash(hash << 7);
    // The upper 24 bits divided by 2 ** 24 give a number from 0 to just below 1.
    return (hash >>> 8) / 2 ** 24;
  };
}

/**
 * All arguments are fractions from 0 to 1. Hue 0, saturation 0.55 and lightness 0.88 give a
 * distance of 0.066, so red is 0.946 and the others are 0.814, which makes [241, 208, 208].
 */
const getRgbColour = (hue: number, saturation: number, lightness: number): Colour => {
  const getColourChannel = (offset: number) => {
    const position = (offset + hue * 12) % 12;
    const distance = saturation * Math.min(lightness, 1 - lightness);
    return Math.round(255 * (lightness - distance * Math.max(-1, Math.min(position - 3, 9 - position, 1))));
  };
  return [getColourChannel(0), getColourChannel(8), getColourChannel(4)];
};

/** Creates overlapping circles in similar colours. Names with "night" get a dark picture, for white text on it. */
function createDrawing(name: string): Drawing {
  const getRandomNumber = createRandomGenerator(name);
  const brightness = name.includes('night') ? 0.35 : 1;
  const hue = getRandomNumber();
  // Stays within 0.125 of the main hue. Adding 1 keeps the remainder positive: hue 0.05 with the
  // random number 0 gives 0.925, not -0.075.
  const getSimilarHue = () => (hue + (getRandomNumber() - 0.5) * 0.25 + 1) % 1;
  // The order of these properties matters, because each call takes the next random number: one for
  // the bottom colour, then three for each circle.
  return {
    topColour: getRgbColour(hue, 0.55, 0.88 * brightness),
    bottomColour: getRgbColour(getSimilarHue(), 0.5, 0.74 * brightness),
    circles: Array.from({ length: 4 }, (_, index) => ({
      x: 0.15 + getRandomNumber() * 0.7,
      y: 0.15 + getRandomNumber() * 0.7,
      radius: 0.34 - index * 0.06,
      colour: getRgbColour(getSimilarHue(), 0.5, (0.45 + index * 0.13) * brightness),
      opacity: 0.55,
    })),
  };
}

/** Returns the picture without a background, because the app fills all shapes of an icon with a single colour. */
export function drawCirclesAsSvg(name: string, width: number, height: number): string {
  const shorterSide = Math.min(width, height);
  const circleElements = createDrawing(name).circles.map(
    ({ x, y, radius, colour, opacity }) =>
      `<circle cx="${x * width}" cy="${y * height}" r="${radius * shorterSide}" fill="rgb(${colour})" opacity="${opacity}"/>`,
  );
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
    `${circleElements.join('')}</svg>`
  );
}

function createPngChunk(type: string, data: Buffer): Buffer {
  // The checksum covers the type and the data, but the length field counts only the data.
  const typeAndData = Buffer.concat([Buffer.from(type), data]);
  const pngChunk = Buffer.alloc(8 + typeAndData.length);
  pngChunk.writeUInt32BE(data.length);
  typeAndData.copy(pngChunk, 4);
  pngChunk.writeUInt32BE(crc32(typeAndData), 4 + typeAndData.length);
  return pngChunk;
}

/** Phones can't show an SVG if the URL ends in ".png", so those pictures have to be real bitmaps. */
export function drawCirclesAsPng(name: string, width: number, height: number): Buffer {
  const { topColour, bottomColour, circles } = createDrawing(name);
  const shorterSide = Math.min(width, height);
  // Each row of a PNG starts with a byte for its filter. It stays 0, which means no filter,
  // because the buffer starts with zeros and "row" skips that byte.
  const bytesPerRow = 1 + width * 3;
  const pixels = Buffer.alloc(bytesPerRow * height);
  for (let y = 0; y < height; y++) {
    const row = pixels.subarray(y * bytesPerRow + 1, (y + 1) * bytesPerRow);
    row.set(
      topColour.map((channel, index) => channel + ((bottomColour[index] ?? 0) - channel) * (y / height)),
    );
    // Fills the row from its first pixel by doubling the finished part. With 5 pixels, the copies
    // go to bytes 3, 6 and 12, and the last one is cut at the row's end.
    for (let copiedBytes = 3; copiedBytes < row.length; copiedBytes *= 2)
      row.copyWithin(copiedBytes, 0, copiedBytes);
    for (const { x: centreX, y: centreY, radius, colour, opacity } of circles) {
      const distanceY = y - centreY * height;
      const outerRadius = radius * shorterSide + 0.5;
      const halfWidth = Math.sqrt(Math.max(0, outerRadius ** 2 - distanceY ** 2));
      const firstX = Math.max(0, Math.ceil(centreX * width - halfWidth));
      const lastX = Math.min(width - 1, Math.floor(centreX * width + halfWidth));
      for (let x = firstX; x <= lastX; x++) {
        const distance = Math.sqrt((x - centreX * width) ** 2 + distanceY ** 2);
        // Smooths the edge. With a radius of 51 pixels, a pixel at distance 51 gets half of the
        // opacity, 0.275.
        const opacityAtPixel = opacity * Math.min(1, outerRadius - distance);
        for (let index = 0; index < 3; index++) {
          const byteIndex = x * 3 + index;
          const backgroundValue = row[byteIndex] ?? 0;
          row[byteIndex] = backgroundValue + ((colour[index] ?? 0) - backgroundValue) * opacityAtPixel;
        }
      }
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  // Sets 8 bits per channel and the colour type RGB. The last three bytes stay 0: standard
  // compression and filtering, no interlacing.
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    createPngChunk('IHDR', header),
    createPngChunk('IDAT', deflateSync(pixels, { level: 3 })),
    createPngChunk('IEND', Buffer.alloc(0)),
  ]);
}
