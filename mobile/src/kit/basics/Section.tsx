import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

// Without a level, screen readers in browsers ignore the heading. React Native ignores this property.
const headingLevel = { 'aria-level': 2 };

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <View testID={title} style={styles.section}>
      <Text role="heading" {...headingLevel} style={[styles.title, { color: tokens.TEXT.REGULAR }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/** Places its children side by side, from right to left, because the texts are Persian. */
export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  section: { gap: 12 },
  title: { fontSize: 12, textAlign: 'left', writingDirection: 'ltr' },
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
