export type WheelValue = number | string;
export type WheelItem<Value extends WheelValue = WheelValue> = { label: string; value: Value };

/** An offset exactly between two rows belongs to the next row. */
export const getItemIndexAtOffset = (offset: number, itemHeight: number, itemCount: number) =>
  Math.min(itemCount - 1, Math.max(0, Math.round(offset / itemHeight)));

/** Creates a row for each whole number. `getLabelByIndex` receives the index of the row, not its value. */
export const createNumberItems = (
  minValue: number,
  maxValue: number,
  getLabelByIndex = (index: number) => `${minValue + index}`,
): WheelItem<number>[] =>
  Array.from({ length: Math.max(0, maxValue - minValue + 1) }, (_, index) => ({
    label: getLabelByIndex(index),
    value: minValue + index,
  }));
