import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Progress } from './Progress';
import type { Transfer } from './Transfer';

type Props = {
  transfer: Transfer;
  size: number;
  /** The side of the place that it keeps, with and without a ring. */
  room: number;
  thickness?: number;
  hide: boolean;
  children: ReactNode;
};

/** How far a file is, drawn without its bubble. */
export function TransferRing({ transfer, room, ...ring }: Props) {
  const value = useSyncExternalStore(transfer.follow, transfer.getProgress, transfer.getProgress);
  return (
    <View style={[styles.room, { width: room, height: room }]}>
      <Progress {...ring} max={100} value={value} />
    </View>
  );
}

const styles = StyleSheet.create({ room: { alignItems: 'center', justifyContent: 'center' } });
