/*
 * Draws a person as a stack of fixed SVG shapes in a square of 200 by 200 units. The variant
 * number alone picks skin, hair or headscarf, clothes and glasses through remainders, so the same
 * kind and variant give the same person each time. Later shapes cover earlier ones, and all of
 * them share one coordinate system, so moving one part usually means moving its neighbours.
 */
import type { IconPosition } from './drawIcon.ts';

const LINE_COLOUR = '#412945';

const SKINS = [
  { light: '#FCC9AE', dark: '#F2A98B' },
  { light: '#F3B48E', dark: '#DE9169' },
  { light: '#FCADA2', dark: '#FF9582' },
  { light: '#D99A72', dark: '#BE7C55' },
];
const HAIR_COLOURS = ['#412945', '#6B4226', '#2B2B35', '#A5673F', '#8D8794'];
const CLOTH_COLOURS = ['#9A6CB8', '#4F958D', '#6F88D6', '#D97F93', '#D9A85B', '#6B7A8F', '#B08A6B'];

/**
 * Reaches down to 300, far below the visible 200, so that no lower edge shows after the person is
 * scaled and moved.
 */
const SHOULDERS = 'M22 300v-84c0-40 18-55 50-61 8-2 12-5 14-9h28c2 4 6 7 14 9 32 6 50 21 50 61v84z';

/** Hair or a headscarf in the given colour. `back` is drawn behind the head, `front` on top of it. */
type HeadStyle = { back: (colour: string) => string; front: (colour: string) => string };

const FRINGE =
  'M62.5 94C56 58 76 40 100 40s44 18 37.5 54c-.6 3-3.6 3-4 0-1.6-13-8-21-20-27-8 9-25 15-41 16-3 3-5 7-6 11.5-.6 2.5-3.6 2.5-4-.5z';

/**
 * The front part covers the whole head, so nothing is needed behind it. Its second outline is the
 * opening for the face, which the even-odd rule leaves unfilled.
 */
const HEADSCARF: HeadStyle = {
  back: () => '',
  front: (colour) =>
    `<path fill="${colour}" fill-rule="evenodd" d="M100 30c32 0 48 24 46 58-1 20 0 34 5 46 4 12-6 24-20 30-18 7-44 7-62 0-14-6-24-18-20-30 5-12 6-26 5-46-2-34 14-58 46-58zm0 25c-19 0-32 13-32 33 0 27 14 45 32 45s32-18 32-45c0-20-13-33-32-33z"/>` +
    `<path fill="none" stroke="${LINE_COLOUR}" stroke-opacity=".22" stroke-width="3" stroke-linecap="round" d="M72 143c18 9 42 8 58-5M62 153c22 9 48 8 68-1"/>`,
};

/**
 * The position in this list decides who gets a style, so inserting or reordering styles changes
 * existing people.
 */
const HAIR_STYLES: HeadStyle[] = [
  {
    // A bun
    back: (colour) => `<circle cx="104" cy="34" r="17" fill="${colour}"/>`,
    front: (colour) => `<path fill="${colour}" d="${FRINGE}"/>`,
  },
  {
    // Long hair
    back: (colour) =>
      `<path fill="${colour}" d="M100 38c30 0 44 20 42 52-1 26 4 48 10 76-10 8-30 10-52 10s-42-2-52-10c6-28 11-50 10-76-2-32 12-52 42-52z"/>`,
    front: (colour) =>
      `<path fill="${colour}" d="M62 96c-4-38 14-56 38-56s42 18 38 56c-6-10-24-18-36-36-10 20-32 24-40 36z"/>`,
  },
  {
    // A bob
    back: (colour) =>
      `<path fill="${colour}" d="M100 36c32 0 44 22 43 50 0 18 2 32 5 44-14 8-82 8-96 0 3-12 5-26 5-44-1-28 11-50 43-50z"/>`,
    front: (colour) =>
      `<path fill="${colour}" d="M64 88c-2-30 14-46 36-46s38 16 36 46c-8-12-18-14-36-14s-28 2-36 14z"/>`,
  },
  {
    // Curls
    back: (colour) =>
      [
        [100, 46, 26],
        [72, 54, 22],
        [128, 54, 22],
        [58, 80, 20],
        [142, 80, 20],
        [56, 108, 18],
        [144, 108, 18],
        [62, 130, 14],
        [138, 130, 14],
      ]
        .map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`)
        .join(''),
    front: (colour) =>
      [
        [82, 56, 13],
        [100, 52, 14],
        [119, 56, 13],
        [69, 70, 9],
        [131, 70, 9],
      ]
        .map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`)
        .join(''),
  },
];

/**
 * The lenses are centred at 84 and 116, like the eyes in FACE, so both must move together.
 */
const GLASSES =
  `<g fill="#fff" fill-opacity=".35" stroke="${LINE_COLOUR}" stroke-width="2.6"><circle cx="84" cy="95" r="11"/>` +
  '<circle cx="116" cy="95" r="11"/><path fill="none" d="M95 94c3-2 7-2 10 0"/></g>';

