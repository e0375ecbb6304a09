/** Where a ring stands, within the ribbon. */
export type Rect = { x: number; y: number; width: number; height: number };
/** From its cell to the panel. */
export type FlightPath = { from: Rect; to: Rect };

/** The cycle that is open, and where its ring is. */
export type OpenCycle = { start: string } & (
  | { ring: 'cell' | 'panel'; path?: undefined }
  | { ring: 'flying'; path: FlightPath }
);

export type Motion = 'flight' | 'explode';

/** What draws and moves. Each step settles when it can be seen. */
export type SelectionAnimator = {
  render: (shown: OpenCycle | undefined) => Promise<void>;
  /** In no time when the duration is 0. */
  animate: (motion: Motion, to: 0 | 1, duration: number) => Promise<void>;
  /** Undefined where nothing is to fly, as she wants no motion, or where a place is missing. */
  getFlightPath: (start: string) => FlightPath | undefined;
};

/**
 * One cycle is open at a time. What she presses while rings still move waits until they rest, and the newest press
 * wins. All steps are taken in one line, so no earlier one can come late.
 */
export function createCycleSelector({ render, animate, getFlightPath }: SelectionAnimator) {
  let open: string | undefined;
  let next: string | undefined;
  let isMoving = false;

  async function openPanel(start: string) {
    open = start;
    await render({ start, ring: 'cell' });
    const path = getFlightPath(start);
    if (path) await render({ start, ring: 'flying', path });
    await animate('flight', 1, path ? 330 : 0);
    await render({ start, ring: 'panel' });
    await animate('explode', 1, 230);
  }

  async function closePanel(start: string) {
    await animate('explode', 0, 110);
    const path = getFlightPath(start);
    if (path) await render({ start, ring: 'flying', path });
    await animate('flight', 0, path ? 180 : 0);
    open = undefined;
    await render(undefined);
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
