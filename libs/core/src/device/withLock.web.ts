/**
 * After this time, assume that the system has suspended the tab that holds the lock, and run the task without the
 * lock.
 */
const LOCK_TIMEOUT_MS = 10_000;
/** Other tabs see changes of the local storage some milliseconds later. Keep the lock until then. */
const STORAGE_SYNC_DELAY_MS = 200;

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Runs a task in only one tab of the app at a time. The next tab can read what the task has stored. */
export async function withLock(lockName: string, task: () => Promise<unknown>): Promise<void> {
  if (!navigator.locks) {
    await task();
    return;
  }
  const abortController = new AbortController();
  const timer = setTimeout(() => abortController.abort(), LOCK_TIMEOUT_MS);
  let isStarted = false;
  const runTask = async () => {
    isStarted = true;
    clearTimeout(timer);
    await task();
    await wait(STORAGE_SYNC_DELAY_MS);
  };
  await navigator.locks.request(lockName, { signal: abortController.signal }, runTask).catch((error) => {
    if (isStarted) throw error;
    return runTask();
  });
}
