import type { Purchase, StoredChoices } from './outcome/storedPayments';

/** The user may leave the payment page and return to it within this time without losing any choice. */
const RECENT_PERIOD_MS = 10 * 60_000;

/**
 * Finds the stored choices that a payment page may restore.
 * - The same order gets its choices back. Wallets are left out if its contents have changed and the choices aren't
 *   recent: a wallet pays immediately, without a bank's page, so the user has to select it again.
 * - Another visit to the same doctor gets them only if they are recent.
 */
export function findReusableChoices(
  allChoices: StoredChoices[],
  { order: orderKey, doctor, contents }: Purchase,
  now: number,
): StoredChoices | undefined {
  const isRecent = ({ at }: StoredChoices) => now - at < RECENT_PERIOD_MS;
  const orderChoices = allChoices.find((choices) => choices.order === orderKey);
  if (orderChoices)
    return orderChoices.contents === contents || isRecent(orderChoices)
      ? orderChoices
      : { ...orderChoices, wallets: [] };
  return allChoices.find((choices) => Boolean(doctor) && choices.doctor === doctor && isRecent(choices));
}
