import type { SharedValue } from 'react-native-reanimated';
import type { SliderRange } from './sliderRange';

/** What takes finger, mouse, keys and the wishes of a screen reader. It lies over the drawing, unseen. */
export type SliderGripProps = SliderRange & {
  value: number;
  /** Where the thumb stands: the share of its way, from 0 to 1. */
  thumbPosition: SharedValue<number>;
  thumbWidth: number;
  /** How wide the thumb is for a finger. */
  touchWidth: number;
  onStart: () => void;
  onMove: (value: number) => void;
  onEnd: (value: number) => void;
  'aria-label'?: string;
  'aria-valuetext'?: string;
};
