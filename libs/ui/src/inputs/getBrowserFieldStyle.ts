/** Takes off a field what browsers add: the ring, which its box replaces, and the paleness of a disabled one. */
export const getBrowserFieldStyle = (caretColor: string): object => ({
  outlineStyle: 'none',
  opacity: 1,
  caretColor,
});
