import i18n, { Namespace } from '@mirvela/i18n';
import type { Event } from './types';

/** Crash reports use this name for errors of failed requests. */
export const HTTP_ERROR_NAME = 'AxiosError';

/** Errors with these texts aren't reported: no connection, an expired sign-in, or a failed check for app updates. */
export const DROPPED_ERROR_TEXTS = [
  `${HTTP_ERROR_NAME}: Network Error`,
  `${HTTP_ERROR_NAME}: timeout of 60000ms exceeded`,
  `${HTTP_ERROR_NAME}: Request failed with status code 401`,
  'TypeError: Network request failed',
  i18n.t('ERRORS.ERR_NETWORK', { ns: Namespace.FetchApi }),
  'CodePush UNKNOWN_ERROR at hook',
];

export function shouldDropSentryEvent({ message, exception }: Event): boolean {
  const errorTexts = exception?.values?.map(({ type = '', value = '' }) => `${type}: ${value}`.trim()) ?? [];
  return [message ?? '', ...errorTexts].some((text) =>
    DROPPED_ERROR_TEXTS.some((droppedText) => text.includes(droppedText)),
  );
}
