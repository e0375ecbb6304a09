import type { Date } from '@mirvela/date';
import type { DayPalette } from './palette';

type CellProps = { colors: DayPalette; date?: Date | null };

/**
 * Creates the comparison function for `memo()`, so that a day re-renders only when it looks different. It compares only
 * the colours that the component uses. For `date`, it checks only whether there is one, because each render creates new
 * `Date` objects.
 */
export const createPropsComparator =
  <Props extends CellProps>(usedColors: (keyof DayPalette)[]) =>
  (previousProps: Props, nextProps: Props) =>
    (Object.keys(nextProps) as (keyof Props)[]).every((name) => {
      if (name === 'colors')
        return usedColors.every((color) => previousProps.colors[color] === nextProps.colors[color]);
      return name === 'date'
        ? !previousProps.date === !nextProps.date
        : Object.is(previousProps[name], nextProps[name]);
    });
