import { useReducedMotion } from '@mirvela/core';
import type { ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { DerivedCycle } from '../../model/history';
import { CycleChoice } from './CycleChoice';
import { CycleDetails } from './CycleDetails';
import { FlyingRing } from './FlyingRing';
import { groupByYear, spanYears } from './groups';
import { formatCycleDateRange, sizesOf } from './model';
import { type Reveal, useSelection } from './useSelection';
import { verdictOf } from './verdict';

type Props = {
  cycles: DerivedCycle[];
  reportCycles?: ReportCycle[];
  onReveal?: Reveal;
  /** Told of each press on a cycle that isn't open. */
  onCyclePress?: (cycle: DerivedCycle) => void;
};

const NO_REPORTS: ReportCycle[] = [];

/** Her past cycles as rings, the newest first. A pressed one opens beneath its row. */
export function CycleRibbon({ cycles, reportCycles = NO_REPORTS, onReveal, onCyclePress }: Props) {
  const { width } = useWindowDimensions();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const styles = stylesOf(useTheme().tokens);
  const reduceMotion = useReducedMotion();
  const { shown, select, stage } = useSelection(onReveal);
  const { flight, explode, reveal } = stage.motions;
  const appearing = useAnimatedStyle(() => ({
    opacity: reveal.get(),
    transform: [{ translateY: -10 * (1 - reveal.get()) }],
  }));

  const sizes = sizesOf(width);
  const years = groupByYear(cycles, sizes.columns);
  const hasYears = spanYears(cycles);
  const labels = new Map(
    cycles.map((cycle) => [
      cycle.startDate,
      formatCycleDateRange(cycle, (days) => t('DATE_RANGE', days), false),
    ]),
  );
  const open = cycles.find(({ startDate }) => startDate === shown?.start);
  if (!cycles.length) return null;

  const press = (start: string) => {
    const cycle = cycles.find(({ startDate }) => startDate === start);
    if (select(start) && cycle) onCyclePress?.(cycle);
  };
  const details = open && (
    <View testID="cycle-details" ref={(view) => stage.keep('panel', view)}>
      <Animated.View ref={(view: unknown) => stage.keep('content', view)} style={[styles.panel, appearing]}>
        <CycleDetails
          key={open.startDate}
          cycle={open}
          verdict={verdictOf(open, reportCycles)}
          dateLabel={formatCycleDateRange(open, (days) => t('DATE_RANGE', days), hasYears)}
          sizes={sizes}
          likelyWidth={Math.max(sizes.panelRing + 128, width - 104)}
          explode={explode}
          hasRing={shown?.ring === 'panel'}
          ringRef={(view) => stage.keep('panelRing', view)}
        />
      </Animated.View>
    </View>
  );

  return (
    <View ref={(view) => stage.keep('ribbon', view)}>
      <Text style={styles.hint}>{t('SELECT_HINT')}</Text>
      {years.map(({ year, rows }) => (
        <View key={year} style={hasYears && styles.year}>
          {hasYears && (
            <Text role="heading" aria-level={3} style={styles.yearLabel}>
              {t('YEAR_LABEL', { year })}
            </Text>
          )}
          {rows.map((row) => (
            <Fragment key={row[0]?.startDate}>
              <View style={styles.row}>
                {row.map((cycle) => {
                  const date = labels.get(cycle.startDate) ?? '';
                  const isSelected = cycle === open;
                  return (
                    <CycleChoice
                      key={cycle.startDate}
                      cycle={cycle}
                      isSelected={isSelected}
                      itemWidth={sizes.itemWidth}
                      ringSize={sizes.ringSize}
                      strokeWidth={sizes.ringStroke}
                      reduceMotion={reduceMotion}
                      dateLabel={date}
                      periodLabel={t('PERIOD_COUNT', { count: cycle.periodLength })}
                      unitLabel={t('UNIT_DAY')}
                      accessibilityLabel={t('SELECT_CYCLE', { date })}
                      hideRing={isSelected && shown?.ring !== 'cell'}
                      onRingRef={stage.keepCellRing}
                      onPress={press}
                    />
                  );
                })}
              </View>
              {open && row.includes(open) && details}
            </Fragment>
          ))}
        </View>
      ))}
      {open && shown?.way && (
        <FlyingRing cycle={open} way={shown.way} flight={flight} unitLabel={t('UNIT_DAY')} />
      )}
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    hint: { marginBottom: 8, paddingHorizontal: 16, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR },
    year: { marginBottom: 12 },
    yearLabel: {
      marginVertical: 8,
      paddingHorizontal: 16,
      fontSize: 12,
      lineHeight: 20,
      color: TEXT.REGULAR,
    },
    row: { flexDirection: 'row-reverse', paddingHorizontal: 8 },
    panel: {
      marginVertical: 8,
      paddingVertical: 12,
      backgroundColor: BACKGROUND.LIGHTER,
    },
  }),
);
