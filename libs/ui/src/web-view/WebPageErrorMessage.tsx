import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { ErrorState } from '../page/ErrorState';
import { Text } from '../theme/Text';

type Props = {
  /** By default, the message says that there is no internet connection. */
  message?: string;
  /** The page doesn't exist (404) or its URL is invalid. Replaces `message`. */
  isNotFound?: boolean;
  /** Without this, no retry button is shown. */
  onRetry?: () => void;
  /** Called once, when the message appears. */
  onShow?: () => void;
};

/** Shown in place of a web page that can't be loaded. */
export function WebPageErrorMessage({ message, isNotFound = false, onRetry, onShow }: Props) {
  const handleShow = useEffectEvent(() => onShow?.());
  useEffect(() => handleShow(), []);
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
