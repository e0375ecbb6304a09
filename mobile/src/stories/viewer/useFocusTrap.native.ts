/** Phones hide what lies beneath by themselves, and have a back button. */
export const useFocusTrap = (): void => undefined;
