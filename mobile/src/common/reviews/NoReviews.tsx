import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { StyleSheet, View } from 'react-native';

/** Stands in the place of reviews while nobody has written any. */
export function NoReviews() {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.REVIEWS' });
  return (
    <View style={styles.room}>
      <EmptyState size="small" text={t('EMPTY')} />
    </View>
  );
}

const styles = StyleSheet.create({ room: { paddingVertical: 24 } });
