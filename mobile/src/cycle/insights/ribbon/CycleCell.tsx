/*
 * Draws one cycle of the grid as a pressable cell with its ring, dates and period text. The parent
 * owns the selection: a press only reports the start date, and the new look follows when
 * `isSelected` comes back changed. While the ring is away, a tile covers its place, but the view
 * that holds it stays mounted so that its position can still be measured. The memoised version
 * skips callback changes, so a cell may keep using an older callback until another prop changes.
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
  /**
   * Compared by identity in the memoised cell, so changed data must arrive as a new object. A
   * cycle mutated in place wouldn't be drawn again.
   */
  cycle: DerivedCycle;
  isSelected: boolean;
  itemWidth: DimensionValue;
  ringSize: number;
  strokeWidth: number;
  reduceMotion: boolean;
  dateLabel: string;
  periodLabel: string;
  unitLabel: string;
  accessibilityLabel: string;
  /** True while the ring moves to or from the details panel, and while it is shown there. */
  hideRing: boolean;
  /** Called with the ring's view when it mounts, and with null when it unmounts. */
  onRingRef: (startDate: string, ring: View | null) => void;
  onPress: (startDate: string) => void;
};

/** Isn't memoised, so it renders whenever its parent does. Use `CycleCell` for long lists. */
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
  const { startDate, dayCount, periodLength, runs: phaseSections, isComplete } = cycle;
  // Picks the duration by the state being entered: 260 ms when the cell becomes selected, 170 ms
  // when it stops being so. With reduced motion the value is false, no transition is set and the
  // styles switch at once.
  const transitionStyle = !reduceMotion && (isSelected ? styles.opening : styles.closing);
  // The background and the underline stay mounted and only change opacity, which lets them fade
  // out as well as in.
  const selectionOpacity = { opacity: isSelected ? 1 : 0 };
  // The ref is an inline function, so after a re-render React can call it with null and then with
  // the same view again. `onRingRef` must therefore accept repeated calls for one start date. Only
  // the inner view becomes transparent, which keeps the outer one at its full size.
  return (
    <Press
      disableHitSlop
      role="button"
      aria-label={accessibilityLabel}
      aria-expanded={isSelected}
      onPress={() => onPress(startDate)}
      style={[styles.cell, { width: itemWidth }]}
    >
      <Animated.View style={[styles.content, transitionStyle, isSelected && styles.selectedContent]}>
        <Animated.View
          style={[
            styles.background,
            { backgroundColor: tokens.PRIMARY.LIGHT },
            transitionStyle,
            selectionOpacity,
          ]}
        />
        <View ref={(ring) => onRingRef(startDate, ring)} style={{ width: ringSize, height: ringSize }}>
          <View style={hideRing && styles.hidden}>
            <CycleRing
              decorative
              cycleLength={dayCount}
              periodLength={periodLength}
              runs={phaseSections}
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
            styles.underline,
            { backgroundColor: tokens.PRIMARY.REGULAR },
            transitionStyle,
            selectionOpacity,
            !isSelected && styles.hiddenUnderline,
          ]}
        />
      </Animated.View>
    </Press>
  );
}

/** Ignores changes of the callbacks, because they don't change what the cell shows. */
export const CycleCell = memo(CycleChoiceBase, (previousProps, nextProps) =>
  (Object.keys(nextProps) as (keyof Props)[]).every(
    (name) => name === 'onRingRef' || name === 'onPress' || Object.is(previousProps[name], nextProps[name]),
  ),
);

/**
 * Only opacity and transform are animated. Neither affects layout, so neighbouring cells stay
 * still during a transition, and a theme colour change applies immediately.
 */
const TRANSITION = {
  transitionProperty: ['opacity', 'transform'],
  transitionTimingFunction: 'ease-out',
} as const;

/**
 * The underline shrinks through `scaleX` and keeps its 3 points of height and its margin, so a
 * cell is equally tall in both states. The casts to `object` keep the transition properties out of
 * the style type check.
 */
const styles = StyleSheet.create({
  cell: { borderRadius: 16 },
  content: { alignItems: 'center', paddingTop: 12, paddingBottom: 10, paddingHorizontal: 4 },
  selectedContent: { transform: [{ translateY: -8 }, { scale: 1.04 }] },
  opening: { ...TRANSITION, transitionDuration: 260 } as object,
  closing: { ...TRANSITION, transitionDuration: 170 } as object,
  background: { position: 'absolute', top: 0, right: 4, bottom: 0, left: 4, borderRadius: 16 },
  hidden: { opacity: 0 },
  dates: {
    marginTop: 8,
    fontFamily: FONTS.PERSIAN.MEDIUM,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
  },
  period: { fontSize: 11, lineHeight: 16, textAlign: 'center' },
  underline: { width: 22, height: 3, marginTop: 4, borderRadius: 2 },
  hiddenUnderline: { transform: [{ scaleX: 0 }] },
});
