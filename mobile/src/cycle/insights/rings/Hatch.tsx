import type { ComponentType, PropsWithChildren } from 'react';
import { Defs, Path, Pattern } from 'react-native-svg';

/** The web's types forget that it has children. */
export const Definitions = Defs as ComponentType<PropsWithChildren>;

const RISING = 'M0 6L6 0M-1 1L1 -1M5 7L7 5';
const FALLING = 'M0 0L6 6M-1 5L1 7M5 -1L7 1';

/** Where a phase was before it lifted: its colour, woven thin. The corner pieces let the lines run on. */
export function Hatch({ id, color }: { id: string; color: string }) {
  return (
    <Pattern id={id} patternUnits="userSpaceOnUse" width={6} height={6}>
      <Path d={RISING} stroke={color} strokeWidth={1.15} opacity={0.7} />
      <Path d={FALLING} stroke={color} strokeWidth={0.8} opacity={0.42} />
    </Pattern>
  );
}
