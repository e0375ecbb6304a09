/** Does nothing, because only browsers have a guest basket. */
export function clearGuestBasket() {}
