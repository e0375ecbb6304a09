import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** A centred label in the list of messages, for entries that aren't messages, such as dates and notices. */
export function Pill({ width, children }: { width?: number; children: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.row}>
      <View style={[styles.pill, { width, backgroundColor: tokens.BACKGROUND.ELEVATED }]}>
        <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{children}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', width: '100%', paddingVertical: 8 },
  pill: { maxWidth: '100%', paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16 },
  text: { fontSize: 12, textAlign: 'center' },
});
