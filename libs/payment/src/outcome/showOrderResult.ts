import { appState, showToast } from '@mirvela/core';
import type { Order } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { goTo, navigationRef, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { CommonActions, type NavigationState, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { removeCheckoutRoutes, replaceCheckoutRoutes } from './checkoutRoutes';

/** A paid or booked visit, or an order of the shop, by its code. */
type Found = { kind: Order['kind']; code: string };

type Mine = (order: Order) => boolean;

/** What payment pages say of themselves, by the keys of their routes. */
const pages = new Map<string, Mine>();

/** Lets the page around a component say which orders are paid for or booked on it, where its address doesn't. */
export function useRegisterPaymentPage(isMine: Mine) {
  const { key } = useRoute();
  const latest = useEffectEvent(isMine);
  useEffect(() => {
    pages.set(key, (order) => latest(order));
    return () => {
      pages.delete(key);
    };
  }, [key]);
}

type Route = { key?: string; name: string; params?: object; state?: object };

/** Whether an order is paid for or booked on a page. One that is only about to open knows its address alone. */
function isPageOf({ key = '', name, params }: Route, order: Order) {
  const { reservationId, doctorVisitTypeId } = (params ?? {}) as Record<string, unknown>;
  const isMeant = {
    visit: name === PAGES.CLINIC_CHECKOUT.COMPONENT && String(reservationId) === order.id,
    basket: name === PAGES.E_COMMERCE_CHECKOUT.COMPONENT,
    booking: name === PAGES.CREATE_RESERVATION.COMPONENT && String(doctorVisitTypeId) === order.id,
  }[order.kind];
  const isSaid = pages.get(key)?.(order);
  // Several pages book beside what else they are for.
  return order.kind === 'booking' ? isMeant || isSaid : isMeant && (isSaid ?? true);
}

/** The open screens. Which tab lies beneath, the navigator leaves out as long as the tabs themselves are loading. */
function openStack() {
  const stack = navigationRef.getRootState() as NavigationState;
  const kept = navigationRef.getState()?.routes;
  const routes = stack.routes.map(
    (route, index): Route => ({ ...route, state: route.state ?? kept?.[index]?.state }),
  );
  return { ...stack, routes };
}

/** Leaves the last of these screens open. */
function reset(stack: ReturnType<typeof openStack>, routes: Route[]) {
  const next = { ...stack, routes, index: routes.length - 1 } as NavigationState;
  navigationRef.dispatch({ ...CommonActions.reset(next), target: stack.key });
}

/** The steps of a purchase that she has gone back to are empty by now. */
function openOrder(code: string) {
  const stack = openStack();
  const routes = removeCheckoutRoutes(stack.routes);
  if (routes.length === stack.routes.length) goTo(PAGES.ORDER_DETAILS.COMPONENT, { code });
  else reset(stack, [...routes, { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code } }]);
}

const text = i18n.getFixedT('fa', Namespace.Mobile);

/** Long enough to read it and to press. */
const DURATION = 8000;

/** Says that something is paid or booked. A press leads there. */
export function showSuccessToast({ kind, code }: Found) {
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
        if (isBasket) openOrder(code);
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
export function showOrderResult(order: Order, code: string, isWithoutBank = false) {
  if (!navigationRef.isReady()) {
    // The app has opened with this very page.
    const stop = navigationRef.addListener('ready', () => {
      stop();
      showOrderResult(order, code, isWithoutBank);
    });
    return;
  }
  const found = { kind: order.kind, code };
  const stack = openStack();
  const top = stack.routes[stack.index];
  const page = stack.routes.find((route) => isPageOf(route, order));
  if (page) {
    const result = screenAfter(found, isWithoutBank);
    reset(stack, replaceCheckoutRoutes(stack.routes, page.key, result));
    if (result.name === PAGES.CHAT.COMPONENT)
      Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: code });
    // With the order in the address the bank has led her back.
    if ('orderCode' in { ...page.params })
      Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulOrder, { orderCode: code });
  }
  const name = `${order.kind === 'basket' ? 'order' : 'visit'} ${code}`;
  const isSeen = (page && page === top) || told.has(name) || isSame(top, screenAfter(found, false));
  told.add(name);
  if (!isSeen) whenActive(() => showSuccessToast(found));
}
