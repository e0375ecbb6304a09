import type { ComponentType } from 'react';
import type { IconComponent } from './iconTypes';

type TablerIcon = ComponentType<{ size?: number; color?: string; strokeWidth?: number; fill?: string }>;

/** Creates an icon that is always an outline. It ignores `fill`. */
export function createOutlineIcon(Component: TablerIcon): IconComponent {
  return ({ size, defaultStroke, stroke = defaultStroke, strokeWidth }) => (
    <Component size={size} color={stroke} strokeWidth={strokeWidth} />
  );
}

/**
 * Creates an outlined icon whose inside is painted with `fill`. Use it only for simple shapes, because the fill covers
 * any details inside.
 */
export function createOutlineIconWithFill(Component: TablerIcon): IconComponent {
  return ({ size, fill, defaultStroke, stroke = defaultStroke, strokeWidth }) => (
    <Component size={size} color={stroke} strokeWidth={strokeWidth} fill={fill} />
  );
}

/** Creates an icon from two drawings: `SolidIcon`, and `OutlineIcon` for the fill "transparent". */
export function createSolidOrOutlineIcon(SolidIcon: TablerIcon, OutlineIcon: TablerIcon): IconComponent {
  return ({ size, fill, defaultStroke, stroke = defaultStroke, strokeWidth }) =>
    fill === 'transparent' ? (
      <OutlineIcon size={size} color={stroke} strokeWidth={strokeWidth} />
    ) : (
      <SolidIcon size={size} color={fill} />
    );
}
