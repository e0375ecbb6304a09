export { fixLegacyIconName } from './fixLegacyIconName';
export { Icon, type IconProps } from './Icon';
export type { IconName } from './names';
