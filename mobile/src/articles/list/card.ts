import { StyleSheet } from 'react-native';

/** Where things stand in the card of an article, also while there is none yet. */
export const CARD = StyleSheet.create({
  box: { flexDirection: 'row-reverse', gap: 12, padding: 12, borderRadius: 16 },
  picture: { width: 96, height: 96, borderRadius: 12 },
  column: { flex: 1, justifyContent: 'space-between', gap: 6, minHeight: 96 },
  bookmark: { position: 'absolute', top: 12, left: 12 },
});
