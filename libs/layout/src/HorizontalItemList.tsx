import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollProps } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { BlockBody, type BlockBodyProps } from './BlockBody';

type Props = BlockBodyProps &
  Pick<HorizontalScrollProps, 'scrollOffset'> & {
    /** The space between two items. */
    gap: number;
    /** The space before the first item and after the last one. */
    edgePadding?: number;
    /** The height of the skeleton and of the retry button's container. The items have their own height. */
    height: number;
    /** The placeholder shapes. The component arranges them like the items. */
    skeleton: ReactNode;
    errorStyle?: StyleProp<ViewStyle>;
    /** Set this if no item is focusable. Otherwise the row can't be scrolled with the keyboard. */
    tabIndex?: 0;
    /** One element per item. The first one is at the right edge. */
    children?: ReactNode;
  };

/** A horizontal list of items. It shows a skeleton while they are loading, and a retry button after an error. */
export function HorizontalItemList({
  gap,
  edgePadding = PAGE.PADDING.HORIZONTAL,
  height,
  skeleton,
  errorStyle,
  tabIndex,
  scrollOffset,
  children,
  ...bodyProps
}: Props) {
  const spacing = { gap, paddingHorizontal: edgePadding };
  return (
    <BlockBody
      {...bodyProps}
      errorStyle={[styles.scrollBarSpace, { height }, errorStyle]}
      skeleton={
        <SkeletonContainer style={[styles.scrollBarSpace, styles.skeletonRow, spacing, { height }]}>
          {skeleton}
        </SkeletonContainer>
      }
    >
      <HorizontalScroll
        {...{ tabIndex, scrollOffset }}
        style={styles.scroll}
        contentContainerStyle={[styles.content, spacing]}
      >
        {children}
      </HorizontalScroll>
    </BlockBody>
  );
}

const styles = StyleSheet.create({
  scrollBarSpace: { marginBottom: SCROLL_BAR_PADDING },
  skeletonRow: { flexDirection: 'row-reverse', overflow: 'hidden' },
  scroll: { flexGrow: 0 },
  content: { paddingBottom: SCROLL_BAR_PADDING },
});
