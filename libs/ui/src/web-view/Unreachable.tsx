import { Namespace, useLanguage } from '@mirvela/i18n';
import { StyleSheet, View } from 'react-native';
import { Button } from '../basics/Button';
import { Text } from '../theme/Text';

type Props = {
  /** The connection's fault unless given. */
  message?: string;
  /** There is no such page, whatever the connection does. */
  isMissing?: boolean;
  onRetry?: () => void;
};

/** Stands in for a page that can't be loaded. */
export function Unreachable({ message, isMissing = false, onRetry }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  return (
    <View style={styles.block}>
      <Text role="alert" style={styles.text}>
        {isMissing ? t('MESSAGES.WRONG_ADDRESS') : message || t('MESSAGES.NO_INTERNET')}
      </Text>
      {onRetry && <Button label={t('RETRY')} rightIcon={{ name: 'Refresh' }} onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 20, padding: 20 },
  text: { textAlign: 'center' },
});
