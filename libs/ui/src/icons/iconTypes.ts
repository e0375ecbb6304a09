import type { ComponentType } from 'react';
import type { IconGroup, IconNameOfGroup } from './names';

export type StrokeProps = {
  /** Colour of the outlines. Defaults to `color`. */
  stroke?: string;
  /** Width of the outlines for an icon of 24 px. It scales with the icon. Defaults to 2. */
  strokeWidth?: number;
};

export type IconComponentProps = StrokeProps & {
  size: number;
  /** Colour of the filled areas. With "transparent", only the outline is visible. */
  fill: string;
  /** Colour of the outlines, unless `stroke` is set. */
  defaultStroke: string;
};

export type IconComponent = ComponentType<IconComponentProps>;

export type IconSet<Group extends IconGroup> = Record<IconNameOfGroup<Group>, IconComponent>;
