/** The functions of Firebase Crashlytics that the app uses. Some platforms support only a part of them. */
export type NativeCrashReporter = {
  log?(message: string): void;
  setUserId?(id: string): void;
  recordError?(error: Error): void;
  crash?(): void;
};
