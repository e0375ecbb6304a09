import { createWithoutDuplicates, type SavedRecordFinder } from './createWithoutDuplicates';

type Attempt = {
  requestOutcome: 'succeeds' | 'is lost' | 'is rejected' | 'loses its response';
  /** The search on the server fails, too. */
  isSearchFailing?: boolean;
  /** What happens before the attempt: the server saves an earlier request, or the app loads all saved records. */
  eventBeforeAttempt?: 'server saves earlier request' | 'app loads all records';
};
const SUCCESS: Attempt = { requestOutcome: 'succeeds' };
const LOST_REQUEST: Attempt = { requestOutcome: 'is lost' };
const LOST_RESPONSE: Attempt = { requestOutcome: 'loses its response' };
const REJECTION: Attempt = { requestOutcome: 'is rejected' };
const whileSearchFails = (attempt: Attempt): Attempt => ({ ...attempt, isSearchFailing: true });

// Columns: title, attempts to create a record with the same content, the result of each attempt (the id of the record,
// or "error"), and the number of records on the server afterwards.
test.each<[string, Attempt[], (string | number)[], number]>([
  ['sending the same content twice creates two records', [SUCCESS, SUCCESS], [1, 2], 2],
  ['a record whose response is lost is found', [LOST_RESPONSE], [1], 1],
  ['a retry finds the earlier record', [whileSearchFails(LOST_RESPONSE), SUCCESS], ['error', 1], 1],
  [
    'a retry sends nothing while the search fails',
    [whileSearchFails(LOST_RESPONSE), whileSearchFails(SUCCESS)],
    ['error', 'error'],
    1,
  ],
  ['a retry creates the record if its request was lost', [LOST_REQUEST, SUCCESS], ['error', 1], 1],
  [
    'a second record is created if the app has loaded the first one',
    [whileSearchFails(LOST_RESPONSE), { ...SUCCESS, eventBeforeAttempt: 'app loads all records' }],
    ['error', 2],
    2,
  ],
  ['a retry after a rejection needs no search', [REJECTION, whileSearchFails(SUCCESS)], ['error', 1], 1],
  [
    'after a rejected retry, the next one finds a record that was saved late',
    [LOST_REQUEST, REJECTION, { ...SUCCESS, eventBeforeAttempt: 'server saves earlier request' }],
    ['error', 'error', 1],
    1,
  ],
])('%s', async (_title, attempts, expectedResults, expectedCount) => {
  const savedIds: number[] = [];
  let loadedIds: number[] = [];
  const save = () => savedIds.push(savedIds.length + 1);
  const unconfirmedRecordFinders = new Map<string, SavedRecordFinder<number>>();
  const results: (string | number)[] = [];
  let isSearchFailing = false;

  for (const attempt of attempts) {
    const { requestOutcome, eventBeforeAttempt } = attempt;
    isSearchFailing = attempt.isSearchFailing ?? false;
    if (eventBeforeAttempt === 'server saves earlier request') save();
    if (eventBeforeAttempt === 'app loads all records') loadedIds = [...savedIds];
    const creation = createWithoutDuplicates({
      key: 'content',
      unconfirmedRecordFinders,
      createRecordFinder() {
        const existingCount = savedIds.length;
        return {
          findInLoadedRecords: () => loadedIds[existingCount],
          async findOnServer() {
            if (isSearchFailing) throw new Error('Network Error');
            return savedIds[existingCount];
          },
        };
      },
      async send() {
        if (requestOutcome === 'is rejected') throw { response: { status: 400 } };
        if (requestOutcome === 'is lost') throw new Error('Network Error');
        const id = save();
        if (requestOutcome === 'loses its response') throw new Error('Network Error');
        return id;
      },
    });
    results.push(await creation.catch(() => 'error'));
  }
  expect(results).toEqual(expectedResults);
  expect(savedIds).toHaveLength(expectedCount);
});
