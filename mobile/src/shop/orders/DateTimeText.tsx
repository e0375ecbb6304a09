/*
 * Shows a date and, if there are hours, a divider and the hours beside it, in a row that wraps
 * when space is short.
 */
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { FormattedDateTime } from './model';

/**
 * `!!` matters for empty hours: React Native doesn't accept a bare string outside `Text`, while
 * `false` draws nothing.
 */
export function DateTimeText({ date, hours }: FormattedDateTime) {
  const { tokens } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={styles.text}>{date}</Text>
      {!!hours && (
        <>
          <Divider vertical color={tokens.TEXT.LIGHTER} style={styles.divider} />
          <Text style={styles.text}>{hours}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  text: { fontSize: 12, lineHeight: 20 },
  divider: { alignSelf: 'center', height: 12 },
});
