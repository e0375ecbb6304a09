import type { GestureResponderEvent } from 'react-native';

/**
 * Returns where a view was pressed, relative to its upper left corner. The view must not have children, because a press
 * on a child reports the position inside the child.
 */
export const getPressPosition = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => ({
  x: locationX,
  y: locationY,
});
