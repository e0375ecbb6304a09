import { StyleSheet } from 'react-native';

/** Where things stand in the card of an article, also while there is none yet. */
export const cardStyles = StyleSheet.create({
  box: { flexDirection: 'row-reverse', gap: 12, padding: 12, borderRadius: 16 },
  picture: { width: 88, height: 88, borderRadius: 12 },
  column: { flex: 1, justifyContent: 'space-between', gap: 4, minHeight: 88 },
  bookmark: { position: 'absolute', top: 12, left: 12 },
});
