import { Logo } from '../artwork/Logo';
import type { Drawing } from './drawing';

/** The brand mark as an icon. */
export const mark: Drawing = ({ size, fill, color, stroke = color, strokeWidth = 2 }) => (
  <Logo
    width={size}
    height={size}
    color={fill}
    stroke={fill === 'transparent' ? stroke : undefined}
    strokeWidth={strokeWidth}
  />
);
