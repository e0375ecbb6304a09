import { store, updateAuth, useTempTokenAuthenticateMutation } from '@mirvela/data';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics';
import { StyleSheet, View } from 'react-native';
import { continueAfterSignIn } from '../shell/session';

/** Signs in as the gateway's own account until the sign-in by code stands here. */
export function Join() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const { mutate, isLoading } = useTempTokenAuthenticateMutation(({ data }) => {
    store.dispatch(updateAuth(data));
    continueAfterSignIn();
  });
  return (
    <View style={styles.page}>
      <Button label={t('JOIN')} loading={isLoading} onPress={() => mutate({ tempToken: 'seed' })} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
