/** Phones look after the focus of their screen readers by themselves. */
export const RestoreFocusOnUnmount = () => null;
