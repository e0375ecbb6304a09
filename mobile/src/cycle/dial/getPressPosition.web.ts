import type { GestureResponderEvent } from 'react-native';

/** Where a view without children was pressed, from its upper left corner. */
export function getPressPosition({ nativeEvent }: GestureResponderEvent) {
  const { offsetX, offsetY } = nativeEvent as unknown as MouseEvent;
  return { x: offsetX, y: offsetY };
}
