import { View } from 'react-native';
import type { SectionProps } from './sectionProps';

/** Wraps a section of a page and reports its position and height, so that the page can scroll to it. */
export const SectionHandler = <Id extends string | number>({
  id,
  register: reportLayout,
  children,
}: SectionProps<Id>) => (
  <View onLayout={({ nativeEvent: { layout } }) => reportLayout(id, layout.y, layout.height)}>
    {children}
  </View>
);
