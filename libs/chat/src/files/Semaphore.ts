const checkIn = (signal?: AbortSignal) => {
  if (signal?.aborted) throw new Error('Transfer aborted');
};

/** Lets at most `available` pass at a time; the others wait in the order in which they came. */
export class Semaphore {
  private readonly waiters: (() => void)[] = [];

  constructor(private available: number) {}

  /** Who gives up while waiting leaves the queue. */
  async acquire(signal?: AbortSignal): Promise<void> {
    checkIn(signal);
    if (this.available > 0) {
      this.available -= 1;
      return;
    }
    await new Promise<void>((resolve, reject) => {
      const leave = () => {
        this.waiters.splice(this.waiters.indexOf(enter), 1);
        reject(new Error('Transfer aborted'));
      };
      const enter = () => {
        signal?.removeEventListener('abort', leave);
        resolve();
      };
      this.waiters.push(enter);
      signal?.addEventListener('abort', leave, { once: true });
    });
  }

  release() {
    const next = this.waiters.shift();
    if (next) next();
    else this.available += 1;
  }

  /** Does a piece of work when its turn has come, and gives its place back however that ends. */
  async run<Result>(work: () => Promise<Result>, signal?: AbortSignal): Promise<Result> {
    await this.acquire(signal);
    try {
      checkIn(signal);
      return await work();
    } finally {
      this.release();
    }
  }
}
