import { store } from './store';

let runningTaskCount = 0;

/** Whether a task of `runWhileSignedIn` is running. Reloading the page would interrupt it. */
export const isSignedInTaskRunning = () => runningTaskCount > 0;

/** Runs a task that needs the session. Calls `abort` if the user signs out before it has finished. */
export async function runWhileSignedIn<Result>(
  abort: () => void,
  task: () => Promise<Result>,
): Promise<Result> {
  const abortIfSignedOut = () => {
    if (!store.getState().auth.access) abort();
  };
  const unsubscribe = store.subscribe(abortIfSignedOut);
  abortIfSignedOut();
  runningTaskCount += 1;
  try {
    return await task();
  } finally {
    runningTaskCount -= 1;
    unsubscribe();
  }
}
