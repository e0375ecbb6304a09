import type { ComponentType } from 'react';
import type { IconGroup, IconNameIn } from './names';

export type Strokes = {
  /** Replaces the colour of the outlines. */
  stroke?: string;
  /** On the grid of 24; 2 unless given. */
  strokeWidth?: number;
};

export type IconComponentProps = Strokes & {
  size: number;
  /** Paints the solid areas; "transparent" leaves only the outline. */
  fill: string;
  /** Paints the outlines. */
  color: string;
};

export type IconComponent = ComponentType<IconComponentProps>;

export type IconSet<OneGroup extends IconGroup> = Record<IconNameIn<OneGroup>, IconComponent>;
