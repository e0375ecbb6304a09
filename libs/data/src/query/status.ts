import { FetchApiError, type ParsedError, parseError } from '../errors/errors';

export type ErrorDetails = {
  /** The parsed error. Its message is empty if there is no error. */
  error: ParsedError;
  isNetworkError: boolean;
  /** The server responded with the status 417 (Expectation Failed). */
  isExpectationError: boolean;
};

const errorDetailsCache = new WeakMap<object, ErrorDetails>();

function createErrorDetails(thrownError: unknown): ErrorDetails {
  const error = parseError(thrownError);
  return {
    error,
    isNetworkError: error.code === 'ERR_NETWORK',
    isExpectationError: error.code === FetchApiError.ExpectationFailed,
  };
}

const DETAILS_WITHOUT_ERROR = createErrorDetails(undefined);

/**
 * Describes an error. Returns the same object for the same error, because a new object would re-render the components
 * that use it.
 */
export function getErrorDetails(error: unknown): ErrorDetails {
  if (!error) return DETAILS_WITHOUT_ERROR;
  if (typeof error !== 'object') return createErrorDetails(error);
  const errorDetails = errorDetailsCache.get(error) ?? createErrorDetails(error);
  errorDetailsCache.set(error, errorDetails);
  return errorDetails;
}

/** Other programs import `getErrorDetails` under this name. It isn't a hook. */
export const useFetchApiStatus = getErrorDetails;

/**
 * The fields that our hooks add to a result of TanStack Query. They are getters, so that a component re-renders only
 * for the fields that it reads.
 */
export const getStatusFields = (result: { status: string; error: unknown }) => ({
  get status() {
    return result.status === 'pending' ? 'loading' : result.status;
  },
  get error() {
    return getErrorDetails(result.error).error;
  },
  get isNetworkError() {
    return getErrorDetails(result.error).isNetworkError;
  },
  get isExpectationError() {
    return getErrorDetails(result.error).isExpectationError;
  },
});
