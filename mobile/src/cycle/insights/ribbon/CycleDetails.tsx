import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { DerivedCycle, ReferenceStatus } from '../../model/history';
import { ExplodedCycleRing } from '../rings/ExplodedCycleRing';
import { PhaseCallout } from './PhaseCallout';
import { getCallouts, type RibbonSizes } from './ribbonLayout';

/** Wide enough for a swatch and the longest name. */
const ROOMY = 74;
/** How many times their size the names may grow: they stand between the ring and the card's edge. */
const MOST_TEXT_SCALE = 1.2;

type Props = {
  cycle: DerivedCycle;
  referenceStatus: ReferenceStatus;
  dateLabel: string;
  sizes: RibbonSizes;
  /** Before the stage has been measured. */
  estimatedWidth: number;
  explode: SharedValue<number>;
  hasRing: boolean;
  ringRef: Ref<View>;
};

/** A cycle taken apart: its phases around its ring, and whether its lengths are usual. */
export function CycleDetails({
  cycle,
  referenceStatus,
  dateLabel,
  sizes,
  estimatedWidth,
  explode,
  hasRing,
  ringRef,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const styles = stylesOf(useTheme().tokens);
  const textScale = useTextScale(MOST_TEXT_SCALE);
  const [measured, setMeasured] = useState(0);
  const { panelRing, stageHeight, hasCompactCallouts } = sizes;
  return (
    <>
      <Text style={styles.title}>{dateLabel}</Text>
      <Text style={styles.hint}>{t('PHASE_BREAKDOWN')}</Text>
      <View
        style={[styles.stage, { height: stageHeight }]}
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.width && Math.abs(layout.width - measured) > 1) setMeasured(layout.width);
        }}
      >
        <View
          testID="panel-ring"
          ref={ringRef}
          style={[{ width: panelRing, height: panelRing }, !hasRing && styles.away]}
        >
          <ExplodedCycleRing
            cycleLength={cycle.dayCount}
            periodLength={cycle.periodLength}
            runs={cycle.runs}
            size={panelRing}
            progress={explode}
            unitLabel={t('UNIT_DAY')}
            dimmed={!cycle.isComplete}
          />
        </View>
        <MaxTextScale value={MOST_TEXT_SCALE}>
          {getCallouts(cycle, sizes, measured || estimatedWidth).map(
            ({ phase, length, side, top, left, width }, index) => (
              <PhaseCallout
                key={phase}
                {...{ phase, length, side, top, left, width, index, explode }}
                isCompact={hasCompactCallouts || width < ROOMY * textScale}
              />
            ),
          )}
        </MaxTextScale>
      </View>
      <Verdict {...referenceStatus} />
    </>
  );
}

function Verdict({ unusualCycle, unusualPeriod }: ReferenceStatus) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON.STATUS' });
  const styles = stylesOf(tokens);
  const isUsual = !unusualCycle && !unusualPeriod;
  const { LIGHT, REGULAR } = tokens.SEMANTIC[isUsual ? 'SUCCESS' : 'WARNING'];
  const text = isUsual
    ? 'INSIDE'
    : unusualCycle && unusualPeriod
      ? 'CYCLE_AND_PERIOD_OUTSIDE'
      : unusualCycle
        ? 'CYCLE_OUTSIDE'
        : 'PERIOD_OUTSIDE';
  return (
    <View style={[styles.verdict, { backgroundColor: LIGHT }]}>
      <Icon name={isUsual ? 'FilledcheckCircle' : 'Alert'} size={18} color={REGULAR} />
      <Text style={styles.verdictText}>{t(text)}</Text>
    </View>
  );
}

const stylesOf = themed(({ TEXT }) =>
  StyleSheet.create({
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 22, textAlign: 'center' },
    hint: { fontSize: 11, lineHeight: 18, color: TEXT.REGULAR, textAlign: 'center' },
    stage: { alignItems: 'center', justifyContent: 'center' },
    away: { opacity: 0 },
    verdict: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      marginTop: 8,
      marginHorizontal: 12,
      padding: 10,
      borderRadius: 10,
    },
    verdictText: { flex: 1, fontSize: 12, lineHeight: 18 },
  }),
);
