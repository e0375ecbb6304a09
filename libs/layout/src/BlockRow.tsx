import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollProps } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { BlockBody, type BodyProps } from './BlockBody';

type Props = BodyProps &
  Pick<HorizontalScrollProps, 'offset'> & {
    /** Between two items. */
    gap: number;
    /** At both ends. */
    inset?: number;
    /** The row's height until its items have come. */
    height: number;
    /** The shapes that hold their place. */
    skeleton: ReactNode;
    errorStyle?: StyleProp<ViewStyle>;
    /** Lets the keyboard scroll a row in which nothing can be pressed. */
    tabIndex?: 0;
    /** One element for each item, the first at the right edge. */
    children?: ReactNode;
  };

/** Items side by side from edge to edge, or what stands in their place. */
export function BlockRow({
  gap,
  inset = PAGE.PADDING.HORIZONTAL,
  height,
  skeleton,
  errorStyle,
  tabIndex,
  offset,
  children,
  ...body
}: Props) {
  const edges = { gap, paddingHorizontal: inset };
  return (
    <BlockBody
      {...body}
      errorStyle={[styles.room, { height }, errorStyle]}
      skeleton={
        <SkeletonContainer style={[styles.room, styles.shapes, edges, { height }]}>
          {skeleton}
        </SkeletonContainer>
      }
    >
      <HorizontalScroll
        {...{ tabIndex, offset }}
        style={styles.strip}
        contentContainerStyle={[styles.content, edges]}
      >
        {children}
      </HorizontalScroll>
    </BlockBody>
  );
}

const styles = StyleSheet.create({
  room: { marginBottom: SCROLL_BAR_PADDING },
  shapes: { flexDirection: 'row-reverse', overflow: 'hidden' },
  strip: { flexGrow: 0 },
  content: { paddingBottom: SCROLL_BAR_PADDING },
});
