import { crc32, deflateSync } from 'node:zlib';

type Colour = [red: number, green: number, blue: number];
type Circle = { x: number; y: number; radius: number; colour: Colour; opacity: number };
/** Places and radii are shares of the picture's sides. */
type Drawing = { top: Colour; bottom: Colour; circles: Circle[] };

/** Numbers from 0 to 1, always the same for a name. */
function numbersOf(name: string) {
  let state = 2166136261;
  const mix = (value: number) => {
    state = Math.imul(state ^ value, 16777619) >>> 0;
  };
  for (const letter of name) mix(letter.codePointAt(0) ?? 0);
  return () => {
    mix(state >>> 13);
    mix(state << 7);
    return (state >>> 8) / 2 ** 24;
  };
}

const colour = (hue: number, saturation: number, lightness: number): Colour => {
  const channel = (offset: number) => {
    const place = (offset + hue * 12) % 12;
    const distance = saturation * Math.min(lightness, 1 - lightness);
    return Math.round(255 * (lightness - distance * Math.max(-1, Math.min(place - 3, 9 - place, 1))));
  };
  return [channel(0), channel(8), channel(4)];
};

/** A soft ground with a few overlapping rounds, in colours that go together. White letters stand out on a "night". */
function drawingOf(name: string): Drawing {
  const next = numbersOf(name);
  const light = name.includes('night') ? 0.35 : 1;
  const hue = next();
  const near = () => (hue + (next() - 0.5) * 0.25 + 1) % 1;
  return {
    top: colour(hue, 0.55, 0.88 * light),
    bottom: colour(near(), 0.5, 0.74 * light),
    circles: Array.from({ length: 4 }, (_, index) => ({
      x: 0.15 + next() * 0.7,
      y: 0.15 + next() * 0.7,
      radius: 0.34 - index * 0.06,
      colour: colour(near(), 0.5, (0.45 + index * 0.13) * light),
      opacity: 0.55,
    })),
  };
}

/** An icon has no ground, so that it can be filled with one colour. */
export function drawSvg(name: string, width: number, height: number): string {
  const side = Math.min(width, height);
  const rounds = drawingOf(name).circles.map(
    ({ x, y, radius, colour, opacity }) =>
      `<circle cx="${x * width}" cy="${y * height}" r="${radius * side}" fill="rgb(${colour})" opacity="${opacity}"/>`,
  );
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
    `${rounds.join('')}</svg>`
  );
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type), data]);
  const frame = Buffer.alloc(8 + body.length);
  frame.writeUInt32BE(data.length);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), 4 + body.length);
  return frame;
}

/** Phones draw no SVG where a bitmap is named. */
export function drawPng(name: string, width: number, height: number): Buffer {
  const { top, bottom, circles } = drawingOf(name);
  const side = Math.min(width, height);
  const stride = 1 + width * 3;
  const pixels = Buffer.alloc(stride * height);
  for (let y = 0; y < height; y++) {
    const row = pixels.subarray(y * stride + 1, (y + 1) * stride);
    row.set(top.map((channel, index) => channel + ((bottom[index] ?? 0) - channel) * (y / height)));
    for (let filled = 3; filled < row.length; filled *= 2) row.copyWithin(filled, 0, filled);
    for (const { x: middle, y: centre, radius, colour, opacity } of circles) {
      const across = y - centre * height;
      const reach = radius * side + 0.5;
      const half = Math.sqrt(Math.max(0, reach ** 2 - across ** 2));
      const from = Math.max(0, Math.ceil(middle * width - half));
      const to = Math.min(width - 1, Math.floor(middle * width + half));
      for (let x = from; x <= to; x++) {
        const distance = Math.sqrt((x - middle * width) ** 2 + across ** 2);
        const cover = opacity * Math.min(1, reach - distance);
        for (let index = 0; index < 3; index++) {
          const place = x * 3 + index;
          const before = row[place] ?? 0;
          row[place] = before + ((colour[index] ?? 0) - before) * cover;
        }
      }
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(pixels, { level: 3 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
