import { store } from './store';

/** Does something in her name, and tells the work to stop when she has signed out. */
export async function whileSignedIn<Result>(stop: () => void, work: () => Promise<Result>): Promise<Result> {
  const look = () => {
    if (!store.getState().auth.access) stop();
  };
  const unsubscribe = store.subscribe(look);
  look();
  try {
    return await work();
  } finally {
    unsubscribe();
  }
}
