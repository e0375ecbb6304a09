import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

export type WheelPickerScrollOptions = {
  scrollViewRef: RefObject<ScrollView | null>;
  /** Receives the scroll offset where the wheel has stopped. It is never called while a finger holds the wheel. */
  onStop: (offset: number) => void;
  /** Receives the scroll offset of a wheel that still spins, because the user may save before it stops. */
  onSpin: (offset: number) => void;
  /** Called by keyboard, mouse wheel and screen readers. A negative number moves up. */
  onMoveByRows: (rowCount: number) => void;
  /** Called for a click on a row and after a drag with the mouse. Selects the row that is nearest to this offset. */
  onMouseSelect: (offset: number) => void;
};
