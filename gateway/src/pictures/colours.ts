/**
 * Colours of the pictures. `background` fills the picture, `shape` is the circle behind the things on it, and `accent`
 * is the colour of things and icons that have no colour of their own.
 */
export const COLOURS = {
  purple: { background: '#F1E6F9', shape: '#DFCBEF', accent: '#9B55CA' },
  pink: { background: '#FFE9F1', shape: '#FFD0E1', accent: '#EE6A9C' },
  coral: { background: '#FFEAE5', shape: '#FFD0C7', accent: '#F0604E' },
  yellow: { background: '#FFF3DC', shape: '#FFE1A8', accent: '#E39A1C' },
  green: { background: '#E6F5E1', shape: '#C8E8BE', accent: '#4C9F50' },
  mint: { background: '#DFF4F1', shape: '#B7E4DD', accent: '#2F9C90' },
  blue: { background: '#E4ECFF', shape: '#C6D6FF', accent: '#5B7BE8' },
  cream: { background: '#F8EFE6', shape: '#ECD9C6', accent: '#B9855A' },
} as const;

export type ColourName = keyof typeof COLOURS;

const COLOUR_NAMES = Object.keys(COLOURS) as ColourName[];

/** Returns another colour for each of eight variants of a picture. Variant 0 keeps its colour. */
export const getColourOfVariant = (colour: ColourName, variant: number) =>
  COLOUR_NAMES[(COLOUR_NAMES.indexOf(colour) + variant * 3) % COLOUR_NAMES.length] ?? colour;

/** Colours of pictures with white text on them. */
export const NIGHT_COLOURS = { background: '#2B1B45', shape: '#3A2659' };
