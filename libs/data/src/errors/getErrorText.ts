import i18n, { Namespace } from '@mirvela/i18n';

/** The sentence for a failure code. A code without one of its own is the system's fault, in the user's words. */
export const getErrorText = (code: string): string =>
  i18n.t([`ERRORS.${code as 'ERR_NETWORK'}`, 'ERRORS.ERR_BAD_RESPONSE'], { ns: Namespace.FetchApi });
