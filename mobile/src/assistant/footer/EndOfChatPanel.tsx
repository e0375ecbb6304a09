import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { title: string; description: string; children: ReactNode };

/** Shown after the end of a chat, to rate, continue or restart it. The children are the buttons, side by side. */
export function EndOfChatPanel({ title, description, children }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={styles.panel}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <Text style={[styles.description, { color: tokens.TEXT.REGULAR }]}>{description}</Text>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 8 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
  description: { lineHeight: 24, textAlign: 'center' },
  buttons: { flexDirection: 'row-reverse', gap: 12, marginTop: 8 },
});
