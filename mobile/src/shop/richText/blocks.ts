export type JsonObject = Record<string, unknown>;
export type Block = { type: string; data: JsonObject };

export const isJsonObject = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const MAX_CACHED_TEXTS = 20;
const parseCache = new Map<string, JsonObject | undefined>();

function parse(text: string) {
  try {
    const value: unknown = JSON.parse(text);
    return isJsonObject(value) ? value : undefined;
  } catch (error) {
    console.error('Error parsing rich text JSON:', error);
    return undefined;
  }
}

/**
 * Parses a rich text from the shop's server. Components call this on each render, so the results are cached. Returns
 * `undefined` for invalid JSON.
 */
export function parseJsonObject(text: string | null | undefined): JsonObject | undefined {
  if (!text) return undefined;
  if (!parseCache.has(text)) {
    const [oldestText] = parseCache.keys();
    if (parseCache.size >= MAX_CACHED_TEXTS && oldestText !== undefined) parseCache.delete(oldestText);
    parseCache.set(text, parse(text));
  }
  return parseCache.get(text);
}

/** Returns the blocks of a rich text. Entries that aren't objects are left out. */
export function parseBlocks(text: string | null | undefined): Block[] {
  return toArray(parseJsonObject(text)?.blocks)
    .filter(isJsonObject)
    .map(({ type, data }) => ({ type: toText(type), data: isJsonObject(data) ? data : {} }));
}

// The fields of a block can have the wrong type. The functions below treat such a field as missing, so that it can't
// crash the page.

export const toArray = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const toText = (value: unknown) =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';

export const toNonEmptyTexts = (value: unknown) => toArray(value).map(toText).filter(Boolean);

/** Returns a heading level from 1 (largest) to 6. Defaults to 2. */
export function toHeadingLevel(value: unknown) {
  const level = Math.round(Number(toText(value))) || 2;
  return Math.min(6, Math.max(1, level));
}

export const stripTags = (html: string) => html.replace(/<[^>]*>/g, '');

/** Removes line breaks at the end of a text. Otherwise there would be empty lines below it. */
export const stripTrailingBreaks = (html: string) => html.replace(/(?:<br\s*\/?>\s*)+$/i, '');

export function getImageUrl({ file, url }: JsonObject) {
  const fileData = isJsonObject(file) ? file : {};
  return toText(fileData.url) || toText(url) || toText(fileData.src);
}
