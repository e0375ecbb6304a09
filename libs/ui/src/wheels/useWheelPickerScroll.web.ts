import { type KeyboardEvent, type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { listenForMouseDrag } from './listenForMouseDrag';
import type { WheelPickerScrollOptions } from './wheelPickerScrollOptions';

/** Without a `scroll` event for this time, the wheel has stopped. */
const SCROLL_END_DELAY_MS = 100;

/** Replaces the `scrollend` event in older browsers. A wheel that a finger still holds hasn't stopped. */
function listenForScrollEnd(element: HTMLElement, onScrollEnd: () => void) {
  let scrollEndTimer: ReturnType<typeof setTimeout> | undefined;
  let isTouched = false;
  const restartTimer = () => {
    clearTimeout(scrollEndTimer);
    if (!isTouched) scrollEndTimer = setTimeout(onScrollEnd, SCROLL_END_DELAY_MS);
  };
  const handleTouch = ({ touches }: TouchEvent) => {
    isTouched = touches.length > 0;
    restartTimer();
  };
  const listeners = {
    scroll: restartTimer,
    touchstart: handleTouch,
    touchend: handleTouch,
    touchcancel: handleTouch,
  };
  for (const [name, listener] of Object.entries(listeners))
    element.addEventListener(name, listener as EventListener, { passive: true });
  return () => {
    clearTimeout(scrollEndTimer);
    for (const [name, listener] of Object.entries(listeners))
      element.removeEventListener(name, listener as EventListener);
  };
}

/** One step of a mouse wheel scrolls at least this far. A gesture that starts with less comes from a trackpad. */
const MIN_MOUSE_WHEEL_STEP_PIXELS = 30;
/** After a pause of this length, check again whether the events come from a mouse or a trackpad. */
const MOUSE_WHEEL_PAUSE_MS = 200;

type MouseOptions = Pick<WheelPickerScrollOptions, 'onMoveByRows' | 'onMouseSelect'> & {
  isDraggedRef: RefObject<boolean>;
};

/**
 * Moves by exactly one row for each step of a mouse wheel. Browsers scroll further than that, so some rows could not
 * be selected. A click on a row selects it, and a drag moves the wheel. Trackpads and fingers scroll as usual.
 */
function listenToMouse(element: HTMLElement, { isDraggedRef, onMoveByRows, onMouseSelect }: MouseOptions) {
  let lastWheelTime = Number.NEGATIVE_INFINITY;
  let isMouseWheel = false;
  let isMousePressed = false;

  function handleWheel(event: WheelEvent) {
    // Read `deltaMode` before `deltaY`. Otherwise Firefox reports a mouse wheel in pixels instead of lines, and it
    // would look like a trackpad.
    const { deltaMode, deltaY, ctrlKey, timeStamp } = event;
    if (ctrlKey || !deltaY) return;
    const isMouseWheelStep =
      deltaMode !== WheelEvent.DOM_DELTA_PIXEL || Math.abs(deltaY) >= MIN_MOUSE_WHEEL_STEP_PIXELS;
    if (timeStamp - lastWheelTime > MOUSE_WHEEL_PAUSE_MS) isMouseWheel = isMouseWheelStep;
    lastWheelTime = timeStamp;
    if (!isMouseWheel) return;
    event.preventDefault();
    event.stopPropagation();
    if (isMouseWheelStep) onMoveByRows(Math.sign(deltaY));
  }
  function handlePointerDown({ pointerType }: PointerEvent) {
    isMousePressed = pointerType === 'mouse';
  }
  function handleClick({ clientY }: MouseEvent) {
    const { top, height } = element.getBoundingClientRect();
    if (isMousePressed) onMouseSelect(element.scrollTop + clientY - top - height / 2);
    isMousePressed = false;
  }

  const stopListeningForDrags = listenForMouseDrag(element, {
    onDragStart() {
      isDraggedRef.current = true;
      // Releasing the mouse after a drag also causes a click. It must not select a row.
      isMousePressed = false;
    },
    onDragEnd(offset) {
      isDraggedRef.current = false;
      onMouseSelect(offset);
    },
  });
  const abortController = new AbortController();
  const { signal } = abortController;
  element.addEventListener('wheel', handleWheel, { signal, passive: false });
  element.addEventListener('pointerdown', handlePointerDown, { signal });
  element.addEventListener('click', handleClick, { signal });
  return () => {
    stopListeningForDrags();
    abortController.abort();
  };
}

// The down arrow selects the row below. Screen readers send the right arrow to increase a slider's value.
const ROW_STEPS_BY_KEY: Record<string, number> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
  PageDown: 5,
  PageUp: -5,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

/** Returns keyboard props for the scroll view. The browser itself snaps to the rows, with `scrollSnapType`. */
export function useWheelPickerScroll({
  scrollViewRef,
  onStop,
  onSpin,
  onMoveByRows,
  onMouseSelect,
}: WheelPickerScrollOptions): object {
  const isDraggedRef = useRef(false);
  const handleStop = useEffectEvent(onStop);
  const selectRowAtScrollOffset = useEffectEvent(onSpin);
  useEffect(() => {
    const element = scrollViewRef.current?.getScrollableNode() as HTMLElement;
    const onScrollEnd = () => {
      if (!isDraggedRef.current) handleStop(element.scrollTop);
    };
    if (!('onscrollend' in window)) return listenForScrollEnd(element, onScrollEnd);
    element.addEventListener('scrollend', onScrollEnd);
    return () => element.removeEventListener('scrollend', onScrollEnd);
  }, [scrollViewRef]);

  useEffect(() => {
    const element = scrollViewRef.current?.getScrollableNode() as HTMLElement;
    const handlePointerDown = ({ target }: PointerEvent) => {
      // While another screen covers the wheel picker, the picker's height and scroll offset are 0. That would select
      // the first row.
      if (element.clientHeight && !element.contains(target as Node))
        selectRowAtScrollOffset(element.scrollTop);
    };
    window.addEventListener('pointerdown', handlePointerDown, true);
    return () => window.removeEventListener('pointerdown', handlePointerDown, true);
  }, [scrollViewRef]);

  const moveByRows = useEffectEvent(onMoveByRows);
  const selectRowByMouse = useEffectEvent(onMouseSelect);
  useEffect(() => {
    const element = scrollViewRef.current?.getScrollableNode() as HTMLElement;
    return listenToMouse(element, {
      isDraggedRef,
      onMoveByRows: (rowCount) => moveByRows(rowCount),
      onMouseSelect: (offset) => selectRowByMouse(offset),
    });
  }, [scrollViewRef]);

  return {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const rowCount = ROW_STEPS_BY_KEY[event.key];
      if (!rowCount) return;
      event.preventDefault();
      onMoveByRows(rowCount);
    },
  };
}
