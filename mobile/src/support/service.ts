import { BUILD_TYPE, ENV, getApiRequestOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';

// Outside production, the gateway imitates the chat service. It accepts any token.
const mockChatUrl = BUILD_TYPE === 'production' ? '' : `${getApiRequestOrigin(ENV)}/gapify`;
const placeholderToken = mockChatUrl && '0'.repeat(24);

/** The URL of the chat service. */
export const BASE_URL = SETTINGS.gapifyUrl ?? mockChatUrl;
export const SDK_URL = SETTINGS.gapifySdkUrl ?? (BASE_URL && `${BASE_URL}/sdk.js`);

/** The chat service identifies each app by its token. `Seller` is for the sellers' panel. */
export const GapifyTokens = {
  Mobile: SETTINGS.gapifyAppToken ?? placeholderToken,
  Seller: SETTINGS.gapifySellerToken ?? placeholderToken,
};

/** If the build has no URL or token for the chat service, the support button is never shown. */
export const IS_CHAT_CONFIGURED = Boolean(BASE_URL && GapifyTokens.Mobile);
