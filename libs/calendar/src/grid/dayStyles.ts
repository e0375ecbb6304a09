/*
 * Decides the colours and opacity of a day's circle and number from the day's data and the
 * calendar mode. The circle functions and the number functions must agree, because a number is
 * readable only if its colour suits the fill behind it. In "period" mode both depend on whether
 * the day bleeds and whether it is in the future.
 */
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import type { GridDay } from './createGridDays';
import type { CalendarMode } from './dimensions';
import type { DayPalette } from './palette';

type DayAppearance = Pick<
  GridDay,
  'periodType' | 'isSpotting' | 'isToday' | 'isFuture' | 'isPastPeriod' | 'isSelectable' | 'dayPlace'
> & { mode: CalendarMode; isSelected: boolean };

/**
 * Spotting counts as bleeding in every phase, so a spotting day during ovulation gets the period's
 * colours too.
 */
const isBleeding = ({ periodType, isSpotting }: DayAppearance) =>
  periodType === CyclePhase.Period || isSpotting;
/**
 * A day without `dayPlace` counts as a day of the current month.
 */
const isInAdjacentMonth = ({ dayPlace }: DayAppearance) => dayPlace !== undefined && dayPlace !== 'current';
const isFaded = ({ isPastPeriod, mode }: DayAppearance) => isPastPeriod && mode !== 'edit-period';

/** Returns the colours of the shapes behind a day's number. `openDayCircle` marks the day whose details are open. */
export function getShapeColors(
  day: DayAppearance & { isFocused: boolean },
  colors: DayPalette,
): { openDayCircle?: string; fill?: string; ring?: string } {
  const { mode, isSelected, isToday } = day;
  if (mode === 'period-select')
    return isSelected ? { fill: colors.period } : { ring: isToday ? colors.info : undefined };
  if (mode === 'day-select') return { fill: isSelected ? colors.primary : undefined };
  if (mode === 'edit-period') return {};
  // A past bleeding day gets fill and ring, a future one only the ring. If today has only
  // spotting, the fill keeps the period's colour while the ring has the colour for today.
  const bleedingColor = isBleeding(day) ? colors.period : undefined;
  return {
    openDayCircle: day.isFocused ? colors.divider : undefined,
    fill: day.isFuture ? undefined : bleedingColor,
    ring: isToday && day.periodType !== CyclePhase.Period ? colors.info : bleedingColor,
  };
}

export function getShapeOpacity(day: DayAppearance): number {
  // This check comes first, so a past period day in an adjacent month gets 0.3, not 0.7.
  if (isInAdjacentMonth(day)) return 0.3;
  return isFaded(day) ? 0.7 : 1;
}

export function getNumberColor(day: DayAppearance, colors: DayPalette): string {
  const { mode, isSelected, isFuture } = day;
  const defaultColor = isFuture ? colors.deactive : colors.textDark;
  if (mode === 'period-select') return isSelected ? colors.onCycle : defaultColor;
  if (mode === 'day-select') return isSelected ? colors.white : colors.textDark;
  if (mode === 'edit-period') {
    // A selected day that isn't selectable falls through to the colours of an unselected day.
    if (isSelected && day.isSelectable) return colors.period;
    return day.isToday ? colors.info : defaultColor;
  }
  // Must match `getShapeColors`: only bleeding days that aren't in the future have a filled
  // circle, which needs `onCycle`. Bleeding is checked before the phases, so it wins over
  // ovulation and PMS.
  if (isBleeding(day)) return isFuture ? colors.period : colors.onCycle;
  if (day.periodType === CyclePhase.Ovulation) return colors.ovulation;
  return day.periodType === CyclePhase.PMS ? colors.pms : defaultColor;
}

/**
 * Days of adjacent months have faded numbers. Period days that aren't in the future are an exception: their
 * circle is already faded, and a faded white number on it would be unreadable.
 */
export function getNumberOpacity(day: DayAppearance): number {
  // For example, a past period day of an adjacent month skips this line and gets 0.7, while its
  // circle gets 0.3.
  if (isInAdjacentMonth(day) && !day.isSelected && (!isBleeding(day) || day.isFuture)) return 0.3;
  return isFaded(day) ? 0.7 : 1;
}
