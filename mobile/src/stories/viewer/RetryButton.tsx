/*
 * Shows a labelled button in the middle of its parent. The caller decides what a press loads
 * again: `Story` refetches the list, while `StoryFace` retries the picture of one slide.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

export function RetryButton({ onPress }: { onPress: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.STORY' });
  const color = useTheme().tokens.ON_COLOR.INVERSE;
  return (
    <View style={styles.center}>
      <Button
        type="text"
        label={t('RETRY')}
        labelStyle={{ color }}
        rightIcon={{ name: 'Refresh', size: 20, color }}
        style={styles.button}
        onPress={onPress}
      />
    </View>
  );
}

/**
 * `center` covers the whole parent. Because of `box-none`, only the button itself takes touches,
 * and presses beside it still reach what lies below, such as the tap zones of `StoryFace`.
 */
const styles = StyleSheet.create({
  center: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  button: { minWidth: 120, borderRadius: 20, backgroundColor: 'rgba(255, 255, 255, 0.78)' },
});
