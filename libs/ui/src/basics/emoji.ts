import { isWeb } from '@mirvela/core';
import type { TextStyle } from 'react-native';

/** Makes browsers draw emoji in colour. iOS and Android do so without a font family. */
export const EMOJI_TEXT_STYLE: TextStyle = isWeb
  ? {
      fontFamily:
        'Noto Color Emoji, Apple Color Emoji, Segoe UI Emoji, Times, Symbola, Aegyptus, Code2000, Code2001, Code2002, Musica, serif, LastResort',
    }
  : {};
