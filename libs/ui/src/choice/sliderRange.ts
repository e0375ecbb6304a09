export type SliderRange = {
  min: number;
  max: number;
  /** 0 allows any value between `min` and `max`. */
  step: number;
  /** The side of the lowest value. */
  lowestValueSide: 'left' | 'right';
};

/** Converts a value to its position in the range: 0 is `min`, 1 is `max`. */
export function valueToFraction(value: number, { min, max }: SliderRange) {
  'worklet';
  return max > min ? Math.min(1, Math.max(0, (value - min) / (max - min))) : 0;
}

/** Returns the allowed value closest to a position on the track: 0 is the left end, 1 is the right end. */
export function fractionToValue(fractionFromLeft: number, { min, max, step, lowestValueSide }: SliderRange) {
  'worklet';
  const fraction = Math.min(
    1,
    Math.max(0, lowestValueSide === 'left' ? fractionFromLeft : 1 - fractionFromLeft),
  );
  const distanceFromMin = fraction * (max - min);
  return step ? Math.min(max, min + Math.round(distanceFromMin / step) * step) : min + distanceFromMin;
}
