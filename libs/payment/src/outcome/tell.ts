import { appState, showToast } from '@mirvela/core';
import type { Order } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { goTo, navigationRef, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { CommonActions, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { stackAfter } from './stackAfter';

/** A paid or booked visit, or an order of the shop, by its code. */
type Found = { kind: Order['kind']; code: string };

type Mine = (order: Order) => boolean;

/** What payment pages say of themselves, by the keys of their routes. */
const pages = new Map<string, Mine>();

/** Lets the payment page around a component say which orders it is for: its address doesn't name a basket. */
export function usePageOf(isMine: Mine) {
  const { key } = useRoute();
  const latest = useEffectEvent(isMine);
  useEffect(() => {
    pages.set(key, (order) => latest(order));
    return () => {
      pages.delete(key);
    };
  }, [key]);
}

type Route = { key?: string; name: string; params?: object };

/** Whether an order is paid for or booked on a page. One that is only about to open knows its address alone. */
function isPageOf({ key = '', name, params }: Route, order: Order) {
  const { reservationId, doctorVisitTypeId } = (params ?? {}) as Record<string, unknown>;
  const isMeant = {
    visit: name === PAGES.CLINIC_CHECKOUT.COMPONENT && String(reservationId) === order.id,
    basket: name === PAGES.E_COMMERCE_CHECKOUT.COMPONENT,
    booking: name === PAGES.CREATE_RESERVATION.COMPONENT && String(doctorVisitTypeId) === order.id,
  }[order.kind];
  return isMeant && (pages.get(key)?.(order) ?? true);
}

const text = i18n.getFixedT('fa', Namespace.Mobile);

/** Long enough to read it and to press. */
const DURATION = 8000;

/** Says that something is paid or booked. A press leads there. */
export function showFound({ kind, code }: Found) {
  const isBasket = kind === 'basket';
  showToast({
    text: text(
      kind === 'booking' ? 'SCREENS.DOCTOR_DETAIL.NOTIFY_REQ_SENT' : 'SCREENS.AFTER_BANK.SUCCESSFUL_TITLE',
    ),
    duration: DURATION,
    action: {
      label: text(
        isBasket
          ? 'SCREENS.ORDER_DETAILS.ORDER_DETAILS'
          : 'COMPONENTS.TELEHEALTH.RESERVATION_CARD.GO_TO_CHAT',
      ),
      onPress() {
        if (isBasket) goTo(PAGES.ORDER_DETAILS.COMPONENT, { code });
        else goTo(PAGES.CHAT.COMPONENT, { reservationId: code });
      },
    },
  });
}

/** The screen that follows. A bank has told her that she has paid: her wallets haven't. */
function screenAfter({ kind, code }: Found, isWithoutBank: boolean) {
  const isBasket = kind === 'basket';
  if (isWithoutBank)
    return {
      name: PAGES.AFTER_BANK.COMPONENT,
      params: { type: isBasket ? 'ecommerce' : 'telehealth', code },
    };
  return isBasket
    ? { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code } }
    : { name: PAGES.CHAT.COMPONENT, params: { reservationId: code } };
}

const isSame = (one: Route | undefined, other: Route) =>
  one?.name === other.name &&
  Object.entries(other.params ?? {}).every(
    ([name, value]) => String((one.params as Record<string, unknown>)?.[name]) === value,
  );

/** A message stands for some seconds only: it waits until she looks at the app. */
function whenActive(show: () => void) {
  if (appState.isActive()) return show();
  const stop = appState.subscribe((isActive) => {
    if (!isActive) return;
    stop();
    show();
  });
}

/** Those of which she has heard since the app started. */
const told = new Set<string>();

/**
 * Tells her what has become of an order: its page gives way to the result, wherever it lies in the stack, and where she
 * doesn't see that, a message does.
 */
export function tell(order: Order, code: string, isWithoutBank = false) {
  const found = { kind: order.kind, code };
  // Not the root state: that one leaves out which tab lies beneath as long as the tabs themselves are loading.
  const state = navigationRef.isReady() ? navigationRef.getState() : undefined;
  const page = state?.routes.find((route) => isPageOf(route, order));
  const isInFront = page !== undefined && page === state?.routes[state.index];
  if (state && page) {
    const result = screenAfter(found, isWithoutBank);
    const routes = stackAfter<Route>(state.routes, page.key, result);
    const stack = { ...state, routes, index: routes.length - 1 } as typeof state;
    navigationRef.dispatch({ ...CommonActions.reset(stack), target: state.key });
    if (result.name === PAGES.CHAT.COMPONENT)
      Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: code });
    // With the order in the address the bank has led her back.
    if ('orderCode' in { ...page.params })
      Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulOrder, { orderCode: code });
  }
  const name = `${order.kind === 'basket' ? 'order' : 'visit'} ${code}`;
  const isSeen = isInFront || told.has(name) || isSame(state?.routes[state.index], screenAfter(found, false));
  told.add(name);
  if (!isSeen) whenActive(() => showFound(found));
}
