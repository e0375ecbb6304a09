import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Strip } from '@mirvela/ui/src/basics/Strip';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BlockBody, type BodyProps } from './BlockBody';

type Props = BodyProps & {
  /** Between two items. */
  gap: number;
  /** Of the row until its items have come. */
  height: number;
  /** The shapes that hold their place. */
  skeleton: ReactNode;
  /** Lets the keyboard scroll a row in which nothing can be pressed. */
  tabIndex?: 0;
  /** One element for each item, the first at the right edge. */
  children?: ReactNode;
};

/** Items side by side from edge to edge, or what stands in their place. */
export function BlockRow({ gap, height, skeleton, tabIndex, children, ...body }: Props) {
  return (
    <BlockBody
      {...body}
      errorStyle={[styles.room, { height }]}
      skeleton={
        <SkeletonContainer style={[styles.room, styles.shapes, { gap, height }]}>
          {skeleton}
        </SkeletonContainer>
      }
    >
      <Strip tabIndex={tabIndex} style={styles.strip} contentContainerStyle={[styles.content, { gap }]}>
        {children}
      </Strip>
    </BlockBody>
  );
}

const styles = StyleSheet.create({
  room: { marginBottom: SCROLL_BAR_PADDING },
  shapes: { flexDirection: 'row-reverse', paddingHorizontal: PAGE.PADDING.HORIZONTAL, overflow: 'hidden' },
  strip: { flexGrow: 0 },
  content: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: SCROLL_BAR_PADDING },
});