/**
 * Uses the same outline as the clothes and is drawn after them, so it covers them.
 */
const COAT =
  `<path fill="#fff" d="${SHOULDERS}"/><path fill="#E3DEEA" d="M74 152l26 62-36-18zM126 152l-26 62 36-18z"/>` +
  '<path fill="none" stroke="#C9C3D3" stroke-width="3" d="M100 214v80"/>';

const STETHOSCOPE =
  '<path fill="none" stroke="#3D4F8F" stroke-width="5.5" stroke-linecap="round" d="M66 150c-8 18-6 34 4 44M134 150c8 14 8 24 3 34"/>' +
  '<circle cx="134" cy="191" r="10" fill="#3D4F8F"/><circle cx="134" cy="191" r="4.5" fill="#fff"/>';

const FACE =
  `<g fill="${LINE_COLOUR}"><ellipse cx="84" cy="96" rx="3.6" ry="4.4"/><ellipse cx="116" cy="96" rx="3.6" ry="4.4"/></g>` +
  `<g fill="none" stroke="${LINE_COLOUR}" stroke-width="2.6" stroke-linecap="round">` +
  '<path d="M77 84c4-3.5 9-3.5 13-1M110 83c4-2.5 9-2.5 13 1M92 115c5 5 11 5 16 0"/></g>';

/**
 * Drawn after the face but before the front hair, so that hair can cover a spot on the forehead.
 */
const ACNE =
  '<g fill="#D6455A"><circle cx="76" cy="105" r="3.6"/><circle cx="85" cy="114" r="3"/><circle cx="122" cy="112" r="3.6"/>' +
  '<circle cx="113" cy="104" r="2.8"/><circle cx="102" cy="76" r="3.2"/><circle cx="92" cy="124" r="2.6"/></g>';

/**
 * Wraps around at the end of the list: index 9 of four items gives item 1. The index must be a
 * whole number of at least 0 and the list must not be empty, because the cast would hide an
 * undefined result.
 */
const pick = <Item>(items: readonly Item[], index: number) => items[index % items.length] as Item;

export type PersonKind = 'doctor' | 'user' | 'userWithAcne';

/** Draws the head and shoulders of a person as SVG. `variant` decides what the person looks like. */
export function drawPerson(kind: PersonKind, variant: number, { x, y, size }: IconPosition): string {
  const isDoctor = kind === 'doctor';
  // Doctors often appear beside users with the same number, so they must look different.
  const number = isDoctor ? variant + 5 : variant;
  // Hair styles repeat after four numbers, and so would skins without the shifted part. With it,
  // users 1 and 5 both have long hair, but skins 3 and 0.
  const skin = pick(SKINS, number * 3 + (number >> 2));
  // Two of three doctors wear a headscarf, but only one of five users. Doctor 1 has the number 6
  // and wears one, doctor 2 has the number 7 and doesn't.
  const wearsScarf = isDoctor ? number % 3 !== 1 : number % 5 === 4;
  const headStyle = wearsScarf ? HEADSCARF : pick(HAIR_STYLES, number);
  // A factor that shares no divisor with the list's length reaches all its colours: numbers 0 to 4
  // pick the hair colours 0, 2, 4, 1 and 3. Check the factors when a list's length changes.
  const headColour = wearsScarf ? pick(CLOTH_COLOURS, number * 3) : pick(HAIR_COLOURS, number * 2);
  // The order of the parts is their depth: hair behind the head, body, head, face, front hair,
  // then glasses and stethoscope. The position given is the centre, so half the size is subtracted
  // to get the corner.
  return (
    `<svg x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" viewBox="0 0 200 200">` +
    // Doctors are drawn smaller, so that their coats are visible.
    `<g transform="${isDoctor ? 'translate(6 2) scale(.94)' : 'translate(-10 0) scale(1.1)'}">` +
    headStyle.back(headColour) +
    `<path fill="${pick(CLOTH_COLOURS, number * 2 + 1)}" d="${SHOULDERS}"/>` +
    `<path fill="${skin.dark}" d="M86 118h28v28c0 3 1 5 3 7-4 7-10 10-17 10s-13-3-17-10c2-2 3-4 3-7z"/>` +
    (isDoctor ? COAT : '') +
    `<g fill="${skin.dark}"><circle cx="65.5" cy="96" r="6.5"/><circle cx="134.5" cy="96" r="6.5"/></g>` +
    `<path fill="${skin.light}" d="M66 84c0-24 15-38 34-38s34 14 34 38c0 30-15 50-34 50S66 114 66 84z"/>` +
    `<g fill="${skin.dark}"><ellipse cx="76" cy="108" rx="6" ry="4"/><ellipse cx="124" cy="108" rx="6" ry="4"/></g>` +
    FACE +
    (kind === 'userWithAcne' ? ACNE : '') +
    headStyle.front(headColour) +
    (number % 4 === 2 ? GLASSES : '') +
    (isDoctor ? STETHOSCOPE : '') +
    '</g></svg>'
  );
}
