/** Forgets the basket that the shop's public pages had begun for this browser. */
export function clearGuestBasket() {
  // biome-ignore lint/suspicious/noDocumentCookie: not every browser has the store for cookies
  document.cookie = 'checkoutId=; Max-Age=0; path=/;';
}
