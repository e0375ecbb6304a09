import type { PaymentReply } from '@mirvela/data/src/payment/pay';

/** What is to be done next. PAY is open only while the page rests. */
export type Step =
  | 'rest'
  /** Check the basket and pay for it. */
  | 'pay'
  /** Open the bank's page. */
  | 'bank'
  /** Wait until she is back. */
  | 'wait'
  /** Ask the shop whether the basket is an order by now. */
  | 'ask'
  /** Tell her that all is paid. */
  | 'success'
  /** Show her order. */
  | 'order';

export type Purchase = {
  step: Step;
  /** The basket for which a payment has gone out. Until its order is known nobody can say whether it is paid. */
  sent?: string;
  /** She has pressed PAY, which waits for what the shop says about the payment before. */
  isPressed?: boolean;
  /** The bank's page. */
  url?: string;
  /** The order. */
  code?: string;
};

export type Happening =
  /** PAY was pressed. */
  | { type: 'pressed' }
  /** The basket can't be paid as it is, and nothing has gone out. */
  | { type: 'stopped' }
  /** A payment has gone out. Without a reply it failed, or its answer was lost. */
  | { type: 'paid'; sent: string; reply?: PaymentReply }
  | { type: 'left' }
  | { type: 'returned' }
  /** The page is in front, or shows another basket. A payment for it may have gone out from a page before this one. */
  | { type: 'opened'; sent?: string }
  /** The shop has told the order of the basket, or that there is none. */
  | { type: 'told'; code?: string | null }
  | { type: 'untold' };

/** Returns the next state, or the same object where nothing changes. */
export function purchaseAfter(now: Purchase, happening: Happening): Purchase {
  const { step, sent, isPressed } = now;
  if (step === 'success' || step === 'order') return now;
  switch (happening.type) {
    case 'pressed':
      if (step !== 'rest') return now;
      return sent ? { step: 'ask', sent, isPressed: true } : { step: 'pay' };
    case 'stopped':
      return { step: 'rest', sent };
    case 'paid': {
      const { url, code } = happening.reply ?? {};
      if (url) return { step: 'bank', sent: happening.sent, url };
      return code ? { step: 'success', code } : { step: 'ask', sent: happening.sent };
    }
    case 'left':
      return step === 'rest' && sent ? { step: 'wait', sent } : now;
    case 'returned':
      return sent && ['rest', 'bank', 'wait'].includes(step) ? { step: 'ask', sent } : now;
    case 'opened': {
      const doubtful = sent ?? happening.sent;
      return doubtful && step === 'rest' ? { step: 'ask', sent: doubtful } : now;
    }
    case 'told':
      if (happening.code) return { step: 'order', code: happening.code };
      // The bank may still be at work: this isn't the last word.
      return { step: isPressed ? 'pay' : 'rest', sent };
    case 'untold':
      return { step: 'rest', sent };
  }
}
