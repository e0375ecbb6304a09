import { FetchApiError } from '@mirvela/data/src/errors/errors';
import type { FetchStatus } from '@mirvela/data/src/query/types';
import type { PageProps } from './Page';

/** The fields that all queries of `libs/data` have in common. */
type Query = Omit<FetchStatus, 'status'> & {
  /** The first request has failed, so there is no earlier data to show. */
  isLoadingError: boolean;
  errorUpdateCount: number;
  data?: unknown;
};
type Queries = readonly (Query | false | undefined)[];

type Options = {
  /** The page also waits for these queries, but shows its content without them if they fail. */
  optionalQueries?: Queries;
  /** The page neither waits for these queries nor shows their errors, but `onRetry` retries them with the others. */
  otherQueriesToRetry?: Queries;
  /** The error message for a page whose content no longer exists. Without it, an empty response isn't an error. */
  notFoundMessage?: string;
};

type PageState = Required<Pick<PageProps, 'isLoading' | 'isError' | 'isNotFound' | 'onRetry'>> &
  Pick<PageProps, 'errorMessage'>;

const removeFalsy = (queries: Queries) => queries.filter((query) => !!query);

/** For content that no longer exists, some servers send 404 and others a successful response without data. */
const hasEmptyResponse = ({ isSuccess, data }: Query) => isSuccess && data == null;

/**
 * Returns the loading and error state of a `Page` from the queries that it requires. If a refetch fails, the page keeps
 * showing the earlier data.
 *
 * If the page needn't wait for a query but must show its error, pass `reviews.isLoadingError && reviews`.
 */
export function getPageState(
  requiredQueryOrQueries: Queries[number] | Queries,
  { otherQueriesToRetry = [], notFoundMessage, ...options }: Options = {},
): PageState {
  const requiredQueries = removeFalsy(
    Array.isArray(requiredQueryOrQueries) ? requiredQueryOrQueries : [requiredQueryOrQueries as Query],
  );
  const optionalQueries = removeFalsy(options.optionalQueries ?? []);
  const failedQuery = requiredQueries.find(({ isLoadingError }) => isLoadingError);
  // Don't wait for an optional query that has failed before: its retry would replace the page with a spinner.
  const isWaiting =
    requiredQueries.some(({ isLoading }) => isLoading) ||
    optionalQueries.some(({ isLoading, errorUpdateCount }) => isLoading && errorUpdateCount === 0);
  const queriesToRetry = [...requiredQueries, ...optionalQueries, ...removeFalsy(otherQueriesToRetry)].filter(
    (query) =>
      query.isLoadingError ||
      query.isInitialLoading ||
      (notFoundMessage !== undefined && hasEmptyResponse(query)),
  );
  const isNotFound =
    notFoundMessage !== undefined &&
    (failedQuery?.error.code === FetchApiError.NotFound || requiredQueries.some(hasEmptyResponse));
  return {
    isLoading: !failedQuery && !isNotFound && isWaiting,
    isError: Boolean(failedQuery) || isNotFound,
    isNotFound,
    errorMessage: isNotFound ? notFoundMessage : failedQuery?.error.message,
    onRetry() {
      for (const query of queriesToRetry) {
        // Without `remove`, `refetch` would reuse the pending request, which may fail like the others.
        if (query.isInitialLoading) query.remove();
        query.refetch();
      }
    },
  };
}
