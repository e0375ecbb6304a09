import type { MouseEvent } from 'react';

/** Props of a view whose presses leave the focus where it is: the phone's keyboard stays up. */
export const keepFocusProps: object = { onMouseDown: (event: MouseEvent) => event.preventDefault() };
