export type PriceAmounts = {
  value?: number | null;
  /** The price after the discount. If it is set, `value` is the original price. */
  discountedValue?: number | null;
  /**
   * Without `discountedValue`, `value` is already reduced by this percentage. The original price is then calculated.
   */
  discountPercent?: number | null;
  /** Shows the text "free" instead of a price of 0. */
  showFree?: boolean;
};

/** In the result, `discount` is undefined if the price is reduced by less than one percent. */
export function getPriceDetails({
  value: price,
  discountedValue: discountedPrice,
  discountPercent,
  showFree = false,
}: PriceAmounts) {
  const isFree = showFree && (discountedPrice ?? price) === 0;
  const payablePrice = discountedPrice || price;
  const givenDiscountPercent = Number(discountPercent ?? 0);
  // Toman prices have no decimals, so a calculated price must be rounded.
  const originalPrice = discountedPrice
    ? Number(price)
    : Math.round(Number(price) / (1 - givenDiscountPercent / 100));
  const percent = Math.round(
    discountedPrice ? (1 - discountedPrice / originalPrice) * 100 : givenDiscountPercent,
  );
  const hasDiscount =
    !isFree && Number.isFinite(originalPrice) && originalPrice > Number(payablePrice) && percent >= 1;
  return { isFree, payablePrice, discount: hasDiscount ? { originalPrice, percent } : undefined };
}
