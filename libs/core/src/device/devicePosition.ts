/** Latitude and longitude are in decimal degrees. */
export type DevicePosition = { coords: { latitude: number; longitude: number } };

export type PositionOptions = {
  /** In milliseconds. */
  timeout: number;
  enableHighAccuracy: boolean;
};

/** Whether the app may read the user's exact position, or at least an approximate one. */
export type PositionPermission = { isExactAllowed: boolean; isApproximateAllowed: boolean };

/** The same numbers as in the browsers' `GeolocationPositionError`. */
export const PositionErrorCode = { PermissionDenied: 1, PositionUnavailable: 2, Timeout: 3 } as const;
