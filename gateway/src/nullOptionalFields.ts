import { type GraphQLOutputType, getNamedType, getNullableType, isLeafType, isNonNullType } from 'graphql';

/** By these a record is known, told apart, opened, paid or signed in with. Without them it is nothing. */
const KEPT =
  /^(id|key|code|slug|type|kind|value|amount|session|access|refresh|token|fetchUrl)$|(Id|Key|Type|Amount|_id|_key|_type)$/;

/** What holds the rows of a page, or opens it: an empty page would hide what they do. */
const ROWS = /^(results|items|sections|section|nodes|posts|order|components|assistScreen)$/;

/** Where the parts of a page stand: with all parts there, only what they hold is missing. */
const ADDRESS = /url$/i;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]';

/** How many layers of records and lists a value has: none for a text, two for a list of plain records. */
function layersOf(value: unknown): number {
  if (typeof value !== 'object' || value === null) return 0;
  return 1 + Math.max(0, ...Object.values(value).map(layersOf));
}

/**
 * An answer of a server that knows next to nothing: null in place of whatever a record holds in at most so many layers.
 */
export function nullOptionalFields(body: unknown, layers = 0): unknown {
  if (Array.isArray(body)) return body.map((item) => nullOptionalFields(item, layers));
  if (!isRecord(body)) return body;
  const stays = (key: string) => KEPT.test(key) || ROWS.test(key) || (layers === 0 && ADDRESS.test(key));
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [
      key,
      stays(key) || layersOf(value) > layers ? nullOptionalFields(value, layers) : null,
    ]),
  );
}

/** The same for a field of the shop, as far as its schema allows. The way to a list stays open. */
export function shouldNullField(type: GraphQLOutputType, name: string, layers: number) {
  if (isNonNullType(type) || KEPT.test(name)) return false;
  const named = getNamedType(getNullableType(type));
  return isLeafType(named) || (layers > 0 && !/Connection$|^User$/.test(named.name));
}
