import { goTo, navigationRef, PAGES, pushTo } from '@mirvela/navigation';

const PAGE = PAGES.PRODUCT_PDP.COMPONENT;

/**
 * Shows a product: in place of the one that she is looking at, else on top of the list or the order that she will want
 * to come back to, also when another product lies beneath that.
 */
export function openProduct(id: string) {
  const open = navigationRef.getCurrentRoute()?.name === PAGE ? goTo : pushTo;
  open(PAGE, { id });
}
