/** Only browsers keep one. */
export function forgetLinkedBasket() {}
