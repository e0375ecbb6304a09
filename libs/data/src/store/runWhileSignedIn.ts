import { CanceledError } from 'axios';
import { isSignedIn } from './isSignedIn';
import { store } from './store';

let runningTaskCount = 0;

/** Whether a task of `runWhileSignedIn` is running. Reloading the page would interrupt it. */
export const isSignedInTaskRunning = () => runningTaskCount > 0;

/** Runs a task that needs the session. Calls `abort` and fails if the user signs out before it has finished. */
export async function runWhileSignedIn<Result>(
  abort: () => void,
  task: () => Promise<Result>,
): Promise<Result> {
  const abortIfSignedOut = () => {
    if (!isSignedIn()) abort();
  };
  const unsubscribe = store.subscribe(abortIfSignedOut);
  abortIfSignedOut();
  runningTaskCount += 1;
  try {
    const result = await task();
    // The store doesn't report when the user of another program signs out.
    if (!isSignedIn()) throw new CanceledError();
    return result;
  } finally {
    runningTaskCount -= 1;
    unsubscribe();
  }
}
