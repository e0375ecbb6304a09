import { isIos, isPWAInstalled, isWeb, showToast } from '@mirvela/core';
import { PositionErrorCode } from '@mirvela/core/src/device/devicePosition';
import {
  checkPositionPermission,
  getCurrentPosition,
  requestPositionPermission,
} from '@mirvela/core/src/device/position';
import i18n, { Namespace } from '@mirvela/i18n';

const TIMEOUT = 20_000;

/** What she hears of a failure, in the language of that moment. */
function textOf(failure: unknown) {
  const t = i18n.getFixedT(null, Namespace.GeoLocation);
  switch ((failure as { code?: unknown } | undefined)?.code) {
    case PositionErrorCode.Timeout:
      return t('ERRORS.TIMEOUT');
    case PositionErrorCode.PositionUnavailable:
      return t('ERRORS.POSITION_UNAVAILABLE');
    case PositionErrorCode.PermissionDenied: {
      // An installed web app has its settings among the phone's on iOS alone.
      const isPhone = !isWeb || (isPWAInstalled && isIos);
      return t('ERRORS.PERMISSION_DENIED', { device: t(isPhone ? 'DEVICE.PHONE' : 'DEVICE.WEB') });
    }
  }
}

function tell(failure: unknown) {
  const text = textOf(failure);
  if (text) showToast({ text });
}

/** Where she is, as far as she lets the app know. */
export const GeoLocation = {
  /** Whether the app may know it now. Asks her nothing. */
  async checkPermission() {
    const { fine, coarse } = await checkPositionPermission();
    return fine || coarse;
  },

  /** Asks her when need be. Tells her why there is no position: phones don't ask again when she has refused it. */
  async getGeoLocation() {
    const { fine, coarse } = await requestPositionPermission();
    if (!fine && !coarse) {
      tell({ code: PositionErrorCode.PermissionDenied });
      throw [fine, coarse];
    }
    try {
      return await getCurrentPosition({ timeout: TIMEOUT, enableHighAccuracy: fine });
    } catch (failure) {
      tell(failure);
      throw failure;
    }
  },
};
