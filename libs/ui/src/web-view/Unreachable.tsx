import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '../theme/Text';

type Props = {
  onLoadCompleted?: () => void;
  /** There is no such page, whatever the connection does. */
  isWrong?: boolean;
};

/** Stands in for a page that can't be loaded. */
export function Unreachable({ onLoadCompleted, isWrong = false }: Props) {
  const { t } = useLanguage(Namespace.UI);
  const completed = useEffectEvent(() => onLoadCompleted?.());
  useEffect(() => completed(), []);
  return (
    <Text role="alert" style={styles.text}>
      {t(isWrong ? 'ERROR.MESSAGES.WRONG_ADDRESS' : 'ERROR.MESSAGES.NO_INTERNET')}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { padding: 20, textAlign: 'center' } });
