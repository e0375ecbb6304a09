/** Renders nothing: iOS and Android restore the screen reader's focus themselves. */
export const RestoreFocusOnUnmount = () => null;
