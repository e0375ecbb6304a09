/** Empty, because iOS and Android handle hardware keyboards themselves. */
export const keyboardPressProps = {};
