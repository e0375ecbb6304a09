/*
 * Renders a text in a centred box of limited width. Only the colours depend on the theme, so they
 * are added during rendering, while the layout is in a static style sheet that is created once.
 */
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

/** Shows the server's disclaimer above the first message of the chat. */
export const AssistSystemMessageItem = memo(function AssistSystemMessageItem({
  message,
}: {
  message: string;
}) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.container, { backgroundColor: tokens.BACKGROUND.ELEVATED }]}>
      <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{message}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  container: {
    alignSelf: 'center',
    maxWidth: 340,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 12,
  },
  text: { fontSize: 12, lineHeight: 22 },
});
