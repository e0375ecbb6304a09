import { StyleSheet } from 'react-native';

/** Shared by article cards and their loading placeholders, so that nothing moves when the articles have loaded. */
export const articleCardStyles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', gap: 12, padding: 12, borderRadius: 16 },
  image: { width: 88, height: 88, borderRadius: 12 },
  content: { flex: 1, justifyContent: 'space-between', gap: 4, minHeight: 88 },
  bookmark: { position: 'absolute', top: 12, left: 12 },
});
