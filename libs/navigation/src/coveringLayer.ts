/** A sheet or a modal, as the browser's history knows it. */
export type CoveringLayer = {
  /** What Back does to it. */
  back: () => void;
  /** Whether it stays open beneath the next screen. */
  waits: () => boolean;
};
