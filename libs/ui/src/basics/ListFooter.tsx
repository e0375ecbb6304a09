import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/useTheme';
import { Spinner } from './Spinner';

/** A spinner below a list while the next page of items loads. */
export function ListFooter({ isLoading = false }: { isLoading?: boolean }) {
  const { tokens } = useTheme();
  if (!isLoading) return null;
  return (
    <View style={styles.footer}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({ footer: { alignItems: 'center', paddingBottom: 20 } });
