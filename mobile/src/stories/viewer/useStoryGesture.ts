import { useReducedMotion } from '@mirvela/core';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getDragResult, getSwipeResult } from './gestureResult';

const MIN_DRAG_DISTANCE = 20;
const SWIPE_SETTLE_DURATION = 220;

type Options = {
  storyCount: number;
  width: number;
  height: number;
  enabled: boolean;
  /** The index of the current story. It is a fraction while the cube turns. */
  cubePosition: SharedValue<number>;
  /** The distance by which the viewer is moved down. */
  modalTranslateY: SharedValue<number>;
  /** `false` while the cube turns by itself, for example after a tap. New swipes are ignored then. */
  canSwipe: SharedValue<boolean>;
  /** Called when a finger touches the viewer (`true`) and when it is lifted (`false`). */
  onTouch: (isTouching: boolean) => void;
  onSwipeStart: () => void;
  /** Called when a swipe or drag had no effect and everything has moved back. */
  onSwipeCancel: () => void;
  /** Called after a swipe, when the cube has finished turning to another story. */
  onStoryChange: (storyIndex: number, isNext: boolean) => void;
  /** Called when a drag down or a swipe beyond the last story must close the viewer. */
  onClose: (isSwipe: boolean) => void;
};

/**
 * A swipe to the side turns the cube, and a drag down moves the viewer. Both only change shared values, so no component
 * renders while the finger moves.
 */
export function useStoryGesture({
  storyCount,
  width,
  height,
  enabled,
  cubePosition,
  modalTranslateY,
  canSwipe,
  onTouch,
  onSwipeStart,
  onSwipeCancel,
  onStoryChange,
  onClose,
}: Options) {
  const prefersReducedMotion = useReducedMotion();
  const touchStart = useSharedValue({ x: 0, y: 0 });
  const dragDistance = useSharedValue({ x: 0, y: 0 });
  /** `startValue` is the value of `cubePosition` or `modalTranslateY` at the start of the touch. */
  const dragState = useSharedValue({ isActive: false, isHorizontal: false, storyIndex: 0, startValue: 0 });

  const timing = {
    duration: prefersReducedMotion ? 0 : SWIPE_SETTLE_DURATION,
    easing: Easing.out(Easing.cubic),
  };

  return Gesture.Pan()
    .enabled(enabled)
    .activeOffsetX([-MIN_DRAG_DISTANCE, MIN_DRAG_DISTANCE])
    .activeOffsetY([-MIN_DRAG_DISTANCE, MIN_DRAG_DISTANCE])
    .onBegin(({ absoluteX, absoluteY }) => {
      touchStart.set({ x: absoluteX, y: absoluteY });
      scheduleOnRN(onTouch, true);
    })
    .onStart(({ absoluteX, absoluteY }) => {
      if (!canSwipe.get()) return;
      const { x, y } = { x: absoluteX - touchStart.get().x, y: absoluteY - touchStart.get().y };
      const isHorizontal = Math.abs(x) >= Math.abs(y);
      dragDistance.set({ x, y });
      cancelAnimation(isHorizontal ? cubePosition : modalTranslateY);
      dragState.set({
        isActive: true,
        isHorizontal,
        storyIndex: Math.round(cubePosition.get()),
        startValue: isHorizontal ? cubePosition.get() - x / width : modalTranslateY.get() - y,
      });
      scheduleOnRN(onSwipeStart);
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { isActive, isHorizontal, storyIndex, startValue } = dragState.get();
      if (!isActive) return;
      const { x, y } = { x: absoluteX - touchStart.get().x, y: absoluteY - touchStart.get().y };
      dragDistance.set({ x, y });
      if (prefersReducedMotion) return;
      if (isHorizontal) {
        const [minIndex, maxIndex] = [Math.max(0, storyIndex - 1), Math.min(storyCount - 1, storyIndex + 1)];
        cubePosition.set(Math.min(maxIndex, Math.max(minIndex, startValue + x / width)));
      } else modalTranslateY.set(Math.min(height, Math.max(0, startValue + y)));
    })
    .onFinalize(({ velocityX, velocityY }, wasLifted) => {
      scheduleOnRN(onTouch, false);
      const { isActive, isHorizontal, storyIndex } = dragState.get();
      if (!isActive) return;
      dragState.set({ ...dragState.get(), isActive: false });
      const gestureEnd = { ...dragDistance.get(), velocityX, velocityY };
      const bounds = {
        width,
        height,
        isFirstStory: storyIndex === 0,
        isLastStory: storyIndex === storyCount - 1,
      };
      const result = wasLifted ? (isHorizontal ? getSwipeResult : getDragResult)(gestureEnd, bounds) : 'stay';
      if (result === 'close') scheduleOnRN(onClose, isHorizontal);
      else if (result === 'stay') {
        cubePosition.set(withTiming(storyIndex, timing));
        modalTranslateY.set(
          withTiming(0, timing, (isFinished) => {
            if (isFinished) scheduleOnRN(onSwipeCancel);
          }),
        );
      } else {
        const target = result === 'next' ? storyIndex + 1 : storyIndex - 1;
        canSwipe.set(false);
        cubePosition.set(
          withTiming(target, timing, (isFinished) => {
            if (isFinished) scheduleOnRN(onStoryChange, target, result === 'next');
          }),
        );
      }
    });
}
