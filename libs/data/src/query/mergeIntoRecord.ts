import { omitNulls } from '../client/omitNulls';

type JsonObject = Record<string, unknown>;
const isRecord = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Objects with different ids are different things, so they must be replaced and not merged. */
const canMergeRecords = (oldRecord: JsonObject, newRecord: JsonObject) =>
  !('id' in newRecord) || String(oldRecord.id) === String(newRecord.id);

/**
 * Merges the response of a write into the cached record. Fields that the response lacks stay unchanged, and null
 * removes a field. The request therefore needs `keepNullValues`.
 */
export function mergeIntoRecord(target: JsonObject, changes: JsonObject) {
  for (const [key, value] of Object.entries(changes)) {
    const oldValue = target[key];
    if (value === null) delete target[key];
    else if (isRecord(oldValue) && isRecord(value) && canMergeRecords(oldValue, value))
      mergeIntoRecord(oldValue, value);
    else if (value !== undefined) target[key] = omitNulls(value);
  }
}
