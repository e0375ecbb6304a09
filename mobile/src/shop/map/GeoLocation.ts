import { isIos, isPWAInstalled, isWeb, showToast } from '@mirvela/core';
import { PositionErrorCode } from '@mirvela/core/src/device/devicePosition';
import {
  getCurrentPosition,
  getPositionPermission,
  requestPositionPermission,
} from '@mirvela/core/src/device/position';
import i18n, { Namespace } from '@mirvela/i18n';

const TIMEOUT_MS = 20_000;

/** Returns nothing for unknown errors. Translates on each call, because the language can change while the app runs. */
function getErrorText(error: unknown) {
  const t = i18n.getFixedT(null, Namespace.GeoLocation);
  switch ((error as { code?: unknown } | undefined)?.code) {
    case PositionErrorCode.Timeout:
      return t('ERRORS.TIMEOUT');
    case PositionErrorCode.PositionUnavailable:
      return t('ERRORS.POSITION_UNAVAILABLE');
    case PositionErrorCode.PermissionDenied: {
      // For web apps, the permission is in the browser's settings. The exception is an installed web app on iOS.
      const isInPhoneSettings = !isWeb || (isPWAInstalled && isIos);
      return t('ERRORS.PERMISSION_DENIED', { device: t(isInPhoneSettings ? 'DEVICE.PHONE' : 'DEVICE.WEB') });
    }
  }
}

function showErrorToast(error: unknown) {
  const text = getErrorText(error);
  if (text) showToast({ text });
}

export const GeoLocation = {
  /** Returns whether the permission is already granted. Never shows a permission dialog. */
  async checkPermission() {
    const { isExactAllowed, isApproximateAllowed } = await getPositionPermission();
    return isExactAllowed || isApproximateAllowed;
  },

  /**
   * Requests the permission if necessary. If there is no position, a toast says why. This matters after a refusal:
   * phones don't show their permission dialog again, so the user must change the permission in the settings.
   */
  async getGeoLocation() {
    const { isExactAllowed, isApproximateAllowed } = await requestPositionPermission();
    if (!isExactAllowed && !isApproximateAllowed) {
      showErrorToast({ code: PositionErrorCode.PermissionDenied });
      throw [isExactAllowed, isApproximateAllowed];
    }
    try {
      return await getCurrentPosition({ timeout: TIMEOUT_MS, enableHighAccuracy: isExactAllowed });
    } catch (error) {
      showErrorToast(error);
      throw error;
    }
  },
};
