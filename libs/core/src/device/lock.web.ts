const PATIENCE = 10_000;

/**
 * Runs a task alone among all tabs of the app. A tab that the system has put to sleep may hold the lock for ever:
 * after ten seconds the task runs without it.
 */
export async function underLock<Result>(name: string, task: () => Promise<Result>): Promise<Result> {
  if (!navigator.locks) return task();
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), PATIENCE);
  let started = false;
  try {
    return await navigator.locks.request(name, { signal: patience.signal }, () => {
      started = true;
      clearTimeout(timer);
      return task();
    });
  } catch (failure) {
    if (started) throw failure;
    return task();
  }
}
