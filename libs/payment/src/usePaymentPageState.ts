import type { ParsedError } from '@mirvela/data/src/errors/errors';
import { createElement } from 'react';
import { PendingPaymentMessage } from './PendingPaymentMessage';

type QueryState = { data?: unknown; isError: boolean; error: ParsedError; refetch: () => unknown };

/**
 * Returns whether a checkout page can show its content, and the page's loading and error props until then. Only the
 * first invoice can cause an error page. If a later one fails, the content stays visible but can't be paid.
 */
export function usePaymentPageState(
  invoice: QueryState & { hasNoInvoiceLoadedYet: boolean },
  otherQueries: QueryState[],
  isUnpaid: boolean,
  /** The server has accepted a payment whose result isn't known yet. The page must not offer to pay again. */
  isPaymentPending: boolean,
) {
  const failedQueries = [...otherQueries, ...(invoice.hasNoInvoiceLoadedYet ? [invoice] : [])].filter(
    ({ isError, data }) => isError && !data,
  );
  const [firstFailedQuery] = failedQueries;
  const isContentVisible =
    isUnpaid && !isPaymentPending && !firstFailedQuery && otherQueries.every(({ data }) => data);
  return {
    isContentVisible,
    pageProps: {
      isLoading: isPaymentPending || (!firstFailedQuery && !isContentVisible),
      loading: isPaymentPending ? createElement(PendingPaymentMessage) : undefined,
      isError: Boolean(firstFailedQuery) && !isPaymentPending,
      errorMessage: firstFailedQuery?.error.message,
      onRetry() {
        for (const { refetch } of failedQueries) refetch();
      },
    },
  };
}
