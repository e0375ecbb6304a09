// Replaces React Native Web and the transition presets inside React Navigation. Screens and tabs change without an
// animation in browsers, so `Animated` only needs the functions that React Navigation calls. The real one would make
// up an eighth of React Native Web in the bundle.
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
  // In this callback, React Navigation resets the previous tab if it has the option `popToTopOnBlur`.
  parallel: () => ({ start: (onEnd) => onEnd({ finished: true }) }),
};
