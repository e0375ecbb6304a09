import type { ReactNode, Ref } from 'react';
import type { ScrollViewProps, StyleProp, ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

export type HorizontalScrollHandle = {
  /** Scrolls so that `offset` lies between the right ends of the strip and of its content. */
  scrollTo: (offset: number, animated?: boolean) => void;
  /** Brings a child to the middle, or as near as the ends allow. */
  scrollToChild: (index: number, animated?: boolean) => void;
};

export type HorizontalScrollProps = Pick<
  ScrollViewProps,
  'onLayout' | 'role' | 'aria-label' | 'scrollEnabled' | 'tabIndex' | 'testID'
> & {
  ref?: Ref<HorizontalScrollHandle>;
  /** One element for each place, the first at the right edge. */
  children?: ReactNode;
  /** Takes on how far the strip has been scrolled from its right end. */
  offset?: SharedValue<number>;
  /** Only devices without touch show one, unless told otherwise. */
  showsIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};
