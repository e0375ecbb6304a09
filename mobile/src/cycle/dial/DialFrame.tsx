import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DIMENSIONS } from './geometry';

/** The width of the page and the side of the dial on it. */
export function useDialSize() {
  const width = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  return { width, side: width * DIMENSIONS.CYCLE.RATIO };
}

type Props = {
  /** Over the open top of the ring. */
  ends?: ReactNode;
  /** The ring, and what moves on it. */
  children: ReactNode;
  /** Within the ring. */
  caption: ReactNode;
  below: ReactNode;
};

export function DialFrame({ ends, children, caption, below }: Props) {
  const { side } = useDialSize();
  return (
    <View style={styles.card}>
      {ends}
      <View testID="dial" style={{ width: side, height: side }}>
        {children}
        <View style={styles.caption}>{caption}</View>
      </View>
      {below}
    </View>
  );
}

const styles = StyleSheet.create({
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
