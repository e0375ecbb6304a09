/*
 * Lays out one row of the cycle grid and gives each cell its sizes, its translated texts and its
 * selection state. A cell counts as selected only if its cycle is the same object as
 * `selectedCycle`, so an equal copy would not match. Presses and ring views go to the callbacks of
 * the parent.
 */
import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DerivedCycle } from '../../model/history';
import { CycleCell } from './CycleCell';
import { type CycleGridSizes, formatCycleDateRange } from './cycleGridLayout';

type Props = {
  cycles: DerivedCycle[];
  sizes: CycleGridSizes;
  /** Set only if the selected cycle is in this row. */
  selectedCycle?: DerivedCycle;
  /**
   * Affects only the selected cell; the other cells in the row keep their rings.
   */
  hideRing: boolean;
  onRingRef: (startDate: string, ring: View | null) => void;
  /**
   * `memo` compares props shallowly, so a new function on every parent render would render the row
   * again each time.
   */
  onPress: (startDate: string) => void;
};

/** The first cycle is on the right, because Persian is read from right to left. */
export const CycleRow = memo(function CycleRow({
  cycles,
  sizes,
  selectedCycle,
  hideRing,
  onRingRef,
  onPress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const reduceMotion = useReducedMotion();
  return (
    <View style={styles.row}>
      {cycles.map((cycle) => {
        // With false, the year appears only if the cycle spans a New Year, and then on both dates.
        const dateLabel = formatCycleDateRange(cycle, (days) => t('DATE_RANGE', days), false);
        return (
          <CycleCell
            key={cycle.startDate}
            cycle={cycle}
            isSelected={cycle === selectedCycle}
            itemWidth={sizes.itemWidth}
            ringSize={sizes.ringSize}
            strokeWidth={sizes.ringStroke}
            reduceMotion={reduceMotion}
            dateLabel={dateLabel}
            periodLabel={t('PERIOD_COUNT', { count: cycle.periodLength })}
            unitLabel={t('UNIT_DAY')}
            accessibilityLabel={t('SELECT_CYCLE', { date: dateLabel })}
            hideRing={cycle === selectedCycle && hideRing}
            onRingRef={onRingRef}
            onPress={onPress}
          />
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row-reverse', paddingHorizontal: 8 } });
