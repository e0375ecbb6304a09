export type SliderRange = {
  min: number;
  max: number;
  /** 0 is any value. */
  step: number;
  /** The end at which the lowest value lies. */
  startsAt: 'left' | 'right';
};

/** How much of its way a value has gone, from 0 to 1. */
export function valueToFraction(value: number, { min, max }: SliderRange) {
  'worklet';
  return max > min ? Math.min(1, Math.max(0, (value - min) / (max - min))) : 0;
}

/** The value nearest to a share of the way, as seen from the left. */
export function fractionToValue(shareFromLeft: number, { min, max, step, startsAt }: SliderRange) {
  'worklet';
  const share = Math.min(1, Math.max(0, startsAt === 'left' ? shareFromLeft : 1 - shareFromLeft));
  const way = share * (max - min);
  return step ? Math.min(max, min + Math.round(way / step) * step) : min + way;
}
