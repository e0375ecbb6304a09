const throwIfAborted = (signal?: AbortSignal) => {
  if (signal?.aborted) throw new Error('Transfer aborted');
};

/** Limits how many tasks run at the same time. Further tasks wait in the order of their calls. */
export class Semaphore {
  /** Each function starts one waiting task. */
  private readonly waitingTaskStarters: (() => void)[] = [];

  constructor(private freeTaskSlots: number) {}

  /** Waits until a task may run. Rejects if `signal` is aborted in the meantime. Call `release` after the task. */
  async acquire(signal?: AbortSignal): Promise<void> {
    throwIfAborted(signal);
    if (this.freeTaskSlots > 0) {
      this.freeTaskSlots -= 1;
      return;
    }
    await new Promise<void>((resolve, reject) => {
      const handleAbort = () => {
        this.waitingTaskStarters.splice(this.waitingTaskStarters.indexOf(startWaitingTask), 1);
        reject(new Error('Transfer aborted'));
      };
      const startWaitingTask = () => {
        signal?.removeEventListener('abort', handleAbort);
        resolve();
      };
      this.waitingTaskStarters.push(startWaitingTask);
      signal?.addEventListener('abort', handleAbort, { once: true });
    });
  }

  release() {
    const startNextTask = this.waitingTaskStarters.shift();
    if (startNextTask) startNextTask();
    else this.freeTaskSlots += 1;
  }

  /**
   * Runs a task as soon as a slot is free. Also releases the slot if the task fails. Otherwise, each error would reduce
   * the number of tasks that can run at the same time.
   */
  async run<Result>(task: () => Promise<Result>, signal?: AbortSignal): Promise<Result> {
    await this.acquire(signal);
    try {
      throwIfAborted(signal);
      return await task();
    } finally {
      this.release();
    }
  }
}
