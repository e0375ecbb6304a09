import { store } from './store';

let underWay = 0;

/** Whether any such work is going on. */
export const hasSessionTasks = () => underWay > 0;

/** Does something in her name, and tells the work to stop when she has signed out. */
export async function runWhileSignedIn<Result>(stop: () => void, work: () => Promise<Result>): Promise<Result> {
  const look = () => {
    if (!store.getState().auth.access) stop();
  };
  const unsubscribe = store.subscribe(look);
  look();
  underWay += 1;
  try {
    return await work();
  } finally {
    underWay -= 1;
    unsubscribe();
  }
}
