import type { CheckoutSummary } from '@mirvela/data/src/payment/types';

/** Also what her wallets pay follows from these: it may be more although the same is left for the bank. */
const amountsOf = ({ payableAmount, discountAmount, originalAmount }: CheckoutSummary) =>
  [payableAmount, discountAmount, originalAmount].join();

type Invoice = {
  /** As she has seen it. */
  data?: CheckoutSummary;
  refetch: (options: { throwOnError: true }) => Promise<{ data?: CheckoutSummary }>;
};

/** Refetches an invoice and returns whether it says what it said before. Fails when that can't be known. */
export async function costsAsShown({ data: shown, refetch }: Invoice) {
  const { data } = await refetch({ throwOnError: true });
  return shown !== undefined && data !== undefined && amountsOf(data) === amountsOf(shown);
}
