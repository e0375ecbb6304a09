import type { LayoutChangeEvent } from 'react-native';

/** Tells a measured width. A screen that lies beneath another one has none, and keeps what it has drawn. */
export const createWidthListener =
  (tell: (width: number) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) tell(layout.width);
  };
