export type DeviceInfo = {
  /** Doesn't change while the app stays installed. */
  installationId: string;
  brand: string;
  model: string;
  systemName: string;
  systemVersion: string;
  buildNumber: string;
  bundleId: string;
  isEmulator: boolean;
  /** `hasGoogleServices` and `hasHuaweiServices` are undefined in browsers. */
  hasGoogleServices?: boolean;
  hasHuaweiServices?: boolean;
};
