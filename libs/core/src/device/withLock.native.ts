/** Runs a task alone among all tabs of the app. A phone has but one. */
export async function withLock(_name: string, task: () => Promise<unknown>): Promise<void> {
  await task();
}
