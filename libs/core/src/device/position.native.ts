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

const permissionOf = ({ granted, android, ios }: LocationPermissionResponse): PositionPermission => ({
  fine: granted && android?.accuracy !== 'coarse' && ios?.accuracy !== 'reduced',
  coarse: granted,
});

export const checkPositionPermission = async () => permissionOf(await getForegroundPermissionsAsync());

/** Asks her, unless she has answered before. */
export const requestPositionPermission = async () => permissionOf(await requestForegroundPermissionsAsync());

const { PermissionDenied, PositionUnavailable, Timeout } = PositionErrorCode;

/** Each system has its own names for what went wrong. */
function codeOf(failure: unknown) {
  const { code } = (failure ?? {}) as { code?: unknown };
  if (/DENIED|UNAUTHORIZED/.test(String(code))) return PermissionDenied;
  if (/UNAVAILABLE|DISABLED|UNSATISFIED|UNKNOWN/.test(String(code))) return PositionUnavailable;
  return code;
}

/** Asks for a position of now. Rejects with a `code` of `PositionErrorCode`, or with the system's own. */
export function getCurrentPosition({ timeout, enableHighAccuracy }: PositionOptions) {
  return new Promise<DevicePosition>((resolve, reject) => {
    // The systems wait as long as it takes.
    const late = setTimeout(() => reject({ code: Timeout }), timeout);
    getCurrentPositionAsync({ accuracy: enableHighAccuracy ? Accuracy.High : Accuracy.Balanced })
      .then(resolve, (failure) => reject({ code: codeOf(failure), cause: failure }))
      .finally(() => clearTimeout(late));
  });
}
