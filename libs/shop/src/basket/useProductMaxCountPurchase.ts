import { maxCountOf } from './checkout';

/** The ceiling for a selector of quantities. */
export const useProductMaxCountPurchase = (variant?: Parameters<typeof maxCountOf>[0]) => ({
  maxCountCanPurchase: maxCountOf(variant),
});
