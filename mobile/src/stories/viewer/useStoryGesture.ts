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
  animatedStoryIndex: SharedValue<number>;
  /** The distance by which the viewer is moved down. */
  modalTranslateY: SharedValue<number>;
  /** `false` while the cube turns by itself, for example after a tap. New swipes are ignored then. */
  canSwipe: SharedValue<boolean>;
  /** Called when a finger touches the viewer (`true`) and when it is lifted (`false`). */
  onTouchChange: (isTouching: boolean) => void;
  onSwipeStart: () => void;
  /** Called when a swipe or drag had no effect and everything has moved back. */
  onSwipeCancel: () => void;
  /** Called after a swipe, when the cube has finished turning to another story. */
  onStoryChange: (storyIndex: number, isForward: boolean) => void;
  /** Called when a drag down or a swipe beyond the last story must close the viewer. */
  onClose: (isSwipePastLastStory: boolean) => void;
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
  animatedStoryIndex,
  modalTranslateY: viewerOffsetY,
  canSwipe,
  onTouchChange,
  onSwipeStart,
  onSwipeCancel,
  onStoryChange,
  onClose,
}: Options) {
  const prefersReducedMotion = useReducedMotion();
  const touchStart = useSharedValue({ x: 0, y: 0 });
  const dragDistance = useSharedValue({ x: 0, y: 0 });
  /** `valueAtTouchStart` is the value of `animatedStoryIndex` or `viewerOffsetY` at the start of the touch. */
  const dragState = useSharedValue({
    isActive: false,
    isHorizontal: false,
    storyIndex: 0,
    valueAtTouchStart: 0,
  });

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
      scheduleOnRN(onTouchChange, true);
    })
    .onStart(({ absoluteX, absoluteY }) => {
      if (!canSwipe.get()) return;
      const { x, y } = { x: absoluteX - touchStart.get().x, y: absoluteY - touchStart.get().y };
      const isHorizontal = Math.abs(x) >= Math.abs(y);
      dragDistance.set({ x, y });
      cancelAnimation(isHorizontal ? animatedStoryIndex : viewerOffsetY);
      dragState.set({
        isActive: true,
        isHorizontal,
        storyIndex: Math.round(animatedStoryIndex.get()),
        valueAtTouchStart: isHorizontal ? animatedStoryIndex.get() - x / width : viewerOffsetY.get() - y,
      });
      scheduleOnRN(onSwipeStart);
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { isActive, isHorizontal, storyIndex, valueAtTouchStart } = dragState.get();
      if (!isActive) return;
      const { x, y } = { x: absoluteX - touchStart.get().x, y: absoluteY - touchStart.get().y };
      dragDistance.set({ x, y });
      if (prefersReducedMotion) return;
      if (isHorizontal) {
        const [minIndex, maxIndex] = [Math.max(0, storyIndex - 1), Math.min(storyCount - 1, storyIndex + 1)];
        animatedStoryIndex.set(Math.min(maxIndex, Math.max(minIndex, valueAtTouchStart + x / width)));
      } else viewerOffsetY.set(Math.min(height, Math.max(0, valueAtTouchStart + y)));
    })
    .onFinalize(({ velocityX, velocityY }, wasLifted) => {
      scheduleOnRN(onTouchChange, false);
      const { isActive, isHorizontal, storyIndex } = dragState.get();
      if (!isActive) return;
      dragState.set({ ...dragState.get(), isActive: false });
      const movement = { ...dragDistance.get(), velocityX, velocityY };
      const limits = {
        width,
        height,
        isFirstStory: storyIndex === 0,
        isLastStory: storyIndex === storyCount - 1,
      };
      const result = wasLifted ? (isHorizontal ? getSwipeResult : getDragResult)(movement, limits) : 'none';
      if (result === 'close') scheduleOnRN(onClose, isHorizontal);
      else if (result === 'none') {
        animatedStoryIndex.set(withTiming(storyIndex, timing));
        viewerOffsetY.set(
          withTiming(0, timing, (isFinished) => {
            if (isFinished) scheduleOnRN(onSwipeCancel);
          }),
        );
      } else {
        const targetStoryIndex = result === 'next' ? storyIndex + 1 : storyIndex - 1;
        canSwipe.set(false);
        animatedStoryIndex.set(
          withTiming(targetStoryIndex, timing, (isFinished) => {
            if (isFinished) scheduleOnRN(onStoryChange, targetStoryIndex, result === 'next');
          }),
        );
      }
    });
}
