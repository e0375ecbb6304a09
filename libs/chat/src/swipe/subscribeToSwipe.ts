import { SWIPE_REPLY_DISTANCE, SWIPE_SLOWDOWN_DISTANCE, SWIPE_START_DISTANCE } from './swipeProps';

/**
 * Browsers don't report when the fingers leave the trackpad. A swipe ends when no `wheel` event arrives for this time.
 */
const WHEEL_END_DELAY_MS = 120;
/**
 * Releasing the mouse after a drag also causes a click. Ignore clicks during this time, so that they don't open a link
 * or file.
 */
const IGNORE_CLICKS_AFTER_DRAG_MS = 350;
/** If the mouse moves this far up or down first, in pixels, the movement is not a swipe. */
const MAX_VERTICAL_DISTANCE = 10;

type Handlers = {
  /**
   * Called with the new distance of the bubble from its normal position, in pixels. `isAnimated` is true when the
   * bubble moves back.
   */
  onMove: (distance: number, isAnimated: boolean) => void;
  onReply: () => void;
};

const clampDistance = (distance: number) => Math.min(SWIPE_SLOWDOWN_DISTANCE, Math.max(0, distance));

/** Detects swipes with a mouse or trackpad on a message bubble. Returns a function that removes the listeners. */
export function subscribeToSwipe(container: HTMLElement, { onMove, onReply }: Handlers) {
  let distance = 0;
  let dragStart: { x: number; y: number } | undefined;
  let isDragging = false;
  let isWheelSwipe = false;
  let hasReplied = false;
  let wheelEndTimer: ReturnType<typeof setTimeout> | undefined;
  let ignoreClicksUntil = 0;

  const moveBubble = (newDistance: number) => {
    distance = clampDistance(newDistance);
    onMove(distance, false);
  };
  const resetBubble = () => {
    distance = 0;
    isWheelSwipe = hasReplied = false;
    onMove(0, true);
  };
  const replyIfFarEnough = () => {
    if (hasReplied || distance < SWIPE_REPLY_DISTANCE) return;
    hasReplied = true;
    onReply();
  };

  function handleWheel(event: WheelEvent) {
    const horizontalDistance = Math.abs(event.deltaX);
    if (
      !isWheelSwipe &&
      (horizontalDistance < SWIPE_START_DISTANCE || horizontalDistance <= 1.4 * Math.abs(event.deltaY))
    )
      return;
    isWheelSwipe = true;
    event.preventDefault();
    moveBubble(distance - event.deltaX);
    replyIfFarEnough();
    clearTimeout(wheelEndTimer);
    wheelEndTimer = setTimeout(resetBubble, WHEEL_END_DELAY_MS);
  }

  function handlePointerDown({ pointerType, button, clientX, clientY, target }: PointerEvent) {
    // Dragging the slider of a voice message must not move the bubble.
    if (pointerType !== 'mouse' || button !== 0 || (target as Element).matches('input')) return;
    dragStart = { x: clientX, y: clientY };
    isDragging = hasReplied = false;
  }

  function handlePointerMove(event: PointerEvent) {
    if (!dragStart) return;
    const distanceX = event.clientX - dragStart.x;
    const distanceY = Math.abs(event.clientY - dragStart.y);
    if (!isDragging) {
      if (distanceY > MAX_VERTICAL_DISTANCE && distanceY > Math.abs(distanceX)) dragStart = undefined;
      if (!dragStart || Math.abs(distanceX) < SWIPE_START_DISTANCE || Math.abs(distanceX) <= distanceY)
        return;
      isDragging = true;
      container.setPointerCapture(event.pointerId);
    }
    event.preventDefault();
    // Dragging to the right is a swipe, so remove the text selection that the browser creates. Dragging to the left can
    // still select text.
    if (distanceX > 0) getSelection()?.removeAllRanges();
    moveBubble(distanceX);
  }

  function handlePointerUp() {
    if (dragStart && isDragging) {
      replyIfFarEnough();
      ignoreClicksUntil = performance.now() + IGNORE_CLICKS_AFTER_DRAG_MS;
      resetBubble();
    }
    dragStart = undefined;
    isDragging = false;
  }

  function handleClick(event: MouseEvent) {
    if (performance.now() < ignoreClicksUntil) {
      event.preventDefault();
      event.stopPropagation();
    }
    ignoreClicksUntil = 0;
  }

  // By default, browsers drag links and selected text, which would interrupt the swipe.
  const preventNativeDrag = (event: DragEvent) => event.preventDefault();

  const abortController = new AbortController();
  const { signal } = abortController;
  container.addEventListener('wheel', handleWheel, { signal, passive: false });
  container.addEventListener('pointerdown', handlePointerDown, { signal });
  container.addEventListener('pointermove', handlePointerMove, { signal });
  container.addEventListener('pointerup', handlePointerUp, { signal });
  container.addEventListener('dragstart', preventNativeDrag, { signal });
  container.addEventListener('pointercancel', handlePointerUp, { signal });
  container.addEventListener('click', handleClick, { signal, capture: true });
  return () => {
    abortController.abort();
    clearTimeout(wheelEndTimer);
    onMove(0, false);
  };
}
