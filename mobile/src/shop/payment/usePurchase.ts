import { appState, showToast, storage } from '@mirvela/core';
import { leaveFor } from '@mirvela/core/src/device/leaveFor';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { errorText } from '@mirvela/data/src/errors/texts';
import { type BasketPayment, type PaymentReply, useIsPaying } from '@mirvela/data/src/payment/pay';
import type { Reply } from '@mirvela/data/src/query/types';
import { useCheckoutIdToOrderCodeMutation } from '@mirvela/data/src/shop/orderCode';
import { PAGES, useInFront } from '@mirvela/navigation';
import type { Checkout } from '@mirvela/shop/src/basket/checkout';
import { useCheckoutCache } from '@mirvela/shop/src/basket/useCheckoutCache';
import { usePaidBasket } from '@mirvela/shop/src/basket/usePaidBasket';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { invoicedOf } from '../steps/useBasketInvoice';
import { useLinesCheck } from '../steps/useLinesCheck';
import { type Happening, type Purchase, purchaseAfter } from './purchaseSteps';
import { useLanding } from './useLanding';

type Wish = {
  /** Posts to the chosen method. */
  send: (body: BasketPayment) => Promise<Reply<PaymentReply>>;
  body: BasketPayment;
  /** What the bar says that she pays. */
  amount: number;
  /** Asks whether that still holds. */
  costsAsShown: () => Promise<boolean>;
  gatewayName: string;
  hasWallet: boolean;
};
type Pressed = Wish & { /** The basket that the page showed then. */ shown: string };

/** Outlives page and app: a phone may end the app while she is at her bank. */
const SENT = 'PAID_BASKET';

const nothing = () => undefined;

/** Pays for the basket and finds out what became of that. `purchaseAfter` decides, and here it is done. */
export function usePurchase(basket?: Checkout) {
  const { mutateAsync: lookUp } = useCheckoutIdToOrderCodeMutation();
  const { check } = useLinesCheck();
  const { read } = useCheckoutCache();
  const dropBasket = usePaidBasket();
  const land = useLanding();
  const isInFront = useInFront();
  const latest = useRef<Purchase>({ step: 'rest' });
  const [purchase, show] = useState(latest.current);

  const basketNow = () => JSON.stringify(invoicedOf(read()));

  async function pay(wish: Pressed): Promise<Happening> {
    const { send, body, amount, costsAsShown, gatewayName, hasWallet, shown } = wish;
    const isAsShown = (await check()) && basketNow() === shown && (await costsAsShown().catch(nothing));
    // Another basket or another price: she sees that first.
    if (!isAsShown || !isInFront()) return { type: 'stopped' };
    const sent = body.checkoutId;
    storage.setItem(SENT, sent).catch(nothing);
    // The call itself says what went wrong.
    const reply = (await send(body).catch(() => undefined))?.data;
    if (reply?.url)
      Analytics.logEvent(AnalyticsEvents.ECommercePayCheckOut, {
        totalPrice: String(amount),
        paymentMethod: `ipg_${gatewayName}`,
      });
    else if (reply && hasWallet) Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulPaymentWallet);
    return { type: 'paid', sent, reply };
  }

  async function openBank(bank = ''): Promise<Happening | undefined> {
    // Who has gone on meanwhile isn't taken away from there.
    if (!isInFront()) return { type: 'returned' };
    if (await leaveFor(bank, () => go({ type: 'returned' }))) return undefined;
    showToast({ text: errorText('SERVER_ERROR') });
    return { type: 'returned' };
  }

  async function ask({ sent = '', isPressed }: Purchase): Promise<Happening> {
    try {
      const { data } = await lookUp({ checkoutId: sent });
      return { type: 'told', code: data.saleorOrderCode };
    } catch (failure) {
      if (isPressed) showToast({ text: getErrorMessage(failure) });
      return { type: 'untold' };
    }
  }

  function end(hasLanded: boolean) {
    if (hasLanded) storage.removeItem(SENT).catch(nothing);
    dropBasket();
    return undefined;
  }

  /** Does what comes next. Returns what has happened then, unless that is told from elsewhere. */
  async function act(next: Purchase, wish?: Pressed) {
    const { step, url, code = '' } = next;
    if (step === 'pay' && wish) return pay(wish);
    if (step === 'bank') return openBank(url);
    if (step === 'ask') return ask(next);
    if (step === 'success') return end(land(PAGES.AFTER_BANK.COMPONENT, { type: 'ecommerce', code }));
    if (step === 'order') return end(land(PAGES.ORDER_DETAILS.COMPONENT, { code }));
    return undefined;
  }

  async function go(first: Happening, wish?: Pressed) {
    let happening: Happening | undefined = first;
    while (happening) {
      const next = purchaseAfter(latest.current, happening);
      if (next === latest.current) return;
      latest.current = next;
      show(next);
      happening = await act(next, wish);
    }
  }

  const moved = useEffectEvent((isActive: boolean) => go({ type: isActive ? 'returned' : 'left' }));
  useEffect(() => appState.subscribe((isActive) => moved(isActive)), []);

  const id = basket?.id ?? '';
  // Also from a page that she has left since: this one then waits for it.
  const isPaying = useIsPaying(id);
  const isFocused = useIsFocused();
  const compare = useEffectEvent((sent?: string) => {
    // An empty basket may have taken the place of the one that was paid for.
    const isMeant = sent === id || basket?.lines.length === 0;
    go({ type: 'opened', sent: isMeant ? sent : undefined });
  });
  useEffect(() => {
    if (!isFocused || isPaying) return;
    let isCurrent = true;
    const arrive = (sent?: string | null) => isCurrent && compare(sent ?? undefined);
    storage.getItem(SENT).catch(nothing).then(arrive);
    return () => {
      isCurrent = false;
    };
  }, [isFocused, isPaying, id]);

  return {
    purchase,
    isBusy: isPaying || purchase.step !== 'rest',
    pay: (wish: Wish) => go({ type: 'pressed' }, { ...wish, shown: basketNow() }),
    /** The bank has led her here with the code of her order. */
    finish: (code: string) => go({ type: 'told', code }),
  };
}
