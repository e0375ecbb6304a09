/** Props of a view whose presses never reach what lies around it, not even those on its disabled buttons. */
export const stopPressPropagation = { onStartShouldSetResponder: () => true };
