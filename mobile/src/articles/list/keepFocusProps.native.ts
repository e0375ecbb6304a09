/** Empty, because on phones pressing a view doesn't take the focus from a text field. */
export const keepFocusProps: object = {};
