import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getSlideIndex, getSnapPosition, rubberBand, type SlideSequence } from './slidePositions';

const MOVE_MS = 320;
const ACTIVE_OFFSET_X = 12;
/** Up or down, the finger scrolls the page. */
const FAIL_OFFSET_Y = 8;

type Options = SlideSequence & {
  /** From one slide to the next. */
  step: number;
  onTouch: (isDown: boolean) => void;
  /** The slide that is in sight at first. */
  start: number;
  /** Told of each slide that is about to come into sight. */
  onChange?: (slide: number) => void;
  /** Leaves slides undrawn until they may come into sight. */
  isLazy: boolean;
};

/** Moves slides by finger, by mouse and on demand. Nothing re-renders until they rest. */
export function useSwiping({ count, loops, step, onTouch, start, onChange, isLazy }: Options) {
  const round = { count, loops };
  const still = useReducedMotion();
  const [current, setCurrent] = useState(start);
  const [drawn, setDrawn] = useState([start]);
  /** In slides from the first. A round counts on. */
  const position = useSharedValue(start);
  /** Where they rest, or will. */
  const stop = useSharedValue(start);
  /** How far from there the finger caught them. */
  const caughtAt = useSharedValue(0);
  const isSwiped = useSharedValue(false);

  const draw = (...slides: number[]) =>
    setDrawn((now) => {
      const more = slides.filter((slide) => !now.includes(slide));
      return more.length ? [...now, ...more] : now;
    });
  const drawAround = (slide: number) => draw(slide - 1, slide, slide + 1);
  const rest = (slide: number) => {
    setCurrent(slide);
    drawAround(slide);
  };

  const moveTo = (next: number) => {
    'worklet';
    if (next !== stop.get() && onChange) scheduleOnRN(onChange, getSlideIndex(next, count));
    stop.set(next);
    position.set(
      withTiming(next, { duration: still ? 0 : MOVE_MS, easing: Easing.out(Easing.cubic) }, (isThere) => {
        if (isThere) scheduleOnRN(rest, getSlideIndex(next, count));
      }),
    );
  };

  const release = () => {
    onTouch(false);
    // A mouse that ends its drag on a slide clicks it too, right after this.
    setTimeout(() => isSwiped.set(false));
  };

  const swipe = Gesture.Pan()
    .enabled(count > 1)
    .maxPointers(1)
    .activeOffsetX([-ACTIVE_OFFSET_X, ACTIVE_OFFSET_X])
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onBegin(() => {
      scheduleOnRN(onTouch, true);
    })
    .onStart(() => {
      isSwiped.set(true);
      caughtAt.set(position.get() - stop.get());
      scheduleOnRN(drawAround, getSlideIndex(stop.get(), count));
    })
    .onUpdate(({ translationX }) => {
      position.set(stop.get() + rubberBand(caughtAt.get() + translationX / step, stop.get(), round));
    })
    .onEnd(({ velocityX }, wasLifted) => {
      const travel = position.get() - stop.get();
      moveTo(wasLifted ? getSnapPosition(stop.get(), travel, velocityX, round) : stop.get());
    })
    .onFinalize(() => {
      scheduleOnRN(release);
    });

  return {
    current,
    position,
    swipe,
    next: () => moveTo(stop.get() + 1),
    show(slide: number) {
      draw(slide);
      moveTo(stop.get() + slide - getSlideIndex(stop.get(), count));
    },
    isDrawn: (slide: number) => !isLazy || drawn.includes(slide),
    /** Whether the press that is being answered ends a swipe. */
    isSwipe: () => isSwiped.get(),
  };
}
