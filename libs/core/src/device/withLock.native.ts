/** Needs no lock: only browsers can run the app in several tabs at once. */
export async function withLock(_name: string, task: () => Promise<unknown>): Promise<void> {
  await task();
}
