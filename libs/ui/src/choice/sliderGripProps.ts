import type { SharedValue } from 'react-native-reanimated';
import type { Scale } from './scale';

/** What takes finger, mouse, keys and the wishes of a screen reader. It lies over the drawing, unseen. */
export type SliderGripProps = Scale & {
  value: number;
  /** Where the thumb stands: the share of its way, from 0 to 1. */
  place: SharedValue<number>;
  thumbWidth: number;
  /** How wide the thumb is for a finger. */
  touchWidth: number;
  onStart: () => void;
  onMove: (value: number) => void;
  onEnd: (value: number) => void;
  'aria-label'?: string;
  'aria-valuetext'?: string;
};
