/** Position and size of a ring, relative to the grid of cycles. */
export type Rect = { x: number; y: number; width: number; height: number };
/** The selected ring moves from its cell in the grid to the details panel. */
export type RingMovement = { from: Rect; to: Rect };

/** The selected cycle, identified by its first day, and where its ring is shown. */
export type CycleSelection = { startDate: string } & (
  | { ringLocation: 'cell' | 'panel'; ringMovement?: undefined }
  | { ringLocation: 'moving'; ringMovement: RingMovement }
);

/** `moveRing` moves the ring from its cell to the details panel. After that, `separatePhases` separates its phases. */
export type AnimationName = 'moveRing' | 'separatePhases';

/** Renders and animates the selection. Each promise resolves when the change is visible. */
export type SelectionAnimator = {
  render: (selection: CycleSelection | undefined) => Promise<void>;
  /** 1 plays the animation forwards, 0 backwards. With a duration of 0, the value changes without an animation. */
  animate: (animationName: AnimationName, targetValue: 0 | 1, duration: number) => Promise<void>;
  /**
   * Returns undefined if the user prefers reduced motion or if a view isn't mounted. The ring then changes its place
   * without an animation.
   */
  measureRingMovement: (startDate: string) => RingMovement | undefined;
};

/**
 * Creates the function that selects a cycle. Only one cycle can be selected at a time. If the user presses other cycles
 * during an animation, the last one is selected when the animation has finished.
 */
export function createCycleSelector({ render, animate, measureRingMovement }: SelectionAnimator) {
  let selectedStartDate: string | undefined;
  let pendingStartDate: string | undefined;
  let isAnimating = false;

  async function openPanel(startDate: string) {
    selectedStartDate = startDate;
    await render({ startDate, ringLocation: 'cell' });
    const ringMovement = measureRingMovement(startDate);
    if (ringMovement) await render({ startDate, ringLocation: 'moving', ringMovement });
    await animate('moveRing', 1, ringMovement ? 330 : 0);
    await render({ startDate, ringLocation: 'panel' });
    await animate('separatePhases', 1, 230);
  }

  async function closePanel(startDate: string) {
    await animate('separatePhases', 0, 110);
    const ringMovement = measureRingMovement(startDate);
    if (ringMovement) await render({ startDate, ringLocation: 'moving', ringMovement });
    await animate('moveRing', 0, ringMovement ? 180 : 0);
    selectedStartDate = undefined;
    await render(undefined);
  }

  async function openPendingCycle() {
    isAnimating = true;
    while (pendingStartDate) {
      if (selectedStartDate) await closePanel(selectedStartDate);
      const startDate = pendingStartDate;
      pendingStartDate = undefined;
      await openPanel(startDate);
    }
    isAnimating = false;
  }

  /** Selects the cycle with this first day. Returns false if it is already selected. */
  return (startDate: string): boolean => {
    if (startDate === selectedStartDate) return false;
    pendingStartDate = startDate;
    if (!isAnimating) openPendingCycle();
    return true;
  };
}
