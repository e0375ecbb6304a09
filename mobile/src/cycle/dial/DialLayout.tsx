import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DIMENSIONS } from './geometry';

/** Returns the width of the page, and the size of the dial, which is square. */
export function useDialSize() {
  const pageWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  return { pageWidth, dialSize: pageWidth * DIMENSIONS.CYCLE.RATIO };
}

/** Limits how much the system enlarges texts inside the ring, because the ring has a fixed size. */
const MAX_TEXT_SCALE = 1.2;
/** On a smaller dial, the caption doesn't fit into the ring and is shown below it. */
const MIN_DIAL_SIZE_FOR_CAPTION = 190;

type Props = {
  /** The numbers of the first and the last day. They are shown above the gap at the top of the ring. */
  dayRangeLabels?: ReactNode;
  /** The ring, today's marker and the cursor. */
  children: ReactNode;
  /** Shown inside the ring if there is enough space, otherwise below it. */
  caption: ReactNode;
  /**
   * Set this if the caption fills the ring completely. On a small screen or with enlarged texts, the caption is then
   * shown instead of the ring.
   */
  captionFillsRing?: boolean;
  footer: ReactNode;
};

export function DialLayout({ dayRangeLabels, children, caption, captionFillsRing = false, footer }: Props) {
  const { dialSize } = useDialSize();
  const hasEnlargedText = useTextScale() > 1;
  const isCaptionInside = dialSize >= MIN_DIAL_SIZE_FOR_CAPTION && !(captionFillsRing && hasEnlargedText);
  return (
    <View style={styles.card}>
      <MaxTextScaleContext value={MAX_TEXT_SCALE}>{dayRangeLabels}</MaxTextScaleContext>
      {(isCaptionInside || !captionFillsRing) && (
        <View testID="dial" style={{ width: dialSize, height: dialSize }}>
          {children}
          {isCaptionInside && (
            <MaxTextScaleContext value={MAX_TEXT_SCALE}>
              <View style={styles.caption}>{caption}</View>
            </MaxTextScaleContext>
          )}
        </View>
      )}
      {!isCaptionInside && <View style={styles.captionBelow}>{caption}</View>}
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({
  captionBelow: { alignItems: 'center', marginTop: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  card: { alignSelf: 'stretch', alignItems: 'center', overflow: 'hidden', paddingVertical: 16 },
  caption: {
    position: 'absolute',
    top: '20%',
    right: '20%',
    bottom: '20%',
    left: '20%',
    alignItems: 'center',
    justifyContent: 'center',
    // This area must be round. The corners of a square would take taps that are meant for the days on the ring.
    borderRadius: 999,
  },
});
