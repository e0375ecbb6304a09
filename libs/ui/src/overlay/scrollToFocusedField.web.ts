/** Scrolls the focused field back into view. Call this when the keyboard or a footer may have covered the field. */
export function scrollToFocusedField(container: Element = document.body) {
  const { activeElement } = document;
  if (activeElement !== document.body && container.contains(activeElement))
    activeElement?.scrollIntoView({ block: 'nearest' });
}
