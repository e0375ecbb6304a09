/** If the mouse moves less than this while its button is pressed, in pixels, the press is a click. */
const MIN_DRAG_DISTANCE = 5;
const MAIN_BUTTON = 1;
/** Safari needs the prefix, and all other browsers accept it. */
const USER_SELECT = '-webkit-user-select';

type Handlers = {
  onDragStart: () => void;
  /** Receives the scroll offset where the wheel was released, usually between two rows. */
  onDragEnd: (offset: number) => void;
};

/**
 * Scrolls a wheel while the mouse drags it. Browsers would select the text of the rows instead. Fingers and pens scroll
 * without this code. Returns a function that removes the listeners.
 */
export function listenForMouseDrag(element: HTMLElement, { onDragStart, onDragEnd }: Handlers) {
  /** Where the button was pressed. Undefined while it isn't pressed. */
  let pressY: number | undefined;
  /** The scroll offset plus the mouse position. The sum stays the same during a drag. */
  let dragOrigin: number | undefined;

  function handlePointerDown({ pointerType, button, clientY }: PointerEvent) {
    if (pointerType !== 'mouse' || button !== 0) return;
    pressY = clientY;
    // Otherwise browsers select text. Firefox also scrolls the wheel by itself when the mouse leaves it.
    element.style.setProperty(USER_SELECT, 'none');
    // Browsers would drag text that is already selected, for example after Ctrl+A.
    getSelection()?.removeAllRanges();
  }
  function handlePointerMove({ pointerType, buttons, clientY }: PointerEvent) {
    if (pressY === undefined || pointerType !== 'mouse') return;
    // The browser doesn't report that the button was released if, for example, a system dialog was open.
    if (!(buttons & MAIN_BUTTON)) return endPress();
    if (dragOrigin === undefined) {
      if (Math.abs(clientY - pressY) < MIN_DRAG_DISTANCE) return;
      dragOrigin = element.scrollTop + pressY;
      // Otherwise the browser moves the wheel to the nearest row after each movement of the mouse.
      element.style.scrollSnapType = 'none';
      onDragStart();
    }
    element.scrollTop = dragOrigin - clientY;
  }
  function endPress() {
    const isDragging = dragOrigin !== undefined;
    element.style.removeProperty(USER_SELECT);
    pressY = dragOrigin = undefined;
    if (!isDragging) return;
    onDragEnd(element.scrollTop);
    element.style.scrollSnapType = '';
  }
  function handlePointerEnd({ pointerType }: PointerEvent) {
    if (pointerType === 'mouse') endPress();
  }

  const abortController = new AbortController();
  const { signal } = abortController;
  element.addEventListener('pointerdown', handlePointerDown, { signal });
  // The mouse may leave the wheel, and also the browser's window, during a drag.
  window.addEventListener('pointermove', handlePointerMove, { signal });
  window.addEventListener('pointerup', handlePointerEnd, { signal });
  window.addEventListener('pointercancel', handlePointerEnd, { signal });
  return () => abortController.abort();
}
