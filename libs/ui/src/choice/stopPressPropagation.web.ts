import type { SyntheticEvent } from 'react';

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Props of a view whose presses never reach what lies around it, not even those on its disabled buttons. */
export const stopPressPropagation = { onClick: stop, onKeyDown: stop, onStartShouldSetResponder: () => true };
