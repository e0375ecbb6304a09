import {
  type DevicePosition,
  PositionErrorCode,
  type PositionOptions,
  type PositionPermission,
} from './devicePosition';

/** Checks the permission without asking the user. */
export async function getPositionPermission(): Promise<PositionPermission> {
  const status = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  const granted = status?.state === 'granted';
  return { isExactAllowed: granted, isApproximateAllowed: granted };
}

/** Reports both permissions as granted without asking: browsers ask the user when `getCurrentPosition` is called. */
export const requestPositionPermission = async (): Promise<PositionPermission> => ({
  isExactAllowed: true,
  isApproximateAllowed: true,
});

/** Requests a new position, not a cached one. Rejects with a `code` from `PositionErrorCode`. */
export const getCurrentPosition = (options: PositionOptions) =>
  new Promise<DevicePosition>((resolve, reject) => {
    if (navigator.geolocation)
      navigator.geolocation.getCurrentPosition(resolve, reject, { ...options, maximumAge: 0 });
    else reject({ code: PositionErrorCode.PositionUnavailable });
  });
