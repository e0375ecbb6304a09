/**
 * Removes the styles that browsers add to text fields: the focus outline, because the box around the field shows the
 * focus, and the lower opacity of disabled fields.
 */
export const getFieldStyleReset = (caretColor: string): object => ({
  outlineStyle: 'none',
  opacity: 1,
  caretColor,
});
