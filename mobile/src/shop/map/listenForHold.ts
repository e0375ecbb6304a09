type Listeners = { onInteraction: () => void; onHoldChange: (isHeld: boolean) => void };

/** Reports when the user starts and stops moving a map in a browser, with fingers, the mouse or the arrow keys. */
export function listenForHold(mapElement: HTMLElement, { onInteraction, onHoldChange }: Listeners) {
  /** The fingers and mouse buttons (pointer IDs) and the arrow keys (names) that are held down. */
  const activeInputs = new Set<number | string>();
  const startInput = (inputId: number | string) => {
    onInteraction();
    if (!activeInputs.size) onHoldChange(true);
    activeInputs.add(inputId);
  };
  const endInput = (inputId: number | string) => {
    if (activeInputs.delete(inputId) && !activeInputs.size) onHoldChange(false);
  };
  const abortController = new AbortController();
  const { signal } = abortController;
  mapElement.addEventListener('pointerdown', ({ pointerId }) => startInput(pointerId), { signal });
  mapElement.addEventListener('wheel', onInteraction, { signal, passive: true });
  mapElement.addEventListener('keydown', ({ key }) => /^Arrow/.test(key) && startInput(key), { signal });
  // Listen on the window, because the user may release the mouse button or the key outside the map.
  for (const eventType of ['pointerup', 'pointercancel'] as const)
    window.addEventListener(eventType, ({ pointerId }) => endInput(pointerId), { signal });
  window.addEventListener('keyup', ({ key }) => endInput(key), { signal });
  window.addEventListener('blur', () => [...activeInputs].forEach(endInput), { signal });
  return () => abortController.abort();
}
