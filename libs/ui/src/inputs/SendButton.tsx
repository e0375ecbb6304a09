import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Press } from '../basics/Press';
import { Spinner } from '../basics/Spinner';
import { useDebouncedValue } from '../hooks/useDebouncedValue';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/useTheme';
import { keepFocusProps } from './messageField';

type Props = {
  /** There is something to send. */
  hasContent: boolean;
  /** Takes no press from the first moment. The spinner shows after half a second. */
  isSending: boolean;
  onPress: () => void;
  /** The icon "Send" unless given. */
  icon?: (isActive: boolean) => ReactNode;
};

const SPINNER_DELAY_MS = 500;

/** Sends what stands beside it, and leaves the focus there. */
export function SendButton({ hasContent: ready, isSending: sending, onPress, icon }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const showsSpinner = useDebouncedValue(sending, SPINNER_DELAY_MS);
  const isActive = ready && !sending;
  return (
    <Press
      {...keepFocusProps}
      role="button"
      aria-label={t('SEND')}
      aria-busy={sending}
      disabled={!isActive}
      onPress={onPress}
      style={styles.button}
    >
      {showsSpinner ? (
        <Spinner noPadding size={24} color={tokens.PRIMARY.REGULAR} />
      ) : (
        (icon?.(isActive) ?? (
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
