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

const ACTIVE_OFFSET = 20;
const SWIPE_SETTLE_DURATION = 220;

type Options = {
  count: number;
  width: number;
  height: number;
  enabled: boolean;
  /** The story in front by its place in the list, with fractions while the cube turns. */
  cubePosition: SharedValue<number>;
  /** How far the viewer has been dragged down. */
  modalTranslateY: SharedValue<number>;
  /** False while the cube turns by itself. */
  isFree: SharedValue<boolean>;
  onTouch: (isDown: boolean) => void;
  onSwipeStart: () => void;
  /** All is at rest again, where it was. */
  onSwipeCancel: () => void;
  /** The cube has turned to another story. */
  onSwiped: (storyIndex: number, isNext: boolean) => void;
  onClose: (bySwipe: boolean) => void;
};

/** Sideways the finger turns the cube, downwards it takes the viewer along. Nothing re-renders meanwhile. */
export function useStoryGesture({
  count,
  width,
  height,
  enabled,
  cubePosition,
  modalTranslateY,
  isFree,
  onTouch,
  onSwipeStart,
  onSwipeCancel,
  onSwiped,
  onClose,
}: Options) {
  const still = useReducedMotion();
  const touch = useSharedValue({ x: 0, y: 0 });
  /** How far the finger has come from there. */
  const way = useSharedValue({ x: 0, y: 0 });
  /** What it holds, and where it caught that. */
  const caught = useSharedValue({ isActive: false, isSwipe: false, story: 0, from: 0 });

  const timing = { duration: still ? 0 : SWIPE_SETTLE_DURATION, easing: Easing.out(Easing.cubic) };

  return Gesture.Pan()
    .enabled(enabled)
    .activeOffsetX([-ACTIVE_OFFSET, ACTIVE_OFFSET])
    .activeOffsetY([-ACTIVE_OFFSET, ACTIVE_OFFSET])
    .onBegin(({ absoluteX, absoluteY }) => {
      touch.set({ x: absoluteX, y: absoluteY });
      scheduleOnRN(onTouch, true);
    })
    .onStart(({ absoluteX, absoluteY }) => {
      if (!isFree.get()) return;
      const { x, y } = { x: absoluteX - touch.get().x, y: absoluteY - touch.get().y };
      const isSwipe = Math.abs(x) >= Math.abs(y);
      way.set({ x, y });
      cancelAnimation(isSwipe ? cubePosition : modalTranslateY);
      caught.set({
        isActive: true,
        isSwipe,
        story: Math.round(cubePosition.get()),
        from: isSwipe ? cubePosition.get() - x / width : modalTranslateY.get() - y,
      });
      scheduleOnRN(onSwipeStart);
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { isActive, isSwipe, story, from } = caught.get();
      if (!isActive) return;
      const { x, y } = { x: absoluteX - touch.get().x, y: absoluteY - touch.get().y };
      way.set({ x, y });
      if (still) return;
      if (isSwipe) {
        const [first, last] = [Math.max(0, story - 1), Math.min(count - 1, story + 1)];
        cubePosition.set(Math.min(last, Math.max(first, from + x / width)));
      } else modalTranslateY.set(Math.min(height, Math.max(0, from + y)));
    })
    .onFinalize(({ velocityX, velocityY }, wasLifted) => {
      scheduleOnRN(onTouch, false);
      const { isActive, isSwipe, story } = caught.get();
      if (!isActive) return;
      caught.set({ ...caught.get(), isActive: false });
      const release = { ...way.get(), velocityX, velocityY };
      const bounds = { width, height, isFirst: story === 0, isLast: story === count - 1 };
      const outcome = wasLifted ? (isSwipe ? getSwipeResult : getDragResult)(release, bounds) : 'rest';
      if (outcome === 'close') scheduleOnRN(onClose, isSwipe);
      else if (outcome === 'rest') {
        cubePosition.set(withTiming(story, timing));
        modalTranslateY.set(
          withTiming(0, timing, (isThere) => {
            if (isThere) scheduleOnRN(onSwipeCancel);
          }),
        );
      } else {
        const target = outcome === 'next' ? story + 1 : story - 1;
        isFree.set(false);
        cubePosition.set(
          withTiming(target, timing, (isThere) => {
            if (isThere) scheduleOnRN(onSwiped, target, outcome === 'next');
          }),
        );
      }
    });
}
