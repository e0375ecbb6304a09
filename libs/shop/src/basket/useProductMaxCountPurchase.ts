import { getMaxPurchaseQuantity } from './checkout';

/** Returns the highest quantity that the user may select for a product variant. */
export const useProductMaxCountPurchase = (variant?: Parameters<typeof getMaxPurchaseQuantity>[0]) => ({
  maxCountCanPurchase: getMaxPurchaseQuantity(variant),
});
