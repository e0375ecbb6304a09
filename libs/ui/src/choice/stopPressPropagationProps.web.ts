import type { SyntheticEvent } from 'react';

const stopPropagation = (event: SyntheticEvent) => event.stopPropagation();

/**
 * Props for a view inside a pressable element, such as a card. Presses inside the view don't trigger that element,
 * not even presses on disabled buttons.
 */
export const stopPressPropagationProps = {
  onClick: stopPropagation,
  onKeyDown: stopPropagation,
  onStartShouldSetResponder: () => true,
};
