// Replaces `reanimatedWrapper` of React Native Gesture Handler, which would add all of Reanimated to the bundle. It
// exports only what the gesture handlers use.
import { createAnimatedComponent, setGestureState, useEvent, useSharedValue } from 'react-native-reanimated';

export const Reanimated = { setGestureState, useEvent, useSharedValue, default: { createAnimatedComponent } };
