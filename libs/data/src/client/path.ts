export type Id = string | number;

/** Address parsers take ".." for a step up however its dots are encoded. Encoded twice it is a plain name. */
const encodeSegment = (argument: Id) => {
  const text = String(argument);
  return text === '.' || text === '..' ? text.replaceAll('.', '%252E') : encodeURIComponent(text);
};

/** Builds a path whose arguments can't leave their place, whatever they hold: path`v3/doctors/${id}/`. */
export const path = (pieces: TemplateStringsArray, ...args: Id[]) =>
  pieces.map((piece, index) => piece + (index < args.length ? encodeSegment(args[index]) : '')).join('');

/** What both invoices take: a discount code that the user typed, and the wallets to pay with. */
export const buildInvoiceQuery = (discountCode?: string, paymentParameters: string[] = []) =>
  [
    ...(discountCode ? [path`&discount_code=${discountCode}`] : []),
    ...paymentParameters.map((name) => path`&${name}=true`),
  ].join('');
