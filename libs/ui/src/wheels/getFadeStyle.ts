import { isWeb } from '@mirvela/core';
import { processColor } from 'react-native';

/** The same colour, fully transparent. */
export function toTransparent(color: string): string {
  const number = processColor(color);
  if (typeof number !== 'number') return 'transparent';
  return `#${(number & 0xffffff).toString(16).padStart(6, '0')}00`;
}

/** Fades out what lies beneath towards the upper and the lower end. */
export function getFadeStyle(color: string): object {
  const gradient = `linear-gradient(${color}, ${toTransparent(color)}, ${color})`;
  return isWeb ? { backgroundImage: gradient } : { experimental_backgroundImage: gradient };
}
