import { appState, showToast } from '@mirvela/core';
import type { Order } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { goTo, navigationRef, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { CommonActions, type NavigationState, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { removeCheckoutRoutes, replaceCheckoutRoutes } from './checkoutRoutes';

/** A paid or booked order. The code belongs to the visit or to the shop's order. */
type PaidOrder = { kind: Order['kind']; code: string };

type OrderFilter = (order: Order) => boolean;

/** For each open payment page, by route key: returns whether an order is paid for or booked on that page. */
const orderFilters = new Map<string, OrderFilter>();

/** Registers which orders the current page handles. Its route parameters alone don't always say that. */
export function useRegisterPaymentPage(isOrderOfPage: OrderFilter) {
  const { key } = useRoute();
  const latestFilter = useEffectEvent(isOrderOfPage);
  useEffect(() => {
    orderFilters.set(key, (order) => latestFilter(order));
    return () => {
      orderFilters.delete(key);
    };
  }, [key]);
}

type Route = { key?: string; name: string; params?: object; state?: object };

/** Returns whether an order is paid for or booked on a page. A page that isn't mounted yet has only its route. */
function isPageOfOrder({ key = '', name, params }: Route, order: Order) {
  const { reservationId, doctorVisitTypeId } = (params ?? {}) as Record<string, unknown>;
  const matchesRoute = {
    visit: name === PAGES.CLINIC_CHECKOUT.COMPONENT && String(reservationId) === order.id,
    basket: name === PAGES.E_COMMERCE_CHECKOUT.COMPONENT,
    booking: name === PAGES.CREATE_RESERVATION.COMPONENT && String(doctorVisitTypeId) === order.id,
  }[order.kind];
  const matchesFilter = orderFilters.get(key)?.(order);
  // Visits can also be booked on other pages, such as a doctor's page. Only their filter recognises the order.
  return order.kind === 'booking' ? matchesRoute || matchesFilter : matchesRoute && (matchesFilter ?? true);
}

/**
 * Returns the root stack with its routes. Until the tab navigator has mounted, the root state doesn't contain the
 * selected tab. It's copied from `getState()`, otherwise resetting the stack would lose it.
 */
function getOpenStack() {
  const stack = navigationRef.getRootState() as NavigationState;
  const routesWithTab = navigationRef.getState()?.routes;
  const routes = stack.routes.map(
    (route, index): Route => ({ ...route, state: route.state ?? routesWithTab?.[index]?.state }),
  );
  return { ...stack, routes };
}

/** Replaces all routes of the stack. The last one becomes the visible screen. */
function resetRoutes(stack: ReturnType<typeof getOpenStack>, routes: Route[]) {
  const newState = { ...stack, routes, index: routes.length - 1 } as NavigationState;
  navigationRef.dispatch({ ...CommonActions.reset(newState), target: stack.key });
}

/**
 * Opens an order of the shop. First closes basket and shipping screens at the top: the payment has emptied the basket.
 */
function openOrder(code: string) {
  const stack = getOpenStack();
  const routes = removeCheckoutRoutes(stack.routes);
  if (routes.length === stack.routes.length) goTo(PAGES.ORDER_DETAILS.COMPONENT, { code });
  else resetRoutes(stack, [...routes, { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code } }]);
}

const translate = i18n.getFixedT('fa', Namespace.Mobile);

/** Says that an order is paid or booked. The toast's button opens the order or the visit's chat. */
export function showSuccessToast({ kind, code }: PaidOrder) {
  const isBasket = kind === 'basket';
  showToast({
    text: translate(
      kind === 'booking' ? 'SCREENS.DOCTOR_DETAIL.NOTIFY_REQ_SENT' : 'SCREENS.AFTER_BANK.SUCCESSFUL_TITLE',
    ),
    action: {
      label: translate(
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

/**
 * Returns the screen that replaces a payment page. A payment without a bank leads to
 * a confirmation screen. A bank has already confirmed the payment on its own page, so the order or the visit's chat
 * opens at once.
 */
function getResultRoute({ kind, code }: PaidOrder, isPaidWithoutBank: boolean) {
  const isBasket = kind === 'basket';
  if (isPaidWithoutBank)
    return {
      name: PAGES.AFTER_BANK.COMPONENT,
      params: { type: isBasket ? 'ecommerce' : 'telehealth', code },
    };
  return isBasket
    ? { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code } }
    : { name: PAGES.CHAT.COMPONENT, params: { reservationId: code } };
}

const isSameRoute = (openRoute: Route | undefined, resultRoute: Route) =>
  openRoute?.name === resultRoute.name &&
  Object.entries(resultRoute.params ?? {}).every(
    ([name, value]) => String((openRoute.params as Record<string, unknown>)?.[name]) === value,
  );

/** Waits until the app is in the foreground. Otherwise a toast would disappear before the user sees it. */
function runWhenAppIsActive(showResult: () => void) {
  if (appState.isActive()) return showResult();
  const unsubscribe = appState.subscribe((isActive) => {
    if (!isActive) return;
    unsubscribe();
    showResult();
  });
}

/** Orders whose result was shown since the app started. They get no second toast. */
const reportedOrders = new Set<string>();

/**
 * Shows that an order is paid or booked. The result replaces the order's payment page, wherever that is in the stack.
 * If the user doesn't see this page, a toast appears.
 */
export function showOrderResult(order: Order, code: string, isPaidWithoutBank = false) {
  if (!navigationRef.isReady()) {
    // If the app was opened with a link to the payment page, the result can be known before React Navigation is ready.
    const unsubscribe = navigationRef.addListener('ready', () => {
      unsubscribe();
      showOrderResult(order, code, isPaidWithoutBank);
    });
    return;
  }
  const paidOrder = { kind: order.kind, code };
  const stack = getOpenStack();
  const visibleRoute = stack.routes[stack.index];
  const paymentRoute = stack.routes.find((route) => isPageOfOrder(route, order));
  if (paymentRoute) {
    const resultRoute = getResultRoute(paidOrder, isPaidWithoutBank);
    resetRoutes(stack, replaceCheckoutRoutes(stack.routes, paymentRoute.key, resultRoute));
    if (resultRoute.name === PAGES.CHAT.COMPONENT)
      Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: code });
    // The URL contains `orderCode` only if the bank has redirected the user back to the payment page.
    if ('orderCode' in { ...paymentRoute.params })
      Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulOrder, { orderCode: code });
  }
  const reportKey = `${order.kind === 'basket' ? 'order' : 'visit'} ${code}`;
  const isResultVisible =
    (paymentRoute && paymentRoute === visibleRoute) ||
    reportedOrders.has(reportKey) ||
    isSameRoute(visibleRoute, getResultRoute(paidOrder, false));
  reportedOrders.add(reportKey);
  if (!isResultVisible) runWhenAppIsActive(() => showSuccessToast(paidOrder));
}
