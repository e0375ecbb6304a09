import type { ComponentType } from 'react';
import type { Group, NameOf } from './names';

export type Strokes = {
  /** Replaces the colour of the outlines. */
  stroke?: string;
  /** On the grid of 24; 2 unless given. */
  strokeWidth?: number;
};

export type DrawingProps = Strokes & {
  size: number;
  /** Paints the solid areas; "transparent" leaves only the outline. */
  fill: string;
  /** Paints the outlines. */
  color: string;
};

export type Drawing = ComponentType<DrawingProps>;

export type Drawings<OneGroup extends Group> = Record<NameOf<OneGroup>, Drawing>;
