import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

/** A thin line along the top that grows from the right. It is moved, so that nothing is laid out again. */
export function SurveyModalProgressBar({ percent }: { percent: number }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const moves = !useReducedMotion();
  const hidden = 100 - Math.min(100, Math.max(0, percent));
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
          { backgroundColor: tokens.PRIMARY.REGULAR, transform: [{ translateX: `${hidden}%` }] },
          moves && styles.follows,
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 2, overflow: 'hidden' },
  bar: { width: '100%', height: 2, borderRadius: 2 },
  follows: {
    transitionProperty: 'transform',
    transitionDuration: 500,
    transitionTimingFunction: 'ease-out',
  } as object,
});
