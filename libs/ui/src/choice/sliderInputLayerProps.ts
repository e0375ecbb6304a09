import type { SharedValue } from 'react-native-reanimated';
import type { SliderRange } from './sliderRange';

/** Props of the invisible layer above a slider, which handles touch, mouse, keyboard and screen reader input. */
export type SliderInputLayerProps = SliderRange & {
  value: number;
  /** Position of the thumb: 0 at the lowest value, 1 at the highest. */
  thumbPosition: SharedValue<number>;
  thumbWidth: number;
  /** Width of the area around the thumb that reacts to touches. */
  touchAreaWidth: number;
  onSlidingStart: () => void;
  onValueChange: (value: number) => void;
  onSlidingComplete: (value: number) => void;
  'aria-label'?: string;
  'aria-valuetext'?: string;
};
