import {
  type DevicePosition,
  PositionErrorCode,
  type PositionOptions,
  type PositionPermission,
} from './devicePosition';

/** Whether the page may ask for the position, without a question to her. */
export async function checkPositionPermission(): Promise<PositionPermission> {
  const status = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  const granted = status?.state === 'granted';
  return { fine: granted, coarse: granted };
}

/** Browsers ask her when the position itself is asked for. */
export const requestPositionPermission = async (): Promise<PositionPermission> => ({
  fine: true,
  coarse: true,
});

/** Asks for a position of now. Rejects with a `code` of `PositionErrorCode`. */
export const getCurrentPosition = (options: PositionOptions) =>
  new Promise<DevicePosition>((resolve, reject) => {
    if (navigator.geolocation)
      navigator.geolocation.getCurrentPosition(resolve, reject, { ...options, maximumAge: 0 });
    else reject({ code: PositionErrorCode.PositionUnavailable });
  });
