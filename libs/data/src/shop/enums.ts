import type { ValueOf } from '../valueOf';

export const CheckoutSummaryType = {
  Cart: 'cart',
  Checkout: 'checkout',
  Shipping: 'shipping',
} as const;
export type CheckoutSummaryType = ValueOf<typeof CheckoutSummaryType>;

export const CheckoutSummaryItemType = {
  Charge: 'charge',
  Discount: 'discount',
} as const;
export type CheckoutSummaryItemType = ValueOf<typeof CheckoutSummaryItemType>;

export const VoucherType = {
  Basket: 'basket',
  Shipment: 'shipment',
  Hybrid: 'hybrid',
} as const;
export type VoucherType = ValueOf<typeof VoucherType>;

export const DiscountType = {
  Percentage: 'percentage',
  Fixed: 'fixed',
} as const;
export type DiscountType = ValueOf<typeof DiscountType>;

export const ProductVariantType = {
  Color: 'COLOR',
  Size: 'SIZE',
  NoVariant: 'NO_VARIANT',
} as const;
export type ProductVariantType = ValueOf<typeof ProductVariantType>;

export const EcommerceSavedList = {
  WishList: 'WishList',
  RemindMe: 'RemindMe',
} as const;
export type EcommerceSavedList = ValueOf<typeof EcommerceSavedList>;
