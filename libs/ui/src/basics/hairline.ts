import { isWeb } from '@mirvela/core';
import { PixelRatio, StyleSheet } from 'react-native';

/** One pixel of the device, the thinnest line that it draws. */
export const HAIRLINE = isWeb ? 1 / PixelRatio.get() : StyleSheet.hairlineWidth;
