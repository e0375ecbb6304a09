import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  type LocationPermissionResponse,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import {
  type DevicePosition,
  PositionErrorCode,
  type PositionOptions,
  type PositionPermission,
} from './devicePosition';

const toPositionPermission = ({ granted, android, ios }: LocationPermissionResponse): PositionPermission => ({
  isExactAllowed: granted && android?.accuracy !== 'coarse' && ios?.accuracy !== 'reduced',
  isApproximateAllowed: granted,
});

export const getPositionPermission = async () => toPositionPermission(await getForegroundPermissionsAsync());

/** Shows the system's permission dialog, unless the user has answered it before. */
export const requestPositionPermission = async () =>
  toPositionPermission(await requestForegroundPermissionsAsync());

const { PermissionDenied, PositionUnavailable, Timeout } = PositionErrorCode;

/** Android and iOS use different error codes. Unknown codes are returned unchanged. */
function getErrorCode(error: unknown) {
  const { code } = (error ?? {}) as { code?: unknown };
  if (/DENIED|UNAUTHORIZED/.test(String(code))) return PermissionDenied;
  if (/UNAVAILABLE|DISABLED|UNSATISFIED|UNKNOWN/.test(String(code))) return PositionUnavailable;
  return code;
}

/** Rejects with a `code` from `PositionErrorCode`, or with the system's own code if it is unknown. */
export function getCurrentPosition({ timeout, enableHighAccuracy }: PositionOptions) {
  return new Promise<DevicePosition>((resolve, reject) => {
    // `getCurrentPositionAsync` has no timeout option.
    const timer = setTimeout(() => reject({ code: Timeout }), timeout);
    getCurrentPositionAsync({ accuracy: enableHighAccuracy ? Accuracy.High : Accuracy.Balanced })
      .then(resolve, (error) => reject({ code: getErrorCode(error), cause: error }))
      .finally(() => clearTimeout(timer));
  });
}
