const throwIfAborted = (signal?: AbortSignal) => {
  if (signal?.aborted) throw new Error('Transfer aborted');
};

/** Lets at most `available` pass at a time; the others wait in the order in which they came. */
export class Semaphore {
  private readonly waiters: (() => void)[] = [];

  constructor(private available: number) {}

  /** Who gives up while waiting leaves the queue. */
  async acquire(signal?: AbortSignal): Promise<void> {
    throwIfAborted(signal);
    if (this.available > 0) {
      this.available -= 1;
      return;
    }
    await new Promise<void>((resolve, reject) => {
      const handleAbort = () => {
        this.waiters.splice(this.waiters.indexOf(startNext), 1);
        reject(new Error('Transfer aborted'));
      };
      const startNext = () => {
        signal?.removeEventListener('abort', handleAbort);
        resolve();
      };
      this.waiters.push(startNext);
      signal?.addEventListener('abort', handleAbort, { once: true });
    });
  }

  release() {
    const startNextWaiter = this.waiters.shift();
    if (startNextWaiter) startNextWaiter();
    else this.available += 1;
  }

  /** Does a piece of work when its turn has come, and gives its place back however that ends. */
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
