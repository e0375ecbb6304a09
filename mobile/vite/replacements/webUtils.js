// Replaces `webUtils` of Reanimated, which would add all of React Native Web to the bundle. It exports only what
// Reanimated uses.
export { default as createReactDOMStyle } from 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle';
export {
  createTextShadowValue,
  createTransformValue,
} from 'react-native-web/dist/exports/StyleSheet/preprocess';
