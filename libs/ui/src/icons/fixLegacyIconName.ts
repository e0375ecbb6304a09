const ALL_UPPERCASE = /^[A-Z_-]+$/;
const CHARACTER_BEFORE_UPPERCASE = /([\p{L}\p{N}_])(?=[A-Z])/gu;

/** Converts an icon name from the server, such as "icon_arrow_back", to a name of the icon set, such as "ArrowBack". */
export function fixLegacyIconName(value: unknown): string {
  if (typeof value !== 'string' || !value) {
    console.warn('[fixLegacyIconName] Invalid input:', value);
    return '';
  }
  const name = value.replace(/^icon_/i, '');
  const separatedName = ALL_UPPERCASE.test(name) ? name : name.replace(CHARACTER_BEFORE_UPPERCASE, '$1-');
  return separatedName
    .split(/[-_]/)
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join('');
}
