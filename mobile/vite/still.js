// What the navigation library takes of the toolkit. Screens and tabs change at once, so of its animations there is only
// what they are asked for: the library behind them would be an eighth of the toolkit.
import { View } from 'react-native-web';

export { Image, Platform, StyleSheet, View } from 'react-native-web';

class Value {
  setValue() {}
}
export const FadeTransition = undefined;
export const ShiftTransition = undefined;
export const Animated = {
  Value,
  View,
  timing() {},
  parallel: () => ({ start: (onEnd) => onEnd({ finished: true }) }),
};
