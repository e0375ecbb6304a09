/*
 * Draws a small translucent button near the top left corner and passes its presses to the caller,
 * which does the actual closing.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

export function CloseButton({ onPress }: { onPress: () => void }) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  return (
    <Press fadeOnPress role="button" aria-label={t('CLOSE')} style={styles.button} onPress={onPress}>
      <Icon name="Close" size={20} color={tokens.ON_COLOR.REGULAR} />
    </Press>
  );
}

/**
 * The position is absolute, so `top` and `left` count from the parent. Inside `StoryOverlay` that
 * includes the inset on iPhones. A radius of 12 is about half of 25, which makes the button almost
 * a circle.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 40,
    left: 16,
    alignItems: 'center',
    justifyContent: 'center',
    width: 25,
    height: 25,
    borderRadius: 12,
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
});
