/** The field for which the keyboard comes may lie in the part that has gone. */
export function scrollToFocusedField(within: Element = document.body) {
  const { activeElement } = document;
  if (activeElement !== document.body && within.contains(activeElement))
    activeElement?.scrollIntoView({ block: 'nearest' });
}
