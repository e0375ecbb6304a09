const PLACEHOLDER_PATTERNS: Record<string, RegExp> = { 0: /[0-9۰-۹٠-٩]/, a: /\p{L}/u };

type MaskedText = {
  maskedText: string;
  /** Only the characters that the user has typed, without those that the mask has inserted. */
  unmaskedText: string;
};

/**
 * Formats a text with a mask such as "0000-aa": "0" means a digit, "a" means a letter, and other characters are
 * inserted as they are. Characters that don't fit are removed. An inserted character, such as "-", appears only
 * together with the next typed one. Otherwise the user couldn't delete it.
 */
export function applyMask(text: string, mask: string): MaskedText {
  const remainingCharacters = Array.from(text);
  let maskedText = '';
  let unmaskedText = '';
  let pendingLiterals = '';
  for (const maskCharacter of mask) {
    const pattern = PLACEHOLDER_PATTERNS[maskCharacter];
    if (!pattern) {
      pendingLiterals += maskCharacter;
      continue;
    }
    while (remainingCharacters[0] && !pattern.test(remainingCharacters[0])) remainingCharacters.shift();
    const character = remainingCharacters.shift();
    if (!character) break;
    maskedText += pendingLiterals + character;
    unmaskedText += character;
    pendingLiterals = '';
  }
  return { maskedText, unmaskedText };
}
