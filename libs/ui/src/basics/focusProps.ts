/**
 * Props for a control that is risky to press by accident, such as "remove". When a focused control is replaced, the
 * focus skips these controls if possible. Otherwise a second press of Enter would trigger them.
 */
export const lowFocusPriorityProps = { dataSet: { focus: 'avoid' } };

/** Props for the text of an empty list. The text receives the focus when the last focusable item has been removed. */
export const emptyStateFocusProps = { dataSet: { focus: 'empty' }, tabIndex: -1 as const };
