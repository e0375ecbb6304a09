/** Latitude and longitude are in decimal degrees. */
export type DevicePosition = { coords: { latitude: number; longitude: number } };

export type PositionOptions = {
  /** In milliseconds. */
  timeout: number;
  enableHighAccuracy: boolean;
};

/** `fine` allows the exact position, `coarse` at least an approximate one. */
export type PositionPermission = { fine: boolean; coarse: boolean };

/** The same numbers as in the browsers' `GeolocationPositionError`. */
export const PositionErrorCode = { PermissionDenied: 1, PositionUnavailable: 2, Timeout: 3 } as const;
