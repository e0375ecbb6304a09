import type { Date } from '@mirvela/date';
import type { DayPalette } from './palette';

type CellProps = { colors: DayPalette; date?: Date | null };

/** For `memo`: pieces of a cell re-render for what they draw with. Colours count by value, and a day by being there. */
export const arePropsEqual =
  <Props extends CellProps>(used: (keyof DayPalette)[]) =>
  (before: Props, after: Props) =>
    (Object.keys(after) as (keyof Props)[]).every((name) => {
      if (name === 'colors') return used.every((color) => before.colors[color] === after.colors[color]);
      return name === 'date' ? !before.date === !after.date : Object.is(before[name], after[name]);
    });
