import { showToast } from '@mirvela/core';
import { leaveFor } from '@mirvela/core/src/device/leaveFor';
import { errorText } from '@mirvela/data/src/errors/texts';
import { useIPGPaymentMutation, useIsPaying, type VisitPayment } from '@mirvela/data/src/payment/pay';
import { useReadPaid } from '@mirvela/data/src/telehealth/checkout';
import { PAGES, useInFront, useReplace } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useRef, useState } from 'react';

type Wish = {
  body: VisitPayment;
  /** What the bar says that she pays. */
  amount: number;
  /** Asks whether that still holds. */
  costsAsShown: () => Promise<boolean>;
};

/**
 * Pays for a visit, and never twice: once a payment has gone out, the next one waits until the clinic has said that the
 * visit isn't paid. One that is leads on by its own record. `isUnsure` tells that the visit couldn't be read lately.
 */
export function usePay(code: string, url = '', isUnsure = false) {
  const { mutateAsync } = useIPGPaymentMutation(url);
  const isPaying = useIsPaying(code);
  const readPaid = useReadPaid(code);
  const isInFront = useInFront();
  const replace = useReplace();
  const [isBusy, setBusy] = useState(false);
  const hasSent = useRef(isPaying);

  // What can't be read is asked for again at the next press. The query itself says what went wrong.
  const mayBePaid = () => readPaid().catch(() => true);

  async function reopen() {
    await mayBePaid();
    setBusy(false);
  }

  /** Returns whether the page has left, for the bank or for the success. */
  async function send(body: VisitPayment, amount: number) {
    hasSent.current = true;
    // The call itself says what went wrong.
    const reply = await mutateAsync(body).catch(() => undefined);
    if (!reply) return false;
    Analytics.logEvent(AnalyticsEvents.TelehealthPayCheckOut, { totalPrice: String(amount) });
    const bank = reply.data.url;
    if (!bank) {
      replace(PAGES.AFTER_BANK.COMPONENT, { type: 'telehealth', code });
      return true;
    }
    // Who has gone on meanwhile isn't taken away from there.
    if (!isInFront()) return false;
    if (await leaveFor(bank, reopen)) return true;
    showToast({ text: errorText('SERVER_ERROR') });
    return false;
  }

  async function pay({ body, amount, costsAsShown }: Wish) {
    setBusy(true);
    // Also when she was told before that it isn't paid: the bank may still have been at work.
    if ((hasSent.current || isUnsure) && (await mayBePaid())) return setBusy(false);
    const isAsShown = await costsAsShown().catch(() => false);
    // Another price she sees first, and who has left meanwhile pays nothing.
    const hasLeft = isAsShown && isInFront() && (await send(body, amount));
    // The visit may have been paid for elsewhere.
    if (!hasLeft) await reopen();
  }
  return { pay, isBusy: isBusy || isPaying };
}
