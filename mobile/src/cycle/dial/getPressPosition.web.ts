import type { GestureResponderEvent } from 'react-native';

/** Returns where the view was pressed, relative to its upper left corner. Works only for views without children. */
export function getPressPosition({ nativeEvent }: GestureResponderEvent) {
  const { offsetX, offsetY } = nativeEvent as unknown as MouseEvent;
  return { x: offsetX, y: offsetY };
}
