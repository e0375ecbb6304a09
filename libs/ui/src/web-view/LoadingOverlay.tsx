import { StyleSheet, View } from 'react-native';
import { Spinner } from '../basics/Spinner';
import { useTheme } from '../theme/useTheme';

/** A spinner that covers its parent while a web page loads. */
export function LoadingOverlay() {
  const { tokens } = useTheme();
  return (
    <View style={styles.overlay}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
