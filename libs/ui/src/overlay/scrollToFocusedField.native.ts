/** Does nothing on phones, where native scroll views keep the focused field visible. */
export function scrollToFocusedField() {}
