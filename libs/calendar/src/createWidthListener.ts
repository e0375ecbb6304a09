import type { LayoutChangeEvent } from 'react-native';

/**
 * Creates an `onLayout` handler that reports the width. A screen that is covered by another screen has a width of 0.
 * Ignore that, otherwise all days would be drawn again when the user comes back.
 */
export const createWidthListener =
  (onWidthChange: (width: number) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) onWidthChange(layout.width);
  };
