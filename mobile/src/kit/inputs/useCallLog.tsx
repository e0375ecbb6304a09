import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

/**
 * Records how a component calls its callbacks, so that tests can read the calls on the page.
 * `createLoggingCallback('onPress')` returns a callback that adds a line to `calls`.
 */
export function useCallLog() {
  const [lines, setLines] = useState<string[]>([]);
  const createLoggingCallback =
    (callbackName: string) =>
    (...callArguments: unknown[]) =>
      setLines((previousLines) => [
        ...previousLines,
        `${callbackName}(${callArguments.map((value) => JSON.stringify(value)).join(', ')})`,
      ]);
  return { createLoggingCallback, calls: <Calls lines={lines} /> };
}

const Calls = ({ lines }: { lines: string[] }) => (
  <Text testID="calls" style={styles.calls}>
    {lines.join('\n')}
  </Text>
);

const styles = StyleSheet.create({ calls: { fontSize: 12, textAlign: 'left', writingDirection: 'ltr' } });
