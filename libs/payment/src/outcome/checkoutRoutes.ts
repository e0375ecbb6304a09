type Route = { key?: string; name: string };

/**
 * The screens that the user has opened before the payment screen. The key is the distance from the payment screen in
 * the stack.
 */
const CHECKOUT_SCREENS_BY_DISTANCE: Record<number, string> = { 1: 'Shipping', 2: 'Basket' };

/**
 * Replaces the payment screen with the result and removes the checkout screens below it. Returns the same
 * routes if the payment screen is no longer in the stack.
 */
export function replaceCheckoutWithResult<AnyRoute extends Route>(
  routes: AnyRoute[],
  paymentRouteKey: string | undefined,
  resultRoute: AnyRoute,
): AnyRoute[] {
  const paymentIndex = routes.findIndex(({ key }) => key === paymentRouteKey);
  if (paymentIndex < 0) return routes;
  return routes.flatMap((route, index) => {
    if (index === paymentIndex) return resultRoute;
    return route.name === CHECKOUT_SCREENS_BY_DISTANCE[paymentIndex - index] ? [] : route;
  });
}

/** Removes the checkout screens at the top of the stack. */
export function removeCheckoutRoutes<AnyRoute extends Route>(routes: AnyRoute[]): AnyRoute[] {
  const screenNames = Object.values(CHECKOUT_SCREENS_BY_DISTANCE);
  return routes.slice(0, routes.findLastIndex(({ name }) => !screenNames.includes(name)) + 1);
}
