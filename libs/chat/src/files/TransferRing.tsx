import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Progress } from './Progress';
import type { Transfer } from './Transfer';

type Props = {
  transfer: Transfer;
  ringSize: number;
  /** The width and height of this component. They stay the same when the ring is hidden. */
  containerSize: number;
  thickness?: number;
  isRingHidden: boolean;
  children: ReactNode;
};

/**
 * Shows the progress of a transfer as a ring around its children. Only this component re-renders when the progress
 * changes, not the message bubble.
 */
export function TransferRing({
  transfer,
  ringSize,
  containerSize,
  thickness,
  isRingHidden,
  children,
}: Props) {
  const progress = useSyncExternalStore(transfer.subscribe, transfer.getProgress, transfer.getProgress);
  return (
    <View style={[styles.centered, { width: containerSize, height: containerSize }]}>
      {children}
      {/*
        Render the ring beside the button, not as its parent. A new parent would remount the button, which would lose
        the keyboard focus.
      */}
      {!isRingHidden && (
        <View style={[styles.centered, styles.ring]}>
          <Progress size={ringSize} thickness={thickness} max={100} value={progress} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
  ring: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
