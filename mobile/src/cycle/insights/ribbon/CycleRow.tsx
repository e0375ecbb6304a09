import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DerivedCycle } from '../../model/history';
import { CycleChoice } from './CycleChoice';
import { formatCycleDateRange, type RibbonSizes } from './ribbonLayout';

type Props = {
  cycles: DerivedCycle[];
  sizes: RibbonSizes;
  /** The one of them that is open. */
  openCycle?: DerivedCycle;
  hideRing: boolean;
  onRingRef: (start: string, ring: View | null) => void;
  onPress: (start: string) => void;
};

/** Cycles side by side, from right to left. */
export const CycleRow = memo(function CycleRow({
  cycles,
  sizes,
  openCycle,
  hideRing,
  onRingRef,
  onPress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const reduceMotion = useReducedMotion();
  return (
    <View style={styles.row}>
      {cycles.map((cycle) => {
        const date = formatCycleDateRange(cycle, (days) => t('DATE_RANGE', days), false);
        return (
          <CycleChoice
            key={cycle.startDate}
            cycle={cycle}
            isSelected={cycle === openCycle}
            itemWidth={sizes.itemWidth}
            ringSize={sizes.ringSize}
            strokeWidth={sizes.ringStroke}
            reduceMotion={reduceMotion}
            dateLabel={date}
            periodLabel={t('PERIOD_COUNT', { count: cycle.periodLength })}
            unitLabel={t('UNIT_DAY')}
            accessibilityLabel={t('SELECT_CYCLE', { date })}
            hideRing={cycle === openCycle && hideRing}
            onRingRef={onRingRef}
            onPress={onPress}
          />
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row-reverse', paddingHorizontal: 8 } });
