/** Deletes the cookie of the basket that the shop's public website has created for this browser. */
export function clearGuestBasket() {
  // biome-ignore lint/suspicious/noDocumentCookie: not every browser supports the Cookie Store API
  document.cookie = 'checkoutId=; Max-Age=0; path=/;';
}
