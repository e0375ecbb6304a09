import i18n, { Namespace } from '@mirvela/i18n';

/** Translates an error code. Codes without a translation get the text of a general system error. */
export const getErrorText = (code: string): string =>
  i18n.t([`ERRORS.${code as 'ERR_NETWORK'}`, 'ERRORS.ERR_BAD_RESPONSE'], { ns: Namespace.FetchApi });
