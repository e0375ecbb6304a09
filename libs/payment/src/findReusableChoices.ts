import type { Purchase, StoredChoices } from './outcome/storedPayments';

/** Milliseconds for one step back and on again. */
const STEP = 10 * 60_000;

/**
 * What holds of her choices when a payment page opens. They come back with the visit or the basket for which she made
 * them, and with the next visit to the same doctor only within one step back and on again. A wallet pays at one press,
 * without a bank: for a basket that has changed since she switches it on anew.
 */
export function findReusableChoices(
  kept: StoredChoices[],
  { order, doctor, contents }: Purchase,
  now: number,
): StoredChoices | undefined {
  const isRecent = ({ at }: StoredChoices) => now - at < STEP;
  const own = kept.find((item) => item.order === order);
  if (own) return own.contents === contents || isRecent(own) ? own : { ...own, wallets: [] };
  return kept.find((item) => Boolean(doctor) && item.doctor === doctor && isRecent(item));
}
