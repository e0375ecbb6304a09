export type TextSegment = { text: string; isLink: boolean };

// Quotes, angle brackets and invisible direction marks (U+200E and others) end a URL.
const URL_PATTERN = /\bhttps?:\/\/[^\s<>"«»\u200e\u200f\u202a-\u202e\u2066-\u2069]+/gi;
const TRAILING_PUNCTUATION = /[.,:;!?'…،؛؟]$/;
const OPENING_BRACKETS: Record<string, string> = { ')': '(', ']': '[', '}': '{' };

const countOccurrences = (text: string, character: string) => text.split(character).length - 1;

/** In "(see https://a.ir)", the last bracket belongs to the sentence, because the URL contains no opening bracket. */
function endsWithUnopenedBracket(url: string) {
  const lastCharacter = url.at(-1) ?? '';
  const openingBracket = OPENING_BRACKETS[lastCharacter];
  return (
    openingBracket !== undefined &&
    countOccurrences(url, lastCharacter) > countOccurrences(url, openingBracket)
  );
}

function removeTrailingPunctuation(match: string) {
  let url = match;
  while (TRAILING_PUNCTUATION.test(url) || endsWithUnopenedBracket(url)) url = url.slice(0, -1);
  return url;
}

/** Splits a text into links and the text between them. Joining all segments returns the original text. */
export function splitByLinks(text = ''): TextSegment[] {
  const segments: TextSegment[] = [];
  let segmentStart = 0;
  for (const { 0: match, index } of text.matchAll(URL_PATTERN)) {
    const url = removeTrailingPunctuation(match);
    if (/\/\/$/.test(url)) continue;
    if (index > segmentStart) segments.push({ text: text.slice(segmentStart, index), isLink: false });
    segments.push({ text: url, isLink: true });
    segmentStart = index + url.length;
  }
  if (segmentStart < text.length) segments.push({ text: text.slice(segmentStart), isLink: false });
  return segments;
}
