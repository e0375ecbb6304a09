/** The native crash log, as far as the app writes to it. Each platform's client may lack some of it. */
export type CrashLog = {
  log?(message: string): void;
  setUserId?(id: string): void;
  recordError?(error: Error): void;
  crash?(): void;
};
