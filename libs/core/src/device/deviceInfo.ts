export type DeviceInfo = {
  /** Stays the same for this installation. */
  uniqueId: string;
  brand: string;
  model: string;
  systemName: string;
  systemVersion: string;
  buildNumber: string;
  bundleId: string;
  isEmulator: boolean;
  /** Absent in a browser, as the next one. */
  hasGoogleServices?: boolean;
  hasHuaweiServices?: boolean;
};
