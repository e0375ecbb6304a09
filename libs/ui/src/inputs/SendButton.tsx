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
  /** Whether the message field contains text. Without text, the button is disabled. */
  hasContent: boolean;
  /**
   * Disables the button at once. The spinner appears only after half a second, because most messages are sent faster.
   */
  isSending: boolean;
  onPress: () => void;
  /** Replaces the default send icon. `isActive` is true if the button can be pressed. */
  renderIcon?: (isActive: boolean) => ReactNode;
};

const SPINNER_DELAY_MS = 500;

/** The send button of a message field. Pressing it keeps the focus in the field. */
export function SendButton({ hasContent, isSending, onPress, renderIcon }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const showsSpinner = useDebouncedValue(isSending, SPINNER_DELAY_MS);
  const isActive = hasContent && !isSending;
  return (
    <Press
      {...keepFocusProps}
      role="button"
      aria-label={t('SEND')}
      aria-busy={isSending}
      disabled={!isActive}
      onPress={onPress}
      style={styles.button}
    >
      {showsSpinner ? (
        <Spinner hasNoMargin size={24} color={tokens.PRIMARY.REGULAR} />
      ) : (
        (renderIcon?.(isActive) ?? (
          <Icon name="Send" color={hasContent ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.REGULAR} />
        ))
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  // The button is as high as a message field with one line of text.
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
  },
});
