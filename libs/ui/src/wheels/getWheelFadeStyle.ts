import { isWeb } from '@mirvela/core';
import { processColor } from 'react-native';

/** Returns the colour with an opacity of 0. With the keyword `transparent`, gradients can turn grey in the middle. */
export function toTransparent(color: string): string {
  const colorNumber = processColor(color);
  if (typeof colorNumber !== 'number') return 'transparent';
  return `#${(colorNumber & 0xffffff).toString(16).padStart(6, '0')}00`;
}

/** A gradient for a view on top of the wheel. It makes the rows fade out towards the top and the bottom. */
export function getWheelFadeStyle(color: string): object {
  const gradient = `linear-gradient(${color}, ${toTransparent(color)}, ${color})`;
  return isWeb ? { backgroundImage: gradient } : { experimental_backgroundImage: gradient };
}
