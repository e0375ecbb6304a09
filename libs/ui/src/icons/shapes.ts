// Shapes that several drawings share, as paths on the grid of 24.

const round = (value: number) => Math.round(value * 100) / 100;

export const ring = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A drop, 12 wide and 17 high at its full size, that hangs from its tip. */
export function drop(x: number, tip: number, scale = 1) {
  const at = (value: number) => round(value * scale);
  return (
    `M${x} ${tip}c${at(3)} ${at(4)} ${at(6)} ${at(7.2)} ${at(6)} ${at(11)}` +
    `a${at(6)} ${at(6)} 0 0 1 ${at(-12)} 0c0 ${at(-3.8)} ${at(3)} ${at(-7)} ${at(6)} ${at(-11)}z`
  );
}

/** A heart, 18 wide and 16 high at its full size. It hangs from the notch at its top. */
export function heart(x: number, notch: number, scale = 1) {
  const at = (value: number) => round(value * scale);
  return (
    `M${x} ${round(notch + at(13))}l${at(-7.5)} ${at(-7.4)}a${at(5)} ${at(5)} 0 1 1 ${at(7.5)} ${at(-6.6)}` +
    `a${at(5)} ${at(5)} 0 1 1 ${at(7.5)} ${at(6.6)}z`
  );
}

/** A star of four points. */
export function sparkle(x: number, y: number, radius: number) {
  const near = round(radius * 0.22);
  const far = round(radius - near);
  return (
    `M${x} ${y - radius}q${near} ${far} ${radius} ${radius}q${-far} ${near} ${-radius} ${radius}` +
    `q${-near} ${-far} ${-radius} ${-radius}q${far} ${-near} ${radius} ${-radius}z`
  );
}

/** A lightning, 4 wide and 8 high at its full size: it stands where something hurts. */
export const bolt = (x: number, y: number, scale = 1) =>
  `M${x} ${y}l${round(-2.5 * scale)} ${4 * scale}h${4 * scale}l${round(-2.5 * scale)} ${4 * scale}`;
