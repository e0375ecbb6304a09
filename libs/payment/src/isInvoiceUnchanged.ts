import { showToast } from '@mirvela/core';
import { errorText } from '@mirvela/data/src/errors/texts';
import type { CheckoutSummary } from '@mirvela/data/src/payment/types';
import i18n, { Namespace } from '@mirvela/i18n';
import { parseInvoice } from './useInvoice';

/** Also what her wallets pay follows from these: it may be more although the same is left for the bank. */
const amountsOf = ({ payableAmount, discountAmount, originalAmount }: CheckoutSummary) =>
  [payableAmount, discountAmount, originalAmount].map(Number).join();

type Invoice = {
  /** As she has seen it. */
  data?: CheckoutSummary;
  refetch: (options: { throwOnError: true }) => Promise<{ data?: CheckoutSummary }>;
};

/** Else it would look as if her press had not been taken, and the next one would pay the new amount. */
export const showAmountChangedToast = () =>
  showToast({ text: i18n.t('AMOUNT_CHANGED', { ns: Namespace.Payment }) });

/** Refetches an invoice and returns whether it says what it said before. Fails when that can't be known. */
export async function isInvoiceUnchanged({ data: shown, refetch }: Invoice) {
  const data = parseInvoice((await refetch({ throwOnError: true })).data);
  const isAsShown = shown !== undefined && data !== undefined && amountsOf(data) === amountsOf(shown);
  if (!data) showToast({ text: errorText('SERVER_ERROR') });
  else if (!isAsShown) showAmountChangedToast();
  return isAsShown;
}
