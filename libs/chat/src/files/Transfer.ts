type TransferStatus = 'idle' | 'loading' | 'success' | 'error';

/** The state of an upload or download. All components that show the same file share one `Transfer`. */
export class Transfer {
  private status: TransferStatus = 'idle';
  private progress = 0;
  private abortController = new AbortController();
  private readonly listeners = new Set<() => void>();

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  getStatus = () => this.status;

  /** Returns the progress in percent, from 0 to 100. */
  getProgress = () => this.progress;

  /** Marks the transfer as running. Returns a signal that `cancel` aborts. */
  start(): AbortSignal {
    this.abortController = new AbortController();
    this.setState('loading', 0);
    return this.abortController.signal;
  }

  updateProgress = (transferredBytes: number, totalBytes?: number) => {
    if (totalBytes)
      this.setState(this.status, Math.min(100, Math.floor((transferredBytes / totalBytes) * 100)));
  };

  finish(status: 'success' | 'error') {
    this.setState(status, this.progress);
  }

  /** Returns whether `cancel` was called. A cancelled transfer is not an error, so show no error message for it. */
  isCanceled = () => this.abortController.signal.aborted;

  cancel() {
    this.abortController.abort();
    this.notifyListeners();
  }

  private setState(status: TransferStatus, progress: number) {
    if (status === this.status && progress === this.progress) return;
    this.status = status;
    this.progress = progress;
    this.notifyListeners();
  }

  private notifyListeners() {
    for (const listener of [...this.listeners]) listener();
  }
}

const transfers = new Map<string, Transfer>();

/**
 * Returns the transfer with this file id or upload identifier, or creates it. It is stored outside of React, so a
 * message bubble finds its progress again when it mounts again.
 */
export function getTransfer(id: string): Transfer {
  const transfer = transfers.get(id) ?? new Transfer();
  transfers.set(id, transfer);
  return transfer;
}
