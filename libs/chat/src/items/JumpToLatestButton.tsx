/*
 * Draws a round button that floats in the bottom left corner of its container and fades with
 * `visible`. The prop drives a shared value between 0 and 1, from which the animated style derives
 * opacity, offset and scale. The button stays mounted while it is hidden, so the same prop also
 * turns off touches, presses and the entry for screen readers.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

type Props = { visible: boolean; onPress: () => void };

/** A button that scrolls to the latest message. Show it while that message is not on the screen. */
export function JumpToLatestButton({ visible, onPress }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  // Starts at its final value, so the first render shows no animation.
  const visibility = useSharedValue(visible ? 1 : 0);
  useEffect(() => {
    visibility.set(withTiming(visible ? 1 : 0, { duration: 220 }));
  }, [visibility, visible]);
  // At 0 the button is transparent, 12 lower and at 80% of its size. Halfway, at 0.5, it is half
  // opaque, 6 lower and at 90%.
  const animatedStyle = useAnimatedStyle(() => ({
    opacity: visibility.get(),
    transform: [{ translateY: (1 - visibility.get()) * 12 }, { scale: 0.8 + 0.2 * visibility.get() }],
  }));
  return (
    <Animated.View
      style={[styles.buttonPosition, { pointerEvents: visible ? 'auto' : 'none' }, animatedStyle]}
    >
      <Press
        fadeOnPress
        role="button"
        aria-label={t('TO_LATEST')}
        aria-hidden={!visible}
        disabled={!visible}
        onPress={onPress}
        style={[
          styles.button,
          useElevation(4),
          { backgroundColor: tokens.BACKGROUND.ELEVATED, borderColor: tokens.DIVIDER },
        ]}
      >
        <Icon name="ArrowDownSimple" size={24} color={tokens.TEXT.REGULAR} />
      </Press>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  buttonPosition: { position: 'absolute', left: 16, bottom: 16 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
