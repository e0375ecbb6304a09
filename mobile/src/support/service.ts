import { ENV, FLAVOUR, getGatewayOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';

// The gateway stands in for the service, but not in production. Any token will do there.
const standIn = FLAVOUR === 'production' ? '' : `${getGatewayOrigin(ENV)}/gapify`;
const anyToken = standIn && '0'.repeat(24);

export const BASE_URL = SETTINGS.gapifyUrl ?? standIn;
export const SDK_URL = SETTINGS.gapifySdkUrl ?? (BASE_URL && `${BASE_URL}/sdk.js`);

/** What the service knows each app by. */
export const GapifyTokens = {
  Mobile: SETTINGS.gapifyToken ?? anyToken,
  Seller: SETTINGS.gapifySellerToken ?? anyToken,
};

/** Without an address and a token there is nobody to talk to. */
export const HAS_SERVICE = Boolean(BASE_URL && GapifyTokens.Mobile);
