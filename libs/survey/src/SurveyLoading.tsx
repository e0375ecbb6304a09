/*
 * Centres a spinner in the space that its parent gives it. `flex: 1` fills only a parent that has
 * a height itself.
 */
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

export function SurveyLoading() {
  const { tokens } = useTheme();
  return (
    <View style={styles.page}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
