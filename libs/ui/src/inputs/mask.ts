const PLACES: Record<string, RegExp> = { 0: /[0-9۰-۹٠-٩]/, a: /\p{L}/u };

/**
 * Lays a text into a mask such as "0000-aa": "0" takes a digit, "a" a letter, all else stands for itself. What
 * doesn't fit is left out. A fixed character comes with the one after it, so that it can be deleted again.
 */
export function applyMask(text: string, mask: string): string {
  const letters = Array.from(text);
  let laid = '';
  let fixed = '';
  for (const place of mask) {
    const wanted = PLACES[place];
    if (!wanted) {
      fixed += place;
      continue;
    }
    while (letters[0] && !wanted.test(letters[0])) letters.shift();
    const letter = letters.shift();
    if (!letter) break;
    laid += fixed + letter;
    fixed = '';
  }
  return laid;
}
