import { type GraphQLOutputType, getNamedType, getNullableType, isLeafType, isNonNullType } from 'graphql';

/** Keys that identify a record, or that are needed to open it, pay or sign in. The app can't work without them. */
const REQUIRED_KEY =
  /^(id|key|code|slug|type|kind|value|amount|session|access|refresh|token|fetchUrl)$|(Id|Key|Type|Amount|_id|_key|_type)$/;

/** Keys that contain a page's content. If they were null, the page would be empty and tests would check nothing. */
const CONTAINER_KEY = /^(results|items|sections|section|nodes|posts|order|components|assistScreen)$/;

/** Keys with URLs. Pages load their sections from them, so they stay unless whole sections may be missing. */
const URL_KEY = /url$/i;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]';

/** How deep a value is nested: 0 for a text, 1 for a record of texts, 2 for a list of such records. */
function getDepth(value: unknown): number {
  if (typeof value !== 'object' || value === null) return 0;
  return 1 + Math.max(0, ...Object.values(value).map(getDepth));
}

/**
 * Replaces optional values by null, as real servers do. Tests use it to check that screens can handle missing data.
 * Values that are nested deeper than `maxDepth` stay. With 0, only texts, numbers and booleans become null.
 */
export function nullOptionalFields(body: unknown, maxDepth = 0): unknown {
  if (Array.isArray(body)) return body.map((item) => nullOptionalFields(item, maxDepth));
  if (!isRecord(body)) return body;
  const isRequired = (key: string) =>
    REQUIRED_KEY.test(key) || CONTAINER_KEY.test(key) || (maxDepth === 0 && URL_KEY.test(key));
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [
      key,
      isRequired(key) || getDepth(value) > maxDepth ? nullOptionalFields(value, maxDepth) : null,
    ]),
  );
}

/**
 * Whether a GraphQL field becomes null, for the same tests. Connections and the user always stay, because they contain
 * the lists that screens show.
 */
export function shouldNullField(type: GraphQLOutputType, name: string, maxDepth: number) {
  if (isNonNullType(type) || REQUIRED_KEY.test(name)) return false;
  const namedType = getNamedType(getNullableType(type));
  return isLeafType(namedType) || (maxDepth > 0 && !/Connection$|^User$/.test(namedType.name));
}
