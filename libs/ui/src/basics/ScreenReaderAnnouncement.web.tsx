import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';

/** Makes screen readers read out `text` whenever it changes. Nothing is visible on the screen. */
export const ScreenReaderAnnouncement = ({ text }: { text: string }) => (
  <View aria-live="polite" style={styles.visuallyHidden}>
    <Text>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  visuallyHidden: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    clipPath: 'inset(50%)',
  } as object,
});
