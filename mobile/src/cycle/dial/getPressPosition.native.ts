import type { GestureResponderEvent } from 'react-native';

/** Returns where the view was pressed, relative to its upper left corner. Works only for views without children. */
export const getPressPosition = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => ({
  x: locationX,
  y: locationY,
});
