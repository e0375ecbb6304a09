import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';

/** Tells a screen reader what has just come, once and whole. Nobody sees it. */
export const ScreenReaderAnnouncement = ({ text }: { text: string }) => (
  <View aria-live="polite" style={styles.unseen}>
    <Text>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)' } as object,
});
