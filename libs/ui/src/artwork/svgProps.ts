import type { ComponentProps } from 'react';
import type Svg from 'react-native-svg';

/** Props that a picture passes on to its root `Svg` element. */
export type SvgProps = ComponentProps<typeof Svg>;
