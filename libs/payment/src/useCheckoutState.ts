import type { ParsedError } from '@mirvela/data/src/errors/errors';
import { createElement } from 'react';
import { PendingPaymentState } from './PendingPaymentState';

type QueryState = { data?: unknown; isError: boolean; error: ParsedError; refetch: () => unknown };

/**
 * Returns whether a checkout page can show its content, and the page's loading and error props until then. Only the
 * first invoice can cause an error page. If a later one fails, the content stays visible but can't be paid.
 */
export function useCheckoutState(
  invoice: QueryState & { hasNeverLoaded: boolean },
  otherQueries: QueryState[],
  isUnpaid: boolean,
  /** The server has accepted a payment whose result isn't known yet. The page must not offer to pay again. */
  isPending: boolean,
) {
  const failedQueries = [...otherQueries, ...(invoice.hasNeverLoaded ? [invoice] : [])].filter(
    ({ isError, data }) => isError && !data,
  );
  const [firstFailedQuery] = failedQueries;
  const isReady = isUnpaid && !isPending && !firstFailedQuery && otherQueries.every(({ data }) => data);
  return {
    isReady,
    pageProps: {
      isLoading: isPending || (!firstFailedQuery && !isReady),
      loading: isPending ? createElement(PendingPaymentState) : undefined,
      isError: Boolean(firstFailedQuery) && !isPending,
      errorMessage: firstFailedQuery?.error.message,
      onRetry() {
        for (const { refetch } of failedQueries) refetch();
      },
    },
  };
}
