// Letters that turn the direction of what follows would hide what a name ends in.
const UNSEEN = /[\p{Cc}\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;

/** What of a name that somebody else gave may become a file's name here: no folder, and nothing unseen. */
export function sanitizeFileName(name: string): string {
  const own = name.replace(UNSEEN, '').split(/[/\\]/).at(-1)?.trim() ?? '';
  return /^\.*$/.test(own) ? 'file' : own;
}

/** Some devices take names for one that differ only in this. */
const alike = (name: string) => name.normalize().toLowerCase();

/** In bytes: folders take 255 of them, and a number may have to follow. A Persian letter has two. */
const LONGEST = 240;
const bytesOf = (text: string) => encodeURIComponent(text).replace(/%../g, '.').length;

function cut(text: string, room: number) {
  const letters = [...text].slice(0, room);
  while (bytesOf(letters.join('')) > room) letters.pop();
  return letters.join('');
}

/** "report.pdf" is "report (1).pdf" when the first is taken. A long name loses its last words, but not its ending. */
export function getUniqueFileName(name: string, taken: string[]): string {
  const names = new Set(taken.map(alike));
  const [, whole = name, ending = ''] = /^(.+?)(\.[^.]{0,9})?$/.exec(name) ?? [];
  const stem = cut(whole, LONGEST - bytesOf(ending));
  let free = stem + ending;
  for (let number = 1; names.has(alike(free)); number += 1) free = `${stem} (${number})${ending}`;
  return free;
}

/** Types of which nothing runs when a browser opens them. */
const STILL = /^(image\/(?!svg)|audio\/|application\/pdf\b)/i;

/** Under which type a file that somebody else sent may lie in the app's own page. */
export const toSafeMimeType = (mimeType = ''): string =>
  STILL.test(mimeType) ? mimeType : 'application/octet-stream';
