import type { MouseEvent } from 'react';

/** Pressing a view with these props leaves the focus in the text field, so that a phone's keyboard stays open. */
export const keepFocusProps: object = { onMouseDown: (event: MouseEvent) => event.preventDefault() };
