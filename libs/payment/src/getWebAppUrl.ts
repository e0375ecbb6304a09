import { isWeb, urlPrefixes } from '@mirvela/core';
import { BASE_PATH } from '@mirvela/navigation';

/** The web app's address, to which a bank leads back, also who pays on a phone. */
export const getWebAppUrl = () =>
  new URL(BASE_PATH || '/', isWeb ? window.location.origin : `https://${urlPrefixes[0]}`).href.replace(
    /\/$/,
    '',
  );
