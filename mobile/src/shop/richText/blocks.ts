export type JsonObject = Record<string, unknown>;
export type Block = { type: string; data: JsonObject };

export const isRecord = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const KEPT = 20;
const parsed = new Map<string, JsonObject | undefined>();

function parse(text: string) {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch (error) {
    console.error('Error parsing rich text JSON:', error);
    return undefined;
  }
}

/** Reads a text of the shop's editors, each once. One that can't be read counts as none. */
export function parseJsonObject(text: string | null | undefined): JsonObject | undefined {
  if (!text) return undefined;
  if (!parsed.has(text)) {
    const [oldest] = parsed.keys();
    if (parsed.size >= KEPT && oldest !== undefined) parsed.delete(oldest);
    parsed.set(text, parse(text));
  }
  return parsed.get(text);
}

/** The blocks of a text, whatever else stands among them. */
export function blocksOf(text: string | null | undefined): Block[] {
  return listOf(parseJsonObject(text)?.blocks)
    .filter(isRecord)
    .map(({ type, data }) => ({ type: textOf(type), data: isRecord(data) ? data : {} }));
}

// Any field may hold anything: what is of the wrong kind counts as absent.

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const textOf = (value: unknown) =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';

export const textsOf = (value: unknown) => listOf(value).map(textOf).filter(Boolean);

/** From 1, the largest, to 6. */
export function levelOf(value: unknown) {
  const level = Math.round(Number(textOf(value))) || 2;
  return Math.min(6, Math.max(1, level));
}

export const stripTags = (html: string) => html.replace(/<[^>]*>/g, '');

/** Editors leave empty lines behind. */
export const stripTrailingBreaks = (html: string) => html.replace(/(?:<br\s*\/?>\s*)+$/i, '');

export function pictureOf({ file, url }: JsonObject) {
  const own = isRecord(file) ? file : {};
  return textOf(own.url) || textOf(url) || textOf(own.src);
}
