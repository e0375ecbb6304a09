/** Milliseconds after which another tab that holds the lock counts as put to sleep by the system. */
const TIMEOUT = 10_000;
/** What a tab stores reaches the others some milliseconds later. */
const SPREAD = 200;

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Runs a task alone among all tabs of the app. The next tab finds what the task has stored. */
export async function withLock(name: string, task: () => Promise<unknown>): Promise<void> {
  if (!navigator.locks) {
    await task();
    return;
  }
  const timeout = new AbortController();
  const timer = setTimeout(() => timeout.abort(), TIMEOUT);
  let started = false;
  const run = async () => {
    started = true;
    clearTimeout(timer);
    await task();
    await pause(SPREAD);
  };
  await navigator.locks.request(name, { signal: timeout.signal }, run).catch((failure) => {
    if (started) throw failure;
    return run();
  });
}
