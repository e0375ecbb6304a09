import { getMaxPurchaseQuantity } from './checkout';

/** Returns the maximum for a quantity selector. It depends on the stock and on the limit per customer. */
export const useProductMaxCountPurchase = (variant?: Parameters<typeof getMaxPurchaseQuantity>[0]) => ({
  maxCountCanPurchase: getMaxPurchaseQuantity(variant),
});
