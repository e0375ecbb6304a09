/** Only browsers keep one. */
export function clearGuestBasket() {}
