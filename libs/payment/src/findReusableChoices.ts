import type { PurchaseInfo, StoredPaymentChoices } from './outcome/storedPayments';

/** The user may leave the payment page and return to it within this time without losing any choice. */
const MAX_AGE_TO_RESTORE_ALL_CHOICES_MS = 10 * 60_000;

/**
 * Finds the stored choices that a payment page may restore.
 * - The same visit or basket gets its choices back. If the basket has changed and the choices are old, the wallets
 *   aren't selected again, because a wallet pays immediately, without a bank's page.
 * - Another visit to the same doctor gets the choices only if they are recent.
 */
export function findReusableChoices(
  allChoices: StoredPaymentChoices[],
  { orderKey, doctorName, basketContents }: PurchaseInfo,
  now: number,
): StoredPaymentChoices | undefined {
  const isRecent = ({ at: lastSeenAt }: StoredPaymentChoices) =>
    now - lastSeenAt < MAX_AGE_TO_RESTORE_ALL_CHOICES_MS;
  const orderChoices = allChoices.find((choices) => choices.order === orderKey);
  if (orderChoices)
    return orderChoices.contents === basketContents || isRecent(orderChoices)
      ? orderChoices
      : { ...orderChoices, wallets: [] };
  return allChoices.find(
    (choices) => Boolean(doctorName) && choices.doctor === doctorName && isRecent(choices),
  );
}
