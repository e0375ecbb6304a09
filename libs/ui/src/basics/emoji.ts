import { isWeb } from '@mirvela/core';
import type { TextStyle } from 'react-native';

/** Draws emoji in colour. Phones take one family and find the emoji in it by themselves. */
export const EMOJI_FONT: TextStyle = isWeb
  ? {
      fontFamily:
        'Noto Color Emoji, Apple Color Emoji, Segoe UI Emoji, Times, Symbola, Aegyptus, Code2000, Code2001, Code2002, Musica, serif, LastResort',
    }
  : {};
