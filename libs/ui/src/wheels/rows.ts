export type WheelValue = number | string;
export type WheelItem<Value extends WheelValue = WheelValue> = { label: string; value: Value };

/** The row that stands in the band at a scroll offset. Half a row counts as the next one. */
export const rowAt = (offset: number, itemHeight: number, count: number) =>
  Math.min(count - 1, Math.max(0, Math.round(offset / itemHeight)));

/** A row for each whole number between two. The labels are made of positions, counted from 0. */
export const numberRows = (
  minValue: number,
  maxValue: number,
  labelGenerator = (position: number) => `${minValue + position}`,
): WheelItem<number>[] =>
  Array.from({ length: Math.max(0, maxValue - minValue + 1) }, (_, position) => ({
    label: labelGenerator(position),
    value: minValue + position,
  }));
