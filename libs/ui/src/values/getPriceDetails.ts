export type PriceAmounts = {
  value?: number | null;
  /** The price after the discount. If it is set, `value` is the original price. */
  discountedValue?: number | null;
  /**
   * If this is set but `discountedValue` isn't, `value` is the price after the discount, and the original price is
   * calculated.
   */
  discountPercent?: number | null;
  /** Shows the text "free" instead of a price of 0. */
  showFree?: boolean;
};

/** In the result, `discount` is undefined if the price is reduced by less than one percent. */
export function getPriceDetails({ value, discountedValue, discountPercent, showFree = false }: PriceAmounts) {
  const isFree = showFree && (discountedValue ?? value) === 0;
  const payablePrice = discountedValue || value;
  const inputPercent = Number(discountPercent ?? 0);
  // Toman prices have no decimals, so a calculated price must be rounded.
  const originalPrice = discountedValue
    ? Number(value)
    : Math.round(Number(value) / (1 - inputPercent / 100));
  const percent = Math.round(discountedValue ? (1 - discountedValue / originalPrice) * 100 : inputPercent);
  const hasDiscount =
    !isFree && Number.isFinite(originalPrice) && originalPrice > Number(payablePrice) && percent >= 1;
  return { isFree, payablePrice, discount: hasDiscount ? { originalPrice, percent } : undefined };
}
