/**
 * For a control that nobody should press by a second Enter: where it comes into another one's place, what stands beside
 * it takes the focus.
 */
export const focusedLast = { dataSet: { focus: 'last' } };
