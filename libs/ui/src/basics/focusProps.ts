/**
 * For a control that nobody should press by a second Enter: where it comes into another one's place, what stands beside
 * it takes the focus.
 */
export const lowFocusPriority = { dataSet: { focus: 'last' } };

/** For words that say that there is nothing: they take the focus of the last thing that has gone. */
export const emptyStateFocus = { dataSet: { focus: 'empty' }, tabIndex: -1 as const };
