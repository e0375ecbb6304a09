import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { StyleSheet, View } from 'react-native';

export function NoReviews() {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.REVIEWS' });
  return (
    <View style={styles.container}>
      <EmptyState size="small" text={t('EMPTY')} />
    </View>
  );
}

const styles = StyleSheet.create({ container: { paddingVertical: 24 } });
