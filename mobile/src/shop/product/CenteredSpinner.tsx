/*
 * Centres a large spinner in the theme's primary colour. It takes its height from `flex: 1`, so
 * the parent must have free height to give.
 */
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Fills a modal while its content is loading. */
export function CenteredSpinner() {
  const { tokens } = useTheme();
  return (
    <View style={styles.container}>
      <Spinner size={100} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
