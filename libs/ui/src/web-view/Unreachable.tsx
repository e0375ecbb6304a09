import { Namespace, useLanguage } from '@mirvela/i18n';
import { StyleSheet } from 'react-native';
import { ErrorState } from '../page/ErrorState';
import { Text } from '../theme/Text';

type Props = {
  /** The connection's fault unless given. */
  message?: string;
  /** There is no such page, whatever the connection does. */
  isNotFound?: boolean;
  /** Without it there is nothing to ask for. */
  onRetry?: () => void;
};

/** Stands in for a page that can't be loaded. */
export function Unreachable({ message, isNotFound = false, onRetry }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR.MESSAGES' });
  const text = isNotFound ? t('WRONG_ADDRESS') : message;
  if (onRetry) return <ErrorState msg={text} isNotFound={isNotFound} action={{ handler: onRetry }} />;
  return (
    <Text role="alert" style={styles.text}>
      {text || t('NO_INTERNET')}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { padding: 20, textAlign: 'center' } });
