/*
 * Draws a track as wide as its parent and announces it to screen readers as a progress bar from 0
 * to 100. `ProgressFill` draws the coloured part and lets it slide in when the bar first appears.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/useTheme';
import { ProgressFill } from './ProgressFill';

/** `percent` is a number from 0 to 100, not from 0 to 1. */
export function ProgressBar({ percent = 0 }: { percent?: number }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  return (
    <View
      role="progressbar"
      aria-label={t('PROGRESS')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={[styles.track, { backgroundColor: tokens.DEACTIVE.LIGHT }]}
    >
      <ProgressFill animateOnMount percent={percent} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

/**
 * The full-width fill is shifted to the right, so `overflow` has to cut off what leaves the track.
 */
const styles = StyleSheet.create({
  track: { alignSelf: 'center', width: '100%', height: 5, borderRadius: 5, overflow: 'hidden' },
});
