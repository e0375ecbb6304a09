/*
 * Fills the details panel of the selected cycle: the date range, a large ring whose phases can
 * move apart, a callout for each phase, and a message about its lengths. Callout positions depend
 * on the width of the ring area, so the first render uses the caller's estimate and a layout event
 * then supplies the real width. The parent controls when the ring becomes visible and drives the
 * shared progress that both the ring and the callouts receive.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { DerivedCycle, ReferenceStatus as UnusualLengths } from '../../model/history';
import { ExplodedCycleRing } from '../rings/ExplodedCycleRing';
import { type CycleGridSizes, getCallouts } from './cycleGridLayout';
import { PhaseCallout } from './PhaseCallout';

/** Narrower callouts don't have enough space for the coloured bar beside the longest phase name. */
const MIN_WIDTH_WITH_COLOR_BAR = 74;
/** Limits how much the system enlarges the callouts, because the space beside the ring is small. */
const MAX_TEXT_SCALE = 1.2;

type Props = {
  cycle: DerivedCycle;
  /** Whether the cycle or the period is unusually short or long. */
  unusualLengths: UnusualLengths;
  dateLabel: string;
  sizes: CycleGridSizes;
  /** The width of the area with the ring and its callouts. Used until the real width is measured. */
  estimatedRingAreaWidth: number;
  /** 0 while all phases are on the ring, 1 when they have moved out of it. */
  separatePhasesProgress: SharedValue<number>;
  /**
   * False while the ring isn't here yet. It changes only the opacity, because the hidden ring
   * still needs its layout: its measured position is where the moving ring has to arrive.
   */
  isRingVisible: boolean;
  ringRef: Ref<View>;
};

export function CycleDetails({
  cycle,
  unusualLengths,
  dateLabel,
  sizes,
  estimatedRingAreaWidth,
  separatePhasesProgress,
  isRingVisible,
  ringRef,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const styles = getStyles(useTheme().tokens);
  // The same limit goes into the context around the callouts, so the compact check below and the
  // rendered text work with one maximum.
  const textScale = useTextScale(MAX_TEXT_SCALE);
  // Zero means not measured yet, and the `||` below then selects the estimate.
  const [ringAreaWidth, setRingAreaWidth] = useState(0);
  const { panelRingSize, ringAreaHeight, hasCompactCallouts } = sizes;
  // A callout is compact when the sizes ask for it or when it is too narrow for the enlarged text.
  // At a text scale of 1.2 the threshold is 74 × 1.2 = 88.8, so a callout 80 wide becomes compact,
  // while at scale 1 it keeps its bar.
  return (
    <>
      <Text style={styles.title}>{dateLabel}</Text>
      <Text style={styles.hint}>{t('PHASE_BREAKDOWN')}</Text>
      <View
        style={[styles.ringArea, { height: ringAreaHeight }]}
        onLayout={({ nativeEvent: { layout } }) => {
          // Ignores a width of zero and differences of up to 1, which would cause renders without
          // a visible gain. After 300, a width of 300.6 is dropped and 302 is stored.
          if (layout.width && Math.abs(layout.width - ringAreaWidth) > 1) setRingAreaWidth(layout.width);
        }}
      >
        <View
          testID="panel-ring"
          ref={ringRef}
          style={[{ width: panelRingSize, height: panelRingSize }, !isRingVisible && styles.hidden]}
        >
          <ExplodedCycleRing
            cycleLength={cycle.dayCount}
            periodLength={cycle.periodLength}
            runs={cycle.runs}
            size={panelRingSize}
            progress={separatePhasesProgress}
            unitLabel={t('UNIT_DAY')}
            dimmed={!cycle.isComplete}
          />
        </View>
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          {getCallouts(cycle, sizes, ringAreaWidth || estimatedRingAreaWidth).map(
            ({ phase, phaseLength, side, top, left, width }, index) => (
              <PhaseCallout
                key={phase}
                {...{ phase, phaseLength, side, top, left, width, index, separatePhasesProgress }}
                isCompact={hasCompactCallouts || width < MIN_WIDTH_WITH_COLOR_BAR * textScale}
              />
            ),
          )}
        </MaxTextScaleContext>
      </View>
      <UnusualLengthsMessage {...unusualLengths} />
    </>
  );
}

/**
 * Shows one message for the two flags together, so a cycle with both lengths unusual gets a single
 * combined text instead of two.
 */
function UnusualLengthsMessage({ unusualCycle, unusualPeriod }: UnusualLengths) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON.STATUS' });
  const styles = getStyles(tokens);
  const isUsual = !unusualCycle && !unusualPeriod;
  // One lookup supplies both the background and the icon colour, so they can't come from different
  // states.
  const { LIGHT, REGULAR } = tokens.SEMANTIC[isUsual ? 'SUCCESS' : 'WARNING'];
  // The combined case must be tested before the single ones, otherwise a cycle with both flags
  // would be reported as `CYCLE_OUTSIDE`. The last branch is reached only when the period alone is
  // unusual.
  const textKey = isUsual
    ? 'INSIDE'
    : unusualCycle && unusualPeriod
      ? 'CYCLE_AND_PERIOD_OUTSIDE'
      : unusualCycle
        ? 'CYCLE_OUTSIDE'
        : 'PERIOD_OUTSIDE';
  return (
    <View style={[styles.message, { backgroundColor: LIGHT }]}>
      <Icon name={isUsual ? 'FilledcheckCircle' : 'Alert'} size={18} color={REGULAR} />
      <Text style={styles.messageText}>{t(textKey)}</Text>
    </View>
  );
}

/**
 * The ring area centres the ring, while the callouts get explicit positions from the layout
 * function. `flex: 1` lets the message text wrap beside its icon.
 */
const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 22, textAlign: 'center' },
    hint: { fontSize: 11, lineHeight: 18, color: TEXT.REGULAR, textAlign: 'center' },
    ringArea: { alignItems: 'center', justifyContent: 'center' },
    hidden: { opacity: 0 },
    message: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      marginTop: 8,
      marginHorizontal: 12,
      padding: 10,
      borderRadius: 10,
    },
    messageText: { flex: 1, fontSize: 12, lineHeight: 18 },
  }),
);
