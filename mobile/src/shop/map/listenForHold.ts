type Hand = { touch: () => void; hold: (isHeld: boolean) => void };

/** Tells when she holds a map in a browser, with fingers, the mouse or the arrow keys. */
export function listenForHold(map: HTMLElement, { touch, hold }: Hand) {
  const held = new Set<number | string>();
  const down = (what: number | string) => {
    touch();
    if (!held.size) hold(true);
    held.add(what);
  };
  const up = (what: number | string) => {
    if (held.delete(what) && !held.size) hold(false);
  };
  const stop = new AbortController();
  const { signal } = stop;
  map.addEventListener('pointerdown', ({ pointerId }) => down(pointerId), { signal });
  map.addEventListener('wheel', touch, { signal, passive: true });
  map.addEventListener('keydown', ({ key }) => /^Arrow/.test(key) && down(key), { signal });
  // Wherever she lets go.
  for (const end of ['pointerup', 'pointercancel'] as const)
    window.addEventListener(end, ({ pointerId }) => up(pointerId), { signal });
  window.addEventListener('keyup', ({ key }) => up(key), { signal });
  window.addEventListener('blur', () => [...held].forEach(up), { signal });
  return () => stop.abort();
}
