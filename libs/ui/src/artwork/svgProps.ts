import type { ComponentProps } from 'react';
import type Svg from 'react-native-svg';

/** What a picture hands on to its root canvas. */
export type SvgProps = ComponentProps<typeof Svg>;
