export type Amounts = {
  value?: number | null;
  /** What is due after a discount. `value` is then the price before it. */
  discountedValue?: number | null;
  /** `value` is then what is due. */
  discountPercent?: number | null;
  showFree?: boolean;
};

/** What is due, and the price before a discount that is worth telling. */
export function priceOf({ value, discountedValue, discountPercent, showFree = false }: Amounts) {
  const isFree = showFree && (discountedValue ?? value) === 0;
  const due = discountedValue || value;
  const given = Number(discountPercent ?? 0);
  // A price that had to be worked out knows no parts of a toman.
  const before = discountedValue ? Number(value) : Math.round(Number(value) / (1 - given / 100));
  const percent = Math.round(discountedValue ? (1 - discountedValue / before) * 100 : given);
  const isLower = !isFree && Number.isFinite(before) && before > Number(due) && percent >= 1;
  return { isFree, due, discount: isLower ? { before, percent } : undefined };
}
