import { View } from 'react-native';
import type { SectionProps } from './sectionProps';

/** A part of a long page that can be found again. */
export const SectionHandler = <Id extends string | number>({ id, register, children }: SectionProps<Id>) => (
  <View onLayout={({ nativeEvent: { layout } }) => register(id, layout.y, layout.height)}>{children}</View>
);
