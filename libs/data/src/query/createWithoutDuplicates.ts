import { isRejectedRequest } from '../errors/errors';

/**
 * Milliseconds to search for the record on the server after an error. The user sees neither success nor an error during
 * this time.
 */
const SEARCH_TIMEOUT_MS = 4000;

/** Finds a record that the server may have saved although the request to create it failed. */
export type RecordSearch<Saved> = {
  /** Searches the records that the app has already loaded. */
  findInLoadedRecords?: () => Saved | undefined;
  findOnServer: (timeout?: number) => Promise<Saved | undefined>;
};

type Options<Saved> = {
  /** Identifies the content of the record. A retry has the same key. */
  key: string;
  /** The searches for records whose request failed without a clear result, by key. */
  unconfirmedSearches: Map<string, RecordSearch<Saved>>;
  /** Called before the request, so that the search can remember which records already exist. */
  createRecordSearch: () => RecordSearch<Saved>;
  send: () => Promise<Saved>;
};

/**
 * Creates a record without duplicates. If the response is lost, the server may still have saved the record. So this
 * searches for the record after an error, and again before the user sends the same content a second time.
 */
export async function createWithoutDuplicates<Saved>({
  key,
  unconfirmedSearches,
  createRecordSearch,
  send,
}: Options<Saved>) {
  const searchOfLastAttempt = unconfirmedSearches.get(key);
  // If the record of the first attempt is already loaded, the user can see it and wants to send the same content again.
  const earlierSearch = searchOfLastAttempt?.findInLoadedRecords?.() ? undefined : searchOfLastAttempt;
  const earlierRecord = await earlierSearch?.findOnServer();
  unconfirmedSearches.delete(key);
  if (earlierRecord) return earlierRecord;

  // Reuse the search of the first attempt. The server may save that attempt's record only now. A new search would
  // treat it as a record that already existed and ignore it.
  const search = earlierSearch ?? createRecordSearch();
  try {
    return await send();
  } catch (error) {
    const isRejected = isRejectedRequest(error);
    const savedRecord =
      search.findInLoadedRecords?.() ??
      (isRejected ? undefined : await search.findOnServer(SEARCH_TIMEOUT_MS).catch(() => undefined));
    if (savedRecord) return savedRecord;
    // A rejected retry says nothing about the earlier request, which the server may still be processing.
    if (!isRejected || earlierSearch) unconfirmedSearches.set(key, search);
    throw error;
  }
}
