import { FetchApiError } from '@mirvela/data/src/errors/errors';
import type { FetchStatus } from '@mirvela/data/src/query/types';
import type { PageProps } from './Page';

/** What any query of `libs/data` answers. */
type Query = Omit<FetchStatus, 'status'> & {
  /** It has failed, and nothing had come before. */
  isLoadingError: boolean;
  errorUpdateCount: number;
  data?: unknown;
};
type Queries = readonly (Query | false | undefined)[];

type Others = {
  /** The page waits for these as well, but stands without what fails. */
  alsoWaitFor?: Queries;
  /** The page doesn't wait for these. They are only retried with the rest. */
  alsoRetry?: Queries;
  /** Says that there is no such thing any more, on the page of a single one. */
  notFoundMessage?: string;
};

type State = Required<Pick<PageProps, 'isLoading' | 'isError' | 'isNotFound' | 'onRetry'>> &
  Pick<PageProps, 'errorMessage'>;

const present = (queries: Queries) => queries.filter((query) => !!query);

/** Some servers refuse what they no longer have, others answer with nothing. */
const isEmpty = ({ isSuccess, data }: Query) => isSuccess && data == null;

/**
 * The loading and error state of a `Page`, from the query that it can't do without, or from several. A refetch that
 * fails takes nothing off the screen. What the page needs but doesn't wait for is passed only once it has failed:
 * `reviews.isLoadingError && reviews`.
 */
export function getPageState(
  needed: Queries[number] | Queries,
  { alsoWaitFor = [], alsoRetry = [], notFoundMessage }: Others = {},
): State {
  const own = present(Array.isArray(needed) ? needed : [needed as Query]);
  const awaited = present(alsoWaitFor);
  const failed = own.find(({ isLoadingError }) => isLoadingError);
  // One that has failed once isn't waited for again: its retry would take the page off the screen.
  const isWaiting =
    own.some(({ isLoading }) => isLoading) ||
    awaited.some(({ isLoading, errorUpdateCount }) => isLoading && errorUpdateCount === 0);
  const missing = [...own, ...awaited, ...present(alsoRetry)].filter(
    (query) =>
      query.isLoadingError || query.isInitialLoading || (notFoundMessage !== undefined && isEmpty(query)),
  );
  const isNotFound =
    notFoundMessage !== undefined && (failed?.error.code === FetchApiError.NotFound || own.some(isEmpty));
  return {
    isLoading: !failed && !isNotFound && isWaiting,
    isError: Boolean(failed) || isNotFound,
    isNotFound,
    errorMessage: isNotFound ? notFoundMessage : failed?.error.message,
    onRetry() {
      for (const query of missing) {
        // A refetch would join the attempt that is still on its way, which may fail like the others.
        if (query.isInitialLoading) query.remove();
        query.refetch();
      }
    },
  };
}
