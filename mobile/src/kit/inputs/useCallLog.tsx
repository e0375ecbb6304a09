import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

/** Keeps what a piece has called, a line each. */
export function useCallLog() {
  const [lines, setLines] = useState<string[]>([]);
  const log =
    (name: string) =>
    (...values: unknown[]) =>
      setLines((before) => [
        ...before,
        `${name}(${values.map((value) => JSON.stringify(value)).join(', ')})`,
      ]);
  return { log, calls: <Calls lines={lines} /> };
}

const Calls = ({ lines }: { lines: string[] }) => (
  <Text testID="calls" style={styles.calls}>
    {lines.join('\n')}
  </Text>
);

const styles = StyleSheet.create({ calls: { fontSize: 12, textAlign: 'left', writingDirection: 'ltr' } });
