import { showToast } from '@mirvela/core';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { CheckoutSummary } from '@mirvela/data/src/payment/types';
import i18n, { Namespace } from '@mirvela/i18n';
import { parseInvoice } from './useInvoice';

/**
 * Combines all three amounts for a comparison. `payableAmount` alone isn't enough, because it is only the part that the
 * user pays at the bank. It can stay the same while the part that is paid from the wallet changes.
 */
const joinAmounts = ({ payableAmount, discountAmount, originalAmount }: CheckoutSummary) =>
  [payableAmount, discountAmount, originalAmount].map(Number).join();

type InvoiceQuery = {
  /** The invoice that the user sees. */
  data?: CheckoutSummary;
  refetch: (options: { throwOnError: true }) => Promise<{ data?: CheckoutSummary }>;
};

/** Explains why no payment was sent. Otherwise the user might tap the button again and pay more without noticing. */
export const showAmountChangedToast = () =>
  showToast({ text: i18n.t('AMOUNT_CHANGED', { ns: Namespace.Payment }) });

/** Refetches the invoice and returns whether its amounts are the same as before. Throws if the request fails. */
export async function refetchAndCompareInvoice({ data: visibleInvoice, refetch }: InvoiceQuery) {
  const newInvoice = parseInvoice((await refetch({ throwOnError: true })).data);
  const isUnchanged =
    visibleInvoice !== undefined &&
    newInvoice !== undefined &&
    joinAmounts(newInvoice) === joinAmounts(visibleInvoice);
  if (!newInvoice) showToast({ text: getErrorText('SERVER_ERROR') });
  else if (!isUnchanged) showAmountChangedToast();
  return isUnchanged;
}
