type TransferStatus = 'idle' | 'loading' | 'success' | 'error';

/** An upload or download, shared by all who show it: its progress, and the means to cancel it. */
export class Transfer {
  private status: TransferStatus = 'idle';
  private progress = 0;
  private controller = new AbortController();
  private readonly listeners = new Set<() => void>();

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  getStatus = () => this.status;

  /** In percent. */
  getProgress = () => this.progress;

  /** Starts, and returns the signal that cancels it. */
  start(): AbortSignal {
    this.controller = new AbortController();
    this.update('loading', 0);
    return this.controller.signal;
  }

  updateProgress = (transferredBytes: number, totalBytes?: number) => {
    if (totalBytes)
      this.update(this.status, Math.min(100, Math.floor((transferredBytes / totalBytes) * 100)));
  };

  finish(status: 'success' | 'error') {
    this.update(status, this.progress);
  }

  /** She has cancelled it herself. */
  isCanceled = () => this.controller.signal.aborted;

  cancel() {
    this.controller.abort();
  }

  private update(status: TransferStatus, progress: number) {
    if (status === this.status && progress === this.progress) return;
    this.status = status;
    this.progress = progress;
    for (const listener of [...this.listeners]) listener();
  }
}

const transfers = new Map<string, Transfer>();

/** By a file's id, or a pending file's identifier. A bubble that mounts again finds its transfer as it left it. */
export function getTransfer(id: string): Transfer {
  const transfer = transfers.get(id) ?? new Transfer();
  transfers.set(id, transfer);
  return transfer;
}
