import type { ComponentType } from 'react';
import type { IconComponent } from './iconTypes';

type FamilyIcon = ComponentType<{ size?: number; color?: string; strokeWidth?: number; fill?: string }>;

/** An icon that is an outline in both states. */
export function line(FamilyIcon: FamilyIcon): IconComponent {
  return ({ size, color, stroke = color, strokeWidth }) => (
    <FamilyIcon size={size} color={stroke} strokeWidth={strokeWidth} />
  );
}

/** An outline whose inside is painted with the fill. Only for shapes that can be read as a silhouette. */
export function solid(FamilyIcon: FamilyIcon): IconComponent {
  return ({ size, fill, color, stroke = color, strokeWidth }) => (
    <FamilyIcon size={size} color={stroke} strokeWidth={strokeWidth} fill={fill} />
  );
}

/** A solid icon with its details cut out, and the outline that stands for it without a fill. */
export function filled(SolidIcon: FamilyIcon, OutlineIcon: FamilyIcon): IconComponent {
  return ({ size, fill, color, stroke = color, strokeWidth }) =>
    fill === 'transparent' ? (
      <OutlineIcon size={size} color={stroke} strokeWidth={strokeWidth} />
    ) : (
      <SolidIcon size={size} color={fill} />
    );
}
