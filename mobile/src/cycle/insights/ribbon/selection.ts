/** Where a ring stands, within the ribbon. */
export type Place = { x: number; y: number; width: number; height: number };
/** From its cell to the panel. */
export type Way = { from: Place; to: Place };

/** The cycle that is open, and where its ring is. */
export type Shown = { start: string } & (
  | { ring: 'cell' | 'panel'; way?: undefined }
  | { ring: 'flying'; way: Way }
);

export type Motion = 'flight' | 'explode';

/** What draws and moves. Each step settles when it can be seen. */
export type Stage = {
  draw: (shown: Shown | undefined) => Promise<void>;
  /** In no time when the duration is 0. */
  move: (motion: Motion, to: 0 | 1, duration: number) => Promise<void>;
  /** Undefined where nothing is to fly, as she wants no motion, or where a place is missing. */
  wayOf: (start: string) => Way | undefined;
};

/**
 * One cycle is open at a time. What she presses while rings still move waits until they rest, and the newest press
 * wins. All steps are taken in one line, so no earlier one can come late.
 */
export function makeSelection({ draw, move, wayOf }: Stage) {
  let open: string | undefined;
  let next: string | undefined;
  let isMoving = false;

  async function openPanel(start: string) {
    open = start;
    await draw({ start, ring: 'cell' });
    const way = wayOf(start);
    if (way) await draw({ start, ring: 'flying', way });
    await move('flight', 1, way ? 330 : 0);
    await draw({ start, ring: 'panel' });
    await move('explode', 1, 230);
  }

  async function closePanel(start: string) {
    await move('explode', 0, 110);
    const way = wayOf(start);
    if (way) await draw({ start, ring: 'flying', way });
    await move('flight', 0, way ? 180 : 0);
    open = undefined;
    await draw(undefined);
  }

  async function openNext() {
    isMoving = true;
    while (next) {
      if (open) await closePanel(open);
      const start = next;
      next = undefined;
      await openPanel(start);
    }
    isMoving = false;
  }

  /** Opens the cycle that begins on a day. Answers false when it is the one that is open. */
  return (start: string): boolean => {
    if (start === open) return false;
    next = start;
    if (!isMoving) openNext();
    return true;
  };
}
