export type TextSegment = { text: string; isLink: boolean };

// Quotes, angle brackets and the unseen marks of direction never belong to an address.
const ADDRESS = /\bhttps?:\/\/[^\s<>"«»\u200e\u200f\u202a-\u202e\u2066-\u2069]+/gi;
const ENDS_SENTENCE = /[.,:;!?'…،؛؟]$/;
const BRACKETS: Record<string, string> = { ')': '(', ']': '[', '}': '{' };

const count = (text: string, sign: string) => text.split(sign).length - 1;

/** A bracket that opens before the address closes behind it. */
function closesSentence(address: string) {
  const last = address.at(-1) ?? '';
  const opening = BRACKETS[last];
  return opening !== undefined && count(address, last) > count(address, opening);
}

function trim(found: string) {
  let address = found;
  while (ENDS_SENTENCE.test(address) || closesSentence(address)) address = address.slice(0, -1);
  return address;
}

/** Splits a text into web addresses, which match, and what stands between them. The pieces make up the whole text. */
export function splitByLinks(text = ''): TextSegment[] {
  const pieces: TextSegment[] = [];
  let end = 0;
  for (const { 0: found, index } of text.matchAll(ADDRESS)) {
    const address = trim(found);
    if (/\/\/$/.test(address)) continue;
    if (index > end) pieces.push({ text: text.slice(end, index), isLink: false });
    pieces.push({ text: address, isLink: true });
    end = index + address.length;
  }
  if (end < text.length) pieces.push({ text: text.slice(end), isLink: false });
  return pieces;
}
