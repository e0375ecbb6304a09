/** A yes or no among a screen's parameters: out of an address it comes as text. */
export const toBoolean = (param: unknown) => Boolean(param) && param !== 'false';
