import { isAxiosError } from 'axios';
import { getErrorText } from './getErrorText';

export enum FetchApiError {
  ExpectationFailed = 417,
  Unauthorized = 401,
  Blocked = 403,
  BadRequest = 400,
  NotFound = 404,
}

export type ParsedError = {
  /** What the user is told. Empty when she is not to be bothered. */
  message: string;
  /** The status of the reply, else the client's own code such as "ERR_NETWORK". */
  code: number | string | false;
  source: unknown;
};

// biome-ignore lint/suspicious/noExplicitAny: anything can be thrown; the path is tried, not trusted
const textAt = (failure: unknown, read: (failure: any) => unknown): string => {
  const found = read(failure);
  return typeof found === 'string' ? found : '';
};

/** The server's own Persian text. */
export const getAPIErrorMessage = (failure: unknown) =>
  textAt(failure, (error) => error?.response?.data?.errors?.fa);

/** Parses an event that carries its failure two levels deep. */
export const getBlockErrorMessage = (event: unknown) =>
  textAt(event, (outer) => outer?.detail?.detail?.response?.data?.fa);

export const getErrorCode = (failure: unknown): number | '' =>
  (failure as { response?: { status?: number } } | undefined)?.response?.status ?? '';

/** The server has refused a request and done nothing. One that breaks down may have done it before. */
export function isRejectedRequest(failure: unknown) {
  const status = Number(getErrorCode(failure));
  return status >= 400 && status < 500;
}

/** The session, haste and slowness: what was asked for has nothing to do with them. */
const BESIDES = [401, 408, 429];

/** The server has refused the very thing that it was asked for. */
export const isDefinitiveRejection = (failure: unknown) =>
  isRejectedRequest(failure) && !BESIDES.includes(Number(getErrorCode(failure)));

/** These speak to developers, in English. */
const FAULTS = [TypeError, RangeError, ReferenceError, SyntaxError];

/** Turns any failure into the one sentence that the user sees, or into nothing. */
export function getErrorMessage(failure: unknown): string {
  const serverText = getAPIErrorMessage(failure);
  if (isAxiosError(failure)) {
    const status = Number(getErrorCode(failure));
    if (failure.name === 'CanceledError') return '';
    // The client itself has asked her to sign in again.
    if (status === FetchApiError.Unauthorized) return '';
    if (status >= 500) return getErrorText('SERVER_ERROR');
    const own = failure.code ? getErrorText(failure.code) : '';
    if (own && !serverText) return own;
  }
  if (FAULTS.some((fault) => failure instanceof fault)) return getErrorText('SERVER_ERROR');
  if (failure instanceof Error && failure.message) return serverText || failure.message;
  return serverText;
}

export function parseError(failure: unknown): ParsedError {
  const ownCode = isAxiosError(failure) && failure.code;
  return {
    message: getErrorMessage(failure),
    code: getErrorCode(failure) || ownCode || false,
    source: failure,
  };
}
