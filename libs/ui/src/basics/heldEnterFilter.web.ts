/** The element on which the user has pressed Enter. */
let pressedElement: EventTarget | null = null;

function handleKeyDown(event: KeyboardEvent) {
  const { key, repeat, target } = event;
  if (key !== 'Enter') return;
  if (!repeat) pressedElement = target;
  else if (target !== pressedElement || target instanceof HTMLInputElement) event.preventDefault();
}

/**
 * While the user holds a key, browsers repeat it. If the press has opened a screen or replaced the button, another
 * control can have the focus now. The repeated Enter must not press or submit it. It must not submit the same field
 * again, either.
 */
export function startHeldEnterFilter() {
  window.addEventListener('keydown', handleKeyDown, true);
}
