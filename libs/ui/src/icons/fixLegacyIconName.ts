const ONLY_CAPITALS = /^[A-Z_-]+$/;
const BEFORE_CAPITALS = /([\p{L}\p{N}_])(?=[A-Z])/gu;

/** Turns an older or differently cased name, as the server sends it, into one of the icon set. */
export function fixLegacyIconName(value: unknown): string {
  if (typeof value !== 'string' || !value) {
    console.warn('[fixLegacyIconName] Invalid input:', value);
    return '';
  }
  const name = value.replace(/^icon_/i, '');
  const separated = ONLY_CAPITALS.test(name) ? name : name.replace(BEFORE_CAPITALS, '$1-');
  return separated
    .split(/[-_]/)
    .filter(Boolean)
    .map((piece) => piece.charAt(0).toUpperCase() + piece.slice(1).toLowerCase())
    .join('');
}
