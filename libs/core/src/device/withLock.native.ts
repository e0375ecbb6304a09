let previousTask: Promise<unknown> = Promise.resolve();

/** Runs one task after the other. The app's background task can run while the app is open. */
export async function withLock(_lockName: string, task: () => Promise<unknown>): Promise<void> {
  const currentTask = previousTask.then(task);
  previousTask = currentTask.catch(() => undefined);
  await currentTask;
}
