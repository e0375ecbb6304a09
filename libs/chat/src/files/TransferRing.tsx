import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Progress } from './Progress';
import type { Transfer } from './Transfer';

type Props = {
  transfer: Transfer;
  size: number;
  /** The side of the place that it keeps, with and without a ring. */
  containerSize: number;
  thickness?: number;
  hide: boolean;
  children: ReactNode;
};

/** The progress of a file. It re-renders without its bubble. */
export function TransferRing({ transfer, containerSize, hide, children, ...ringProps }: Props) {
  const value = useSyncExternalStore(transfer.subscribe, transfer.getProgress, transfer.getProgress);
  return (
    <View style={[styles.centered, { width: containerSize, height: containerSize }]}>
      {children}
      {/* Laid over the button and not around it: that would make a new one, which doesn't have the keyboard. */}
      {!hide && (
        <View style={[styles.centered, styles.ring]}>
          <Progress {...ringProps} max={100} value={value} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
  ring: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
