/*
 * Gives the native and the web `AccessibleGroup` the same props.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type AccessibleGroupProps = { label: string; style?: StyleProp<ViewStyle>; children: ReactNode };
