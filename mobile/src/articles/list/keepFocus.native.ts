/** On phones a press takes the focus from no field. */
export const keepFocus: object = {};
