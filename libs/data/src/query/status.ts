import { FetchApiError, type ParsedError, parseError } from '../errors/errors';

export type ErrorStatus = {
  /** The parsed error. Its message is empty if there is no error. */
  error: ParsedError;
  isNetworkError: boolean;
  /** The server responded with the status 417 (Expectation Failed). */
  isExpectationError: boolean;
};

const cachedStatuses = new WeakMap<object, ErrorStatus>();

function createErrorStatus(thrownError: unknown): ErrorStatus {
  const error = parseError(thrownError);
  return {
    error,
    isNetworkError: error.code === 'ERR_NETWORK',
    isExpectationError: error.code === FetchApiError.ExpectationFailed,
  };
}

const NO_ERROR_STATUS = createErrorStatus(undefined);

/**
 * Describes an error. Returns the same object for the same error, because a new object would re-render the components
 * that use it.
 */
export function getErrorStatus(error: unknown): ErrorStatus {
  if (!error) return NO_ERROR_STATUS;
  if (typeof error !== 'object') return createErrorStatus(error);
  const status = cachedStatuses.get(error) ?? createErrorStatus(error);
  cachedStatuses.set(error, status);
  return status;
}

/** The name of `getErrorStatus` for other programs. */
export const useFetchApiStatus = getErrorStatus;

/**
 * The fields that our hooks add to a result of TanStack Query. They are getters, so that a component re-renders only
 * for the fields that it reads.
 */
export const getStatusFields = (result: { status: string; error: unknown }) => ({
  get status() {
    return result.status === 'pending' ? 'loading' : result.status;
  },
  get error() {
    return getErrorStatus(result.error).error;
  },
  get isNetworkError() {
    return getErrorStatus(result.error).isNetworkError;
  },
  get isExpectationError() {
    return getErrorStatus(result.error).isExpectationError;
  },
});
