import { View } from 'react-native';
import type { SectionProps } from './sectionProps';

/** Reports the position and height of a section, so that its page can scroll to it. */
export const SectionHandler = <Id extends string | number>({ id, register, children }: SectionProps<Id>) => (
  <View onLayout={({ nativeEvent: { layout } }) => register(id, layout.y, layout.height)}>{children}</View>
);
