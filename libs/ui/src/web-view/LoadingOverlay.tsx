import { StyleSheet, View } from 'react-native';
import { Spinner } from '../basics/Spinner';
import { useTheme } from '../theme/useTheme';

/** Lies over a view while its page loads. */
export function LoadingOverlay() {
  const { tokens } = useTheme();
  return (
    <View style={styles.cover}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
