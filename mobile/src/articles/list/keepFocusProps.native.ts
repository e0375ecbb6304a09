/** On phones a press takes the focus from no field. */
export const keepFocusProps: object = {};
