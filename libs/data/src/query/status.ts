import { FetchApiError, type ParsedError, parseError } from '../errors/errors';

export type ErrorStatus = {
  /** What went wrong, ready to be shown. Its message is empty while nothing has. */
  error: ParsedError;
  isNetworkError: boolean;
  isExpectationError: boolean;
};

const known = new WeakMap<object, ErrorStatus>();

function parse(failure: unknown): ErrorStatus {
  const error = parseError(failure);
  return {
    error,
    isNetworkError: error.code === 'ERR_NETWORK',
    isExpectationError: error.code === FetchApiError.ExpectationFailed,
  };
}

const none = parse(undefined);

/** Memoised: the same failure gives the same object, so that nothing re-renders for it. */
export function getErrorStatus(failure: unknown): ErrorStatus {
  if (!failure) return none;
  if (typeof failure !== 'object') return parse(failure);
  const status = known.get(failure) ?? parse(failure);
  known.set(failure, status);
  return status;
}

export const useFetchApiStatus = getErrorStatus;

/** The state of a call under the names that screens use. Getters, so that the library sees which are read. */
export const getCallStatus = (result: { status: string; error: unknown }) => ({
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
