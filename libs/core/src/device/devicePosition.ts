/** Where the device is, in decimal degrees. */
export type DevicePosition = { coords: { latitude: number; longitude: number } };

export type PositionOptions = {
  /** Milliseconds. */
  timeout: number;
  enableHighAccuracy: boolean;
};

/** How exactly the device may tell where it is. */
export type PositionPermission = { fine: boolean; coarse: boolean };

/** Why there is no position, as browsers number it. */
export const PositionErrorCode = { PermissionDenied: 1, PositionUnavailable: 2, Timeout: 3 } as const;
