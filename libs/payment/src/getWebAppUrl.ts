import { isWeb, urlPrefixes } from '@mirvela/core';
import { BASE_PATH } from '@mirvela/navigation';

/** The URL to which banks redirect after a payment, without a slash at its end. Phones use the web app's URL, too. */
export const getWebAppUrl = () =>
  new URL(BASE_PATH || '/', isWeb ? window.location.origin : `https://${urlPrefixes[0]}`).href.replace(
    /\/$/,
    '',
  );
