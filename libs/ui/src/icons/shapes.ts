// SVG paths that several icons share. All sizes are for a viewBox of 24 by 24.

const roundToHundredths = (value: number) => Math.round(value * 100) / 100;

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A drop that is 12 wide and 17 high at scale 1. `x` and `tipY` are the position of its upper tip. */
export function drop(x: number, tipY: number, scale = 1) {
  const scaled = (value: number) => roundToHundredths(value * scale);
  return (
    `M${x} ${tipY}c${scaled(3)} ${scaled(4)} ${scaled(6)} ${scaled(7.2)} ${scaled(6)} ${scaled(11)}` +
    `a${scaled(6)} ${scaled(6)} 0 0 1 ${scaled(-12)} 0c0 ${scaled(-3.8)} ${scaled(3)} ${scaled(-7)} ${scaled(6)} ${scaled(-11)}z`
  );
}

/** A heart that is 18 wide and 16 high at scale 1. `x` and `notchY` are the position of the notch at its top. */
export function heart(x: number, notchY: number, scale = 1) {
  const scaled = (value: number) => roundToHundredths(value * scale);
  return (
    `M${x} ${roundToHundredths(notchY + scaled(13))}l${scaled(-7.5)} ${scaled(-7.4)}a${scaled(5)} ${scaled(5)} 0 1 1 ${scaled(7.5)} ${scaled(-6.6)}` +
    `a${scaled(5)} ${scaled(5)} 0 1 1 ${scaled(7.5)} ${scaled(6.6)}z`
  );
}

/** A star with four points. `x` and `y` are its centre. */
export function sparkle(x: number, y: number, radius: number) {
  const innerOffset = roundToHundredths(radius * 0.22);
  const outerOffset = roundToHundredths(radius - innerOffset);
  return (
    `M${x} ${y - radius}q${innerOffset} ${outerOffset} ${radius} ${radius}q${-outerOffset} ${innerOffset} ${-radius} ${radius}` +
    `q${-innerOffset} ${-outerOffset} ${-radius} ${-radius}q${outerOffset} ${-innerOffset} ${radius} ${-radius}z`
  );
}

/** A lightning bolt that is 4 wide and 8 high at scale 1. Icons use it to mark where something hurts. */
export const lightningBolt = (x: number, y: number, scale = 1) =>
  `M${x} ${y}l${roundToHundredths(-2.5 * scale)} ${4 * scale}h${4 * scale}l${roundToHundredths(-2.5 * scale)} ${4 * scale}`;
