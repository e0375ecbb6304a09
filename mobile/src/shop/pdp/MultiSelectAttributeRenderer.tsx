/*
 * Renders named values as rounded tags that run from right to left and wrap onto new lines, while
 * a long name is cut off within its tag.
 */
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * The ids are React keys, so they must be unique within the list.
 */
type Props = { values: { id: string; name?: string | null }[] };

export function MultiSelectAttributeRenderer({ values }: Props) {
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={styles.tags}>
      {values.map(({ id, name }) => (
        <View key={id} style={styles.tag}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The radius of 16 is half the height of 32, which makes the ends of a tag fully round.
 */
const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    tags: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8, marginBottom: 16 },
    tag: {
      justifyContent: 'center',
      maxWidth: 160,
      height: 32,
      paddingHorizontal: 12,
      borderRadius: 16,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    name: { fontSize: 14, lineHeight: 24 },
  }),
);
