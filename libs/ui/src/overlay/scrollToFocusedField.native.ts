/** A phone's own scroll views look after the field. */
export function scrollToFocusedField() {}
