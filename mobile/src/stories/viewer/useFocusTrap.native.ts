/** Phones need no focus trap: the system hides covered screens from screen readers and has its own way to go back. */
export const useFocusTrap = (): void => undefined;
