import { getScreenUrl, goTo, navigationRef, PAGES, pushTo } from '@mirvela/navigation';

const PRODUCT_PAGE = PAGES.PRODUCT_PDP.COMPONENT;

/** Returns the URL for the `href` of a link that calls `openProduct`. */
export const getProductUrl = (id: string) => getScreenUrl(PRODUCT_PAGE, { id });

/**
 * Opens the page of a product. If the user is on a product page, that page shows the new product. From any other
 * screen, a new page is pushed: `goTo` could return to an older product page and close the screens above it.
 */
export function openProduct(id: string) {
  const navigate = navigationRef.getCurrentRoute()?.name === PRODUCT_PAGE ? goTo : pushTo;
  navigate(PRODUCT_PAGE, { id });
}
