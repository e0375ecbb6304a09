import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

/**
 * Opens the menu of a message for users who can't press and hold it. Screen readers always find this button. It is only
 * visible while it has the keyboard focus.
 */
export function MessageMenuButton({ onPress }: { onPress: () => void }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const [isFocused, setFocused] = useState(false);
  return (
    <Press
      disableHitSlop
      role="button"
      aria-label={t('MESSAGE_OPTIONS')}
      style={[
        styles.button,
        isFocused ? { backgroundColor: tokens.BACKGROUND.WHITE } : styles.screenReaderOnly,
      ]}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      onPress={onPress}
    >
      {isFocused && <Icon name="MoreVert" size={16} color={tokens.TEXT.REGULAR} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: 4,
    // Position the button across the edge of the bubble. Inside a short bubble, it would cover the time.
    left: -15,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
    outlineOffset: 0,
  },
  screenReaderOnly: { left: 0, width: 1, height: 1 },
});
