import i18n, { Namespace } from '@mirvela/i18n';
import type { Event } from './types';

/** The name under which failures of the HTTP client reach the reports. */
export const HTTP_ERROR_NAME = 'AxiosError';

/** Known noise: the device's connection, an expired sign-in, a failed look for an update. */
export const DROPPED_ERROR_TEXTS = [
  `${HTTP_ERROR_NAME}: Network Error`,
  `${HTTP_ERROR_NAME}: timeout of 60000ms exceeded`,
  `${HTTP_ERROR_NAME}: Request failed with status code 401`,
  'TypeError: Network request failed',
  i18n.t('ERRORS.ERR_NETWORK', { ns: Namespace.FetchApi }),
  'CodePush UNKNOWN_ERROR at hook',
];

export function shouldDropSentryEvent({ message, exception }: Event): boolean {
  const thrown = exception?.values?.map(({ type = '', value = '' }) => `${type}: ${value}`.trim()) ?? [];
  return [message ?? '', ...thrown].some((text) => DROPPED_ERROR_TEXTS.some((noise) => text.includes(noise)));
}
