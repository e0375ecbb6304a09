type Status = 'idle' | 'loading' | 'success' | 'error';

/** An upload or download, shared by all who show it: its progress, and the means to cancel it. */
export class Transfer {
  private status: Status = 'idle';
  private progress = 0;
  private controller = new AbortController();
  private readonly listeners = new Set<() => void>();

  subscribe = (changed: () => void) => {
    this.listeners.add(changed);
    return () => {
      this.listeners.delete(changed);
    };
  };

  getStatus = () => this.status;

  /** In percent. */
  getProgress = () => this.progress;

  /** Starts, and returns the signal that cancels it. */
  begin(): AbortSignal {
    this.controller = new AbortController();
    this.change('loading', 0);
    return this.controller.signal;
  }

  updateProgress = (done: number, total?: number) => {
    if (total) this.change(this.status, Math.min(100, Math.floor((done / total) * 100)));
  };

  end(status: 'success' | 'error') {
    this.change(status, this.progress);
  }

  /** She has cancelled it herself. */
  isCanceled = () => this.controller.signal.aborted;

  cancel() {
    this.controller.abort();
  }

  private change(status: Status, progress: number) {
    if (status === this.status && progress === this.progress) return;
    this.status = status;
    this.progress = progress;
    for (const changed of [...this.listeners]) changed();
  }
}

const transfers = new Map<string, Transfer>();

/** By a file's id, or a pending file's identifier. A bubble that mounts again finds its transfer as it left it. */
export function transferOf(id: string): Transfer {
  const transfer = transfers.get(id) ?? new Transfer();
  transfers.set(id, transfer);
  return transfer;
}
