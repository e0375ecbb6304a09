/** The functions of the native crash log that the app uses. Some platforms support only a part of them. */
export type CrashLog = {
  log?(message: string): void;
  setUserId?(id: string): void;
  recordError?(error: Error): void;
  crash?(): void;
};
