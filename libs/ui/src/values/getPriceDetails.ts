export type PriceAmounts = {
  /** The original price if `discountedValue` is set. Otherwise the price that the user pays. */
  value?: number | null;
  /** The price after the discount. */
  discountedValue?: number | null;
  /** If `discountedValue` is missing, the original price is calculated from `value` and this percentage. */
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
