import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

export type WheelScrollOptions = {
  scroller: RefObject<ScrollView | null>;
  /** Receives the offset at which the scroller came to rest, never during a drag. */
  onStop: (offset: number) => void;
  /** Receives the offset of a scroller that still rolls, as she may go on without waiting for it. */
  onRoll: (offset: number) => void;
  /** Asks for another row by keyboard or screen reader. */
  onStep: (rows: number) => void;
  /** Asks for the row that would stand at this offset. */
  onPick: (offset: number) => void;
};
