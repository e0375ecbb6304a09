/** Estimated width of a letter, relative to the font size. */
const LETTER_WIDTH = 0.53;

export const TEXT_COLOUR = '#412945';

/** Keeps punctuation at the end of a Persian line on its left side. */
const RIGHT_TO_LEFT_MARK = '\u200f';

type TextArea = {
  x: number;
  /** The centre of all lines together. */
  y: number;
  width: number;
  fontSize: number;
  /** For Persian text, "end" means that `x` is the right edge. */
  anchor: 'middle' | 'end';
};

/** Draws lines of Persian text as SVG. The font becomes smaller if a line doesn't fit into the width. */
export function drawText(text: string, { x, y, width, fontSize: maxFontSize, anchor }: TextArea): string {
  const lines = text.split('\n');
  const letterCount = Math.max(...lines.map((line) => line.replaceAll('\u200c', '').length));
  const fontSize = Math.min(maxFontSize, width / (letterCount * LETTER_WIDTH));
  const lineHeight = fontSize * 1.5;
  const firstBaseline = y + fontSize * 0.32 - ((lines.length - 1) * lineHeight) / 2;
  return lines
    .map(
      (line, index) =>
        `<text x="${x}" y="${firstBaseline + index * lineHeight}" text-anchor="${anchor}" font-size="${fontSize}" ` +
        `font-family="Vazirmatn" font-weight="bold" fill="${TEXT_COLOUR}">${line}${RIGHT_TO_LEFT_MARK}</text>`,
    )
    .join('');
}
