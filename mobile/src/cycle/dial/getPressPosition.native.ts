import type { GestureResponderEvent } from 'react-native';

/** Where a view without children was pressed, from its upper left corner. */
export const getPressPosition = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => ({
  x: locationX,
  y: locationY,
});
