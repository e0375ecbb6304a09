/**
 * Props for a view inside a pressable element, such as a card. Presses inside the view don't trigger that element,
 * not even presses on disabled buttons.
 */
export const stopPressPropagationProps = { onStartShouldSetResponder: () => true };
