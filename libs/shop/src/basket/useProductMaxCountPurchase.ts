import { getMaxPurchaseQuantity } from './basket';

/** Returns how many units of a product the user may buy. This depends on the stock and on the limit per customer. */
export const useProductMaxCountPurchase = (variant?: Parameters<typeof getMaxPurchaseQuantity>[0]) => ({
  maxCountCanPurchase: getMaxPurchaseQuantity(variant),
});
