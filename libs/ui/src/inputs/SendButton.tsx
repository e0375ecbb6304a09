import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Press } from '../basics/Press';
import { Spinner } from '../basics/Spinner';
import { useDebounced } from '../hooks/useDebounced';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/useTheme';
import { keepFocusProps } from './messageField';

type Props = {
  /** There is something to send. */
  ready: boolean;
  /** Takes no press from the first moment. The spinner shows after half a second. */
  sending: boolean;
  onPress: () => void;
  /** The icon "Send" unless given. */
  icon?: (active: boolean) => ReactNode;
};

const SPINNER_DELAY = 500;

/** Sends what stands beside it, and leaves the focus there. */
export function SendButton({ ready, sending, onPress, icon }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const takesLong = useDebounced(sending, SPINNER_DELAY);
  const active = ready && !sending;
  return (
    <Press
      {...keepFocusProps}
      role="button"
      aria-label={t('SEND')}
      aria-busy={sending}
      disabled={!active}
      onPress={onPress}
      style={styles.button}
    >
      {takesLong ? (
        <Spinner noPadding size={24} color={tokens.PRIMARY.REGULAR} />
      ) : (
        (icon?.(active) ?? (
          <Icon name="Send" color={ready ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR} />
        ))
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  // As high as one line of the field.
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
  },
});
