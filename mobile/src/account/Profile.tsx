import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { StyleSheet, View } from 'react-native';
import { useSignOut } from '../shell/session';

/** Holds the way out until the profile stands here. */
export function Profile() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  const { signOut, isLoading } = useSignOut();
  return (
    <View style={styles.page}>
      <Button label={t('EXIT')} loading={isLoading} onPress={signOut} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
