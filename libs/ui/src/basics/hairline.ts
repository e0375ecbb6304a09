import { isWeb } from '@mirvela/core';
import { PixelRatio, StyleSheet } from 'react-native';

/** Width of the thinnest line that the screen can draw: one physical pixel. */
export const HAIRLINE = isWeb ? 1 / PixelRatio.get() : StyleSheet.hairlineWidth;
