/*
 * Connects the grid of past cycles with the selection and its animations. A press goes to the
 * selection hook, whose state says which cycle is open and where its ring is: in the cell, on the
 * way, or in the panel. From that state each render decides which ring to hide, where to insert
 * the panel and whether to draw the moving ring. The views register themselves with the animator,
 * which measures them and writes the progress values that the animated styles read.
 */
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
import { formatCycleDateRange, getCycleGridSizes } from './cycleGridLayout';
import { getUnusualLengths } from './getUnusualLengths';
import { areInSeveralYears, groupIntoRows } from './groupIntoRows';
import { MovingRing } from './MovingRing';
import { type ScrollPanelIntoView, useCycleSelection } from './useCycleSelection';
import { useRenderedRowCount } from './useRenderedRowCount';

type Props = {
  /**
   * Start dates must be unique, because they identify a cycle in the selection, in the lookups and
   * in the React keys.
   */
  cycles: DerivedCycle[];
  reportCycles?: ReportCycle[];
  /** Scrolls the details panel into view. Called when the panel opens. */
  onReveal?: ScrollPanelIntoView;
  /** Called when the user presses a cycle that isn't selected yet. */
  onCyclePress?: (cycle: DerivedCycle) => void;
};

/**
 * Defined once outside the component, so that the default keeps the same identity between renders.
 */
const EMPTY_REPORT_CYCLES: ReportCycle[] = [];
/** Rows that aren't rendered yet are replaced by empty space of this height, so that the page keeps its length. */
const ESTIMATED_ROW_HEIGHT = 153;

/** Shows past cycles as a grid of rings, the newest first. Pressing a ring opens its details below the row. */
export function CycleRibbon({
  cycles,
  reportCycles = EMPTY_REPORT_CYCLES,
  onReveal: scrollPanelIntoView,
  onCyclePress,
}: Props) {
  const { width } = useWindowDimensions();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const styles = getStyles(useTheme().tokens);
  const { selection, selectCycle, animator } = useCycleSelection(scrollPanelIntoView);
  const {
    moveRing: moveRingProgress,
    separatePhases: separatePhasesProgress,
    showPanel: showPanelProgress,
  } = animator.progressValues;
  // At progress 0 the content is transparent and 10 points too high, at 1 it is in place. Halfway
  // it is 5 points above the panel's top edge, and the animator adds those 5 when it works out
  // where the ring must land. For that, the slide has to stay on the content and off the panel
  // itself.
  const panelContentStyle = useAnimatedStyle(() => ({
    opacity: showPanelProgress.get(),
    transform: [{ translateY: -10 * (1 - showPanelProgress.get()) }],
  }));

  const sizes = getCycleGridSizes(width);
  const rows = groupIntoRows(cycles, sizes.columnCount);
  const showYears = areInSeveralYears(cycles);
  // The second argument is true from the moment a cycle is selected until its ring has settled in
  // the panel, and again once the ring leaves it.
  const renderedRowCount = useRenderedRowCount(
    rows.length,
    selection !== undefined && selection.ringLocation !== 'panel',
  );
  // Looked up on each render instead of being stored. If the selected cycle disappears from the
  // list, the panel and the moving ring disappear with it.
  const selectedCycle = cycles.find(({ startDate }) => startDate === selection?.startDate);
  // This return has to stay below all the hooks, since React needs them to run in the same order
  // on every render.
  if (!cycles.length) return null;

  const pressCycle = (pressedStartDate: string) => {
    const cycle = cycles.find(({ startDate }) => startDate === pressedStartDate);
    // The selection is tried first, and its result decides whether the listener is told about the
    // press.
    if (selectCycle(pressedStartDate) && cycle) onCyclePress?.(cycle);
  };
  // The key remounts the details for another cycle, so the measured width starts again from the
  // estimate. The estimate takes the larger value: with a window of 390 and a ring of 160, 288
  // wins over 286.
  const details = selectedCycle && (
    <View testID="cycle-details" ref={(view) => animator.setView('panel', view)} style={styles.panel}>
      <Animated.View
        ref={(view: unknown) => animator.setView('panelContent', view)}
        style={[styles.content, panelContentStyle]}
      >
        <CycleDetails
          key={selectedCycle.startDate}
          cycle={selectedCycle}
          unusualLengths={getUnusualLengths(selectedCycle, reportCycles)}
          dateLabel={formatCycleDateRange(selectedCycle, (days) => t('DATE_RANGE', days), showYears)}
          sizes={sizes}
          estimatedRingAreaWidth={Math.max(sizes.panelRingSize + 128, width - 104)}
          separatePhasesProgress={separatePhasesProgress}
          isRingVisible={selection?.ringLocation === 'panel'}
          ringRef={(view) => animator.setView('panelRing', view)}
        />
      </Animated.View>
    </View>
  );

  // This outer view is the origin for the measured ring positions, so the moving ring must remain
  // its direct child. With 12 rows of which 8 are rendered, the spacer at the end is 4 × 153 = 612
  // high.
  return (
    <View ref={(view) => animator.setView('grid', view)}>
      <Text style={styles.hint}>{t('SELECT_HINT')}</Text>
      {rows.slice(0, renderedRowCount).map(({ cycles: rowCycles, year }) => {
        // Compares object identity, so grouping into rows must pass on the same cycle objects and
        // not copies.
        const hasSelectedCycle = selectedCycle !== undefined && rowCycles.includes(selectedCycle);
        // The panel follows the row that contains the selected cycle, and only that row is told
        // about the selection. Its cell ring is hidden in every location except `cell`, so it
        // isn't seen twice during the move.
        return (
          <Fragment key={rowCycles[0]?.startDate}>
            {showYears && year !== undefined && (
              <Text role="heading" aria-level={3} style={styles.year}>
                {t('YEAR_LABEL', { year })}
              </Text>
            )}
            <CycleRow
              cycles={rowCycles}
              sizes={sizes}
              selectedCycle={hasSelectedCycle ? selectedCycle : undefined}
              hideRing={hasSelectedCycle && selection?.ringLocation !== 'cell'}
              onRingRef={animator.setCellRing}
              onPress={pressCycle}
            />
            {hasSelectedCycle && details}
          </Fragment>
        );
      })}
      <View style={{ height: (rows.length - renderedRowCount) * ESTIMATED_ROW_HEIGHT }} />
      {selectedCycle && selection?.ringMovement && (
        <MovingRing
          cycle={selectedCycle}
          ringMovement={selection.ringMovement}
          moveRingProgress={moveRingProgress}
          unitLabel={t('UNIT_DAY')}
        />
      )}
    </View>
  );
}

/**
 * The background is on the content and not on the panel, so it fades and slides in together with
 * the details.
 */
const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    // The margin leaves space for the selected cell of the first row, which moves up and grows.
    hint: { marginBottom: 16, paddingHorizontal: 16, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR },
    year: { marginVertical: 16, paddingHorizontal: 16, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR },
    panel: { marginVertical: 8 },
    content: { paddingVertical: 12, backgroundColor: BACKGROUND.LIGHTER },
  }),
);
