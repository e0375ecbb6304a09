import { type GraphQLOutputType, getNamedType, getNullableType, isLeafType, isNonNullType } from 'graphql';

/** Keys that identify a record, or that are needed to open it, pay or sign in. The app can't work without them. */
const REQUIRED_KEY_PATTERN =
  /^(id|key|code|slug|type|kind|value|amount|session|access|refresh|token|fetchUrl)$|(Id|Key|Type|Amount|_id|_key|_type)$/;

/** Keys that contain a page's content. If they were null, the page would be empty and tests would check nothing. */
const PAGE_CONTENT_KEY_PATTERN =
  /^(results|items|sections|section|nodes|posts|order|components|assistScreen)$/;

/** Keys with URLs. Pages load their sections from these URLs, so only tests of missing sections set them to null. */
const URL_KEY_PATTERN = /url$/i;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]';

/** How deep a value is nested: 0 for a text, 1 for a record of texts, 2 for a list of such records. */
function getDepth(value: unknown): number {
  if (typeof value !== 'object' || value === null) return 0;
  return 1 + Math.max(0, ...Object.values(value).map(getDepth));
}

/**
 * Replaces optional values by null, as real servers do. Tests use it to check that screens can handle missing data.
 * With a `maxDepth` of 0, only texts, numbers and booleans become null. With 1, lists and records of them do, too.
 */
export function replaceOptionalFieldsWithNull(body: unknown, maxDepth = 0): unknown {
  if (Array.isArray(body)) return body.map((item) => replaceOptionalFieldsWithNull(item, maxDepth));
  if (!isRecord(body)) return body;
  const isRequired = (key: string) =>
    REQUIRED_KEY_PATTERN.test(key) ||
    PAGE_CONTENT_KEY_PATTERN.test(key) ||
    (maxDepth === 0 && URL_KEY_PATTERN.test(key));
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => [
      key,
      isRequired(key) || getDepth(value) > maxDepth ? replaceOptionalFieldsWithNull(value, maxDepth) : null,
    ]),
  );
}

/**
 * Whether a GraphQL field becomes null in tests of missing data. Connections and the user always stay, because they
 * contain the lists that screens show.
 */
export function shouldReturnNull(type: GraphQLOutputType, name: string, maxDepth: number) {
  if (isNonNullType(type) || REQUIRED_KEY_PATTERN.test(name)) return false;
  const namedType = getNamedType(getNullableType(type));
  return isLeafType(namedType) || (maxDepth > 0 && !/Connection$|^User$/.test(namedType.name));
}
