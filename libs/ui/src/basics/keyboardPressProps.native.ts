/** Keys are the platform's own affair on phones. */
export const keyboardPressProps = {};
