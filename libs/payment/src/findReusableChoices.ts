import type { PaymentSubject, StoredPaymentChoices } from './outcome/storedPayments';

/** The user may leave the payment page and return to it within this time without losing any choice. */
const FULL_RESTORE_PERIOD_MS = 10 * 60_000;

/**
 * Finds the stored choices that a payment page may restore.
 * - The same order gets its choices back. Wallets are left out if its contents have changed and the choices aren't
 *   recent: a wallet pays immediately, without a bank's page, so the user has to select it again.
 * - Another visit to the same doctor gets them only if they are recent.
 */
export function findReusableChoices(
  allChoices: StoredPaymentChoices[],
  { order: orderKey, doctor: doctorName, contents: basketContents }: PaymentSubject,
  now: number,
): StoredPaymentChoices | undefined {
  const isRecent = ({ at: lastSeenAt }: StoredPaymentChoices) => now - lastSeenAt < FULL_RESTORE_PERIOD_MS;
  const orderChoices = allChoices.find((choices) => choices.order === orderKey);
  if (orderChoices)
    return orderChoices.contents === basketContents || isRecent(orderChoices)
      ? orderChoices
      : { ...orderChoices, wallets: [] };
  return allChoices.find(
    (choices) => Boolean(doctorName) && choices.doctor === doctorName && isRecent(choices),
  );
}
