/*
 * Gives the native and the web `Spoken` the same props.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SpokenProps = { text: string; style?: StyleProp<ViewStyle>; children: ReactNode };
