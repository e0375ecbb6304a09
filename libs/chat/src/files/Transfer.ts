type Status = 'idle' | 'loading' | 'success' | 'error';

/** A file on its way, whoever looks at it: how far it is, and the means to stop it. */
export class Transfer {
  private status: Status = 'idle';
  private progress = 0;
  private controller = new AbortController();
  private readonly followers = new Set<() => void>();

  follow = (changed: () => void) => {
    this.followers.add(changed);
    return () => {
      this.followers.delete(changed);
    };
  };

  getStatus = () => this.status;

  /** In percent. */
  getProgress = () => this.progress;

  /** Sets out, and answers the signal that stops it. */
  begin(): AbortSignal {
    this.controller = new AbortController();
    this.change('loading', 0);
    return this.controller.signal;
  }

  report = (done: number, total?: number) => {
    if (total) this.change(this.status, Math.min(100, Math.floor((done / total) * 100)));
  };

  end(status: 'success' | 'error') {
    this.change(status, this.progress);
  }

  /** She has stopped it herself. */
  isCanceled = () => this.controller.signal.aborted;

  cancel() {
    this.controller.abort();
  }

  private change(status: Status, progress: number) {
    if (status === this.status && progress === this.progress) return;
    this.status = status;
    this.progress = progress;
    for (const changed of [...this.followers]) changed();
  }
}

const transfers = new Map<string, Transfer>();

/** That of a file's id, or of a pending file's identifier. A bubble that is drawn again finds it as it left it. */
export function transferOf(id: string): Transfer {
  const transfer = transfers.get(id) ?? new Transfer();
  transfers.set(id, transfer);
  return transfer;
}
