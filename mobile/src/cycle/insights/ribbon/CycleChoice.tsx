/*
 * Renders a single cycle as a button: a ring above two lines of text, with a tinted background and
 * a short bar that appear on selection. It holds no state of its own, and every visible change
 * comes from props. When `hideRing` is set, the ring turns transparent and a tile is laid over the
 * same square, so the cell keeps its size. The memo comparison leaves out both callbacks, which
 * means they have to remain usable after the parent has rendered again.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { DerivedCycle } from '../../model/history';
import { CycleRing } from '../rings/CycleRing';
import { CycleOriginTile } from './CycleOriginTile';

type Props = {
  cycle: DerivedCycle;
  isSelected: boolean;
  itemWidth: DimensionValue;
  ringSize: number;
  strokeWidth: number;
  /**
   * Turns the transitions off, not the selected look: the cell is still raised and tinted, only
   * without movement in between.
   */
  reduceMotion: boolean;
  dateLabel: string;
  periodLabel: string;
  unitLabel: string;
  accessibilityLabel: string;
  /** The ring has left for the panel. */
  hideRing: boolean;
  /** Gets the ring's view, and nothing when it goes. */
  onRingRef: (start: string, ring: View | null) => void;
  /**
   * Receives the start date, which identifies the cycle, so one function can serve all cells.
   */
  onPress: (start: string) => void;
};

/** One cycle of the ribbon. */
export function CycleChoiceBase({
  cycle,
  isSelected,
  itemWidth,
  ringSize,
  strokeWidth,
  reduceMotion,
  dateLabel,
  periodLabel,
  unitLabel,
  accessibilityLabel,
  hideRing,
  onRingRef,
  onPress,
}: Props) {
  const { tokens } = useTheme();
  const { startDate, dayCount, periodLength, runs, isComplete } = cycle;
  // The style of the new state decides the speed. Selecting takes 260 ms and deselecting 170 ms,
  // and `false` leaves the change immediate.
  const moving = !reduceMotion && (isSelected ? styles.opening : styles.closing);
  // Shared by the tinted background and the bar, so both fade together.
  const seen = { opacity: isSelected ? 1 : 0 };
  // The outer ring view carries the ref and a fixed size, and opacity is set on its child instead.
  // Removing the ring rather than hiding it would be a remount on each return. `dimmed` marks a
  // cycle that isn't complete.
  return (
    <Press
      disableHitSlop
      role="button"
      aria-label={accessibilityLabel}
      aria-expanded={isSelected}
      onPress={() => onPress(startDate)}
      style={[styles.cell, { width: itemWidth }]}
    >
      <Animated.View style={[styles.content, moving, isSelected && styles.lifted]}>
        <Animated.View style={[styles.wash, { backgroundColor: tokens.PRIMARY.LIGHT }, moving, seen]} />
        <View ref={(ring) => onRingRef(startDate, ring)} style={{ width: ringSize, height: ringSize }}>
          <View style={hideRing && styles.hidden}>
            <CycleRing
              decorative
              cycleLength={dayCount}
              periodLength={periodLength}
              runs={runs}
              size={ringSize}
              strokeWidth={strokeWidth}
              unitLabel={unitLabel}
              dimmed={!isComplete}
            />
          </View>
          {hideRing && (
            <View style={StyleSheet.absoluteFill}>
              <CycleOriginTile cycleLength={dayCount} size={ringSize} unitLabel={unitLabel} />
            </View>
          )}
        </View>
        <Text numberOfLines={2} style={styles.dates}>
          {dateLabel}
        </Text>
        <Text style={[styles.period, { color: tokens.TEXT.REGULAR }]}>{periodLabel}</Text>
        <Animated.View
          style={[
            styles.mark,
            { backgroundColor: tokens.PRIMARY.REGULAR },
            moving,
            seen,
            !isSelected && styles.short,
          ]}
        />
      </Animated.View>
    </Press>
  );
}

/** Draws again only for what it shows. */
export const CycleChoice = memo(CycleChoiceBase, (before, after) =>
  (Object.keys(after) as (keyof Props)[]).every(
    (name) => name === 'onRingRef' || name === 'onPress' || Object.is(before[name], after[name]),
  ),
);

/**
 * Both directions share these settings and differ only in duration. Properties not listed here,
 * such as colours, change without a transition.
 */
const MOVING = {
  transitionProperty: ['opacity', 'transform'],
  transitionTimingFunction: 'ease-out',
} as const;

/**
 * `lifted` moves the content up by 8 and enlarges it by 4% without taking layout space, so
 * whatever is above needs room for the overlap. `short` scales the bar to zero width around its
 * centre, so it grows outwards to 22 when the cell is selected.
 */
const styles = StyleSheet.create({
  cell: { borderRadius: 16 },
  content: { alignItems: 'center', paddingTop: 12, paddingBottom: 10, paddingHorizontal: 4 },
  lifted: { transform: [{ translateY: -8 }, { scale: 1.04 }] },
  opening: { ...MOVING, transitionDuration: 260 } as object,
  closing: { ...MOVING, transitionDuration: 170 } as object,
  wash: { position: 'absolute', top: 0, right: 4, bottom: 0, left: 4, borderRadius: 16 },
  hidden: { opacity: 0 },
  dates: {
    marginTop: 8,
    fontFamily: FONTS.PERSIAN.MEDIUM,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
  },
  period: { fontSize: 11, lineHeight: 16, textAlign: 'center' },
  mark: { width: 22, height: 3, marginTop: 4, borderRadius: 2 },
  short: { transform: [{ scaleX: 0 }] },
});
