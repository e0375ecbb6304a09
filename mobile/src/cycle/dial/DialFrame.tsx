import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DIMENSIONS } from './geometry';

/** The width of the page and the side of the dial on it. */
export function useDialSize() {
  const width = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  return { width, side: width * DIMENSIONS.CYCLE.RATIO };
}

/** How many times their size texts may grow within the ring, and how small it may be to hold any. */
const MOST_TEXT_SCALE = 1.2;
const LEAST_SIDE = 190;

type Props = {
  /** Over the open top of the ring. */
  endLabels?: ReactNode;
  /** The ring, and what moves on it. */
  children: ReactNode;
  /** Within the ring. */
  caption: ReactNode;
  /** The caption fills the ring as it is, and the ring says nothing. Enlarged it stands alone, and can grow. */
  hasLongCaption?: boolean;
  below: ReactNode;
};

export function DialFrame({ endLabels, children, caption, hasLongCaption = false, below }: Props) {
  const { side } = useDialSize();
  const isEnlarged = useTextScale() > 1;
  const isWithin = side >= LEAST_SIDE && !(hasLongCaption && isEnlarged);
  return (
    <View style={styles.card}>
      <MaxTextScale value={MOST_TEXT_SCALE}>{endLabels}</MaxTextScale>
      {(isWithin || !hasLongCaption) && (
        <View testID="dial" style={{ width: side, height: side }}>
          {children}
          {isWithin && (
            <MaxTextScale value={MOST_TEXT_SCALE}>
              <View style={styles.caption}>{caption}</View>
            </MaxTextScale>
          )}
        </View>
      )}
      {!isWithin && <View style={styles.beneath}>{caption}</View>}
      {below}
    </View>
  );
}

const styles = StyleSheet.create({
  beneath: { alignItems: 'center', marginTop: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  card: { alignSelf: 'stretch', alignItems: 'center', overflow: 'hidden', paddingVertical: 16 },
  caption: {
    position: 'absolute',
    top: '20%',
    right: '20%',
    bottom: '20%',
    left: '20%',
    alignItems: 'center',
    justifyContent: 'center',
    // Round: around it the taps are for the days.
    borderRadius: 999,
  },
});
