import { isRejectedRequest } from '../errors/errors';

/**
 * Milliseconds to search for the record on the server after an error. The user sees neither success nor an error during
 * this time.
 */
const SEARCH_TIMEOUT_MS = 4000;

/** Finds a record that the server may have saved although the request to create it failed. */
export type SavedRecordFinder<Saved> = {
  /** Searches the records that the app has already loaded. */
  findInLoadedRecords?: () => Saved | undefined;
  findOnServer: (timeout?: number) => Promise<Saved | undefined>;
};

type Options<Saved> = {
  /** Identifies the content of the record. A retry has the same key. */
  key: string;
  /** Remembers the finders of records whose request failed without a clear result, by key. */
  unconfirmedRecordFinders: Map<string, SavedRecordFinder<Saved>>;
  /** Called before the request, so that the finder can remember which records already exist. */
  createRecordFinder: () => SavedRecordFinder<Saved>;
  send: () => Promise<Saved>;
};

/**
 * Creates a record without duplicates. If the response is lost, the server may still have saved the record. So this
 * searches for the record after an error, and again before the user sends the same content a second time.
 */
export async function createWithoutDuplicates<Saved>({
  key,
  unconfirmedRecordFinders,
  createRecordFinder,
  send,
}: Options<Saved>) {
  const finderOfEarlierAttempt = unconfirmedRecordFinders.get(key);
  // If the app has already loaded the record of the earlier attempt, the user can see it. Sending the same content
  // again is then intended and creates a second record.
  const finderForRetry = finderOfEarlierAttempt?.findInLoadedRecords?.() ? undefined : finderOfEarlierAttempt;
  const earlierRecord = await finderForRetry?.findOnServer();
  unconfirmedRecordFinders.delete(key);
  if (earlierRecord) return earlierRecord;

  // Reuse the finder of the earlier attempt, because the server may save that attempt's record late. A new finder would
  // remember it as an existing record and ignore it.
  const finder = finderForRetry ?? createRecordFinder();
  try {
    return await send();
  } catch (error) {
    const isRejected = isRejectedRequest(error);
    const savedRecord =
      finder.findInLoadedRecords?.() ??
      (isRejected ? undefined : await finder.findOnServer(SEARCH_TIMEOUT_MS).catch(() => undefined));
    if (savedRecord) return savedRecord;
    // A rejected retry says nothing about the earlier request, which the server may still be processing.
    if (!isRejected || finderForRetry) unconfirmedRecordFinders.set(key, finder);
    throw error;
  }
}
