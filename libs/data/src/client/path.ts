export type Id = string | number;

/**
 * URL parsers treat ".." as the parent folder, even if its dots are encoded once. Encode them twice to keep the
 * argument a normal path segment.
 */
const encodeSegment = (argument: Id) => {
  const text = String(argument);
  return text === '.' || text === '..' ? text.replaceAll('.', '%252E') : encodeURIComponent(text);
};

/**
 * Tag for a template string that encodes its arguments: encodeUrl`v3/doctors/${id}/`. An argument can't add or remove
 * path segments, even if it contains special characters.
 */
export const encodeUrl = (literals: TemplateStringsArray, ...values: Id[]) =>
  literals
    .map((literal, index) => literal + (index < values.length ? encodeSegment(values[index]) : ''))
    .join('');

/**
 * Query parameters of an invoice request: the discount code that the user entered, and the names of the wallets to pay
 * with.
 */
export const buildInvoiceQuery = (discountCode?: string, walletParameterNames: string[] = []) =>
  [
    ...(discountCode ? [encodeUrl`&discount_code=${discountCode}`] : []),
    ...walletParameterNames.map((name) => encodeUrl`&${name}=true`),
  ].join('');
