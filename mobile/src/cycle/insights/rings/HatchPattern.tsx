import type { ComponentType, PropsWithChildren } from 'react';
import { Defs, Path, Pattern } from 'react-native-svg';

/** `Defs` accepts children, but its types for the web don't say so. */
export const DefsWithChildren = Defs as ComponentType<PropsWithChildren>;

const RISING_LINES = 'M0 6L6 0M-1 1L1 -1M5 7L7 5';
const FALLING_LINES = 'M0 0L6 6M-1 5L1 7M5 -1L7 1';

/**
 * A pattern of thin crossing lines. When a phase moves out of the ring, the pattern fills the empty place that the
 * phase leaves. The short lines in the corners are needed because the pattern is repeated: without them, the long lines
 * would have gaps.
 */
export function HatchPattern({ id, color }: { id: string; color: string }) {
  return (
    <Pattern id={id} patternUnits="userSpaceOnUse" width={6} height={6}>
      <Path d={RISING_LINES} stroke={color} strokeWidth={1.15} opacity={0.7} />
      <Path d={FALLING_LINES} stroke={color} strokeWidth={0.8} opacity={0.42} />
    </Pattern>
  );
}
