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
  /** The text to show to the user. Empty if no message should be shown, for example after a cancelled request. */
  message: string;
  /** The HTTP status. Without a response, the code of the HTTP client, such as "ERR_NETWORK". */
  code: number | string | false;
  /** The original error. */
  source: unknown;
};

// biome-ignore lint/suspicious/noExplicitAny: anything can be thrown, so the callback reads fields that may be missing
const getTextOrEmpty = (error: unknown, getField: (error: any) => unknown): string => {
  const text = getField(error);
  return typeof text === 'string' ? text : '';
};

/** The Persian error message that the server sent, or an empty string. */
export const getAPIErrorMessage = (error: unknown) =>
  getTextOrEmpty(error, (axiosError) => axiosError?.response?.data?.errors?.fa);

/**
 * Returns the server's message from an error event, whose `detail.detail` contains the failed response. The error can
 * have any status, not only 403 (`Blocked`).
 */
export const getBlockErrorMessage = (event: unknown) =>
  getTextOrEmpty(event, (errorEvent) => errorEvent?.detail?.detail?.response?.data?.fa);

export const getErrorCode = (error: unknown): number | '' =>
  (error as { response?: { status?: number } } | undefined)?.response?.status ?? '';

/**
 * Whether the server rejected the request without doing anything (4xx). After a server error (5xx), a write may have
 * taken effect.
 */
export function isRejectedRequest(error: unknown) {
  const status = Number(getErrorCode(error));
  return status >= 400 && status < 500;
}

/** Expired session, timeout and rate limit: these say nothing about the requested action, which may succeed later. */
const TEMPORARY_STATUSES = [401, 408, 429];

/** Whether the server rejected the requested action itself, so that sending it again would fail, too. */
export const isPermanentlyRejected = (error: unknown) =>
  isRejectedRequest(error) && !TEMPORARY_STATUSES.includes(Number(getErrorCode(error)));

/** The messages of these errors are English texts for developers. Show users a general message instead. */
const PROGRAMMING_ERRORS = [TypeError, RangeError, ReferenceError, SyntaxError];

/** Returns the message to show to the user, or an empty string if none should be shown. */
export function getErrorMessage(error: unknown): string {
  const serverText = getAPIErrorMessage(error);
  if (isAxiosError(error)) {
    const status = Number(getErrorCode(error));
    if (error.name === 'CanceledError') return '';
    // The HTTP client has already shown a message that asks the user to sign in again.
    if (status === FetchApiError.Unauthorized) return '';
    if (status >= 500) return getErrorText('SERVER_ERROR');
    const httpClientErrorText = error.code ? getErrorText(error.code) : '';
    if (httpClientErrorText && !serverText) return httpClientErrorText;
  }
  if (PROGRAMMING_ERRORS.some((ErrorType) => error instanceof ErrorType)) return getErrorText('SERVER_ERROR');
  if (error instanceof Error && error.message) return serverText || error.message;
  return serverText;
}

export function parseError(error: unknown): ParsedError {
  const clientCode = isAxiosError(error) && error.code;
  return {
    message: getErrorMessage(error),
    code: getErrorCode(error) || clientCode || false,
    source: error,
  };
}
