type Listeners = { onInteraction: () => void; onMapPressedChange: (isPressed: boolean) => void };

/** Reports when the user presses and releases a map in a browser, with fingers, the mouse or the arrow keys. */
export function listenForMapPresses(
  mapElement: HTMLElement,
  { onInteraction, onMapPressedChange }: Listeners,
) {
  /** The fingers and mouse buttons (pointer IDs) and the arrow keys (names) that are held down. */
  const pressedPointersAndKeys = new Set<number | string>();
  const markAsPressed = (pointerIdOrKey: number | string) => {
    onInteraction();
    if (!pressedPointersAndKeys.size) onMapPressedChange(true);
    pressedPointersAndKeys.add(pointerIdOrKey);
  };
  const markAsReleased = (pointerIdOrKey: number | string) => {
    if (pressedPointersAndKeys.delete(pointerIdOrKey) && !pressedPointersAndKeys.size)
      onMapPressedChange(false);
  };
  const abortController = new AbortController();
  const { signal } = abortController;
  mapElement.addEventListener('pointerdown', ({ pointerId }) => markAsPressed(pointerId), { signal });
  mapElement.addEventListener('wheel', onInteraction, { signal, passive: true });
  mapElement.addEventListener('keydown', ({ key }) => /^Arrow/.test(key) && markAsPressed(key), { signal });
  // Listen on the window, because the user may release the mouse button or the key outside the map.
  for (const eventType of ['pointerup', 'pointercancel'] as const)
    window.addEventListener(eventType, ({ pointerId }) => markAsReleased(pointerId), { signal });
  window.addEventListener('keyup', ({ key }) => markAsReleased(key), { signal });
  window.addEventListener('blur', () => [...pressedPointersAndKeys].forEach(markAsReleased), { signal });
  return () => abortController.abort();
}
