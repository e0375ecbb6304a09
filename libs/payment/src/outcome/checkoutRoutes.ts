type Route = { key?: string; name: string };

/** The steps of a purchase, by how far beneath the payment they lie. */
const STEPS: Record<number, string> = { 1: 'Shipping', 2: 'Basket' };

/**
 * The stack after a purchase: the result stands in the payment's place, wherever that is by now, and the steps beneath
 * it are gone. Without a payment in it nothing changes.
 */
export function replaceCheckoutRoutes<Any extends Route>(
  routes: Any[],
  payment: string | undefined,
  result: Any,
): Any[] {
  const place = routes.findIndex(({ key }) => key === payment);
  if (place < 0) return routes;
  return routes.flatMap((route, index) => {
    if (index === place) return result;
    return route.name === STEPS[place - index] ? [] : route;
  });
}

/** The stack without the steps of a purchase on top of it. */
export function removeCheckoutRoutes<Any extends Route>(routes: Any[]): Any[] {
  const steps = Object.values(STEPS);
  return routes.slice(0, routes.findLastIndex(({ name }) => !steps.includes(name)) + 1);
}
