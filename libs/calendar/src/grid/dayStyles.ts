import { CyclePhase } from '@mirvela/data/src/cycle/types';
import type { CalendarMode } from './dimensions';
import type { GridDay } from './gridDays';
import type { DayPalette } from './palette';

type Facts = Pick<
  GridDay,
  'periodType' | 'isSpotting' | 'isToday' | 'isFuture' | 'isPastPeriod' | 'isSelectable' | 'dayPlace'
> & { mode: CalendarMode; isSelected: boolean };

const isBleeding = ({ periodType, isSpotting }: Facts) => periodType === CyclePhase.Period || isSpotting;
const isNeighbour = ({ dayPlace }: Facts) => dayPlace !== undefined && dayPlace !== 'current';
const isFaded = ({ isPastPeriod, mode }: Facts) => isPastPeriod && mode !== 'edit-period';

/** What lies behind the number, from below: the ground of the day that is open, the disc and the ring. */
export function shapeColors(
  day: Facts & { isFocused: boolean },
  colors: DayPalette,
): { focus?: string; fill?: string; ring?: string } {
  const { mode, isSelected, isToday } = day;
  if (mode === 'period-select')
    return isSelected ? { fill: colors.period } : { ring: isToday ? colors.info : undefined };
  if (mode === 'day-select') return { fill: isSelected ? colors.primary : undefined };
  if (mode === 'edit-period') return {};
  const bleeding = isBleeding(day) ? colors.period : undefined;
  return {
    focus: day.isFocused ? colors.divider : undefined,
    fill: day.isFuture ? undefined : bleeding,
    ring: isToday && day.periodType !== CyclePhase.Period ? colors.info : bleeding,
  };
}

export function shapeOpacity(day: Facts): number {
  if (isNeighbour(day)) return 0.3;
  return isFaded(day) ? 0.7 : 1;
}

export function numberColor(day: Facts, colors: DayPalette): string {
  const { mode, isSelected, isFuture } = day;
  const plain = isFuture ? colors.deactive : colors.textDark;
  if (mode === 'period-select') return isSelected ? colors.onCycle : plain;
  if (mode === 'day-select') return isSelected ? colors.white : colors.textDark;
  if (mode === 'edit-period') {
    if (isSelected && day.isSelectable) return colors.period;
    return day.isToday ? colors.info : plain;
  }
  if (isBleeding(day)) return isFuture ? colors.period : colors.onCycle;
  if (day.periodType === CyclePhase.Ovulation) return colors.ovulation;
  return day.periodType === CyclePhase.PMS ? colors.pms : plain;
}

/** A neighbour's bleeding keeps its number: it would vanish on its faded disc. */
export function numberOpacity(day: Facts): number {
  if (isNeighbour(day) && !day.isSelected && (!isBleeding(day) || day.isFuture)) return 0.3;
  return isFaded(day) ? 0.7 : 1;
}
