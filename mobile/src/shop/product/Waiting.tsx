import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Stands in the middle of a modal until its content has come. */
export function Waiting() {
  const { tokens } = useTheme();
  return (
    <View style={styles.middle}>
      <Spinner size={100} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
