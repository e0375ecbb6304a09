import { foregroundState, showToast } from '@mirvela/core';
import type { Order } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { goTo, navigationRef, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { CommonActions, type NavigationState, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { removeCheckoutRoutes, replaceCheckoutWithResult } from './checkoutRoutes';

/** A paid or booked order. `orderCode` is the code of the visit or of the shop's order. */
type FinishedOrder = { kind: Order['kind']; orderCode: string };

type IsOrderOfPage = (order: Order) => boolean;

/** For each open payment page, by route key: a function that returns true for the orders that the page is for. */
const isOrderOfPageByRouteKey = new Map<string, IsOrderOfPage>();

/**
 * Registers for which orders the result replaces the current page. The page's route parameters alone don't always say
 * that.
 */
export function useReplacePageWithOrderResult(isOrderOfPage: IsOrderOfPage) {
  const { key } = useRoute();
  const isOrderOfCurrentPage = useEffectEvent(isOrderOfPage);
  useEffect(() => {
    isOrderOfPageByRouteKey.set(key, (order) => isOrderOfCurrentPage(order));
    return () => {
      isOrderOfPageByRouteKey.delete(key);
    };
  }, [key]);
}

type Route = { key?: string; name: string; params?: object; state?: object };

/**
 * Returns whether this page is the one on which the user pays for the order or books it. A page that isn't mounted yet
 * has no function in `isOrderOfPageByRouteKey`, so only its route is compared.
 */
function isPaymentPageOfOrder({ key = '', name, params }: Route, order: Order) {
  const { reservationId, doctorVisitTypeId } = (params ?? {}) as Record<string, unknown>;
  const isRouteOfOrder = {
    visit: name === PAGES.CLINIC_CHECKOUT.COMPONENT && String(reservationId) === order.id,
    basket: name === PAGES.E_COMMERCE_CHECKOUT.COMPONENT,
    booking: name === PAGES.CREATE_RESERVATION.COMPONENT && String(doctorVisitTypeId) === order.id,
  }[order.kind];
  const isHandledByPage = isOrderOfPageByRouteKey.get(key)?.(order);
  // Visits can also be booked on other pages, such as a doctor's page. Their route says nothing about the order, but
  // the function that they have registered in `isOrderOfPageByRouteKey` recognises it.
  return order.kind === 'booking'
    ? isRouteOfOrder || isHandledByPage
    : isRouteOfOrder && (isHandledByPage ?? true);
}

/**
 * Returns the root stack with its routes. Until the tab navigator has mounted, the root state doesn't contain the
 * selected tab. So copy the tab from `getState()`, otherwise resetting the stack would lose it.
 */
function getRootStack() {
  const stack = navigationRef.getRootState() as NavigationState;
  const routesWithTab = navigationRef.getState()?.routes;
  const routes = stack.routes.map(
    (route, index): Route => ({ ...route, state: route.state ?? routesWithTab?.[index]?.state }),
  );
  return { ...stack, routes };
}

/** Replaces all routes of the stack. The last one becomes the visible screen. */
function resetRoutes(stack: ReturnType<typeof getRootStack>, routes: Route[]) {
  const newState = { ...stack, routes, index: routes.length - 1 } as NavigationState;
  navigationRef.dispatch({ ...CommonActions.reset(newState), target: stack.key });
}

/**
 * Opens an order of the shop. If the basket or the shipping screen is at the top of the stack, the order replaces it,
 * because the payment has emptied the basket.
 */
function openOrder(orderCode: string) {
  const stack = getRootStack();
  const routes = removeCheckoutRoutes(stack.routes);
  if (routes.length === stack.routes.length) goTo(PAGES.ORDER_DETAILS.COMPONENT, { code: orderCode });
  else resetRoutes(stack, [...routes, { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code: orderCode } }]);
}

const translate = i18n.getFixedT('fa', Namespace.Mobile);

/** Says that an order is paid or booked. The toast's button opens the order or the visit's chat. */
export function showSuccessToast({ kind, orderCode }: FinishedOrder) {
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
        if (isBasket) openOrder(orderCode);
        else goTo(PAGES.CHAT.COMPONENT, { reservationId: orderCode });
      },
    },
  });
}

/**
 * Returns the screen that replaces a payment page. After a payment without a bank, this is a confirmation screen. A
 * bank has already confirmed the payment on its own page, so the order or the visit's chat opens at once.
 */
function getResultRoute({ kind, orderCode }: FinishedOrder, isPaidWithoutBank: boolean) {
  const isBasket = kind === 'basket';
  if (isPaidWithoutBank)
    // Despite its name, the screen `AFTER_BANK` confirms payments without a bank.
    return {
      name: PAGES.AFTER_BANK.COMPONENT,
      params: { type: isBasket ? 'ecommerce' : 'telehealth', code: orderCode },
    };
  return isBasket
    ? { name: PAGES.ORDER_DETAILS.COMPONENT, params: { code: orderCode } }
    : { name: PAGES.CHAT.COMPONENT, params: { reservationId: orderCode } };
}

const isSameRoute = (currentRoute: Route | undefined, resultRoute: Route) =>
  currentRoute?.name === resultRoute.name &&
  Object.entries(resultRoute.params ?? {}).every(
    ([name, value]) => String((currentRoute.params as Record<string, unknown>)?.[name]) === value,
  );

/** Waits until the app is in the foreground. Otherwise a toast would disappear before the user sees it. */
function runWhenAppIsActive(showResult: () => void) {
  if (foregroundState.isActive()) return showResult();
  const unsubscribe = foregroundState.subscribe((isActive) => {
    if (!isActive) return;
    unsubscribe();
    showResult();
  });
}

/** Orders whose result was shown since the app started. They get no second toast. */
const shownResultKeys = new Set<string>();

/**
 * Shows that an order is paid or booked. The result replaces the order's payment page, wherever that is in the stack.
 * If the user doesn't see this page, a toast appears.
 */
export function showOrderResult(order: Order, orderCode: string, isPaidWithoutBank = false) {
  if (!navigationRef.isReady()) {
    // If the app was opened with a link to the payment page, the result can be known before React Navigation is ready.
    const unsubscribe = navigationRef.addListener('ready', () => {
      unsubscribe();
      showOrderResult(order, orderCode, isPaidWithoutBank);
    });
    return;
  }
  const paidOrder = { kind: order.kind, orderCode };
  const stack = getRootStack();
  const visibleRoute = stack.routes[stack.index];
  const paymentRoute = stack.routes.find((route) => isPaymentPageOfOrder(route, order));
  if (paymentRoute) {
    const resultRoute = getResultRoute(paidOrder, isPaidWithoutBank);
    resetRoutes(stack, replaceCheckoutWithResult(stack.routes, paymentRoute.key, resultRoute));
    if (resultRoute.name === PAGES.CHAT.COMPONENT)
      Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: orderCode });
    // The URL contains `orderCode` only if the bank has redirected the user back to the payment page.
    if ('orderCode' in { ...paymentRoute.params })
      Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulOrder, { orderCode });
  }
  const resultKey = `${order.kind === 'basket' ? 'order' : 'visit'} ${orderCode}`;
  const hasUserSeenResult =
    (paymentRoute && paymentRoute === visibleRoute) ||
    shownResultKeys.has(resultKey) ||
    isSameRoute(visibleRoute, getResultRoute(paidOrder, false));
  shownResultKeys.add(resultKey);
  if (!hasUserSeenResult) runWhenAppIsActive(() => showSuccessToast(paidOrder));
}
