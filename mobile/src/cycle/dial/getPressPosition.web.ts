import type { GestureResponderEvent } from 'react-native';

/**
 * Returns where a view was pressed, relative to its upper left corner. The view must not have children, because a press
 * on a child reports the position inside the child.
 */
export function getPressPosition({ nativeEvent }: GestureResponderEvent) {
  const { offsetX, offsetY } = nativeEvent as unknown as MouseEvent;
  return { x: offsetX, y: offsetY };
}
