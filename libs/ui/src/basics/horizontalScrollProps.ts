import type { ReactNode, Ref } from 'react';
import type { ScrollViewProps, StyleProp, ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

export type HorizontalScrollHandle = {
  /** `offset` is the distance from the right end of the content, in points. */
  scrollTo: (offset: number, animated?: boolean) => void;
  /** Scrolls a child to the centre, or as close to it as the ends of the content allow. */
  scrollToChild: (index: number, animated?: boolean) => void;
};

export type HorizontalScrollProps = Pick<
  ScrollViewProps,
  'onLayout' | 'role' | 'aria-label' | 'scrollEnabled' | 'tabIndex' | 'testID'
> & {
  ref?: Ref<HorizontalScrollHandle>;
  /** The first child is at the right end. */
  children?: ReactNode;
  /** The component writes its scroll offset to this shared value, measured from the right end. */
  scrollOffset?: SharedValue<number>;
  /** Whether to show a scroll bar. Defaults to `false` on touch devices and `true` on all others. */
  showsIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};
