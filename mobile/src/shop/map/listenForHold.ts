type Listeners = { onInteraction: () => void; onHoldChange: (isHeld: boolean) => void };

/** Reports when the user starts and stops moving a map in a browser, with fingers, the mouse or the arrow keys. */
export function listenForHold(map: HTMLElement, { onInteraction, onHoldChange }: Listeners) {
  /** The IDs of pressed pointers and the names of pressed keys. */
  const activeInputs = new Set<number | string>();
  const handleDown = (inputId: number | string) => {
    onInteraction();
    if (!activeInputs.size) onHoldChange(true);
    activeInputs.add(inputId);
  };
  const handleUp = (inputId: number | string) => {
    if (activeInputs.delete(inputId) && !activeInputs.size) onHoldChange(false);
  };
  const abortController = new AbortController();
  const { signal } = abortController;
  map.addEventListener('pointerdown', ({ pointerId }) => handleDown(pointerId), { signal });
  map.addEventListener('wheel', onInteraction, { signal, passive: true });
  map.addEventListener('keydown', ({ key }) => /^Arrow/.test(key) && handleDown(key), { signal });
  // Listen on the window, because the user may release the mouse button or the key outside the map.
  for (const eventType of ['pointerup', 'pointercancel'] as const)
    window.addEventListener(eventType, ({ pointerId }) => handleUp(pointerId), { signal });
  window.addEventListener('keyup', ({ key }) => handleUp(key), { signal });
  window.addEventListener('blur', () => [...activeInputs].forEach(handleUp), { signal });
  return () => abortController.abort();
}
