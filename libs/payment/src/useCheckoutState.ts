import type { ParsedError } from '@mirvela/data/src/errors/errors';
import { createElement } from 'react';
import { PendingPaymentState } from './PendingPaymentState';

type Read = { data?: unknown; isError: boolean; error: ParsedError; refetch: () => unknown };

/**
 * Whether a checkout can show, and else what its page says and asks for again. Of the invoices only the first one keeps
 * it from showing: when a later one fails, what she has before her stays, and can't be paid for until there is one again.
 */
export function useCheckoutState(
  invoice: Read & { isFirst: boolean },
  others: Read[],
  isOpen: boolean,
  /** A payment was accepted: only what became of it matters now, and PAY stays closed. */
  isPending: boolean,
) {
  const failures = [...others, ...(invoice.isFirst ? [invoice] : [])].filter(
    ({ isError, data }) => isError && !data,
  );
  const [failure] = failures;
  const isReady = isOpen && !isPending && !failure && others.every(({ data }) => data);
  return {
    isReady,
    pageProps: {
      isLoading: isPending || (!failure && !isReady),
      loading: isPending ? createElement(PendingPaymentState) : undefined,
      isError: Boolean(failure) && !isPending,
      errorMessage: failure?.error.message,
      onRetry() {
        for (const { refetch } of failures) refetch();
      },
    },
  };
}
