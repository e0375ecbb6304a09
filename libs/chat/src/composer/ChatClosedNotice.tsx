/*
 * Lays out a centred bold title with the caller's content below it, and offers a small centred
 * text for that content. `ChatFooter` combines the two for cancelled and finished visits, while
 * `ChatFooterFeedback` puts the text above its rating button.
 */
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Replaces the message field after a visit has ended. */
export function ChatClosedNotice({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.notice}>
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

export const ChatClosedText = ({ children }: { children: string }) => (
  <Text style={styles.text}>{children}</Text>
);

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 8 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
  text: { fontSize: 14, textAlign: 'center' },
});
