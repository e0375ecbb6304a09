import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Explains why a list is empty. Pass `onRetry` after an error, to show a retry button. */
export function EmptyListMessage({ text, onRetry }: { text: string; onRetry?: () => void }) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  const { tokens } = useTheme();
  return (
    <View style={styles.block}>
      <Icon name="Comment" size={24} color={tokens.TEXT.REGULAR} />
      <Text role="status" style={[styles.text, { color: tokens.TEXT.REGULAR }]}>
        {text}
      </Text>
      {onRetry && <Button type="text" label={t('RETRY')} onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingVertical: 40 },
  text: { textAlign: 'center' },
});
