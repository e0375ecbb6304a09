import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

/** What is to be known before the conversation begins. */
export const AssistSystemMessageItem = memo(function AssistSystemMessageItem({
  message,
}: {
  message: string;
}) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: tokens.BACKGROUND.ELEVATED }]}>
      <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{message}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { alignSelf: 'center', maxWidth: 340, paddingHorizontal: 16, paddingVertical: 12, borderRadius: 12 },
  text: { fontSize: 12, lineHeight: 22 },
});
