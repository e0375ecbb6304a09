import type { ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { DerivedCycle } from '../../model/history';
import { CycleDetails } from './CycleDetails';
import { CycleRow } from './CycleRow';
import { FlyingRing } from './FlyingRing';
import { groupIntoRows, spanSeveralYears } from './groupIntoRows';
import { resolveReferenceStatus } from './resolveReferenceStatus';
import { formatCycleDateRange, getRibbonSizes } from './ribbonLayout';
import { type RevealHandler, useCycleSelection } from './useCycleSelection';
import { useRenderedRowCount } from './useRenderedRowCount';

type Props = {
  cycles: DerivedCycle[];
  reportCycles?: ReportCycle[];
  onReveal?: RevealHandler;
  /** Told of each press on a cycle that isn't open. */
  onCyclePress?: (cycle: DerivedCycle) => void;
};

const NO_REPORTS: ReportCycle[] = [];
/** The height of a row that is still to be rendered. */
const ROW_HEIGHT = 153;

/** Her past cycles as rings, the newest first. A pressed one opens beneath its row. */
export function CycleRibbon({ cycles, reportCycles = NO_REPORTS, onReveal, onCyclePress }: Props) {
  const { width } = useWindowDimensions();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const styles = stylesOf(useTheme().tokens);
  const { shown, select, animator } = useCycleSelection(onReveal);
  const { flight, explode, reveal } = animator.motions;
  const appearing = useAnimatedStyle(() => ({
    opacity: reveal.get(),
    transform: [{ translateY: -10 * (1 - reveal.get()) }],
  }));

  const sizes = getRibbonSizes(width);
  const rows = groupIntoRows(cycles, sizes.columns);
  const hasYears = spanSeveralYears(cycles);
  const drawn = useRenderedRowCount(rows.length, shown !== undefined && shown.ring !== 'panel');
  const open = cycles.find(({ startDate }) => startDate === shown?.start);
  if (!cycles.length) return null;

  const press = (start: string) => {
    const cycle = cycles.find(({ startDate }) => startDate === start);
    if (select(start) && cycle) onCyclePress?.(cycle);
  };
  const details = open && (
    <View testID="cycle-details" ref={(view) => animator.setView('panel', view)} style={styles.panel}>
      <Animated.View
        ref={(view: unknown) => animator.setView('content', view)}
        style={[styles.content, appearing]}
      >
        <CycleDetails
          key={open.startDate}
          cycle={open}
          referenceStatus={resolveReferenceStatus(open, reportCycles)}
          dateLabel={formatCycleDateRange(open, (days) => t('DATE_RANGE', days), hasYears)}
          sizes={sizes}
          estimatedWidth={Math.max(sizes.panelRing + 128, width - 104)}
          explode={explode}
          hasRing={shown?.ring === 'panel'}
          ringRef={(view) => animator.setView('panelRing', view)}
        />
      </Animated.View>
    </View>
  );

  return (
    <View ref={(view) => animator.setView('ribbon', view)}>
      <Text style={styles.hint}>{t('SELECT_HINT')}</Text>
      {rows.slice(0, drawn).map(({ cycles: row, year }) => {
        const isOpen = open !== undefined && row.includes(open);
        return (
          <Fragment key={row[0]?.startDate}>
            {hasYears && year !== undefined && (
              <Text role="heading" aria-level={3} style={styles.year}>
                {t('YEAR_LABEL', { year })}
              </Text>
            )}
            <CycleRow
              cycles={row}
              sizes={sizes}
              openCycle={isOpen ? open : undefined}
              hideRing={isOpen && shown?.ring !== 'cell'}
              onRingRef={animator.setCellRing}
              onPress={press}
            />
            {isOpen && details}
          </Fragment>
        );
      })}
      <View style={{ height: (rows.length - drawn) * ROW_HEIGHT }} />
      {open && shown?.path && (
        <FlyingRing cycle={open} path={shown.path} flight={flight} unitLabel={t('UNIT_DAY')} />
      )}
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    // A cell that opens rises towards it.
    hint: { marginBottom: 16, paddingHorizontal: 16, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR },
    year: { marginVertical: 16, paddingHorizontal: 16, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR },
    panel: { marginVertical: 8 },
    content: { paddingVertical: 12, backgroundColor: BACKGROUND.LIGHTER },
  }),
);
