// Control characters and characters that change the writing direction. They can hide the real extension of a file.
const INVISIBLE_CHARACTERS = /[\p{Cc}\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;

/** Makes a name from another person safe to use for a file: removes folders and invisible characters. */
export function sanitizeFileName(name: string): string {
  const fileName = name.replace(INVISIBLE_CHARACTERS, '').split(/[/\\]/).at(-1)?.trim() ?? '';
  return /^\.*$/.test(fileName) ? 'file' : fileName;
}

/** Some file systems treat names as equal if they differ only in case or in Unicode form. */
const toComparableName = (name: string) => name.normalize().toLowerCase();

/** In bytes. File systems allow 255, and a number may be added to the name. A Persian letter takes 2 bytes. */
const MAX_NAME_BYTES = 240;
const getByteLength = (text: string) => encodeURIComponent(text).replace(/%../g, '.').length;

function truncateToBytes(text: string, maxBytes: number) {
  const characters = [...text].slice(0, maxBytes);
  while (getByteLength(characters.join('')) > maxBytes) characters.pop();
  return characters.join('');
}

/**
 * Adds a number if the name exists: "report.pdf" becomes "report (1).pdf". Long names are shortened before their
 * extension.
 */
export function getUniqueFileName(name: string, existingNames: string[]): string {
  const comparableNames = new Set(existingNames.map(toComparableName));
  const [, baseName = name, extension = ''] = /^(.+?)(\.[^.]{0,9})?$/.exec(name) ?? [];
  const shortBaseName = truncateToBytes(baseName, MAX_NAME_BYTES - getByteLength(extension));
  let uniqueName = shortBaseName + extension;
  for (let number = 1; comparableNames.has(toComparableName(uniqueName)); number += 1)
    uniqueName = `${shortBaseName} (${number})${extension}`;
  return uniqueName;
}

/** File types that can't run scripts when a browser opens them. SVG images can. */
const SAFE_MIME_TYPES = /^(image\/(?!svg)|audio\/|application\/pdf\b)/i;

/** Replaces file types that could run scripts inside the app. Use it for files from other people. */
export const toSafeMimeType = (mimeType = ''): string =>
  SAFE_MIME_TYPES.test(mimeType) ? mimeType : 'application/octet-stream';
