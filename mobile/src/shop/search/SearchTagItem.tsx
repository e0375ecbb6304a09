/*
 * Draws one suggested text as a rounded, pressable tag in the colours that the caller passes.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { Text } from '@mirvela/ui/src/theme/Text';
import { memo } from 'react';
import { StyleSheet } from 'react-native';

type Props = { query: string; onPress: () => void; backgroundColor: string; textColor: string };

/**
 * `memo` compares the four props by identity, so a caller that creates a new `onPress` on each
 * render also renders the tag again.
 */
export const SearchTagItem = memo(function SearchTagItem({
  query,
  onPress,
  backgroundColor,
  textColor,
}: Props) {
  return (
    <Press role="button" fadeOnPress onPress={onPress} style={[styles.tag, { backgroundColor }]}>
      <Text style={[styles.text, { color: textColor }]}>{query}</Text>
    </Press>
  );
});

const styles = StyleSheet.create({
  tag: { justifyContent: 'center', minHeight: 28, paddingHorizontal: 12, borderRadius: 16 },
  text: { fontSize: 10 },
});
