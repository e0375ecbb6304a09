import { useReducedMotion } from '@mirvela/core';
import { useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getSlideIndex, getSnapPosition, limitDragDistance, type SlideSettings } from './slidePositions';

const ANIMATION_MS = 320;
/** A swipe starts after this many pixels to the side. A shorter movement is a tap. */
const ACTIVE_OFFSET_X = 12;
/** After this many pixels up or down, the gesture is a page scroll and not a swipe. */
const FAIL_OFFSET_Y = 8;

type Options = SlideSettings & {
  /** Pixels from one slide to the next. */
  slideWidthWithGap: number;
  onTouchChange: (isTouched: boolean) => void;
  initialIndex: number;
  /** Called when the movement to another slide begins. */
  onChange?: (index: number) => void;
  /** Renders slides only when they can become visible. */
  isLazy: boolean;
};

/** Moves slides on the UI thread. React re-renders only after the movement, so that it stays smooth. */
export function useSwiping({
  slideCount,
  isEndless,
  slideWidthWithGap,
  onTouchChange,
  initialIndex,
  onChange,
  isLazy,
}: Options) {
  const slideSettings = { slideCount, isEndless };
  const prefersReducedMotion = useReducedMotion();
  const [currentIndex, setCurrentIndex] = useState(initialIndex);
  const [renderedIndexes, setRenderedIndexes] = useState([initialIndex]);
  /**
   * Measured in slides, starting with 0 for the first one: 1.5 is halfway between the second and the third slide. With
   * `isEndless`, it keeps growing after the last slide.
   */
  const slidePosition = useSharedValue(initialIndex);
  /** The position of the current slide, or of the one to which the slides are moving. */
  const targetSlidePosition = useSharedValue(initialIndex);
  /**
   * The distance of the slides from `targetSlidePosition` when the swipe started. It isn't 0 if they were still moving.
   */
  const remainingDistanceAtSwipeStart = useSharedValue(0);
  const hasSwiped = useSharedValue(false);

  const addRenderedSlides = (...indexes: number[]) =>
    setRenderedIndexes((previousIndexes) => {
      const newIndexes = indexes.filter((index) => !previousIndexes.includes(index));
      return newIndexes.length ? [...previousIndexes, ...newIndexes] : previousIndexes;
    });
  const renderWithNeighbors = (index: number) => addRenderedSlides(index - 1, index, index + 1);
  const finishMove = (index: number) => {
    setCurrentIndex(index);
    renderWithNeighbors(index);
  };

  const animateToPosition = (nextPosition: number) => {
    'worklet';
    if (nextPosition !== targetSlidePosition.get() && onChange)
      scheduleOnRN(onChange, getSlideIndex(nextPosition, slideCount));
    targetSlidePosition.set(nextPosition);
    slidePosition.set(
      withTiming(
        nextPosition,
        { duration: prefersReducedMotion ? 0 : ANIMATION_MS, easing: Easing.out(Easing.cubic) },
        (isFinished) => {
          if (isFinished) scheduleOnRN(finishMove, getSlideIndex(nextPosition, slideCount));
        },
      ),
    );
  };

  const handleGestureEnd = () => {
    onTouchChange(false);
    // After a mouse drag, the browser also fires a click on the slide. Reset the flag only after that click.
    setTimeout(() => hasSwiped.set(false));
  };

  const swipe = Gesture.Pan()
    .enabled(slideCount > 1)
    .maxPointers(1)
    .activeOffsetX([-ACTIVE_OFFSET_X, ACTIVE_OFFSET_X])
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onBegin(() => {
      scheduleOnRN(onTouchChange, true);
    })
    .onStart(() => {
      hasSwiped.set(true);
      remainingDistanceAtSwipeStart.set(slidePosition.get() - targetSlidePosition.get());
      scheduleOnRN(renderWithNeighbors, getSlideIndex(targetSlidePosition.get(), slideCount));
    })
    .onUpdate(({ translationX }) => {
      slidePosition.set(
        targetSlidePosition.get() +
          limitDragDistance(
            remainingDistanceAtSwipeStart.get() + translationX / slideWidthWithGap,
            targetSlidePosition.get(),
            slideSettings,
          ),
      );
    })
    .onEnd(({ velocityX }, wasLifted) => {
      const dragDistance = slidePosition.get() - targetSlidePosition.get();
      animateToPosition(
        wasLifted
          ? getSnapPosition(targetSlidePosition.get(), dragDistance, velocityX, slideSettings)
          : targetSlidePosition.get(),
      );
    })
    .onFinalize(() => {
      scheduleOnRN(handleGestureEnd);
    });

  return {
    currentIndex,
    slidePosition,
    swipe,
    showNextSlide: () => animateToPosition(targetSlidePosition.get() + 1),
    showSlide(index: number) {
      addRenderedSlides(index);
      animateToPosition(
        targetSlidePosition.get() + index - getSlideIndex(targetSlidePosition.get(), slideCount),
      );
    },
    shouldRenderSlide: (index: number) => !isLazy || renderedIndexes.includes(index),
    /** True if the current press event is only the end of a swipe. `onPress` must ignore it. */
    isPressAfterSwipe: () => hasSwiped.get(),
  };
}
