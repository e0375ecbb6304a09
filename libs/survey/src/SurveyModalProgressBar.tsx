/*
 * Shows a percentage as a thin line by shifting a full-width bar inside a track that clips it.
 * Each render with a new `percent` changes the shift, and the CSS transition in the styles
 * animates the difference. With reduced motion the transition is left out, and the bar jumps to
 * its new position.
 */
import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

/** A line that grows from the right. It animates `transform`, because `width` would need a new layout in each frame. */
export function SurveyModalProgressBar({ percent }: { percent: number }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const isAnimated = !useReducedMotion();
  // The part of the bar to push out at the right: 30 percent gives a shift of 70%. The clamp turns
  // 120 into a shift of 0, where -20% would open a gap at the right.
  const hiddenPercent = 100 - Math.min(100, Math.max(0, percent));
  return (
    <View
      role="progressbar"
      aria-label={t('PROGRESS')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.track}
    >
      <Animated.View
        style={[
          styles.bar,
          { backgroundColor: tokens.PRIMARY.REGULAR, transform: [{ translateX: `${hiddenPercent}%` }] },
          isAnimated && styles.animatedBar,
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 2, overflow: 'hidden' },
  bar: { width: '100%', height: 2, borderRadius: 2 },
  animatedBar: {
    transitionProperty: 'transform',
    transitionDuration: 500,
    transitionTimingFunction: 'ease-out',
  } as object,
});
