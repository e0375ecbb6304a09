// SVG paths that several icons share. All sizes are for a viewBox of 24 by 24.

const roundToHundredths = (value: number) => Math.round(value * 100) / 100;

export const getCirclePath = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A drop that is 12 wide and 17 high at scale 1. `x` and `tipY` are the position of its upper tip. */
export function getDropPath(x: number, tipY: number, scale = 1) {
  const scaleLength = (length: number) => roundToHundredths(length * scale);
  return (
    `M${x} ${tipY}c${scaleLength(3)} ${scaleLength(4)} ${scaleLength(6)} ${scaleLength(7.2)} ${scaleLength(6)} ${scaleLength(11)}` +
    `a${scaleLength(6)} ${scaleLength(6)} 0 0 1 ${scaleLength(-12)} 0c0 ${scaleLength(-3.8)} ${scaleLength(3)} ${scaleLength(-7)} ${scaleLength(6)} ${scaleLength(-11)}z`
  );
}

/** A heart that is 18 wide and 16 high at scale 1. `x` and `notchY` are the position of the notch at its top. */
export function getHeartPath(x: number, notchY: number, scale = 1) {
  const scaleLength = (length: number) => roundToHundredths(length * scale);
  return (
    `M${x} ${roundToHundredths(notchY + scaleLength(13))}l${scaleLength(-7.5)} ${scaleLength(-7.4)}a${scaleLength(5)} ${scaleLength(5)} 0 1 1 ${scaleLength(7.5)} ${scaleLength(-6.6)}` +
    `a${scaleLength(5)} ${scaleLength(5)} 0 1 1 ${scaleLength(7.5)} ${scaleLength(6.6)}z`
  );
}

/** A star with four points. `x` and `y` are its centre. */
export function getFourPointStarPath(x: number, y: number, radius: number) {
  const innerOffset = roundToHundredths(radius * 0.22);
  const outerOffset = roundToHundredths(radius - innerOffset);
  return (
    `M${x} ${y - radius}q${innerOffset} ${outerOffset} ${radius} ${radius}q${-outerOffset} ${innerOffset} ${-radius} ${radius}` +
    `q${-innerOffset} ${-outerOffset} ${-radius} ${-radius}q${outerOffset} ${-innerOffset} ${radius} ${-radius}z`
  );
}

/**
 * A lightning bolt that is 4 wide and 8 high at scale 1. Icons use it to mark where something hurts. `x` and `topY` are
 * the position of its upper end.
 */
export const getLightningBoltPath = (x: number, topY: number, scale = 1) =>
  `M${x} ${topY}l${roundToHundredths(-2.5 * scale)} ${4 * scale}h${4 * scale}l${roundToHundredths(-2.5 * scale)} ${4 * scale}`;
