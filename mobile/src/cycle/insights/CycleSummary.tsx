/*
 * Chooses a sentence from the cycle statistics and shows it as a headline, with the optional
 * action beside it and the number of cycles below. Without any cycles, a plain text replaces all
 * of this.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CycleStats } from '../model/history';

/**
 * The statistics arrive ready-made; nothing is calculated from single cycles here.
 */
type Props = {
  stats: CycleStats;
  /** Shown beside the headline, for example a button. */
  action?: ReactNode;
};

/** If the headline would be narrower than this, the action moves to the next row. */
const MIN_HEADLINE_WIDTH = 130;

/** Summarises the lengths of the user's complete cycles in one sentence. */
export function CycleSummary({ stats: cycleStats, action }: Props) {
  const { tokens } = useTheme();
  // Grows with the user's text size: at a scale of 1.5 the headline asks for 195 instead of 130,
  // so the action wraps earlier.
  const flexBasis = MIN_HEADLINE_WIDTH * useTextScale();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.SUMMARY' });
  const {
    cycleCount,
    shortestCycle: shortestLength,
    longestCycle: longestLength,
    lastCycle: lastLength,
  } = cycleStats;
  // This return must stay below the hooks, which have to run on every render. The action isn't
  // shown in this case.
  if (!cycleCount) return <Text style={styles.text}>{t('NOT_ENOUGH_CYCLES')}</Text>;
  // One cycle gives its own length. Several cycles that all took 28 days give the single number
  // 28, while lengths between 26 and 31 give the range.
  const headline =
    cycleCount === 1
      ? t('SINGLE_CYCLE', { days: lastLength })
      : shortestLength === longestLength
        ? t('STEADY_CYCLE', { days: longestLength })
        : t('RANGE_ONLY', { min: shortestLength, max: longestLength });
  return (
    <View>
      <View style={styles.row}>
        <Text style={[styles.headline, { flexBasis }]}>{headline}</Text>
        {action}
      </View>
      <Text style={[styles.cycleCount, { color: tokens.TEXT.REGULAR }]}>
        {t('BASIS', { cycles: cycleCount })}
      </Text>
    </View>
  );
}

/**
 * `flexWrap` makes the minimum width work: the action wraps once the headline's basis, the gap of
 * 12 and the action no longer fit in one row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'flex-start', columnGap: 12 },
  headline: { flexGrow: 1, flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 17, lineHeight: 28 },
  cycleCount: { marginTop: 4, fontSize: 11, lineHeight: 18 },
  text: { fontSize: 14, lineHeight: 24 },
});
